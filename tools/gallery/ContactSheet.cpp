#include "tools/gallery/ContactSheet.h"

#include "foundation/Prelude.h"
#include "orrery/draw/Typesetter.h"

namespace kestrava {

namespace {

constexpr int width = 639, height = 360, margin = 8, captionHeight = 24;

}

ContactSheet::ContactSheet(int columns)
    : picture_(columns * (width + margin) + margin, lines * (height + captionHeight) + margin,
               Palette::Named("shade").ToBytes()) {}

void ContactSheet::Put(int line, int column, const std::string& caption, const Picture& screen) {
    const int x = margin + column * (width + margin), y = captionHeight + line * (height + captionHeight);
    const Box place = Box{float(x), float(y), width, height}.Holding(screen.Size());
    picture_.Copy(screen.Resized(int(place.width), int(place.height)), int(place.x), int(place.y));

    Vec2 origin;
    const Picture label = Typesetter::Render(caption, {.face = Face::Semi, .size = 13}, 1, &origin);
    picture_.Blend(label, x, y - 6 - int(origin.y));
}

}
