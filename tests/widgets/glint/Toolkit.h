#pragma once

#include "orrery/stage/Input.h"
#include "tests/support/Pixels.h"
#include "tests/support/Screenful.h"
#include "widgets/glint/GlintMath.h"
#include "widgets/glint/GlintPosition.h"
#include "widgets/glint/UIPanel.h"
#include "widgets/glint/sprites/UISprite.h"

using namespace glint;

/// Widgets on a panel, with a camera and a small atlas. Places are units from the middle of the screen.
struct Toolkit {
    explicit Toolkit(const std::string& widgets, const std::string& panelAttributes = "")
        : screen(R"(<layout><UICamera ManualWidth="1136" ManualHeight="640" depth="1000"/>
                      <UIRoot name="Root" minimumHeight="2"><UIAtlas name="Atlas"><UIPanel name="Panel" )" +
                 panelAttributes + ">" + widgets + "</UIPanel></UIAtlas></UIRoot></layout>") {
        GlintPosition::Setup(1136, 640);
        Fill(1);
        Frames(1);
    }

    /// Plain squares, digits, a frame with a border of 4, and a bar that is green on the left and blue on the right.
    void Fill(int scale) {
        const auto plain = [scale](int width, int height, Color32 color) {
            return Picture(width * scale, height * scale, color);
        };
        std::vector<UIAtlas::Art> art{
            {"white", plain(8, 8, white)}, {"red", plain(8, 8, red)}, {"blue", plain(8, 8, blue)}};
        for (char digit = '0'; digit <= '9'; ++digit) art.push_back({{'d', digit}, plain(10, 20, white)});
        art.push_back({"frame", plain(16, 16, red), {4.f * scale, 4.f * scale, 4.f * scale, 4.f * scale}});
        art.back().picture.Copy(plain(8, 8, blue), 4 * scale, 4 * scale);
        for (const char* name : {"bar0", "bar1"}) {
            art.push_back({name, plain(200, 10, blue)});
            art.back().picture.Copy(plain(100, 10, green), 0, 0);
        }
        atlas.Fill(art, 1.f / scale);
    }

    GameObject& Object(std::string_view path) const { return *panel.Object().Find(path); }
    template <class T = UISprite>
    T& At(std::string_view path) const {
        return *Object(path).Get<T>();
    }
    float X(std::string_view path) const {
        return std::round(Object(path).GetTransform().LocalPosition().x * 100) / 100;
    }

    /// What the next frame shows there.
    static Color32 Seen(Vec2 place) {
        Frames(1);
        const Vec2 pixel = GlintPosition::GlintLocalPosToTouchPos(place);
        return Screen::Screenshot().At(pixel.x, Screen::Height() - 1 - int(pixel.y));
    }

    static void Send(TouchPhase phase, Vec2 place, int finger = 0) {
        Input::SendTouch(finger, phase, GlintPosition::GlintLocalPosToTouchPos(place));
        Frames(1);
    }
    /// Presses the first place, moves through the others, and lets go.
    static void Stroke(const std::vector<Vec2>& places) {
        Send(TouchPhase::Began, places.front());
        for (const Vec2 place : places) Send(TouchPhase::Moved, place);
        Send(TouchPhase::Ended, places.back());
    }

    Screenful screen;
    UIAtlas& atlas = screen.At<UIAtlas>("Root/Atlas");
    UIPanel& panel = screen.At<UIPanel>("Root/Atlas/Panel");
};
