#include "client/Pushes.h"

#include "client/Client.h"
#include "client/records/CardRecords.h"
#include "client/records/EventRecords.h"
#include "client/records/StoreRecords.h"
#include "data/TimeControl.h"
#include "features/events/EventMissionControl.h"
#include "features/events/MissionControl.h"
#include "features/events/StarPassControl.h"
#include "features/goods/store/PointRewardControl.h"
#include "features/goods/store/StoreControl.h"
#include "features/lobby/LocalNoticeControl.h"
#include "foundation/BusKeys.h"

namespace kestrava {

namespace {

using Params = const std::vector<Json>&;

template <class T>
T Parameter(Params paramz, size_t index) {
    if (index >= paramz.size() || paramz[index].IsNull())
        throw JsonError("parameter " + std::to_string(index) + " is missing");
    return FromJson<T>(paramz[index]);
}

void OnToken(Params paramz) {
    Client::accessTokenNext = Parameter<std::string>(paramz, 0);
    if (Client::accessToken.empty()) Client::accessToken = Client::accessTokenNext;
    Client::isRefreshAccessToken = true;
}

void OnMessage(Params) {
    Client::isNewMessage = true;
    MainBus::Notify(BusKey::UserMessage);
}

void OnDiamonds(Params paramz) {
    Client::diamondPaid = Parameter<int>(paramz, 0);
    Client::diamondFree = Parameter<int>(paramz, 1);
}

void OnLimitedSelectCard(Params paramz) {
    PointRewardControl::OfferChoice(Parameter<PointRewardSelectContext>(paramz, 0));
}

void OnLimitedCounts(Params paramz) {
    if (!StoreControl::LimitedCountMap) return;
    StoreControl::LastCallTime = TimeControl::CurrentTime();
    StoreControl::LimitedCountMap->clear();
    for (const Json& element : paramz) {
        const auto count = FromJson<LimitedBuyCount>(element);
        (*StoreControl::LimitedCountMap)[count.code] = count.remainCount;
    }
}

/// The mission's title; nothing for a category that no controller has.
std::optional<std::string> RefreshMission(const MissionInfo& mission) {
    using enum MISSION_CATEGORY_TYPE;
    switch (mission.category) {
    case Daily:
    case Weekly: return MissionControl::GetTitleAndRefreshMissionInfo(mission);
    case Event: return EventMissionControl::GetTitleAndRefreshMissionInfo(mission);
    case StarPass_Daily:
    case StarPass_Weekly: return StarPassControl::GetTitleAndRefreshMissionInfo(mission);
    }
    return std::nullopt;
}

/// 0 for a mission that belongs to no week of the pass.
int PassWeekOf(const MissionInfo& mission) {
    if (mission.category != MISSION_CATEGORY_TYPE::StarPass_Weekly) return 0;
    const auto row = PassMissionControl::Find(mission.code);
    return row ? row->WeeklymissionType() : 0;
}

void OnMissions(Params paramz) {
    for (const Json& element : paramz) {
        const auto mission = FromJson<MissionInfo>(element);
        const auto title = RefreshMission(mission);
        if (title && mission.status == MISSION_RESULT_TPYE::ActiveReward)
            LocalNoticeControl::AddLocalNotice(mission.category, *title, PassWeekOf(mission));
    }
}

constexpr std::pair<const char*, void (*)(Params)> listeners[] = {
    {"refreshAccessToken", OnToken},
    {"sendCardPackInPostBox", OnMessage},
    {"exceedMaxCardInventory", [](Params) { Client::exceedMaxCardInventory = true; }},
    {"comebackAttendanceAvailable", [](Params) { Client::isComebackAttendance = true; }},
    {"diamondStatus", OnDiamonds},
    {"selectCardAvailable", [](Params paramz) { Client::selectCardCode = Parameter<SelectCardItem>(paramz, 0).code; }},
    {"limitedSelectCard", OnLimitedSelectCard},
    {"limitedRecommendStore", OnLimitedCounts},
    {"updateMissionProgress", OnMissions},
};

}

void Pushes::Listen() {
    static PerRun<bool> isListening;
    if (std::exchange(isListening, true)) return;
    for (const auto& [name, listener] : listeners) Client::invokeListener.regist(name, listener);
}

}
