#include "app/frame/SceneControl.h"
#include "benchmarks/support/Measure.h"
#include "features/music/SelectMusicControl.h"
#include "features/music/select/SelectMusicView.h"
#include "features/signin/LoginControl.h"
#include "orrery/canvas/Scroller.h"
#include "tools/session/Session.h"
#include "tools/session/Tour.h"

using namespace kestrava;

static void FillCatalogue(int count) {
    std::vector<Ptr<MusicData>> rows;
    for (const Ptr<MusicData> row : Storage<int16_t, MusicData>::Values()) rows.push_back(row);
    const size_t known = rows.size();
    for (int16_t code = 10'000; std::ssize(rows) < count; ++code) {
        rows.push_back(New<MusicData>(*rows[size_t(code) % known]));
        rows.back()->code = code;
        rows.back()->index = int16_t(code * 37 % count);
    }
    Storage<int16_t, MusicData>::Open(rows, [](const MusicData& row) { return row.code; });
    MusicControl::Open();
}

// The song screen with 1,000 songs.
int main() {
    const Laboratory laboratory;
    Session game({.player = serving::Sample::Rich});
    FillCatalogue(1'000);
    const Tour tour{game};
    LoginControl::SetSortType(int(SelectMusicControl::OPTION::Music));
    tour.OpenSongs();

    SelectMusicView& view = *game.WaitFor("Songs/List").GetAbove<SelectMusicView>();
    int order = 0;
    const auto sort = [&] {
        LoginControl::SetMusicSorting(++order % 6);
        view.DoEvent(SelectMusicView::EVENT::SortType, 0);
        game.Frames(1);
    };
    Report("sorting, with the frame that shows it", Measure(30, sort).milliseconds, "ms", "below 16 ms");

    Scroller& list = *game.WaitFor("Songs/List").Get<Scroller>();
    const Cost scrolling = Measure(600, [&] {
        list.SetScrollPosition(list.ScrollPosition() + 30);
        game.Frames(1);
    });
    Report("a frame of scrolling", scrolling.milliseconds, "ms", "below 2 ms");
    Report("the longest of them, with a new cell", scrolling.worst, "ms");
    Report("songs that exist as cells", double(list.ActiveCells().size()), "of 1000");
}
