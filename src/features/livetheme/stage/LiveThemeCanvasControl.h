#pragma once

#include "features/livetheme/effects/ParticleEngine.h"
#include "features/shared/cards/LiveThemeCardView.h"
#include "orrery/canvas/Animation.h"
#include "widgets/canvas/Spinners.h"

namespace kestrava {

/// One kind of glow and particles around a card.
class LiveThemeAuraItem : public View {
public:
    Bound<ParticleEngine> particles{this, "particles"};
    Bound<Graphic> glow{this, "glow"};

    void SetColor(Color color);
};

/// A live card in space, which the player turns by hand. Its layout is "Overlays/LiveTheme3D". It stands in the popup
/// that shows it, so that its films end with that.
class LiveThemeCanvasControl : public View {
public:
    struct Params {
        LiveThemeCardLargeViewParams card;  // with its theme's film, which runs at once and in a loop
        std::string videoFileUrl;           // its live photo, if the player has one
    };

    Bound<Rect> pose{this, "pose"};
    Bound<AddTorque> Torque{this, "Torque"};
    Bound<Animation> spin{this, "spin"};
    Bound<LiveThemeCardLargeView> card{this, "card"};
    Bound<GameObject> back{this, "back"};
    Bound<AlternatingVideo> livePhoto{this, "livePhoto"};
    List<Bound<LiveThemeAuraItem>> auras{this, "auras"};
    Field<Vec3> landscapePose{this, "landscapePose"};  // the place of the card's middle, and its scale
    Field<Vec2> portraitSpace{this, "portraitSpace"};  // what the card needs at scale 1, when it fills the window

    /// Shows the card once its films have their first pictures. Tells false when its live photo cannot be played.
    void SetLiveThemeCanvas(const Params& params, Delegate<void(bool isShown)> loaded);
    void HideLiveThemeCanvas();
    bool GetLiveThemeState() const { return !pose->Object().IsHidden(); }

    /// The live photo covers the card until it has ended. False when there is none to play.
    bool PlayVideo(Delegate<void()> finished);
    void CurrentVideoStop();

    void SetLandscapeCard() { Present(landscapePose); }
    void SetPortraitRotateCard();
    void ResetRotateCard();
    void RotateAnimationPlay();

    void RefreshAura(int index, Color color);  // an unknown preset is the first
    void HideAura();

    void OnLateUpdate() override;

private:
    void Present(Vec3 placeAndScale);

    bool isUpright_ = false;
};

}
