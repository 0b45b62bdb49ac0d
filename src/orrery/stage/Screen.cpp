#include "orrery/stage/Screen.h"

#include "orrery/base/Log.h"
#include "orrery/base/time/Time.h"
#include "orrery/draw/RenderTarget.h"
#include "orrery/draw/Renderer.h"
#include "orrery/scene/Frame.h"
#include "orrery/stage/Platform.h"
#include "orrery/stage/Window.h"

namespace orrery {

namespace {

Vec2 size = Screen::designSize;
Vec2 lowerLeftMargin, upperRightMargin;
bool drawing = false;
bool focused = true;

double frameDue = 0;        // when the last frame was to begin,
double frameBegan = 0;      // when it did,
double framePresented = 0;  // and when the display took it
double slowestWork = 0;     // of the last frames, from their beginning to their picture

void Announce(const Listeners<void()>& notice) {
    try {
        notice();
    } catch (...) {
        Log::Caught("a notice of the screen");
    }
}

const RenderTarget& HeadlessTarget() {
    static auto& target = *new std::optional<RenderTarget>;  // goes with the graphics context
    if (!target || target->GetTexture()->Size() != size) target.emplace(size.x, size.y);
    return *target;
}

void DrawScene(const Surface& surface) {
    static Batch batch;
    batch.Begin(surface);
    Renderer::Draw(batch);
}

void DrawFrame() {
    if (!Window::IsOpen()) return DrawScene(HeadlessTarget().GetSurface());
    DrawScene({0, size, Window::Pixels()});
    slowestWork = std::max(Time::Real() - frameBegan, slowestWork * 0.98);
    Window::Present();
    framePresented = Time::Real();
}

void TakeSize(Vec2 pixels) {
    if (std::exchange(size, pixels) != pixels) Announce(Screen::Resized);
}

// A new size has all skins drawn anew. While the player drags the window's edge, the old picture is stretched.
void FollowWindow() {
    constexpr double rest = 0.2;
    static Vec2 seen = size;
    static double seenAt = 0;
    const Vec2 pixels = Window::Pixels();
    if (std::exchange(seen, pixels) != pixels) seenAt = Time::Real();
    if (pixels == size || Time::Real() - seenAt < rest) return;
    if (Window::KeepShape(size)) {
        TakeSize(pixels);
        Window::FindMouse();
    } else {
        seenAt = Time::Real();
    }
}

// When the display sets the pace, a frame begins as late as it safely can: events that come while Present waits
// get their time too late, and what the player does is on the screen sooner.
double NextFrameDue() {
    constexpr double reserve = 0.005;
    const double period = 1.0 / Screen::frameRate;
    if (Window::IsOpen() && std::abs(Window::RefreshRate() - Screen::frameRate) <= 1)
        return std::max(framePresented + period - slowestWork - reserve, frameDue + period * 0.97);
    return frameDue + period;
}

void SleepWhileMinimised() {
    Announce(Screen::Minimised);
    while (Window::IsMinimised() && !Platform::IsQuitting()) {
        Platform::whileMinimised();
        Window::Listen(Time::Real() + 0.1);
    }
    if (!Platform::IsQuitting()) Announce(Screen::Restored);
}

}

void Screen::OpenWindow(const std::string& title, const WindowSetup& setup) {
    Window::Open(title, setup);
    SetDrawing(true);
    TakeSize(Window::Pixels());
}

WindowSetup Screen::GetWindowSetup() { return Window::IsOpen() ? Window::GetSetup() : WindowSetup(); }

void Screen::SetIcon(const Picture& icon) {
    if (Window::IsOpen()) Window::SetIcon(icon);
}

int Screen::Width() { return size.x; }
int Screen::Height() { return size.y; }

void Screen::SetSize(int width, int height) {
    if (width < 1 || height < 1 || width > Picture::largestSide || height > Picture::largestSide)
        throw std::invalid_argument("no screen is " + std::to_string(width) + " x " + std::to_string(height));
    if (Window::IsOpen()) Window::SetSize(width, height);
    else TakeSize({float(width), float(height)});
}

static Screen::Cursor shownCursor = Screen::Cursor::Arrow;

Screen::Cursor Screen::GetCursor() { return shownCursor; }

void Screen::SetCursor(Cursor cursor) {
    if (std::exchange(shownCursor, cursor) != cursor && Window::IsOpen()) Window::SetCursor(cursor);
}

bool Screen::IsFullScreen() { return GetWindowSetup().extent == WindowSetup::Extent::FullScreen; }

void Screen::SetFullScreen(bool full) {
    if (Window::IsOpen() && IsFullScreen() != full) Window::SetFullScreen(full);
}

Box Screen::SafeArea() { return Box::Between(lowerLeftMargin, size - upperRightMargin); }

void Screen::SetSafeMargins(Vec2 lowerLeft, Vec2 upperRight) {
    lowerLeftMargin = lowerLeft;
    upperRightMargin = upperRight;
    Announce(Resized);
}

bool Screen::IsFocused() { return focused; }

void Screen::SetFocused(bool isFocused) {
    if (std::exchange(focused, isFocused) != isFocused) FocusChanged(isFocused);
}

bool Screen::IsDrawing() { return drawing; }

void Screen::SetDrawing(bool wanted) {
    if (std::exchange(drawing, wanted) == wanted) return;
    if (wanted) Frame::Drawing.Add(Method<&DrawFrame>());
    else Frame::Drawing.Remove(Method<&DrawFrame>());
}

Picture Screen::Screenshot() {
    const RenderTarget& target = HeadlessTarget();
    DrawScene(target.GetSurface());
    return target.GetTexture()->Read();
}

bool Screen::WaitForFrame() {
    frameDue = std::max(NextFrameDue(), Time::Real());  // what a slow frame has lost is not made up for
    Window::Listen(frameDue);
    if (Window::IsMinimised()) SleepWhileMinimised();
    if (Window::IsOpen()) FollowWindow();
    frameBegan = Time::Real();
    return !Platform::IsQuitting();
}

}
