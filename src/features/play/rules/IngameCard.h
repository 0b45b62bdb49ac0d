#pragma once

#include "foundation/Prelude.h"

namespace orrery {
class Texture;
}

namespace kestrava {

/// One member's place on stage: the card in it, if there is one, and what is shown there.
struct IngameCard {
    enum class CardType { None, Card, LiveTheme };

    static constexpr int gradeS = 3, gradeR = 4;

    CardType cardType = CardType::None;
    int Grade = -1;
    int Level = 0;
    int Score = 0;
    int Energy = 0;
    bool IsRaveBonusEffect = false;  // it has the theme of the deck
    bool isSignature = false;

    std::string Name;
    Ptr<Texture> Photo, Signature;
};

}
