#pragma once

#include "benchmarks/support/Measure.h"
#include "orrery/canvas/controls/Scroller.h"
#include "tools/session/Session.h"

/// What every long list is held to: `sort` changes the order, the list at `path` scrolls on and on.
inline void ReportList(kestrava::Session& game, const std::string& path, const orrery::Delegate<void()>& sort) {
    const auto show = [&] {
        sort();
        game.Frames(1);
    };
    Report("sorting, with the frame that shows it", Measure(30, show).milliseconds, "ms", "below 16 ms");

    orrery::Scroller& list = *game.WaitFor(path).Get<orrery::Scroller>();
    const Cost scrolling = Measure(600, [&] {
        list.SetScrollPosition(list.ScrollPosition() + 30);
        game.Frames(1);
    });
    Report("a frame of scrolling", scrolling.milliseconds, "ms", "below 2 ms");
    Report("the longest of them, with a new cell", scrolling.worst, "ms");
    Report("cells that exist", double(list.ActiveCells().size()), "of 1000");
}
