#include "features/stage/StarLeagueFee.h"

#include "data/tables/CommonControl.h"
#include "features/leagues/KestravaLeagueControl.h"
#include "features/player/UserControl.h"

namespace kestrava {

StarLeagueFee StarLeagueFee::OfNextPlay() {
    return After(KestravaLeagueControl::Music ? KestravaLeagueControl::Music->PlayCount() : 0);
}

StarLeagueFee StarLeagueFee::After(int playsToday) {
    using enum CommonCodes;
    constexpr int paidInPoints = 3;
    const auto term = [](CommonCodes code, int index = 0) { return CommonControl::GetValue(code, index); };
    const int free = term(ROZAVORARU_PLAY_FREE_COUNT);
    if (playsToday < free) return {Currency::Headphone, term(ROZAVORARU_HEADPHONE_USE), free, free - playsToday};
    const int price = std::min(playsToday - free, term(ROZAVORARU_PLAY_FEE_COST_NUMBER) - 1);
    return {term(ROZAVORARU_PLAY_FEE_TYPE) == paidInPoints ? Currency::RhythmPoint : Currency::Diamond,
            term(ROZAVORARU_PLAY_FEE_COST, price), free};
}

bool StarLeagueFee::IsAffordable() const {
    constexpr int leastHeadphones = 3;
    if (IsTicketPlay()) return UserControl::Headphone() >= std::max(amount, leastHeadphones);
    return (currency == Currency::RhythmPoint ? UserControl::RhythmPoint() : UserControl::Diamond()) >= amount;
}

int StarLeagueBonusOfToday() {
    const int code = int(CommonCodes::ROZAVORARU_ADD_SCORE_DAY1) + KestravaLeagueControl::Music->Today() - 1;
    return CommonControl::GetValue(CommonCodes(code), 0);
}

}
