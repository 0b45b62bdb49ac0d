#include "data/AssetContents.h"

#include "app/view/InputControl.h"
#include "data/AssetControl.h"
#include "data/ExtraResourceControl.h"
#include "data/FrameSlice.h"
#include "data/URLsControl.h"
#include "data/tables/CommonControl.h"
#include "data/texts/LocalePopupControl.h"
#include "data/texts/WordFilterControl.h"
#include "features/cardbook/ArtistPackDataControl.h"
#include "features/cardbook/CollectionControls.h"
#include "features/cardbook/GroupControl.h"
#include "features/cards/CardControl.h"
#include "features/cards/CardIntensifyControl.h"
#include "features/cards/CardPackYearControl.h"
#include "features/cards/SelectCardControl.h"
#include "features/events/CollectEventControl.h"
#include "features/events/EventManagementControl.h"
#include "features/events/StarPassControl.h"
#include "features/events/attendance/AttendanceTables.h"
#include "features/goods/store/ArtistStoreDataControl.h"
#include "features/goods/store/CardInvenExpandStoreControl.h"
#include "features/goods/store/CardStoreControl.h"
#include "features/goods/store/CashPurchaseEventDataControl.h"
#include "features/goods/store/DiamondStoreControl.h"
#include "features/goods/store/HeadphoneStoreControl.h"
#include "features/goods/store/LobbyBgStoreDataControl.h"
#include "features/goods/store/MyStoreControl.h"
#include "features/goods/store/PointRewardControl.h"
#include "features/goods/store/PopupStoreControl.h"
#include "features/goods/store/RecommendStoreControl.h"
#include "features/goods/store/RhythmPointStoreControl.h"
#include "features/goods/store/SpecialStoreControl.h"
#include "features/goods/store/StarPassStoreControl.h"
#include "features/goods/store/StoreMenuControl.h"
#include "features/goods/store/StoreNewsControl.h"
#include "features/leagues/LeagueRewardControls.h"
#include "features/leagues/NpcControl.h"
#include "features/leagues/WorldRecordControl.h"
#include "features/livetheme/LiveThemeTables.h"
#include "features/livetheme/LobbyBgDataControl.h"
#include "features/lobby/NewsControl.h"
#include "features/lobby/UpdateNoticeControl.h"
#include "features/music/MusicControl.h"
#include "features/music/SelectMusicControl.h"
#include "features/player/ProfileControl.h"
#include "features/player/SpecialUserControl.h"
#include "features/services/GuideControl.h"
#include "features/services/HelpControl.h"
#include "features/services/PopupHelpControl.h"
#include "features/stage/GameControl.h"
#include "features/stage/HiddenGameControl.h"

namespace kestrava {

namespace {

struct Step {
    const char* name;
    void (*open)() = nullptr;  // null where a screen opens it
    void (*close)() = nullptr;
};

template <class Control>
constexpr Step Controller(const char* name) {
    return {name, Control::Open, Control::Close};
}

/// One whose look-ups still answer when the tables are gone, until it opens again.
template <class Control>
constexpr Step Lasting(const char* name) {
    return {name, Control::Open};
}

PerRun<bool> isUpdateNoticeLoaded;

void AskForUpdateNotices() {
    isUpdateNoticeLoaded = false;
    UpdateNoticeControl::Open([] { isUpdateNoticeLoaded = true; });
}

constexpr Step steps[] = {
    {"GameConfig", AssetContents::ApplyGameConfig},
    Lasting<URLsControl>("URLs"),
    {"UpdateNotice", AskForUpdateNotices, UpdateNoticeControl::Close},
    Controller<LocalePopupControl>("LocalePopup"),
    Controller<ExtraResourceControl>("ExtraResource"),
    Controller<ThemeTypeControl>("ThemeType"),
    Controller<ThemeControl>("Theme"),
    Controller<ArtistControl>("Artist"),
    Lasting<MajorGroupControl>("MajorGroup"),
    Controller<GroupControl>("Group"),
    Lasting<ProfileControl>("Profile"),
    Controller<ComebackAttendanceControl>("ComebackAttendance"),
    Controller<LeagueWeeklyInfoControl>("LeagueWeeklyInfo"),
    Controller<LeagueWeeklyRewardControl>("LeagueWeeklyReward"),
    Controller<MusicControl>("Music"),
    Controller<CardIntensifyControl>("CardIntensify"),
    {"IntensifyEvent", nullptr, IntensifyEventControl::Close},  // the lobby opens it
    Controller<CardControl>("Card"),
    Lasting<CardPackYearControl>("CardPackYear"),
    Controller<CardStoreControl>("CardStore"),
    Controller<CardInvenExpandStoreControl>("CardInvenExpandStore"),
    Controller<SelectCardControl>("SelectCard"),
    Controller<CashPurchaseEventDataControl>("CashPurchaseEventData"),
    Controller<DiamondStoreControl>("DiamondStore"),
    Controller<PopupListStoreControl>("PopupListStore"),
    Controller<PopupStoreControl>("PopupStore"),
    Controller<MyStoreControl>("MyStore"),
    Controller<MyStoreInfoControl>("MyStoreInfo"),
    Controller<LiveThemeDataControl>("LiveThemeData"),
    Controller<LiveThemeGifDataControl>("LiveThemeGifData"),
    Controller<LiveThemeCardDataControl>("LiveThemeCardData"),
    Controller<LiveThemeSoundDataControl>("LiveThemeSoundData"),
    Controller<LiveThemePackageDataControl>("LiveThemePackageData"),
    Controller<CollectionAchievementDataControl>("CollectionAchievementData"),
    Controller<CollectionPointDataControl>("CollectionPointData"),
    Lasting<LobbyBgDataControl>("LobbyBgData"),
    Controller<LobbyBgStoreDataControl>("LobbyBgStoreData"),
    Lasting<SpecialUserControl>("SpecialUser"),
    Controller<RhythmPointStoreControl>("RhythmPointStore"),
    Controller<HeadphoneStoreControl>("HeadphoneStore"),
    Controller<SpecialStoreControl>("SpecialStore"),
    Lasting<CommonControl>("Common"),
    Controller<InputControl>("Input"),
    {"SelectMusic", nullptr, SelectMusicControl::Close},  // the song screen opens it
    Controller<HelpControl>("Help"),
    Controller<HiddenGameControl>("HiddenGame"),
    Controller<KestravaLeagueRewardControl>("KestravaLeagueReward"),
    Controller<NpcControl>("Npc"),
    Controller<GameControl>("Game"),
    Controller<AttendanceControl>("Attendance"),
    Controller<AttendanceConsecutiveControl>("AttendanceConsecutive"),
    Controller<WordFilterControl>("WordFilter"),
    Controller<CollectEventDataControl>("CollectEventData"),
    Controller<MissionDetailControl>("MissionDetail"),
    Controller<MissionDataControl>("MissionData"),
    Controller<EventMissionDataControl>("EventMissionData"),
    Controller<EventManagementControl>("EventManagement"),
    Controller<PopupHelpControl>("PopupHelp"),
    Controller<PremiumPassRewardControl>("PremiumPassReward"),
    Controller<FreePassRewardControl>("FreePassReward"),
    Controller<PassMissionControl>("PassMission"),
    Controller<StarPassStoreControl>("StarPassStore"),
    Controller<StarPassControl>("StarPass"),
    Controller<ArtistPackDataControl>("ArtistPackData"),
    Controller<ArtistStoreDataControl>("ArtistStoreData"),
    Controller<GuideControl>("Guide"),
    Controller<NewsControl>("News"),
    Controller<StoreMenuControl>("StoreMenu"),
    Controller<StoreNewsControl>("StoreNews"),
    Controller<PointRewardControl>("PointReward"),
    Controller<MyRecordControl>("MyRecord"),
    Controller<WorldRecordControl>("WorldRecord"),
    Controller<RecommendStoreControl>("RecommendStore"),
};

}

Task AssetContents::Open() {
    FrameSlice slice;
    for (int done = 0; const Step& step : steps) {
        while (slice.IsOver()) co_yield NextFrame();
        try {
            if (step.open) step.open();
        } catch (...) {
            Log::Caught(std::string("opening ") + step.name);
        }
        AssetControl::SetSubProgress(float(++done) / std::size(steps));
    }
    do co_yield NextFrame();
    while (!isUpdateNoticeLoaded);
}

void AssetContents::Close() {
    for (const Step& step : steps)
        if (step.close) step.close();
}

}
