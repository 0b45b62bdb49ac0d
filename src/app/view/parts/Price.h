#pragma once

#include "foundation/Prelude.h"
#include "orrery/draw/Skin.h"
#include "orrery/scene/GameObject.h"

namespace kestrava {

/// A kind of money by its number in the tables: diamonds 0, points 1, tickets 2, coins 3, arena coins 4, mics 5.
struct Currency {
    template <class T>
        requires(std::is_enum_v<T> || std::is_integral_v<T>)
    Currency(T kind) : number(int(kind)) {}

    Skin Icon() const;  // the empty one for what is no currency

    int number;
};

struct Price {
    Currency currency = -1;
    int64_t amount = 0;
    bool isAffordable = true;
};

/// Puts a button of the kit into another of its looks; its words and its icon stay.
void ShowLook(GameObject& button, std::string_view look);
/// The way back to the look that it has now: an icon that has come since is hidden.
Delegate<void()> LookOf(GameObject& button);
/// Makes a button of the kit show what it costs.
void ShowPrice(GameObject& button, const Price& price);
/// Gold for what the player can pay. Else the button is plain with its price in red, and still clickable.
void ShowAffordable(GameObject& button, bool isAffordable);
/// Makes it a button with words again, in one of the kit's looks: "green" for what is free.
void ShowLabel(GameObject& button, std::string text, std::string_view look);

}
