#pragma once

#include "app/view/View.h"

namespace kestrava {

/// What the player can ask for in the inventory. Those that name a place bring its index.
enum class InvenEvent {
    Store,
    SellBundle,
    MyCollection,
    SelectGroup,  // beside the cards
    Seat,
    AutoEquip,
    AllUnequip,
    SelectTheme,
    SelectSubGroup,
    Help,
    CardHelp,
    Left,
    Right,  // a group's page
    Card,
    SortOpen,
    SortClose,
    SortOrder,
    SortSwitch,  // the cards
    Sell,
    Lock,
    Portrait,
    Info,
    Change,
    Intensify,
    ExchangeTheme,  // the chosen card
    Cancel,
    Equip,
    EquipLock,
    EquipPortrait,
    EquipIntensify,  // one that is to take its seat
    Material,
    Recommend,
    Try,  // enhancing
};
void FromText(std::string_view text, InvenEvent& event);

/// A part of the inventory. It shows what it is given, and hands what the player does up to the scene's view:
/// `click="Raise(Sell)"`.
class InvenPanel : public View {
public:
    void Raise(InvenEvent event) { RaiseAt(event, 0); }
    virtual void RaiseAt(InvenEvent event, int index) const;
};

}
