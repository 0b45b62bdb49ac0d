#include "foundation/ManagedComponent.h"

#include "orrery/canvas/Rect.h"
#include "orrery/scene/Register.h"

namespace Ext {

static const Register<ManagedComponent> managedComponent{"ManagedComponent"};

Rect& ManagedComponent::GetRectTransform() const { return Rect::Of(Object()); }

}
