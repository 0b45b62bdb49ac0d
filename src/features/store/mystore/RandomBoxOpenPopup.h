#pragma once

#include "app/view/popups/Popup.h"
#include "orrery/canvas/Animation.h"

namespace kestrava {

/// A mystery box that waits for a touch, bursts open, and goes.
class RandomBoxOpenPopup : public Popup {
public:
    enum class AnimType { Idle, Open };

    struct Param : Popup::Params {
        std::string touchText;
    };

    Bound<Animation> mysteryAnim{this, "mysteryAnim"};
    ButtonCache btnTouch{this, "btnTouch"};

    void OnTouch();
    void OnBack() override { OnTouch(); }
    void PlaySFX();

protected:
    void OnBuildContents() override;

private:
    AnimType currentAnimType_ = AnimType::Idle;
};

}
