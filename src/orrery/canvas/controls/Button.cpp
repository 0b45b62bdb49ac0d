#include "orrery/canvas/controls/Button.h"

#include "orrery/scene/Register.h"

namespace orrery {

static const Register<Button> button{"button"};

void Button::Press() {
    if (!IsInteractable()) return;
    PlaySound();
    click();
    Clicked();
}

}
