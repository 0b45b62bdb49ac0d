#include "orrery/canvas/Element.h"
#include "orrery/canvas/graphics/Painter.h"
#include "orrery/draw/RenderTarget.h"
#include "orrery/scene/Register.h"

namespace orrery {

/// Drivers translate a shader when something is first drawn with it, and with some that takes several frames' time.
/// While nothing moves yet, this draws once with each of them, and what is below it. Something must cover it all.
class WarmUp : public Element {
public:
    void OnUpdate() override {
        for (size_t i = 0; i < Object().ChildCount(); ++i) Object().Child(i).SetActive(drawn_ == 1);
    }

    void Draw(Painter& painter) override {
        if (drawn_++ != 1) return;  // the first picture comes without delay
        Batch& batch = painter.GetBatch();
        constexpr Box anywhere{0, 0, 4, 4};
        for (const float softness : {0.f, 1.f}) {
            batch.SetClipping(Clipping{anywhere, {softness, softness}});
            for (const Shader shader : {Shader::Normal, Shader::Grey, Shader::Opaque, Shader::Dissolve}) {
                batch.SetMaterial({shader});
                batch.Draw(Sprite::Of(Texture::White()), anywhere);
            }
        }
        BlurredCopy(batch, 1);
        batch.SetMaterial({});
        batch.SetClipping({});
    }

private:
    int drawn_ = 0;
};

static const Register<WarmUp> warmUp{"warmUp"};

}
