#include "features/cardbook/CardBookStatusView.h"

#include "features/cards/CardItem.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<CardBookStatusView> cardBookStatusView{"CardBookStatusView"};

void CardBookStatusView::Refresh(const Param& param) {
    const std::string letter = LetterOf(param.grade);
    const bool isRGrade = param.grade == CardGrade::R;
    grade->text = letter.empty() ? "-" : letter;
    grade->color = Palette::Named(letter.empty() ? "faint" : "grade" + letter + "hi");
    level->text = isRGrade && !param.isMaxLevel ? std::to_string(param.level) : "";
    maxLevel->SetActive(isRGrade && param.isMaxLevel);
    gauge->fillAmount = param.gauge;
}

}
