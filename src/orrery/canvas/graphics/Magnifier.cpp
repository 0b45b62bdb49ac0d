#include "orrery/canvas/graphics/Painter.h"
#include "orrery/scene/Register.h"

namespace orrery {

/// What lies below it is drawn as large as its own scale shows it, so that texts and skins are not stretched:
/// `<group with="Magnifier" scale="2">`. For a scale that stays, since each new one draws them anew.
class Magnifier : public Element {
public:
    void Draw(Painter& painter) override { painter.detail *= std::max(1.f, GetRect().LocalScale().x); }
};

static const Register<Magnifier> magnifier{"Magnifier"};

}
