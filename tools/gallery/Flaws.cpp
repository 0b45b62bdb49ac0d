#include "tools/gallery/Flaws.h"

#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "orrery/base/text/Utf.h"
#include "orrery/canvas/Canvas.h"
#include "orrery/canvas/controls/ScrollRect.h"
#include "orrery/canvas/controls/Toggle.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"
#include "orrery/video/VideoDisplay.h"

namespace kestrava {

namespace {

constexpr float tolerance = 1.5f;  // design pixels
constexpr float faint = 0.25f;     // what is fainter is on its way in or out
constexpr float blurred = 1.3f;    // a picture that is drawn so much larger than it is

/// What the elements above have made of an element.
struct Surroundings {
    Box window;  // all that is seen of it
    Mood mood;
    float alpha = 1;
    bool scrolls = false;
    bool isTouchable = true;
    bool isTurned = false;
};

bool Holds(const Box& outer, const Box& inner) {
    const Box room = outer.Grown(tolerance);
    return room.Contains(inner.Min()) && room.Contains(inner.Max());
}

Box WholeScreen() { return Box::Between(Canvas::ScreenSize() / -2, Canvas::ScreenSize() / 2); }

/// From the top of the first line's capitals to the last baseline.
Box Letters(const Text& text) {
    const Box lines = text.DrawnBounds();
    const float lead = ((text.line > 0 ? text.line.value : text.size * 1.5f) - text.size * 0.72f) / 2;
    return {lines.x, lines.y + lead, lines.width, lines.height - 2 * lead};
}

bool IsUnfilled(std::string_view words) {
    const size_t brace = words.find('{');
    return brace != words.npos && brace + 1 < words.size() && Strings::IsDigit(words[brace + 1]);
}

std::string Quoted(const Text& text) { return '"' + Strings::Replace(Utf::Left16(text.Shown(), 40), "\n", " ") + '"'; }

/// How many times larger than its own pixels a picture is drawn; 0 for what is drawn for the window. In a window of the
/// design's size nobody asks: soft grounds are stretched on purpose.
float EnlargementOf(const Graphic& graphic) {
    if (Canvas::Scale() <= 1) return 0;
    const auto* picture = dynamic_cast<const RawImage*>(&graphic);
    const auto* image = dynamic_cast<const Image*>(&graphic);
    Vec2 own;
    if (picture && picture->texture && !dynamic_cast<const VideoDisplay*>(picture))  // films move, and may be softer
        own = picture->texture->Size() * picture->uv.value.Size();
    if (image && image->sprite.value)
        if (const std::string& name = image->sprite.value.Name(); name.ends_with(".png") || name.ends_with(".jpg"))
            own = image->sprite.value.Size();
    if (own.x < 2 || own.y < 2) return 0;
    const Vec2 drawn = graphic.GetRect().WorldBounds().Size() * Canvas::Scale();
    const float across = drawn.x / own.x, up = drawn.y / own.y;
    const bool isWhole = picture ? picture->fit == RawImage::Fit::Contain : bool(image->preserveAspect);
    return isWhole ? std::min(across, up) : std::max(across, up);
}

class Inspection {
public:
    void Visit(const GameObject& object, Surroundings around);

    std::vector<std::string> flaws;

private:
    struct Label {
        const Text* text;
        Box place;
    };

    void Look(const GameObject& object, const Rect& rect, Surroundings& around);
    void LookAtText(const Text& text, const Surroundings& around);
    void LookAtControl(const Selectable& control, const Surroundings& around);
    void Cover(const Box& place);
    void Report(const Component& part, const std::string& what) { flaws.push_back(part.Object().Path() + ": " + what); }

    std::vector<Label> labels_;  // that nothing has been drawn over
};

void Inspection::Visit(const GameObject& object, Surroundings around) {
    if (!object.IsAwake() || object.IsHidden()) return;
    if (const Rect* rect = Rect::Find(object)) Look(object, *rect, around);
    if (around.alpha < faint || around.window.IsEmpty()) return;
    for (size_t i = 0; i < object.ChildCount(); ++i) Visit(object.Child(i), around);
}

void Inspection::Look(const GameObject& object, const Rect& rect, Surroundings& around) {
    around.alpha *= Clamp01(rect.alpha) * rect.Presence(around.mood);
    around.isTouchable &= rect.touchable;
    around.isTurned |= std::abs(rect.LocalToWorld().right.y) > 0.05f;
    if (around.alpha < faint) return;
    for (const Element* element : rect.Elements()) {
        if (!element->IsRunning()) continue;
        if (const auto* text = dynamic_cast<const Text*>(element)) {
            LookAtText(*text, around);
        } else if (const auto* control = dynamic_cast<const Selectable*>(element)) {
            around.mood = control->DrawnMood();
            LookAtControl(*control, around);
        } else if (const auto* graphic = dynamic_cast<const Graphic*>(element)) {
            if (const float times = EnlargementOf(*graphic); times > blurred && !around.isTurned)
                Report(*graphic, Format("is blurred: drawn {0:F2} times as large as it is", times));
            if (graphic->blend != Blend::Add && graphic->Alpha() * around.alpha > 0.55f)
                Cover(rect.WorldBounds().Within(around.window));
        }
    }
    around.scrolls |= bool(object.Get<ScrollRect>());
    if (rect.clips) around.window = around.window.Within(rect.WorldBounds());
}

void Inspection::LookAtText(const Text& text, const Surroundings& around) {
    const Box place = text.GetRect().LocalToWorld().Around(Letters(text)), seen = place.Within(around.window);
    if (text.DrawnBounds().IsEmpty() || seen.IsEmpty() || text.Alpha() * around.alpha < faint) return;

    if (IsUnfilled(text.Shown())) Report(text, Quoted(text) + " was not filled in");
    if (text.IsCut() && !text.abridges) Report(text, Quoted(text) + " is cut");
    if (!text.overflows && text.base == 0 && !Holds(text.GetRect().Bounds(), Letters(text)))
        Report(text, Quoted(text) + " leaves its box");
    if (!text.overflows && !around.scrolls && !around.isTurned && !Holds(around.window, place))
        Report(text, Quoted(text) + " is only partly seen");
    if (around.isTurned) return;

    for (const Label& before : labels_)
        if (before.place.Grown(-tolerance).Overlaps(seen) && before.text->Shown() != text.Shown())  // or its shadow
            Report(text, Quoted(text) + " lies on " + Quoted(*before.text));
    labels_.push_back({&text, seen});
}

void Inspection::Cover(const Box& place) {
    for (Label& label : labels_) {
        const Box hidden = label.place.Within(place);
        if (hidden.IsEmpty() || hidden.height < label.place.height - tolerance) continue;
        const float left = hidden.x - label.place.x, right = label.place.Max().x - hidden.Max().x;
        if (right > left) label.place.x = hidden.Max().x;  // the larger end that still looks out
        label.place.width = std::max(left, right);
    }
}

void Inspection::LookAtControl(const Selectable& control, const Surroundings& around) {
    const Box place = control.GetRect().WorldBounds(), seen = place.Within(around.window);
    if (!control.interactable || !around.isTouchable || place.IsEmpty()) return;
    if (!around.scrolls && !Holds(WholeScreen(), place) && !Holds(place, WholeScreen()))
        return Report(control, "is off the screen");
    if (seen.IsEmpty() || (around.scrolls && !Holds(around.window, place))) return;

    Ref<GameObject> cover;
    for (const float across : {0.5f, 0.1f, 0.9f})
        for (const float up : {0.5f, 0.1f, 0.9f}) {
            cover = Canvas::HitTest(seen.Min() + seen.Size() * Vec2{across, up});
            if (!cover || cover->LiesIn(control.Object())) return;
            if (Holds(Rect::Of(*cover).WorldBounds(), WholeScreen())) return;  // a lock, or another layer
        }
    Report(control, "is covered by " + cover->Path());
}

}

std::vector<std::string> FindFlaws(const GameObject& root) {
    Inspection inspection;
    inspection.Visit(root, {.window = WholeScreen()});
    return inspection.flaws;
}

}
