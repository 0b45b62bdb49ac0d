#include "foundation/Prelude.h"
#include "orrery/canvas/Text.h"
#include "orrery/scene/Register.h"

namespace kestrava {

/// The message of a popup: a few lines stand centred, more are easier to read from the left.
class MessageText : public Text {
public:
    Field<int> centredLines{this, "centredLines", 3};

    void Draw(Painter& painter) override {
        align = PreferredHeight() > line * (float(centredLines) + 0.5f) ? Align::Left : Align::Center;
        Text::Draw(painter);
    }
};

static const Register<MessageText> messageText{"MessageText"};

}
