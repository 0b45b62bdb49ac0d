#include "features/cards/CardSmallView.h"

#include "app/view/Pictures.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<CardSmallView> cardSmallView{"CardSmallView"};

std::string LetterOf(CardGrade grade) {
    return grade >= CardGrade::C && grade <= CardGrade::R ? std::string(1, "CBASR"[int(grade)]) : "";
}

void CardSmallView::Refresh(const Params& params) {
    const std::string grade = LetterOf(params.tier);
    face->SetActive(params.photoPath && !grade.empty());
    if (!face->IsActive()) return;
    ShowOrStandIn(*photo, params.photoPath);
    frame->sprite = Skin::Named("card-small-" + grade);
    for (int level = 1; const auto& star : stars) {
        const bool isLit = level++ <= params.level || params.isRCard;
        star->sprite = Skin::Named("star-" + (isLit ? grade : "none"));
    }
}

}
