#include "features/shared/cards/OwnedMark.h"

#include "features/cards/InventoryControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<OwnedMark> ownedMark{"OwnedMark"};

void OwnedMark::Show(const CardEntry& card) {
    const CardItems owned =
        InventoryControl::FindAll([&](const CardItem& item) { return item.CardID() == card.Code(); });
    Object().SetActive(!owned.empty());
    if (owned.empty()) return;
    const CardGrade best = (*std::ranges::max_element(owned, {}, &CardItem::Grade))->Grade();
    grade->sprite = Skin::Named("grade-" + LetterOf(best));
}

}
