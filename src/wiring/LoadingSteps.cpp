// What signing in fetches, in its order. A step answers a result code.

#include "data/AssetControl.h"
#include "features/cardbook/ArtistPackDataControl.h"
#include "features/cardbook/CardBookControl.h"
#include "features/cardbook/CardBookTuning.h"
#include "features/cards/InventoryControl.h"
#include "features/events/CollectEventControl.h"
#include "features/events/EventMissionControl.h"
#include "features/events/MissionControl.h"
#include "features/events/StarPassControl.h"
#include "features/goods/store/MyStoreControl.h"
#include "features/goods/store/StoreControl.h"
#include "features/leagues/ArenaControl.h"
#include "features/leagues/KestravaLeagueControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/livetheme/LiveThemeControl.h"
#include "features/player/UserControl.h"
#include "features/signin/LoadingChain.h"
#include "features/stage/GameControl.h"
#include "native/SystemControl.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

namespace {

using StepDone = LoadingChain::Done;

void DeleteOldNews(StepDone done) {
    for (const AssetPath* folder :
         {&AssetFolders::PATH_FOLDER_IMAGE_NEWS, &AssetFolders::PATH_FOLDER_IMAGE_UPDATE_NOTICE,
          &AssetFolders::PATH_FOLDER_IMAGE_CASH_PURCHASE_EVENT, &AssetFolders::PATH_FOLDER_IMAGE_STORE_RECOMMNEND})
        AssetControl::DeleteFilePeriod(*folder, SystemControl::SaveNewsFile);
    done(ResponseCode::OK);
}

void FetchCards(StepDone done) {
    InventoryControl::GetCardList([done](int code) {
        if (code == ResponseCode::OK) InventoryControl::Open();
        done(code);
    });
}

void FetchCardBook(StepDone done) {
    CardBookControl::GetList(true, UserControl::ObjectID(), [done](int code, const auto&) { done(code); });
}

void RegistCards(StepDone done) { CardBookControl::RegistWithCardItemMap(InventoryControl::CardMap, done, true); }

void FetchLiveThemes(StepDone done) {
    LiveThemeControl::GetList([done](int code) {
        if (code == ResponseCode::OK) LiveThemeControl::Open();
        done(code);
    });
}

void FetchBuyCounts(StepDone done) {
    StoreControl::Open();
    StoreControl::GetBuyCount(done);
}

void FetchPointRewards(StepDone done) {
    StoreControl::GetPointRewardInfo([done](const StoreControl::PointRewardData&) { done(ResponseCode::OK); }, true);
}

void UpdateEffects(StepDone done) {
    UserControl::UpdateMyEffects([done](UserControl::UPDATE_MY_EFFECT_RESULT result) {
        done(result == UserControl::UPDATE_MY_EFFECT_RESULT::Ok ? ResponseCode::OK : ResponseCode::EXCEPT);
    });
}

void UpdateAdvertisingId(StepDone done) {
    UserControl::ChangeADID([done] { done(ResponseCode::OK); });
}

// What is missing of the player's pack, as on a new device, comes while the game goes on.
void FetchArtistPacks(StepDone done) {
    if (!CardBookTuning::IsOnArtistPack) return done(ResponseCode::OK);
    ArtistPackDataControl::GetMyArtistPack([done](int code) {
        const auto pack = ArtistPackDataControl::CurrentUsingArtistPack();
        if (pack && !pack->IsInstalledAll()) AssetControl::DownloadArtistPack(pack->InstallPaths(), {});
        done(code);
    });
}

constexpr LoadingChain::Step loadingSteps[] = {
    {"old news", DeleteOldNews},
    {"cards", FetchCards},
    {"live themes", FetchLiveThemes},
    {"stage status", [](StepDone done) { GameControl::GetStageStatus(done); }},
    {"card book", FetchCardBook},
    {"effects", UpdateEffects},
    {"weekly league", [](StepDone done) { LeagueControl::GetRank(done); }},
    {"star league", [](StepDone done) { KestravaLeagueControl::GetRank(done); }},
    {"purchase events", [](StepDone done) { StoreControl::GetPurchaseEvent(done); }},
    {"cards into the book", RegistCards},
    {"buy counts", FetchBuyCounts},
    {"consumables", [](StepDone done) { StoreControl::GetConsumableItemCount(done); }},
    {"profile pictures", [](StepDone done) { UserControl::GetBuyProfileImage(done); }},
    {"collect event", [](StepDone done) { CollectEventControl::GetCollectEventInfo(done); }},
    {"event missions", [](StepDone done) { EventMissionControl::GetEventMissionList(done); }},
    {"missions", [](StepDone done) { MissionControl::GetMissionList(done); }},
    {"pass", [](StepDone done) { StarPassControl::GetStarPassState(done); }, ResponseCode::NOT_STARPASS_PERIOD},
    {"arena", [](StepDone done) { ArenaControl::GetRank(done); }, ResponseCode::ARENA_IS_NOT_PROGRESS},
    {"advertising id", UpdateAdvertisingId},
    {"point rewards", FetchPointRewards},
    {"own store", [](StepDone done) { MyStoreInfoControl::GetMyStoreInfo(done); }, ResponseCode::NOT_AVAILABLE_MYSTORE},
    {"artist packs", FetchArtistPacks},
};

}

std::span<const LoadingChain::Step> LoadingChain::Steps() { return loadingSteps; }
}
