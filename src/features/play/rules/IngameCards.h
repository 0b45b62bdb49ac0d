#pragma once

#include "features/play/rules/IngameCard.h"

#include <vector>

namespace kestrava {

/// The members of the group take turns in front, a few measures each.
class IngameCards {
public:
    /// `order` names the members; those of `cards` that it leaves out never step forward.
    IngameCards(std::vector<IngameCard> cards, std::vector<int> order, float measuresPerTurn);

    /// The pictures stay, but no card counts.
    void TakeCardsAway();
    void Reset();
    /// True when the next one steps forward.
    bool UpdateCard(float measure);

    size_t Count() const { return order_.size(); }
    /// `place` 0 is the front, 1 the one behind it, -1 the one that has just left.
    int MemberAt(int place) const;
    const IngameCard& At(int place) const;
    int CardIndexer() const { return cardIndexer_; }  // turns so far
    float Turn01() const { return turn01_; }          // how much of the front card's turn is over

private:
    int FirstMeasureOf(int turn) const { return int(std::ceil(float(turn) * measuresPerTurn_)); }

    std::vector<IngameCard> cards_;
    std::vector<int> order_;
    float measuresPerTurn_;
    int cardIndexer_ = 0;
    int lastMeasure_ = 0;
    int countedMeasures_ = 0;
    float turn01_ = 0;
};

}
