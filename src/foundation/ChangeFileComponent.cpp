#include "foundation/ChangeFileComponent.h"

#include "orrery/scene/Register.h"

namespace Ext {

static const Register<ChangeFileComponent> changeFileComponent{"ChangeFileComponent"};

}
