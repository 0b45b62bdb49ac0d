#include "tools/pilot/Pilot.h"

#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "orrery/canvas/Canvas.h"
#include "orrery/canvas/Events.h"
#include "orrery/canvas/controls/Selectable.h"
#include "orrery/canvas/graphics/Text.h"
#include "orrery/draw/Picture.h"
#include "orrery/scene/Frame.h"
#include "orrery/scene/Scene.h"
#include "orrery/stage/Input.h"
#include "orrery/stage/Screen.h"

#include <thread>

namespace orrery {

namespace {

template <class Visit>
void VisitSeen(GameObject& object, const Visit& visit, int depth = 0) {
    if (!object.IsAwake() || object.IsHidden()) return;
    if (const Rect* rect = Rect::Find(object); rect && rect->alpha <= 0) return;
    visit(object, depth);
    for (size_t i = 0; i < object.ChildCount(); ++i) VisitSeen(object.Child(i), visit, depth + 1);
}

std::string ShownText(const GameObject& object) {
    const Ref<Text> text = object.Get<Text>();
    return text && text->IsRunning() ? text->Shown() : "";
}

bool IsCalled(const GameObject& object, std::string_view name) {
    if (name.starts_with('=')) return ShownText(object) == name.substr(1);
    const size_t slash = name.rfind('/');
    const std::string_view own = object.name;  // a popup's is the path of its layout: the last piece counts
    if (own.substr(own.rfind('/') + 1) != name.substr(slash + 1)) return false;
    if (slash == name.npos || name == own) return true;
    for (const GameObject* above = object.Parent(); above; above = above->Parent())
        if (IsCalled(*above, name.substr(0, slash))) return true;
    return false;
}

/// The pointer is at it, at a part of it, or at the control that it is a part of.
bool CanBeReached(const GameObject& object) {
    const Rect* const rect = Rect::Find(object);
    const Ref<GameObject> hit = rect ? Canvas::HitTest(rect->WorldBounds().Center()) : nullptr;
    return hit && (hit->LiesIn(object) || object.LiesIn(*hit));
}

Vec2 OnScreen(Vec2 place) { return Canvas::ToScreen((place - Canvas::ScreenSize() / 2) * Vec2{1, -1}); }

Key KeyOrThrow(std::string_view name) {
    const Key key = KeyNamed(name);
    if (key == Key::None) throw PilotError(Format("there is no key '{0}'", name));
    return key;
}

}

Pilot::Pilot() { Time::UseSteps(frameSeconds); }

void Pilot::Frames(int count) {
    using Clock = std::chrono::steady_clock;
    constexpr std::chrono::minutes patience(3);
    for (auto moved = Clock::now(); count > 0;) {
        Frame::Run();
        if (Time::UnscaledDelta() > 0) {
            --count;
            moved = Clock::now();
        } else if (Clock::now() - moved > patience) {
            throw PilotError("the clock stands still: a request or a decoder does not end");
        } else {
            std::this_thread::sleep_for(std::chrono::microseconds(200));
        }
    }
}

void Pilot::Advance(float seconds) { Frames(int(std::lround(seconds / frameSeconds))); }

void Pilot::WaitUntil(const Delegate<bool()>& condition, std::string_view what, float seconds) {
    for (float waited = 0; !condition(); waited += frameSeconds) {
        if (waited > seconds)
            throw PilotError(Format("waited {0} s for {1}; this is seen:\n{2}", seconds, what, Dump()));
        Frames();
    }
}

GameObject& Pilot::WaitFor(std::string_view name, float seconds) {
    WaitUntil([&] { return Sees(name); }, Format("'{0}'", name), seconds);
    return *Find(name);
}

void Pilot::WaitUntilGone(std::string_view name, float seconds) {
    WaitUntil([&] { return !Sees(name); }, Format("'{0}' to go", name), seconds);
}

Ref<GameObject> Pilot::Find(std::string_view name) const {
    Ref<GameObject> found;
    VisitSeen(Scene::Root(), [&](GameObject& object, int) {
        if (IsCalled(object, name) && (!found || CanBeReached(object) || !CanBeReached(*found))) found = object;
    });
    return found;
}

std::string Pilot::PlaceOf(std::string_view name) const {
    const Ref<GameObject> object = Find(name);
    if (!object) throw PilotError(Format("'{0}' is not seen", name));
    const Box place = Rect::Of(*object).WorldBounds();
    const Vec2 corner = Canvas::ScreenSize() / 2;
    return Format("{0:F1} {1:F1} {2:F1} {3:F1}", place.x + corner.x, corner.y - place.Max().y, place.width,
                  place.height);
}

std::string Pilot::TextOf(std::string_view name) const {
    const Ref<GameObject> found = Find(name);
    if (!found) throw PilotError(Format("'{0}' is not seen, but this:\n{1}", name, Dump()));
    std::vector<std::string> lines;
    VisitSeen(*found, [&](GameObject& object, int) {
        if (std::string text = ShownText(object); !text.empty()) lines.push_back(std::move(text));
    });
    return Strings::Join(lines, "\n");
}

// Decoration is left out: a line for what shows a text, is a control, or holds others.
std::string Pilot::Dump() const {
    std::string dump;
    VisitSeen(Scene::Root(), [&](GameObject& object, int depth) {
        const Ref<Selectable> control = object.Get<Selectable>();
        const std::string text = ShownText(object);
        if (depth == 0 || (!control && text.empty() && object.ChildCount() == 0)) return;
        dump += std::string(size_t(depth - 1) * 2, ' ') + object.name;
        if (control) dump += Format(" [{0}{1}]", control->GetClass().name, control->interactable ? "" : ", disabled");
        if (!text.empty()) dump += " = " + Strings::Replace(text, "\n", "\\n");
        dump += '\n';
    });
    return dump;
}

Vec2 Pilot::Reach(std::string_view name) {
    Frames();  // what was opened just now has no place yet
    const auto place = [&] { return Rect::Of(*Find(name)).WorldBounds().Center(); };
    const auto isThere = [&] {
        return Sees(name) && CanBeReached(*Find(name)) && !Events::IsSecondHalf(place());  // nobody is that quick
    };
    WaitUntil(isThere, Format("'{0}' to come within reach", name));
    return Canvas::ToScreen(place());
}

void Pilot::Click(Vec2 screen) {
    Input::SendTouch(0, TouchPhase::Began, screen);
    Frames();
    Input::SendTouch(0, TouchPhase::Ended, screen);
    Frames();
}

void Pilot::Tap(std::string_view name) { Click(Reach(name)); }
void Pilot::TapAt(Vec2 place) { Click(OnScreen(place)); }

void Pilot::Hover(std::string_view name) {
    Input::SendMouse(Reach(name));
    Frames();
}

void Pilot::Drag(std::string_view name, Vec2 way, float seconds) {
    const Vec2 from = Reach(name), to = from + way * Vec2{1, -1} * Canvas::Scale();
    const int steps = std::max(1, int(seconds / frameSeconds));
    for (int step = 0; step <= steps; ++step) {
        Input::SendTouch(0, step ? TouchPhase::Moved : TouchPhase::Began, Mix(from, to, float(step) / float(steps)));
        Frames();
    }
    Input::SendTouch(0, TouchPhase::Ended, to);
    Frames();
}

void Pilot::Wheel(std::string_view name, float notches) {
    Hover(name);
    Input::SendWheel({0, notches});
    Frames();
}

void Pilot::Type(const std::string& text) {
    Input::SendText(text);
    Frames();
}

void Pilot::Hold(Key key) {
    Input::SendKey({.key = key});
    Frames();
}

void Pilot::Release(Key key) {
    Input::SendKey({.key = key, .down = false});
    Frames();
}

void Pilot::Press(Key key, bool shift) {
    Input::SendKey({.key = key, .shift = shift});
    Frames();
    Release(key);
}

void Pilot::Shortcut(char letter) {
    const Key key = KeyOrThrow(Strings::ToUpper({&letter, 1}));
    Input::SendKey({.key = key, .control = true, .symbol = char32_t(letter)});
    Frames();
    Release(key);
}

void Pilot::Screenshot(const std::filesystem::path& file) const { Screen::Screenshot().Save(file); }

void Pilot::RecordSound(const std::filesystem::path& file) {
    recording_.reset();
    recording_.emplace(file);
}

const char* const Pilot::verbs = R"(  wait NAME | gone NAME     until an element or a scene is seen, or no longer
  tap NAME | tapat X Y      NAME: Ok, Popup_Exit/Ok, or =Claim all for what shows this text
  hover NAME | wheel NAME NOTCHES | drag NAME RIGHT DOWN
  type TEXT | key KEY | hold KEY | release KEY
  advance SECONDS | size WIDTH HEIGHT
  text NAME | place NAME | dump | shot FILE.png | record FILE.wav
)";

std::string Pilot::Do(std::string_view line) {
    const std::vector<std::string_view> words = Words(line);
    if (words.empty() || words[0].starts_with('#')) return "";
    const std::string_view verb = words[0], rest = Strings::Trim(Strings::Trim(line).substr(verb.size()));
    const auto word = [&](size_t index) {
        if (index >= words.size()) throw PilotError(Format("'{0}' lacks an argument", line));
        return words[index];
    };
    const auto number = [&](size_t index) { return ParseNumber<float>(word(index)); };

    if (verb == "text") return TextOf(rest) + "\n";
    if (verb == "dump") return Dump();
    if (verb == "place") return PlaceOf(rest) + "\n";
    if (verb == "wait") WaitFor(rest);
    else if (verb == "gone") WaitUntilGone(rest);
    else if (verb == "tap") Tap(rest);
    else if (verb == "tapat") TapAt({number(1), number(2)});
    else if (verb == "hover") Hover(rest);
    else if (verb == "wheel") Wheel(word(1), number(2));
    else if (verb == "drag") Drag(word(1), {number(2), number(3)});
    else if (verb == "type") Type(std::string(rest));
    else if (verb == "key") Press(KeyOrThrow(rest));
    else if (verb == "hold") Hold(KeyOrThrow(rest));
    else if (verb == "release") Release(KeyOrThrow(rest));
    else if (verb == "advance") Advance(number(1));
    else if (verb == "size") Screen::SetSize(int(number(1)), int(number(2)));
    else if (verb == "shot") Screenshot(word(1));
    else if (verb == "record") RecordSound(word(1));
    else throw PilotError(Format("there is no verb '{0}', only:\n{1}", verb, verbs));
    return "";
}

}
