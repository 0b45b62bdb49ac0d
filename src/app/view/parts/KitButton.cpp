#include "foundation/Prelude.h"
#include "orrery/canvas/controls/Button.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/scene/Register.h"

namespace kestrava {

/// Kit/Button.xml. It is the main one only while it is pink: Enter never pays or deletes, whoever has changed its look.
class KitButton : public Button {
public:
    bool IsMain() const override {
        return main && Object().Find("Face")->Get<Image>()->sprite.value.Name().ends_with("-primary");
    }
};

static const Register<KitButton> kitButton{"KitButton"};

}
