#include "features/goods/ads/ADAssist.h"

#include "app/frame/SceneControl.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/goods/ProvideControl.h"
#include "features/goods/ads/ADControl.h"
#include "features/goods/ads/FreePackPopup.h"
#include "features/goods/store/StoreControl.h"
#include "features/services/TrackingBusinessControl.h"
#include "features/services/TrackingControl.h"
#include "features/stage/GameControl.h"
#include "native/SoundFx.h"
#include "orrery/base/text/Format.h"
#include "world/schema/TimeExtension.h"

namespace kestrava {

namespace {

constexpr int AD_ERROR_MSG = 18, FREE_CARD_PACK_POPUP = 2054;  // in the table of popups
constexpr PopupTexts bonusTexts{.icon = 21700222, .title = 21700220, .message = 15, .ok = 21700221};

/// For analytics.
std::string PlaceOf(ADType type) {
    switch (type) {
    case ADType::Lobby: return "store";
    case ADType::Message: return "message";
    case ADType::NormalCardPack: return "normalCardPack";
    case ADType::PremiumCardPack: return "premiumCardPack";
    default: return "";
    }
}

void TrackBonus(const Rewards& goods, const std::string& place) {
    TrackingBusinessControl::SendProvideList(goods, {}, place + "_ads");
    TrackingBusinessControl::SendProvideList_EarnAds(goods, place);
}

void ShowBonus(ADType type, const Rewards& goods, const Delegate<void(bool)>& callback) {
    if (const Ptr<ADControl::Data> state = ADControl::GetData(type))
        state->adInfoData.dateTime = TimeExtension::DateTimeToUnixTimeMs(TimeControl::CurrentTime());
    TrackBonus(goods, PlaceOf(type));
    const auto onShown = [callback](bool isUsing) {
        if (isUsing) {
            SoundFx::Play(AssetSounds::SOUND_SELECT);
            ADAssist::OpenOfferwalls({});
        }
        callback(isUsing);
    };
    ProvideControl::Grant(goods, ProvideParam::Of(bonusTexts), onShown, "adminReward");
}

using PlacementStep = void (*)(ADControl::Answered);

void OpenPlacement(PlacementStep request, PlacementStep show, const Delegate<void(bool)>& callback) {
    LoadingIndicator::Active();
    // A show answers again and again, while the caller is to hear once.
    const auto answer = [once = New<Delegate<void(bool)>>(callback)](bool hasContent) {
        LoadingIndicator::Complete();
        std::exchange(*once, nullptr)(hasContent);
    };
    request([show, answer](bool hasContent) {
        if (hasContent) show([answer](bool) { answer(true); });
        else answer(false);
    });
}

void ShowAgain(const Ref<Popup>& popup) {
    if (popup) popup->Show();
}

}

void ADAssist::Open(ADType type, int popupCode, Callback callback, const Ref<Popup>& popup) {
    if (type == ADType::Announcement) OpenAnnouncement(std::move(callback), popup);
    else if (type == ADType::Offerwall) OpenOfferwalls(std::move(callback), popup);
    else Start(std::move(callback), &ADAssist::Begin, type, popupCode);
}

void ADAssist::Begin(ADType type, int popupCode) {
    adType_ = type;
    popupCode_ = popupCode;
    OpenRewardVideo();
}

void ADAssist::OpenRewardVideo() {
    if (adType_ == ADType::NormalCardPack || adType_ == ADType::PremiumCardPack) return OpenFreePackPopup();
    std::string message = LocaleControl::GetString(popupCode_, LocaleType::Message);
    if (adType_ == ADType::Lobby || adType_ == ADType::Message)
        message = FormatOrLog(message, ADControl::GetCoolTimeHour(adType_));
    Own(ViewControl::OpenLocalePopup(popupCode_, message, Answer(&ADAssist::OnConfirmed)));
}

void ADAssist::OpenFreePackPopup() {
    const auto text = [](LocaleType type, int index) {
        return LocaleControl::GetString(FREE_CARD_PACK_POPUP, type, index);
    };
    const bool isPremium = adType_ == ADType::PremiumCardPack;
    FreePackPopup::Params params;
    params.isPremium = isPremium;
    params.icon = text(LocaleType::Icon, 0);
    params.title = text(LocaleType::Title, 0);
    params.message = FormatOrLog(text(LocaleType::Message, isPremium ? 1 : 0), ADControl::GetCoolTimeHour(adType_));
    params.btnCancelText = text(LocaleType::Button, 0);
    params.btnOkText = text(LocaleType::Button, 1);
    if (params.btnOkText.empty()) std::swap(params.btnOkText, params.btnCancelText);
    OpenPopup("Custom/Popup_Video_1Btn", params, &ADAssist::OnConfirmed);
}

void ADAssist::OnConfirmed(bool isOk) {
    if (!isOk) return Complete(false);
    ViewControl::OpenDateOfBirthPopup(Answer(&ADAssist::RequestVideo), Answer(&ADAssist::OpenRewardVideo));
}

void ADAssist::RequestVideo() {
    if (!RewardAdScript::Instance().HasService()) return Complete(true);
    ShowLoading();
    ADControl::RequestRewardVideo(adType_, Answer(&ADAssist::OnVideoLoaded));
}

void ADAssist::OnVideoLoaded(bool success, const std::string& message) {
    Log::Info(Format("the video of bonus {0}: {1}", adType_, message));
    if (success) ADControl::ShowRewardVideo(adType_, Answer(&ADAssist::OnVideoEnded));
    else Fail();
}

void ADAssist::OnVideoEnded(RewardAdScript::AD_RESULT result) {
    using enum RewardAdScript::AD_RESULT;
    if (result == FAIL) return Fail();
    if (result == SUCCESS) TrackingControl::TrackEvent(ADJUST_TOKEN::AD_REWARDVIDEO);
    Complete(result == SUCCESS);
}

void ADAssist::Fail() {
    Own(ViewControl::OpenLocalePopup(AD_ERROR_MSG, Answer([this] { Complete(false); })));
}

void ADAssist::GetAdReward(ADType type, Callback callback) {
    const auto onClaimed = [type, callback](int code, const Rewards& goods) {
        LoadingIndicator::Complete();
        if (code == ResponseCode::OK) ShowBonus(type, goods, callback);
        else callback(false);
    };
    LoadingIndicator::Active();
    ADControl::ProvideAdminReward(type, [onClaimed](int code, const Rewards& goods) {
        SceneControl::IsEnableBackButton = true;
        if (code == ResponseCode::OK) StoreControl::Buy_Step2(goods, onClaimed);
        else onClaimed(code, goods);
    });
}

void ADAssist::GetAdRewardResult(Delegate<void()> callback) {
    LoadingIndicator::Active();
    GameControl::ProvideRewardAgain([callback](int code, const Rewards& goods) {
        LoadingIndicator::Complete();
        // The server gives this one a pause by switching it off, which the lobby would hear of only later.
        if (const auto state = ADControl::GetData(ADType::Reward); state && state->adInfoData.coolTimeHour > 0)
            state->adInfoData.isEnable = false;
        if (code != ResponseCode::OK) return callback();
        TrackBonus(goods, "play");
        ProvideControl::Grant(goods, ProvideParam::Of(bonusTexts), [callback](bool) { callback(); });
    });
}

void ADAssist::OpenOfferwalls(Callback callback, const Ref<Popup>& popup) {
    TrackingControl::TrackEvent(ADJUST_TOKEN::AD_OFFWALL);
    const auto onPassed = [callback, popup] {
        OpenOfferwall(callback);
        ShowAgain(popup);
    };
    ViewControl::OpenDateOfBirthPopup(onPassed, [callback, popup] {
        ShowAgain(popup);
        callback(false);
    });
}

void ADAssist::OpenOfferwall(Callback callback) {
    OpenPlacement(ADControl::RequestOfferwall, ADControl::ShowOfferwall, callback);
}

void ADAssist::OpenAnnouncement(Callback callback, const Ref<Popup>& popup) {
    OpenPlacement(ADControl::RequestAnnouncement, ADControl::ShowAnnouncement, callback);
    ShowAgain(popup);
}

void ADAssist::DestroyRewardVideo() { ADControl::DestroyRewardVideo(); }

}
