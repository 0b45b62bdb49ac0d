#include "features/play/rules/IngameCards.h"

#include "orrery/base/Math.h"

namespace kestrava {

IngameCards::IngameCards(std::vector<IngameCard> cards, std::vector<int> order, float measuresPerTurn)
    : cards_(std::move(cards)), order_(std::move(order)), measuresPerTurn_(measuresPerTurn > 0 ? measuresPerTurn : 4) {
    std::erase_if(order_, [this](int member) { return size_t(member) >= cards_.size(); });
}

void IngameCards::TakeCardsAway() {
    for (IngameCard& card : cards_) card = {.Name = card.Name, .Photo = card.Photo};
}

void IngameCards::Reset() {
    cardIndexer_ = lastMeasure_ = countedMeasures_ = 0;
    turn01_ = 0;
}

bool IngameCards::UpdateCard(float measure) {
    if (std::exchange(lastMeasure_, int(measure)) != int(measure)) ++countedMeasures_;
    const int turn = int(float(countedMeasures_) / measuresPerTurn_);
    const int first = FirstMeasureOf(turn), length = std::max(1, FirstMeasureOf(turn + 1) - first);
    turn01_ = Clamp01((float(countedMeasures_ - first) + measure - std::floor(measure)) / float(length));
    return std::exchange(cardIndexer_, turn) != turn;
}

int IngameCards::MemberAt(int place) const {
    const int count = int(order_.size());
    return count > 0 ? order_.at((cardIndexer_ + place + count) % count) : 0;
}

const IngameCard& IngameCards::At(int place) const {
    static const IngameCard nobody;
    return order_.empty() ? nobody : cards_.at(MemberAt(place));
}

}
