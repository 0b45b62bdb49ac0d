#include "features/goods/ProvideAssist.h"

#include "client/Client.h"
#include "features/goods/ProvideControl.h"
#include "features/goods/store/PointRewardControl.h"
#include "features/livetheme/LiveThemeControl.h"
#include "features/lobby/MessageControl.h"
#include "features/player/UserControl.h"
#include "features/store/StoreAssist.h"
#include "orrery/scene/Frame.h"

namespace kestrava {

namespace {

PerRun<std::deque<Ptr<ProvideAssist::Grant>>> waitingGrants;
void Raise(int (*get)(), void (*set)(int), int amount) {
    constexpr int64_t mostHeld = 999'999'999;  // as on the server
    if (amount > 0) set(int(std::min(int64_t(get()) + amount, mostHeld)));
}

bool WaitsForAChoice(const ProvideAssist::Grant& grant) {
    return !grant.queue.empty() && grant.queue.front().type == ProvideType::PointRewardSelect &&
           !grant.provide->PointRewardSelect.empty();
}

}

void ProvideControl::Open(Callback callback, const std::string& tag) {
    const auto grant =
        New<ProvideAssist::Grant>(ProvideAssist::Grant{FindProvide(KeyOf(tag)), {}, tag, std::move(callback)});
    // Cards that found no room are in no record, but the player must hear of them.
    if (!grant->provide && isOpened_ && Client::isNewMessage) grant->provide = New<Provide>(Data(New<RecentProvide>()));
    if (grant->provide) grant->queue.assign(ViewQueue.begin(), ViewQueue.end());
    ViewQueue.clear();
    ProvideAssist::Show(grant);
}

void ProvideControl::EndShowing() { ProvideAssist::Close(); }

void ProvideAssist::Show(Ptr<Grant> grant) {
    waitingGrants.push_back(std::move(grant));
    ShowNextGrant();
}

void ProvideAssist::Close() {
    if (Instance()) Instance()->Complete();
}

void ProvideAssist::ShowNextGrant() {
    if (Instance() || waitingGrants.empty()) return;
    const Ptr<Grant> grant = waitingGrants.front();
    waitingGrants.pop_front();
    Start([grant] { OnEnded(grant); }, &ProvideAssist::Begin, grant);
}

void ProvideAssist::OnEnded(const Ptr<Grant>& grant) {
    if (WaitsForAChoice(*grant)) return Choose(grant);
    // What has cut it short, such as a restart, holds for those behind it too.
    const auto dropped = grant->queue.empty() ? decltype(waitingGrants)() : std::exchange(waitingGrants, {});
    Finish(*grant);
    for (const Ptr<Grant>& later : dropped) Finish(*later);
    ShowNextGrant();
}

// The server has given it all, whether it was shown or not.
void ProvideAssist::Finish(Grant& grant) {
    for (const ProvideParam& kind : std::exchange(grant.queue, {})) Settle(kind.type, *grant.provide);
    std::exchange(grant.callback, nullptr)(grant.isUsing);
}

// The chosen card is a grant of its own, for which this one has made way.
void ProvideAssist::Choose(const Ptr<Grant>& grant) {
    Records<PointRewardSelectContext>& choices = grant->provide->PointRewardSelect;
    // Otherwise the popup would be empty, and closing it would claim whichever gauge was full last.
    if (!PointRewardControl::rewardState) PointRewardControl::OfferChoice(*choices.front());
    choices.erase(choices.begin());
    const auto goOn = [grant] {
        waitingGrants.push_front(grant);
        ShowNextGrant();
    };
    // The popup forgets its offer only after it has answered.
    StoreAssist::OpenPointRewardSelectPopup(grant->queue.front().isStore, [goOn] { Frame::Post(goOn); });
}

void ProvideAssist::Settle(ProvideType type, Provide& totals) {
    using User = UserControl;
    switch (type) {
    case ProvideType::Diamond:
        Raise(User::PaidDiamond, User::SetPaidDiamond, totals.PaidDiamond);
        return Raise(User::FreeDiamond, User::SetFreeDiamond, totals.FreeDiamond);
    case ProvideType::Rhythm:
        Raise(User::PaidRhythmPoint, User::SetPaidRhythmPoint, totals.PaidRhythmPoint);
        for (const int points : {totals.FreeRhythmPoint, totals.BurningTimeBonusRhythmPoint,
                                 totals.ComebackBonusRhythmPoint, totals.LeagueBonusRhythmPoint})
            Raise(User::FreeRhythmPoint, User::SetFreeRhythmPoint, points);
        return;
    case ProvideType::Ticket:
        Raise(User::PaidHeadphone, User::SetPaidHeadphone, totals.PaidHeadphone);
        return Raise(User::FreeHeadphone, User::SetFreeHeadphone, totals.FreeHeadphone);
    case ProvideType::Special:
        Raise(User::PaidTolvanCoin, User::SetPaidTolvanCoin, totals.PaidTolvanCoin);
        return Raise(User::FreeTolvanCoin, User::SetFreeTolvanCoin, totals.FreeTolvanCoin);
    case ProvideType::NicknameChanger:
        return Raise(User::NicknameChanger, User::SetNicknameChanger, totals.NicknameChanger);
    case ProvideType::ThemeChanger: return Raise(User::ThemeChanger, User::SetThemeChanger, totals.ThemeChanger);
    case ProvideType::CardInventoryExpand:
        return Raise(User::CardInvenMaxCount, User::SetCardInvenMaxCount, totals.CardInventoryExpand);
    case ProvideType::LiveThemeCard:
        for (const auto& card : std::exchange(totals.LiveThemeCardSheet, {}))
            if (const auto seat = LiveThemeControl::FindSeat(card->code))
                LiveThemeControl::AddLiveThemeCard(seat, card->objectID);
        return;
    default: return;
    }
}

void ProvideAssist::Begin(const Ptr<Grant>& grant) {
    grant_ = grant;
    if (!Client::isNewMessage) return OpenKind();
    // Cards that found no room have come as a message, of which the player is told after the others.
    ShowLoading();
    MessageControl::GetMessageList(true, Answer(&ProvideAssist::OpenKind));
}

void ProvideAssist::NextKind() {
    const ProvideType shown = Info().type;
    grant_->queue.pop_front();
    Settle(shown, Totals());
    OpenKind();
}

void ProvideAssist::OpenKind() {
    using Self = ProvideAssist;
    static constexpr std::array<void (Self::*)(), size_t(ProvideType::All)> displays{
        &Self::OpenUnlock,
        &Self::OpenCard,
        &Self::OpenDiamond,
        &Self::OpenRhythmPoint,
        &Self::OpenHeadphone,
        &Self::OpenNicknameChanger,
        &Self::OpenCardInventoryExpand,
        &Self::OpenTolvanCoin,
        &Self::OpenThemeChanger,
        &Self::OpenSelectCards,
        &Self::OpenMaterialCard,
        &Self::OpenJumpUpTicket,
        &Self::OpenProfile,
        &Self::OpenLiveThemeCard,
        &Self::OpenSound,
        &Self::OpenVideo,
        &Self::OpenMyLobbyBgItem,
        &Self::OpenTierPoint,
        &Self::OpenPointRewardSelect,
        &Self::OpenArtistPack,
        &Self::OpenArtistPackPackage,
    };
    if (grant_->queue.empty()) return Complete();
    (this->*displays.at(size_t(Info().type)))();
}

void ProvideAssist::OpenPointRewardSelect() {
    if (WaitsForAChoice(*grant_)) Complete();
    else NextKind();
}

}
