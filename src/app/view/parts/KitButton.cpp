#include "foundation/Prelude.h"
#include "orrery/canvas/controls/Button.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/scene/Register.h"

namespace kestrava {

/// Kit/Button.xml. It is the main one only while it is pink, or in the star league's colour: Enter never pays or
/// deletes, whoever has changed its look.
class KitButton : public Button {
public:
    bool IsMain() const override {
        const std::string& face = Object().Find("Face")->Get<Image>()->sprite.value.Name();
        return main && (face.ends_with("-primary") || face.ends_with("-star"));
    }
};

static const Register<KitButton> kitButton{"KitButton"};

}
