#include "orrery/stage/Input.h"

#include "orrery/stage/Window.h"

#include <SDL.h>

namespace orrery {

namespace {

/// Keys and text in one queue: "a", Backspace, "b" must stay in this order.
using Stroke = std::variant<KeyEvent, std::string, Composition>;

// What has come and waits for a frame.
TouchQueue touches;
std::vector<Touch> sentTouches;
std::vector<Stroke> sentStrokes;
std::optional<Vec2> sentMouse;
Vec2 sentWheel;

// What this frame sees.
std::vector<Touch> touchEvents;
std::vector<KeyEvent> keys;
std::vector<Key> held;
std::optional<Vec2> mouse;
Vec2 wheel;
std::string typed;
Composition composing;

bool typing = false;
std::string headlessClipboard;

void Apply(const KeyEvent& event) {
    const bool wasHeld = std::erase(held, event.key) > 0;
    if (event.down) held.push_back(event.key);
    if (event.down || wasHeld) keys.push_back(event);
}

void AdvanceStrokes() {
    keys.clear();
    typed.clear();
    auto stroke = sentStrokes.begin();
    for (; stroke != sentStrokes.end(); ++stroke) {
        if (const auto* event = std::get_if<KeyEvent>(&*stroke)) {
            if (event->down && !typed.empty()) break;
            Apply(*event);
        } else if (!typing) {
            continue;
        } else if (const auto* text = std::get_if<std::string>(&*stroke)) {
            typed += *text;
            composing = {};
        } else {
            composing = std::get<Composition>(*stroke);
        }
    }
    sentStrokes.erase(sentStrokes.begin(), stroke);
}

}

std::span<const Touch> Input::Touches() { return touches.Touches(); }
std::span<const Touch> Input::TouchEvents() { return touchEvents; }
std::optional<Vec2> Input::MousePosition() { return mouse; }
Vec2 Input::Wheel() { return wheel; }
std::span<const KeyEvent> Input::Keys() { return keys; }
bool Input::IsHeld(Key key) { return std::ranges::find(held, key) != held.end(); }

bool Input::WasPressed(Key key) {
    return std::ranges::any_of(
        keys, [key](const KeyEvent& event) { return event.key == key && event.down && !event.repeat; });
}

void Input::StartTyping(const Box& caret) {
    typing = true;
    if (Window::IsOpen()) Window::SetTyping(true, caret);
}

void Input::StopTyping() {
    typing = false;
    composing = {};
    if (Window::IsOpen()) Window::SetTyping(false);
}

bool Input::IsTyping() { return typing; }
const std::string& Input::Typed() { return typed; }
const Composition& Input::Composing() { return composing; }

std::string Input::Clipboard() {
    if (!Window::IsOpen()) return headlessClipboard;
    const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), SDL_free);
    return text ? text.get() : "";
}

void Input::SetClipboard(const std::string& text) {
    if (Window::IsOpen()) SDL_SetClipboardText(text.c_str());
    else headlessClipboard = text;
}

void Input::SendTouch(int fingerId, TouchPhase phase, Vec2 position, double time) {
    sentTouches.push_back({fingerId, phase, position, {}, time});
    touches.Send(sentTouches.back());
}

void Input::SendMouse(std::optional<Vec2> position) { sentMouse = position; }
void Input::SendWheel(Vec2 notches) { sentWheel += notches; }
void Input::SendKey(const KeyEvent& event) { sentStrokes.emplace_back(event); }
void Input::SendText(const std::string& text) { sentStrokes.emplace_back(text); }
void Input::SendComposition(const Composition& composition) { sentStrokes.emplace_back(composition); }

void Input::ReleaseAll() {
    // What still waits for a frame is let go of too. A release too many is not reported.
    for (size_t i = 0, count = touches.Waiting().size(); i < count; ++i)
        if (const Touch& touch = touches.Waiting()[i]; touch.phase == TouchPhase::Began)
            SendTouch(touch.fingerId, TouchPhase::Canceled, {});
    for (const Touch& touch : Touches()) SendTouch(touch.fingerId, TouchPhase::Canceled, {});
    for (size_t i = 0, count = sentStrokes.size(); i < count; ++i)
        if (const auto* event = std::get_if<KeyEvent>(&sentStrokes[i])) SendKey({.key = event->key, .down = false});
    for (const Key key : held) SendKey({.key = key, .down = false});
}

void Input::Advance() {
    constexpr size_t room = 32;  // for both hands at once: no frame of a song allocates
    keys.reserve(room);
    held.reserve(room);
    touches.Advance(multiTouchEnabled);
    touchEvents.swap(sentTouches);
    sentTouches.clear();
    AdvanceStrokes();
    mouse = sentMouse;
    wheel = std::exchange(sentWheel, {});
}

}
