#pragma once

#include "app/view/popups/PopupAssist.h"

namespace kestrava {

class LiveThemePopup;
struct ThemeCardItem;

/// Shows a live card with its film and its sound. Those are kept on disk from back to front; copies that can be played
/// lie beside them only while it is shown.
class LiveThemeAssist : public PopupAssist<LiveThemeAssist> {
public:
    static void Open(const Ptr<ThemeCardItem>& liveThemeCard, Callback callback);
    static void ClosePopup();
    static bool IsViewingLiveTheme();
    static void StopPlayingSound();

private:
    void Install(const Ptr<ThemeCardItem>& card);
    void OnInstalled(bool isInstalled);
    void Prepare(const Ptr<ThemeCardItem>& card);
    void OnUnplayable();
    void ShowCard();
    void OnLoaded(const Ref<Popup>& popup);
    void OnCard(int seat);
    void OnVideoDamaged();
    void OnSoundPlay();
    void OnVideoPlay();
    bool IsSoundPlaying() const;
    bool IsPlaying() const;
    Task LowerMusic();
    void Silence();
    void Finish() { Complete(); }

    Ref<LiveThemePopup> liveThemePopup_;
    Ptr<ThemeCardItem> currentliveThemeCard_;
    int currentPlaySoundID_ = -1;
    Ref<RunningTask> lowering_;
};

}
