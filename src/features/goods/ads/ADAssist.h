#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/goods/ads/RewardAdScript.h"

namespace kestrava {

/// Asks whether the player wants a free bonus and, where a service has one, shows the video that pays for it.
/// With true, the caller claims it.
class ADAssist : public PopupAssist<ADAssist, bool> {
public:
    /// `popupCode` has the question. The offerwall and the announcement ask none, and show `popup` again.
    static void Open(ADType type, int popupCode, Callback callback, const Ref<Popup>& popup = {});

    /// Claims the bonus and shows it. True when the player has gone on to the offerwall from there.
    static void GetAdReward(ADType type, Callback callback);
    /// Claims the rewards of the last stage a second time, and shows them.
    static void GetAdRewardResult(Delegate<void()> callback);

    // True when there was something to show.
    static void OpenOfferwalls(Callback callback, const Ref<Popup>& popup = {});  // behind the question of age
    static void OpenOfferwall(Callback callback);
    static void OpenAnnouncement(Callback callback, const Ref<Popup>& popup = {});

    static void DestroyRewardVideo();

private:
    void Begin(ADType type, int popupCode);
    void OpenRewardVideo();
    void OpenFreePackPopup();
    void OnConfirmed(bool isOk);
    void RequestVideo();
    void OnVideoLoaded(bool success, const std::string& message);
    void OnVideoEnded(RewardAdScript::AD_RESULT result);
    void Fail();

    ADType adType_{};
    int popupCode_ = 0;
};

}
