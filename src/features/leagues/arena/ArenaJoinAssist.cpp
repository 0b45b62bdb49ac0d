#include "features/leagues/arena/ArenaJoinAssist.h"

#include "app/frame/UriExecuteControl.h"
#include "data/TimeControl.h"
#include "features/goods/PaymentCategoryControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/leagues/arena/ArenaPopups.h"
#include "features/leagues/arena/ArenaRewardAssists.h"
#include "features/player/UserControl.h"
#include "native/SystemControl.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

namespace {

constexpr int CAN_NOT_ENTER_ARENA_TIME = -30;  // minutes from the end
constexpr const char* diamondStore = "kv://store?type=DiamondStoreData";

/// A currency in which a fee can be asked.
struct Purse {
    PaymentCash::TYPE type;
    int (*held)();
    bool (*decrease)(int);  // null: the server alone takes it
    const char* store;      // null: it cannot be bought
};

constexpr Purse purses[] = {
    {PaymentCash::TYPE::Diamond, UserControl::Diamond, UserControl::DecreaseDiamond, diamondStore},
    {PaymentCash::TYPE::RhythmPoint, UserControl::RhythmPoint, UserControl::DecreaseRhythmPoint,
     "kv://store?type=rhythmpointstoredata"},
    {PaymentCash::TYPE::Headphone, UserControl::Headphone, nullptr, "kv://store?type=headphonestoredata"},
    {PaymentCash::TYPE::TolvanCoin, UserControl::TolvanCoin, UserControl::DecreaseTolvanCoin, nullptr},
};

const Purse* PurseOf(PaymentCategory payment) {
    const auto found = std::ranges::find(purses, PaymentCash::GetPaymentCashType(payment), &Purse::type);
    return found == std::end(purses) ? nullptr : found;
}

void PaymentDecrease(PaymentCategory payment, int amount) {
    if (const Purse* const purse = PurseOf(payment); purse && purse->decrease) purse->decrease(amount);
    else if (amount > 0) Log::Error("잘못된 재화코드 사용.");
}

}

int ArenaJoinAssist::CheckArenaJoinResponseCode() {
    if (!ArenaInfoControl::FindArenaDataOpen(ArenaControl::entryClass)) return ResponseCode::ARENA_IS_NOT_PROGRESS;
    if (!EndEnterTime()) return ResponseCode::ARENA_CAN_NOT_ENTER_TIME;
    if (!ArenaControl::LastLeagueWeeklyClass) return ResponseCode::ARENA_NOT_ENOUGH_LEAGUE_GRADE_TO_JOIN;
    if (ArenaControl::IsAvailableJoinArena) return ResponseCode::OK;
    return ArenaControl::LastLeagueWeeklyTotalScore < ArenaControl::GetArenaAverageScore(LeagueControl::LeagueClass)
               ? ResponseCode::ARENA_LOW_ENTRY_SCORE
               : ResponseCode::ARENA_NOT_ENOUGH_LEAGUE_GRADE_TO_JOIN;
}

bool ArenaJoinAssist::EndEnterTime() {
    return TimeControl::CurrentTime().AddMinutes(-CAN_NOT_ENTER_ARENA_TIME) <= ArenaControl::EndTime;
}

void ArenaJoinAssist::OpenTerms() {
    auto params = PopupTexts{.icon = 43003040, .ok = 40404106, .cancel = 40404105}.ToParams<ArenaJoinPopup::Params>();
    params.title = ArenaControl::GetArenaName(LeagueControl::LeagueClass);
    params.okLook = Popup::OkLook::Pays;
    params.myClass = LeagueControl::LeagueClass;
    params.lastClass = ArenaControl::LastLeagueWeeklyClass.value_or(params.myClass);
    params.myRankNum = ArenaControl::LastLeagueWeeklyRanking;
    params.myScore = ArenaControl::LastLeagueWeeklyTotalScore;
    params.onHelp = Answer(&ArenaJoinAssist::OnHelp);
    popup_ = OpenPopup("Custom/Popup_Arena_Join", params, &ArenaJoinAssist::OnTermsClosed);
}

void ArenaJoinAssist::OnHelp() {
    Hide(popup_);
    ArenaRewardInfoAssist::Open(Answer(&ArenaJoinAssist::ComeBack));
}

// The fees are those of the arena that is entered, and that the popup has shown.
void ArenaJoinAssist::OnTermsClosed(bool isOk) {
    const int code = isOk ? CheckArenaJoinResponseCode() : ResponseCode::EXCEPT;
    if (code != ResponseCode::OK) return Complete(true, code, std::nullopt);
    arena_ = ArenaInfoControl::FindArenaDataOpen(ArenaControl::entryClass);
    for (size_t fee = 0; fee < arena_->model->payment.size(); ++fee)
        if (!PaymentCheck(PaymentCategory(arena_->model->payment[fee]), arena_->model->entryFeeValue[fee])) return;
    ShowLoading();
    ArenaControl::EnterArena(Answer(&ArenaJoinAssist::OnEntered));
}

/// When the fee cannot be paid, it goes on by itself: to the store, or to the end of the flow.
bool ArenaJoinAssist::PaymentCheck(PaymentCategory payment, int amount) {
    constexpr int feeIsMissing = 74;
    const Purse* const purse = PurseOf(payment);
    const bool isCurrency = PaymentCash::GetPaymentCashType(payment) != PaymentCash::TYPE::NONE;
    if (amount == 0 || (purse ? purse->held() >= amount : isCurrency)) return true;
    if (!purse || !purse->store) Complete(true, ResponseCode::EXCEPT, std::nullopt);
    else
        Own(ViewControl::OpenLocalePopupMessageFormat(
            feeIsMissing, ArenaControl::GetArenaName(LeagueControl::LeagueClass),
            Answer([this, purse](bool isOk) { isOk ? VisitStore(purse->store) : OpenTerms(); })));
    return false;
}

void ArenaJoinAssist::VisitStore(const std::string& link) {
    UriExecuteControl::OpenUri(link, false, Answer(&ArenaJoinAssist::OpenTerms));
}

void ArenaJoinAssist::OnEntered(bool isEntered, int code) {
    if (isEntered) {
        for (size_t fee = 0; fee < arena_->model->payment.size(); ++fee)
            PaymentDecrease(PaymentCategory(arena_->model->payment[fee]), arena_->model->entryFeeValue[fee]);
        return Complete(true, ResponseCode::OK, ArenaControl::GetArenaLeagueClass(LeagueControl::LeagueClass));
    }
    switch (code) {
    case ResponseCode::NOT_ENOUGH_RHYTHM_POINT: return VisitStore("kv://store?type=RecommendStoreData");
    case ResponseCode::NOT_ENOUGH_DIAMOND: return VisitStore(diamondStore);
    case ResponseCode::ARENA_CAN_NOT_ENTER_TIME:
    case ResponseCode::ARENA_ALREADY_ENTERED:
    case ResponseCode::ARENA_NOT_ENOUGH_LEAGUE_GRADE_TO_JOIN:
    case ResponseCode::ARENA_NOT_CALCULATED_WEEKLY_LEAGUE: return Complete(true, code, std::nullopt);
    default: ViewControl::OpenNetworkIrreducibleFailedPopup(code, Delegate<void()>([] { SystemControl::Reset(); }));
    }
}

}
