#pragma once

#include "app/view/popups/PopupAssist.h"

namespace kestrava {

/// Asks whether the player wants to leave, with a banner when there is one, and ends the game.
class ExitAssist : public PopupAssist<ExitAssist> {
public:
    /// The caller is told when the player has answered.
    static void Open(Callback callback = {}) { Start(std::move(callback), &ExitAssist::Ask); }

private:
    void Ask();
    void AskWithBanner();
    void OnLoaded(const Ref<Popup>& popup);
    void OnAnswered(bool isOk);
    void OnClickImage();
    void OpenPage();

    Popup::Params params_;
    Ref<Popup> exitPopup_;
    std::string page_;
};

/// The question before leaving, around a banner that can be touched.
class ExitPopup : public Popup {
public:
    enum class EVENT { Image };

    Bound<RawImage> banner{this, "banner"};

    void OnClickImage() { DoEvent(EVENT::Image); }

protected:
    void OnBuildContents() override;
    void OnClose() override { RemoveEvent(EVENT::Image); }
};

}
