#pragma once

#include "foundation/Prelude.h"
#include "tools/pilot/Pilot.h"

#include <optional>

namespace kestrava {

/// Where a sample sets up its picture. The client runs, with its tables and the player of one week.
class Easel {
public:
    Easel(Pilot& pilot, GameObject& canvas) : pilot(pilot), canvas_(canvas) {}

    /// For a layout that no controller opens: on a canvas of the gallery's, above the ground and below the popups.
    GameObject& Open(const std::string& layout);
    template <class T>
    T& Open(const std::string& layout) {
        return *Open(layout).template Get<T>();
    }
    /// The same in the middle of the screen. Without a height it keeps its own.
    template <class T>
    T& OpenCentred(const std::string& layout, float width, std::optional<float> height = {}) {
        return *Centre(Open(layout), width, height).template Get<T>();
    }

    /// For a widget that only its screen can fill: shows that element of it alone, at twice its size.
    void CloseUp(std::string_view name);

    /// For what is larger than a screen of the game.
    static void Resize(Vec2 size);

    Pilot& pilot;

private:
    static GameObject& Centre(GameObject& widget, float width, std::optional<float> height);

    GameObject& canvas_;
};

/// Shows a layout with data in it, best by the way in which the game opens it. Half a second later the picture is
/// taken; the next sample gets a new start. A layout without a sample is drawn as it stands in its file.
///
///     const Sample samples[] = {
///         {"Custom/Popup_Exit", [](Easel&) { ExitAssist::Open(); }},
///         {"Custom/Popup_Exit#with a banner", [](Easel& easel) { … }},
///     };
struct Sample {
    Sample(std::string name, Delegate<void(Easel&)> show);
    Sample(const Sample&) = delete;

    static const std::vector<const Sample*>& All();

    const std::string name;  // the layout's path, and behind "#" which of its samples
    const Delegate<void(Easel&)> show;
};

}
