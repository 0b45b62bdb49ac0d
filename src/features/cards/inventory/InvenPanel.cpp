#include "features/cards/inventory/InvenPanel.h"

#include "app/view/SceneView.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<InvenPanel> invenPanel{"InvenPanel", {{"Raise", &InvenPanel::Raise}}};

void FromText(std::string_view text, InvenEvent& event) {
    event = InvenEvent(OneOf(
        text, {"Store",         "SellBundle",     "MyCollection", "SelectGroup",   "Seat",   "AutoEquip", "AllUnequip",
               "SelectTheme",   "SelectSubGroup", "Help",         "CardHelp",      "Left",   "Right",     "Card",
               "SortOpen",      "SortClose",      "SortOrder",    "SortSwitch",    "Sell",   "Lock",      "Portrait",
               "Info",          "Change",         "Intensify",    "ExchangeTheme", "Cancel", "Equip",     "EquipLock",
               "EquipPortrait", "EquipIntensify", "Material",     "Recommend",     "Try"}));
}

void InvenPanel::RaiseAt(InvenEvent event, int index) const { Object().GetAbove<SceneView>()->DoEvent(event, index); }

}
