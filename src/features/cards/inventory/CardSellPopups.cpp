#include "features/cards/inventory/CardSellPopups.h"

#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<CardSellPopup> cardSellPopup{"CardSellPopup"};
static const Register<CardSellBundlePopup> cardSellBundlePopup{"CardSellBundlePopup"};

void CardSellPopup::OnBuildContents() {
    Popup::OnBuildContents();
    card->Refresh(GetParam<Params>().cardParam);
    card->ShowReflection();
    price->text = Format("+{0:N0}", GetParam<Params>().price);
}

void CardSellBundlePopup::OnBuildContents() {
    Popup::OnBuildContents();
    for (const auto* toggles : {&gradeToggle, &limitedToggle, &levelToggle}) toggles->at(0)->SetOnWithoutNotify(true);
}

int CardSellBundlePopup::Chosen(const List<Bound<Toggle>>& toggles) {
    for (size_t index = 0; index < toggles.size(); ++index)
        if (toggles.at(index)->IsOn()) return int(index);
    return 0;
}

}
