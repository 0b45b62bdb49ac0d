#include "features/services/help/HelpSheet.h"

#include "orrery/base/text/Utf.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<HelpSheet> helpSheet{"HelpSheet"};

/// As narrow as it can be without another line, so that the last one is not a mere syllable.
/// East Asian lines end where the sentence pauses, and need the room for it.
static void SetEvenly(Text& text, std::string words, float room) {
    constexpr float step = 8;
    text.text = std::move(words);
    const float height = text.PreferredHeight(room);
    float width = room;
    while (!Utf::IsEastAsian(text.text.value) && width > room / 2 && text.PreferredHeight(width - step) <= height)
        width -= step;
    text.GetRect().SetWidth(width);
}

void HelpSheet::SetPage(const HelpPage& page) {
    const bool hasWords = !page.heading.empty();
    beside->SetActive(hasWords);
    SetEvenly(*heading, page.heading, room);
    SetEvenly(*text, page.text, room);
    picture->texture = hasWords ? page.texture : nullptr;
    whole->texture = hasWords ? nullptr : page.texture;
}

void HelpSheet::Clear() { picture->texture = whole->texture = nullptr; }

}
