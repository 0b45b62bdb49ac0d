#include "features/lobby/parts/Still.h"

#include "orrery/canvas/graphics/Painter.h"
#include "orrery/draw/RenderTarget.h"
#include "orrery/scene/Register.h"
#include "orrery/stage/Screen.h"

namespace kestrava {

/// On the content of a clipping rectangle: it fades out over that much of the rectangle's upper and lower end.
class Reflection : public Element {
public:
    Field<float> softness{this, "softness"};

    void Draw(Painter& painter) override {
        std::optional<Clipping> clipping = painter.GetBatch().GetClipping();
        if (!clipping) return;
        clipping->softness.y = softness * painter.Scale();
        painter.GetBatch().SetClipping(clipping);
    }
};

static const Register<Reflection> reflection{"Reflection"};
static const Register<Still> still{"Still"};

void Still::Renew() {
    Subject().Show();  // until the picture is taken, which is never without a screen
    texture = Ptr<Texture>();
    pictures_ = Subject().GetAllBelow<RawImage>();
    taken_.reset();
}

size_t Still::Fingerprint() const {
    size_t sum = size_t(Screen::Width()) << 16 | size_t(Screen::Height());
    for (const Ref<RawImage>& picture : pictures_)
        if (picture && picture->IsRunning()) sum = sum * 31 + reinterpret_cast<size_t>(picture->texture.Share().get());
    return sum;
}

void Still::OnLateUpdate() {
    if (!Screen::IsDrawing() || !Object().IsSeen()) return;
    if (const size_t now = Fingerprint(); std::exchange(taken_, now) != now) Take();
}

void Still::Take() {
    const Vec2 screen{float(Screen::Width()), float(Screen::Height())};
    RenderTarget target(Screen::Width(), Screen::Height());
    float scale = 1;
    Subject().Show();
    Rect::Of(Subject()).Rebuild();
    target.Draw([&](Batch& batch) {
        Painter painter(batch, 0);
        scale = painter.Scale();
        painter.Paint(Subject());
    });
    Subject().Hide();

    const Box box = GetRect().WorldBounds();
    texture = target.GetTexture();
    uv = Box{0.5f + box.x * scale / screen.x, 0.5f + box.y * scale / screen.y, box.width * scale / screen.x,
             box.height * scale / screen.y};
}

}
