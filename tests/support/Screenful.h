#pragma once

#include "orrery/base/files/Files.h"
#include "orrery/canvas/Canvas.h"
#include "orrery/canvas/Layout.h"
#include "tests/support/Engine.h"
#include "tools/pilot/Pilot.h"

/// A layout that is written in the test itself, on a canvas that goes with the test, and a pilot to play with it.
struct Screenful : orrery::Pilot {
    explicit Screenful(const std::string& xml) {
        static int count = 0;
        const orrery::Path path = orrery::Folders::Home() / ("Try" + std::to_string(++count));
        orrery::Files::Write(path.string() + ".xml", xml);
        stage->Add<orrery::Canvas>();
        root = orrery::Layout::Open(path, stage.object);
        Frames(1);
    }

    template <class T = orrery::Rect>
    T& At(std::string_view path) const {
        return *root->Find(path)->Get<T>();
    }

    /// Where it is, as a layout would say it: from the screen's upper left corner.
    orrery::Box PlaceOf(std::string_view path) const {
        const orrery::Box box = At(path).WorldBounds();
        const orrery::Vec2 half = orrery::Canvas::ScreenSize() / 2;
        return {std::round(box.x + half.x), std::round(half.y - box.Max().y), std::round(box.width),
                std::round(box.height)};
    }

    Stage stage;
    orrery::Ref<orrery::GameObject> root;
};
