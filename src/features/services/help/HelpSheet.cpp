#include "features/services/help/HelpSheet.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<HelpSheet> helpSheet{"HelpSheet"};

void HelpSheet::SetPage(const HelpPage& page) {
    const bool hasWords = !page.heading.empty();
    beside->SetActive(hasWords);
    heading->text = page.heading;
    text->text = page.text;
    picture->texture = hasWords ? page.texture : nullptr;
    whole->texture = hasWords ? nullptr : page.texture;
}

void HelpSheet::Clear() { picture->texture = whole->texture = nullptr; }

}
