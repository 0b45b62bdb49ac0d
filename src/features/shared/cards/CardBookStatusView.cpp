#include "features/shared/cards/CardBookStatusView.h"

#include "features/cardbook/CardBookPages.h"
#include "features/cards/CardItem.h"
#include "foundation/Setting.h"
#include "orrery/base/time/Time.h"
#include "orrery/canvas/Curve.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<CardBookStatusView> cardBookStatusView{"CardBookStatusView"};

CardBookStatusView::Param CardBookStatusView::Param::Of(const Ptr<CardBookPage>& page, bool isMe) {
    return page ? Param{page->GetGrade(isMe), page->IsMaxLevel(), page->Level, page->Gauge} : Param();
}

Skin CardBookStatusView::ShieldOf(CardGrade grade) {
    return Skin::Named(LetterOf(grade).empty() ? "grade-none" : "grade-" + LetterOf(grade));
}

void CardBookStatusView::Refresh(const Param& param) {
    const std::string letter = LetterOf(param.grade);
    const bool isRGrade = param.grade == CardGrade::R;
    grade->text = letter.empty() ? "-" : letter;
    grade->color = Palette::Named(letter.empty() ? "faint" : "grade" + letter + "hi");
    grade->GetRect().SetY(isRGrade ? -6 : 0);
    ground->color = Palette::Named(letter.empty() ? "line" : "grade" + letter);
    gauge->sprite = Skin::Named("book-ring-" + (letter.empty() ? "C" : letter));
    levelPlate->SetActive(isRGrade && !param.isMaxLevel);
    level->text = std::to_string(param.level);
    maxLevel->SetActive(isRGrade && param.isMaxLevel);
    effects->SetActive(isRGrade && param.useEffect && !Setting::IsLowQuality());
    SetGauge(param.gauge);
}

void CardBookStatusView::SetGauge(float fill) {
    fill_ = fill;
    gauge->fillAmount = fill * Ease(Curve::Out, filling_);
    tail->Object().SetActive(fill > 0 && fill < 1);
    tail->SetRotationZ(-360 * gauge->fillAmount);
}

void CardBookStatusView::OnUpdate() {
    constexpr float fillTime = 0.4f;
    if (filling_ >= 1) return;
    filling_ = Clamp01(filling_ + Time::Delta() / fillTime);
    SetGauge(fill_);
}

}
