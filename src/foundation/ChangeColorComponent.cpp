#include "foundation/ChangeColorComponent.h"

#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace Ext {

static const Register<ChangeColorComponent> changeColorComponent{"ChangeColorComponent"};

void ChangeColorComponent::SetColor(std::string_view key, Color32 color) {
    const Color shares = Color::Of(color);
    for (size_t index = 0; index < keys.value.size(); ++index) {
        if (keys.value[index] != key) continue;
        const std::string property = index < properties.value.size() ? properties.value[index] : "color";
        Member* const member = index < items.size() ? items.at(index)->FindMember(property) : nullptr;
        if (member) member->Animate({shares.r, shares.g, shares.b, shares.a});
        else Log::Warning(Format("Graphic is null : {0}, index : {1}", Object().name, index));
    }
}

}
