#include "widgets/glint/GlintPosition.h"

#include "orrery/stage/Screen.h"

namespace glint {

float GlintPosition::CurrentRate() { return std::max(manual_.x / Screen::Width(), manual_.y / Screen::Height()); }
Vec2 GlintPosition::CurrentBezelOffset() { return Screen::Size() - manual_ / CurrentRate(); }
Vec2 GlintPosition::TouchPosToGlintLocalPos(Vec2 touch) { return (touch - Screen::Size() / 2) * CurrentRate(); }
Vec2 GlintPosition::GlintLocalPosToTouchPos(Vec2 local) { return local / CurrentRate() + Screen::Size() / 2; }

}
