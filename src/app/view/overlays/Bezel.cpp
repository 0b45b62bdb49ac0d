#include "app/view/overlays/Bezel.h"

#include "foundation/ScreenHelper.h"
#include "orrery/scene/Register.h"
#include "orrery/stage/Screen.h"
#include "widgets/canvas/UIExtension.h"

namespace kestrava {

static const Register<Bezel> bezel{"Bezel"};

static constexpr float overlap = 4, thinnest = 10;

void Bezel::OnBuild() {
    Instance = this;
    Screen::Resized.Add(Method<&Bezel::OnResized>(this));
    UpdateScreenSize();
}

void Bezel::UpdateScreenSize() {
    const Box design = screenSize;
    const Vec2 screen = Screen::Size();
    const bool isWider = design.width / design.height < screen.x / screen.y;
    const float length = isWider ? design.height : design.width;
    const Vec2 spare = screen * (length / (isWider ? screen.y : screen.x)) - design.Size();
    const float beyond = isWider ? spare.x : spare.y;
    const float thickness = std::floor(std::max(beyond / 2 + overlap, thinnest));
    const Vec2 upright{thickness, std::floor(length) + overlap}, across{upright.y, upright.x};

    const auto place = [](Graphic& bar, bool active, Vec2 size, Vec2 point, Vec2 at) {
        bar.Object().SetActive(active);
        UIExtension::SetSize(bar, size);
        UIExtension::SetPositionOf(bar, point, at);
    };
    place(*left, isWider, upright, {1, 0.5f}, {design.x, 0});
    place(*right, isWider, upright, {0, 0.5f}, {design.Max().x, 0});
    place(*top, !isWider, across, {0.5f, 0}, {0, design.Max().y});
    place(*bottom, !isWider, across, {0.5f, 1}, {0, design.y});
}

void Bezel::CheckBezelImage(bool isEnableBezel) {
    UpdateScreenSize();
    usesFrames_ = !isEnableBezel;
    usesFrames_ ? SetBezelImage() : ShowFrame(nullptr);
}

void Bezel::SetBezelImage() {
    switch (ScreenHelper::GetScreenRatio()) {
    case ScreenType::ratio_3v2: return ShowFrame(&ratio3v2);
    case ScreenType::ratio_4v3: return ShowFrame(&ratio4v3);
    case ScreenType::ratio_16v10: return ShowFrame(&ratio16v10);
    default: return ShowFrame(ScreenHelper::IsEnableResolution() ? &ratioSide : nullptr);
    }
}

void Bezel::ShowFrame(const UICache* shown) {
    for (const auto* bar : {&left, &top, &right, &bottom}) (*bar)->SetEnabled(!shown);
    for (const UICache* frame : {&ratio3v2, &ratio4v3, &ratio16v10, &ratioSide}) frame->SetActive(false);
    if (shown) shown->SetActive(true);  // last: shapes may share one frame
}

}
