#include "orrery/canvas/graphics/Backdrop.h"

#include "orrery/base/time/Time.h"
#include "orrery/canvas/Canvas.h"
#include "orrery/canvas/graphics/Painter.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/draw/RenderTarget.h"
#include "orrery/scene/Register.h"
#include "orrery/scene/Scene.h"
#include "orrery/scene/Tasks.h"
#include "orrery/stage/Screen.h"

namespace orrery {

static const Register<Backdrop> backdrop{"backdrop"};

namespace {

constexpr float softness = 4;  // design pixels

Task FadeAway(Ref<Rect> rect, float seconds) {
    for (float left = seconds; left > 0; left -= Time::UnscaledDelta()) {
        rect->alpha = left / seconds;
        co_yield NextFrame();
    }
    Destroy(rect->Object());
}

}

void Backdrop::Draw(Painter& painter) {
    if (!picture_) picture_ = BlurredCopy(painter.GetBatch(), softness * painter.Scale());
    painter.cover = this;
    painter.SetBlend(Blend::Normal);

    // In a window that has got another shape since, it shows what fits.
    Sprite sprite = Sprite::Of(picture_);
    const Vec2 room = GetRect().Size();
    const Vec2 size = sprite.size * std::max(room.x / sprite.size.x, room.y / sprite.size.y);
    const Vec2 seen{room.x / size.x, room.y / size.y};
    sprite.uv = Box::Between((Vec2{1, 1} - seen) / 2, (Vec2{1, 1} + seen) / 2);
    painter.Draw(sprite, GetRect().Bounds(), Color());
    painter.Draw(Sprite(), GetRect().Bounds(), ColorIn(painter.mood));
}

void FadeOutPicture(GameObject& object, float seconds) {
    const Ref<Canvas> canvas = object.GetAbove<Canvas>();
    if (!Screen::IsDrawing() || !canvas || !object.IsSeen()) return;
    RenderTarget target(Screen::Width(), Screen::Height());
    target.Draw([&](Batch& batch) { Painter(batch, canvas->perspective).Paint(object); });

    GameObject& picture = Scene::Root().AddChild("Fading " + object.name);
    picture.Add<Canvas>().depth = canvas->depth;
    picture.Add<RawImage>().texture = target.GetTexture();
    AddTask(picture, FadeAway(Rect::Of(picture), seconds));
}

}
