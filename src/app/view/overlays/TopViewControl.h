#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/Timer.h"

namespace kestrava {

class TopView;
enum class SCENE_TYPE;

/// Keeps the top bar up to date, starts what its buttons ask for, and decides in which scenes it is seen.
class TopViewControl : public Component {
public:
    /// That of the object "Game", which gets one when it has none. Absent without such an object.
    static Ref<TopViewControl> Instance();

    void Open();
    void Close();
    bool IsOpened() const { return isOpened_; }
    const Ref<TopView>& GetView() const { return topView_; }

    /// Top bar and background video for the scene that has just opened.
    void UpdateScene(SCENE_TYPE scene);
    void ShowSceneLayout() { SetSceneLayoutShown(true); }
    void HideSceneLayout() { SetSceneLayoutShown(false); }

    /// False when the bar's menu was not open.
    bool CloseMenu();

    /// Counts the headphones down, with touches held back until it calls back.
    void PlayConsumeTicket(int count, int minus, Delegate<void()> callback);
    int GetPlayItemCount() const;
    void TouchLockEnable(bool enable);
    bool IsTouchLocked() const;
    void RefreshHelpButton(bool isShow);

    /// Some overlay has announced that it holds touches back.
    bool IsScreenLocked() const { return screenLockFlags_ != 0; }
    void OnScreenLocked(int key, bool locked);

    /// On the result screen it leaves for the lobby, and tells so.
    bool QuitResuleScene();
    /// Sets `isRewardMicrophone` at the server's next midnight.
    void DayStartTimer();
    static Task DelayedTimer(float remainSeconds, Delegate<void()> callback);

    void OnUpdate() override;
    void OnDestroy() override { Close(); }

    bool isRewardMicrophone = false;

private:
    void BindButtons();
    void Subscribe();
    void SetSceneLayoutShown(bool shown);
    void OnShowPopupEvent(bool show);
    void OnResized();
    Task HideSceneWhenDrawn();

    void OnRefreshAll();
    void OnRefreshProfile();
    void OnRefreshNickname();
    void OnRefreshLeague();
    void OnRefreshDiamond();
    void OnRefreshRhythmPoint();
    void OnRefreshHeadphone();
    void OnRefreshTolvanCoin();
    void OnRefreshRemainingTime();
    void OnRefreshTolvanIDReward();
    void OnRefreshMoreButton();
    void OnRefreshMessageNewMark();

    static inline Ref<TopViewControl> instance_;
    Ref<TopView> topView_;
    std::vector<Delegate<void()>> unsubscribe_;
    Timer midnight_;
    unsigned screenLockFlags_ = 0;
    int pendingHides_ = 0;
    bool isOpened_ = false;
};

}
