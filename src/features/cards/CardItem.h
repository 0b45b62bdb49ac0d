#pragma once

#include "features/cards/CardControl.h"

namespace kestrava {

/// A card that a player owns.
struct CardItem {
    Ptr<CardEntry> Card;
    CardGrade Grade = CardGrade::C;
    int Level = 0, Score = 0, Energy = 0, ThemeLevel = 0;
    bool IsEquip = false, IsLock = false, isNew = false;
    bool isMaterial = false;  // it is chosen to enhance another

    bool IsRCard() const { return Grade == CardGrade::R; }
};

}
