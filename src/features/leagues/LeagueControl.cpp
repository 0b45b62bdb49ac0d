#include "features/leagues/LeagueControl.h"

#include "app/view/ViewControl.h"
#include "client/FailureCode.h"
#include "client/commands/Leagues.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/leagues/LeagueTuning.h"
#include "features/leagues/NpcControl.h"
#include "features/player/UserControl.h"
#include "features/services/TrackingBusinessControl.h"
#include "features/services/TrackingControl.h"
#include "foundation/BusKeys.h"
#include "foundation/OrreryExtension.h"
#include "orrery/base/text/Format.h"
#include "world/schema/TimeExtension.h"

namespace kestrava {

namespace {

Ptr<Ranking> OwnRowOf(const RankingRows& rows) {
    const auto own = std::ranges::find(rows, true, &Ranking::IsMe);
    if (own != rows.end()) return *own;
    // The server may still know the player by the name of before.
    const auto renamed = std::ranges::find(rows, UserControl::ObjectID(), &Ranking::ObjectID);
    return renamed != rows.end() && UserControl::IsOpened() ? *renamed : nullptr;
}

/// Exactly as many rows as a group has places. Of too many, the player's own is not lost.
template <class Wire>
RankingRows RankGroup(const Records<Wire>& members) {
    RankingRows rows;
    for (const Ptr<Wire>& member : members)
        if (member) rows.push_back(Ranking::Of(member));
    std::ranges::stable_sort(rows, Ranking::Compare);

    const Ptr<Ranking> own = OwnRowOf(rows);
    rows.resize(size_t(std::max<int>(LeagueTuning::MaxCount, 1)));
    if (own && std::ranges::count(rows, own) == 0) rows.back() = own;
    for (int place = 0; Ptr<Ranking> & row : rows) {
        if (!row) row = New<Ranking>();
        row->Rank = place++;
    }
    return rows;
}

LeagueControl::LeagueTakeHeadphone Describe(const GiveSendHeadphone& gift) {
    const Ptr<Ranking> sender = LeagueControl::GetRanking(gift.senderID);
    if (!sender) return {gift.nickname, ViewControl::ToProfilePath(gift.profileCode), gift.quantity};
    return {sender->Name(), ViewControl::ToProfilePath(sender->ProfileCode()), gift.quantity};
}

}

std::string LeagueClassEntry::ClassName() const { return LocaleControl::GetString(model->className); }
Color32 LeagueClassEntry::ClassColor() const { return OrreryExtension::ToColor32(model->classColor); }
std::string LeagueClassEntry::BonusReward() const { return LocaleControl::GetString(model->rateLocale); }
std::string LeagueClassEntry::BonusText() const { return LocaleControl::GetString(model->bonusLocale); }

std::string LeagueWeeklyInfoControl::NameOf(int leagueClass) {
    const Ptr<Data> entry = Find(leagueClass);
    return entry ? entry->ClassName() : "";
}

LeagueControl::Reward::Reward(Ptr<LeagueWeeklyReward> reply)
    : model(std::move(reply)), ProvideList(model->reward), RankingList(RankGroup(model->ranking)),
      MyRanking(OwnRowOf(RankingList)) {
    std::erase(ProvideList, nullptr);
    NpcControl::SetupNpc(RankingList, NpcControl::TYPE::Weekly);
}

void LeagueControl::Open(const LeagueWeeklyInfo& info) {
    Close();
    EndTime = TimeExtension::MsToDateTime(info.endAt);
    isOpened_ = true;
    LeagueClass = int(info.leagueClass);
    class_ = LeagueWeeklyInfoControl::Find(LeagueClass);
    LastLeagueAverage = info.lastWeekAverage;
    RankingList = RankGroup(info.ranking);
    if (const Ptr<Ranking> own = OwnRowOf(RankingList)) {
        MyRanking = own;
        UserControl::Me->leaderCard = own->User->Data->leaderCard;
        own->UpdateUser(UserControl::Me);
    }
    NpcControl::SetupNpc(RankingList, NpcControl::TYPE::Weekly);
}

void LeagueControl::Close() {
    isOpened_ = false;
    RankingList.clear();
}

void LeagueControl::Forget() {
    Close();
    LeagueClass = 0;
    class_ = nullptr;
    EndTime = FetchedAt = {};
    LastLeagueAverage.clear();
    MyRanking = nullptr;
}

std::string LeagueControl::PlaceText(int64_t rank) {
    constexpr int placeText = 631000019;
    return rank < 0 ? "-" : FormatOrLog(LocaleControl::GetString(placeText), rank + 1);
}

Ptr<Ranking> LeagueControl::Find(int rank) {
    return rank >= 0 && rank < std::ssize(RankingList) ? RankingList[size_t(rank)] : nullptr;
}

Ptr<Ranking> LeagueControl::GetRanking(int64_t objectID) {
    const auto found = std::ranges::find(RankingList, objectID, &Ranking::ObjectID);
    return objectID != -1 && found != RankingList.end() ? *found : nullptr;
}

TimeSpan LeagueControl::RemainingTime() { return std::max(EndTime - TimeControl::CurrentTime(), TimeSpan()); }

int LeagueControl::GetLastLeagueAverage(int leagueClass) {
    const bool isKnown = leagueClass >= 0 && leagueClass < std::ssize(LastLeagueAverage);
    return isKnown ? LastLeagueAverage[size_t(leagueClass)] : 0;
}

void LeagueControl::GetRank(Callback callback, int option) {
    LeagueWeekly::getRank([callback](const NetworkHandler& handle, Ptr<LeagueWeeklyInfo> info) {
        if (!info) return callback(FailureCode(handle));
        Open(*info);
        FetchedAt = TimeControl::CurrentTime();
        MainBus::Notify(BusKey::UserLeague);
        MainBus::Notify(BusKey::UserEmblem);
        RankBus::Notify(BusKey::LeagueRankRefresh, MyRank());
        callback(ResponseCode::OK);
    })->setExternalOption(option);
}

void LeagueControl::GetWeeklyReward(Delegate<void(int, Ptr<Reward>)> callback) {
    LeagueWeekly::getWeeklyReward([callback](const NetworkHandler& handle, Ptr<LeagueWeeklyReward> reply) {
        if (!reply) return callback(FailureCode(handle), nullptr);
        const auto reward = New<Reward>(reply);
        NpcControl::SetBuilding(NpcControl::TYPE::Weekly, true);
        TrackingBusinessControl::SendProvideList(reward->ProvideList, "", "weeklyLeague");
        callback(ResponseCode::OK, reward);
    });
}

void LeagueControl::TakeLeagueGiftAll(Delegate<void(int, std::vector<LeagueTakeHeadphone>)> callback) {
    LeagueWeekly::takeLeagueGiftAll([callback](const NetworkHandler& handle, Records<GiveSendHeadphone> gifts) {
        std::vector<LeagueTakeHeadphone> taken;
        int count = 0;
        for (const Ptr<GiveSendHeadphone>& gift : gifts) {
            if (!gift) continue;
            ++count;                                                        // one for each gift, whatever it says
            if (!gift->nickname.empty()) taken.push_back(Describe(*gift));  // others have deleted their accounts
        }
        if (count > 0) {
            UserControl::SetFreeHeadphone(UserControl::FreeHeadphone() + count);
            TrackingControl::TrackEvent("01_economy", "earnHP", {"normal"},
                                        {{"quantity", count}, {"FREE_leagueFallAstern", count}});
        }
        callback(handle.code(), std::move(taken));
    });
}

}
