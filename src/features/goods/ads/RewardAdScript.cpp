#include "features/goods/ads/RewardAdScript.h"

#include "features/goods/ads/SimulatedVideo.h"
#include "foundation/ProjectInfo.h"
#include "orrery/base/files/Settings.h"
#include "orrery/scene/Frame.h"

namespace kestrava {

RewardAdScript& RewardAdScript::Instance() {
    static PerProcess<RewardAdScript> instance;
    return instance;
}

void RewardAdScript::Connect() {
    Clear();
    maker = nullptr;
    if (!Settings::Flag("advertising.simulated")) return;
    maker = [](const std::string&, RewardedVideo::Listener listener) {
        return std::make_unique<SimulatedVideo>(std::move(listener));
    };
}

void RewardAdScript::SetAdUnitId() {
    using enum ADType;
    namespace Ids = ProjectInfo::AdvertisingInfo;
    for (int place = 0; const ADType type : {Lobby, ADType::Message, Reward, NormalCardPack, PremiumCardPack})
        AdUnitIds[type] = Ids::RewardedVideoUnitID(Ids::Placement(place++));
}

std::string RewardAdScript::GetRewardAdUnitId(ADType type) const {
    return HasService() && AdUnitIds.contains(type) ? AdUnitIds.at(type) : "";
}

ADType RewardAdScript::GetRewardAdType(const std::string& unitId) const {
    for (const auto& [type, id] : AdUnitIds)
        if (!id.empty() && id == unitId) return type;
    return ADType::None;
}

RewardAdScript::Unit& RewardAdScript::Request(const std::string& unitId) {
    Unit& unit = rewardVideoAds_[unitId];
    if (unit.video) return unit;
    const int number = unit.number = ++requests_;
    unit.video = maker(unitId, [this, unitId, number](RewardedVideo::Event event, std::string message) {
        Frame::Post([=, this] {
            const auto found = rewardVideoAds_.find(unitId);
            if (found != rewardVideoAds_.end() && found->second.number == number) OnEvent(unitId, event, message);
        });
    });
    unit.video->Load();
    return unit;
}

void RewardAdScript::RequestRewardVideoAd(ADType type, LoadedCallback callback) {
    const std::string unitId = GetRewardAdUnitId(type);
    if (unitId.empty()) return callback(false, "adUnitId is Null or Empty!");
    Unit& unit = Request(unitId);
    if (unit.isLoaded) callback(true, "Already loaded.");
    else unit.loadedCallback = std::move(callback);
}

bool RewardAdScript::IsRewardVideoAdReady(ADType type) {
    const std::string unitId = GetRewardAdUnitId(type);
    return !unitId.empty() && Request(unitId).isLoaded;
}

void RewardAdScript::ShowRewardVideoAd(ADType type, RewardCallback callback) {
    const std::string unitId = GetRewardAdUnitId(type);
    if (unitId.empty()) return callback(AD_RESULT::FAIL);
    if (!IsRewardVideoAdReady(type)) return callback(AD_RESULT::NOT_READY);
    Unit& unit = rewardVideoAds_.at(unitId);
    unit.rewardCallback = std::move(callback);
    unit.video->Show();
}

void RewardAdScript::DestroyRewardVideoAd() {
    const auto shown =
        std::ranges::find_if(rewardVideoAds_, [](const auto& entry) { return entry.second.isShowVideo; });
    if (shown != rewardVideoAds_.end()) OnEvent(shown->first, RewardedVideo::Event::Closed, "");
}

void RewardAdScript::OnEvent(std::string unitId, RewardedVideo::Event event, const std::string& message) {
    using enum RewardedVideo::Event;
    Unit& unit = rewardVideoAds_.at(unitId);
    unit.isLoaded |= event == Loaded;
    unit.isShowVideo |= event == Opening;
    unit.isRewarded |= event == EarnedReward;

    const bool endsLoad = event == Loaded || event == FailedToLoad, endsShow = event == Closed || event == FailedToShow;
    const LoadedCallback loaded = endsLoad ? std::exchange(unit.loadedCallback, nullptr) : nullptr;
    const RewardCallback shown = endsShow ? std::exchange(unit.rewardCallback, nullptr) : nullptr;
    const AD_RESULT result = event == Closed && unit.isRewarded ? AD_RESULT::SUCCESS : AD_RESULT::FAIL;
    // Before the answer, which may ask for the next one: a video is shown only once.
    if (endsShow || event == FailedToLoad) RemoveRewardAdInstance(unitId);

    if (loaded) loaded(event == Loaded, event == Loaded ? "RewardAd loaded" : message);
    else if (shown) shown(result);
    else Unasked(GetRewardAdType(unitId), event, message);
}

}
