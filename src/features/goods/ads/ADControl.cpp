#include "features/goods/ads/ADControl.h"

#include "client/NetworkControl.h"
#include "client/commands/Lobby.h"
#include "data/TimeControl.h"
#include "data/VersionControl.h"
#include "features/goods/ProvideControl.h"
#include "features/goods/store/CardStoreControl.h"
#include "features/player/UserControl.h"
#include "features/services/TrackingControl.h"

namespace kestrava {

namespace {

bool Pauses(ADType type) {
    using enum ADType;
    return type == Lobby || type == ADType::Message || type == NormalCardPack || type == PremiumCardPack;
}

}

void ADControl::Open() {
    Close();
    isOpened_ = true;
}

void ADControl::Close() {
    if (!std::exchange(isOpened_, false)) return;
    OfferwallPlacementName.clear();
    AnnouncementPlacementName.clear();
}

void ADControl::SetData(const Records<ADInfo>& states) {
    adInfoMap_.clear();
    for (const Ptr<ADInfo>& state : states)
        if (state) adInfoMap_[ADType(state->code)] = New<Data>(Data{*state});
}

Ptr<ADControl::Data> ADControl::GetData(ADType type) {
    return adInfoMap_.contains(type) ? adInfoMap_.at(type) : nullptr;
}

bool ADControl::IsOn(ADType type) {
    const Ptr<Data> state = GetData(type);
    return state && state->adInfoData.isEnable;
}

bool ADControl::IsEnabled(ADType type) { return IsOn(type) && (!Pauses(type) || RemainingTime(type) == DateTime()); }

DateTime ADControl::RemainingTime(ADType type) {
    if (!IsOn(type)) return {};
    const ADInfo& state = GetData(type)->adInfoData;
    const DateTime end = TimeExtension::MsToDateTime(state.dateTime).AddSeconds(double(state.coolTimeHour) * AN_HOUR);
    return TimeControl::CurrentTime() < end ? end : DateTime();
}

TimeSpan ADControl::TimeToWait(ADType type) {
    constexpr int leadSeconds = 3;
    return RemainingTime(type) - TimeControl::CurrentTime().AddSeconds(leadSeconds);
}

int ADControl::GetCoolTimeHour(ADType type) {
    if (const Ptr<Data> state = GetData(type)) return state->adInfoData.coolTimeHour;
    Log::Warning("ADCoolTime is not matched. please check.");
    return 2;
}

bool ADControl::IsFreeNormalCardPack() {
    return CardStoreControl::IsExistsFreeNormalCardPack() && IsEnabled(ADType::NormalCardPack);
}

bool ADControl::IsFreePremiumCardPack() {
    return CardStoreControl::IsExistsFreePremiumCardPack() && IsEnabled(ADType::PremiumCardPack);
}

void ADControl::GetAdminInfo(Delegate<void(int)> callback) {
    Promotion::getAdminInfo([callback](const NetworkHandler& handle, const Records<ADInfo>& states) {
        if (handle.isSucceed()) {
            SetData(states);
            CardStoreControl::SortDisplayList();
        }
        callback(handle.code());
    });
}

void ADControl::ProvideAdminReward(ADType type, Delegate<void(int, const Rewards&)> callback) {
    const auto onReply = [callback](const NetworkHandler& handle, const Rewards& goods) {
        callback(handle.code(), ProvideControl::CreateList(goods));
    };
    Promotion::provideAdminReward(onReply, type);
}

void ADControl::RequestRewardVideo(ADType type, RewardAdScript::LoadedCallback callback) {
    RewardAdScript::Instance().RequestRewardVideoAd(type, std::move(callback));
}

void ADControl::ShowRewardVideo(ADType type, RewardAdScript::RewardCallback callback) {
    isShowingAd_ = true;
    RewardAdScript::Instance().ShowRewardVideoAd(type, [callback](RewardAdScript::AD_RESULT result) {
        isShowingAd_ = false;
        callback(result);
    });
}

void ADControl::DestroyRewardVideo() { RewardAdScript::Instance().DestroyRewardVideoAd(); }

void ADControl::CreateOfferwallPlacement() {
    if (OfferwallPlacementName.empty()) SetPlacement();
}

void ADControl::SetPlacement() {
    const std::string& suffix = NetworkControl::OfferwallSuffix;
    OfferwallPlacementName = OfferwallName + (suffix.empty() ? VersionControl::ServerCode() : suffix) +
                             (UserControl::IsAgeLimit() ? "" : "_child");
}

void ADControl::CreateAnnouncementPlacement() {
    if (AnnouncementPlacementName.empty()) SetAnnouncementPlacement();
}

void ADControl::SetAnnouncementPlacement() { AnnouncementPlacementName = std::string(AnnouncementName) + "real"; }
void ADControl::SetOfferwallUserId() { OfferwallUserId = std::to_string(UserControl::ObjectID()); }

void ADControl::RequestOfferwall(Answered callback) {
    if (OfferwallPlacementName.empty()) return callback(false);
    TrackingControl::RequestPlacementContent(OfferwallPlacementName, std::move(callback));
}

void ADControl::ShowOfferwall(Answered callback) {
    if (OfferwallPlacementName.empty()) {
        callback(false);
        return CreateOfferwallPlacement();
    }
    isShowingAd_ = true;
    const auto onShown = [callback](bool isShown) {
        isShowingAd_ = false;
        callback(isShown);
    };
    TrackingControl::ShowPlacementContent(OfferwallPlacementName, onShown);
}

void ADControl::RequestAnnouncement(Answered callback) {
    if (AnnouncementPlacementName.empty()) return callback(false);
    TrackingControl::RequestPlacementContent(AnnouncementPlacementName, std::move(callback));
}

void ADControl::ShowAnnouncement(Answered callback) {
    if (AnnouncementPlacementName.empty()) {
        callback(false);
        return SetAnnouncementPlacement();
    }
    TrackingControl::ShowPlacementContent(AnnouncementPlacementName, std::move(callback));
}

}
