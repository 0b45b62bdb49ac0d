#include "features/livetheme/stage/LiveThemeCanvasControl.h"

#include "foundation/OrreryExtension.h"
#include "orrery/canvas/Canvas.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LiveThemeAuraItem> liveThemeAuraItem{"LiveThemeAuraItem"};
static const Register<LiveThemeCanvasControl> liveThemeCanvasControl{"LiveThemeCanvasControl"};

// The tables' colours are faint, as for many particles that lie over each other.
void LiveThemeAuraItem::SetColor(Color color) {
    particles->color = color.WithAlpha(1);
    glow->color = color.WithAlpha(Clamp01(color.a * 5));
}

void LiveThemeCanvasControl::SetLiveThemeCanvas(const Params& params, Delegate<void(bool)> loaded) {
    CurrentVideoStop();
    card->ShowPictures(params.card);
    const auto show = [this, loaded](bool isReady) {
        if (isReady) pose->Object().Show();
        else HideLiveThemeCanvas();
        loaded(isReady);
    };
    const Delegate<void()> openLivePhoto{this, [this, show, file = params.videoFileUrl] {
        if (!file.empty()) return livePhoto->Open(file, false, show);
        livePhoto->Close();
        show(true);
    }};
    card->Refresh(params.card, openLivePhoto);
    if (params.card.backgroundViedeoPath.empty()) openLivePhoto();
}

void LiveThemeCanvasControl::HideLiveThemeCanvas() {
    CurrentVideoStop();
    ResetRotateCard();
    pose->Object().Hide();
    card->video->Close();
    livePhoto->Close();
}

bool LiveThemeCanvasControl::PlayVideo(Delegate<void()> finished) {
    if (!livePhoto->Current()) return false;
    ResetRotateCard();
    livePhoto->Finished = std::move(finished);
    livePhoto->Object().Show();
    livePhoto->Current()->Rewind();
    livePhoto->Current()->Play();
    return true;
}

void LiveThemeCanvasControl::CurrentVideoStop() {
    livePhoto->Finished = nullptr;
    livePhoto->Object().Hide();
    if (!livePhoto->Current()) return;
    livePhoto->Current()->Stop();
    livePhoto->Current()->Rewind();
}

void LiveThemeCanvasControl::SetPortraitRotateCard() {
    OrreryExtension::ForceStop(spin, true);
    Present({0, 0, Canvas::ScaleToFill(portraitSpace)});
    isUpright_ = true;
}

void LiveThemeCanvasControl::Present(Vec3 placeAndScale) {
    isUpright_ = false;
    pose->SetX(placeAndScale.x);
    pose->SetY(placeAndScale.y);
    pose->SetScale(placeAndScale.z);
    ResetRotateCard();
}

void LiveThemeCanvasControl::ResetRotateCard() {
    Torque->InitTouchValue();
    Torque->Object().GetTransform().SetLocalEulerAngles({});
}

void LiveThemeCanvasControl::RotateAnimationPlay() {
    ResetRotateCard();
    OrreryExtension::ForcePlay(spin, true);
}

void LiveThemeCanvasControl::RefreshAura(int index, Color color) {
    if (index < 0) return;
    LiveThemeAuraItem& aura = *auras.at(size_t(index) < auras.size() ? size_t(index) : 0);
    aura.SetColor(color);
    aura.Active();
}

void LiveThemeCanvasControl::HideAura() {
    for (const auto& aura : auras) aura->Inactive();
}

void LiveThemeCanvasControl::OnLateUpdate() {
    if (isUpright_) pose->SetScale(Canvas::ScaleToFill(portraitSpace));  // the window may have changed its shape
    const float degrees =
        Torque->Object().GetTransform().LocalEulerAngles().y + spin->Object().GetTransform().LocalEulerAngles().y;
    back->SetActive(std::cos(Radians(degrees)) < 0);
}

}
