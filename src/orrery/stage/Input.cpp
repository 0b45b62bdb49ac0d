#include "orrery/stage/Input.h"

#include "orrery/stage/Window.h"

#include <SDL.h>

namespace orrery {

namespace {

/// Keys and text in one queue: "a", Backspace, "b" must stay in this order.
using Stroke = std::variant<KeyEvent, std::string, Composition>;

// What has come and waits for a frame.
std::vector<Touch> sentTouches;
std::vector<Stroke> sentStrokes;
std::optional<Vec2> sentMouse;
Vec2 sentWheel;

// What this frame sees.
std::vector<Touch> touches;
std::vector<KeyEvent> keys;
std::vector<Key> held;
std::optional<Vec2> mouse;
Vec2 wheel;
std::string typed;
Composition composing;

bool typing = false;
std::string headlessClipboard;

/// False when it must wait for the next frame: a finger begins or ends only once in each.
bool Apply(const Touch& sent) {
    const auto touch = std::ranges::find(touches, sent.fingerId, &Touch::fingerId);
    if (touch == touches.end()) {
        if (sent.phase != TouchPhase::Began) return true;
        if (Input::multiTouchEnabled || touches.empty()) touches.push_back(sent);
        else if (touches.front().IsOver()) return false;
        return true;
    }
    if (touch->phase == TouchPhase::Began || touch->IsOver()) return false;
    if (sent.phase == TouchPhase::Began) {  // its end was never reported
        touch->phase = TouchPhase::Canceled;
        return false;
    }
    if (sent.phase == TouchPhase::Moved && sent.position == touch->position) return true;
    const Vec2 position = sent.phase == TouchPhase::Canceled ? touch->position : sent.position;
    *touch = {sent.fingerId, sent.phase, position, touch->delta + position - touch->position, sent.time};
    return true;
}

void AdvanceTouches() {
    std::erase_if(touches, [](const Touch& touch) { return touch.IsOver(); });
    for (Touch& touch : touches) {
        touch.phase = TouchPhase::Stationary;
        touch.delta = {};
    }
    size_t waiting = 0;
    for (const Touch sent : sentTouches) {
        const auto before = std::span(sentTouches).first(waiting);
        const bool behind = std::ranges::find(before, sent.fingerId, &Touch::fingerId) != before.end();
        if (behind || !Apply(sent)) sentTouches[waiting++] = sent;
    }
    sentTouches.resize(waiting);
}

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

std::span<const Touch> Input::Touches() { return touches; }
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
}

void Input::SendMouse(std::optional<Vec2> position) { sentMouse = position; }
void Input::SendWheel(Vec2 notches) { sentWheel += notches; }
void Input::SendKey(const KeyEvent& event) { sentStrokes.emplace_back(event); }
void Input::SendText(const std::string& text) { sentStrokes.emplace_back(text); }
void Input::SendComposition(const Composition& composition) { sentStrokes.emplace_back(composition); }

void Input::ReleaseAll() {
    // What still waits for a frame is let go of too. A release too many is not reported.
    for (size_t i = 0, count = sentTouches.size(); i < count; ++i)
        if (sentTouches[i].phase == TouchPhase::Began) SendTouch(sentTouches[i].fingerId, TouchPhase::Canceled, {});
    for (const Touch& touch : touches) SendTouch(touch.fingerId, TouchPhase::Canceled, {});
    for (size_t i = 0, count = sentStrokes.size(); i < count; ++i)
        if (const auto* event = std::get_if<KeyEvent>(&sentStrokes[i])) SendKey({.key = event->key, .down = false});
    for (const Key key : held) SendKey({.key = key, .down = false});
}

void Input::Advance() {
    constexpr size_t room = 32;  // for both hands at once: no frame of a song allocates
    touches.reserve(room);
    keys.reserve(room);
    held.reserve(room);
    AdvanceTouches();
    AdvanceStrokes();
    mouse = sentMouse;
    wheel = std::exchange(sentWheel, {});
}

}
