#pragma once

#include "app/view/overlays/Wait.h"
#include "app/view/popups/Popup.h"
#include "orrery/scene/Assist.h"

namespace kestrava {

/// Asks whether the player wants to leave, with a banner when there is one, and ends the game.
class ExitAssist : public Assist<ExitAssist> {
public:
    /// The caller is told when the player has answered.
    static void Open(Callback callback = {}) { Start(std::move(callback), &ExitAssist::Ask); }

private:
    void Ask();
    void AskWithBanner();
    void OnLoaded(const Ref<Popup>& popup);
    void OnAnswered(const Ref<Popup>&, const Popup::Result& result);
    void OnClickImage();
    void OpenPage(const Wait::Handle&);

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
