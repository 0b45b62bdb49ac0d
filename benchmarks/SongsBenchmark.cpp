/*
 * Fills the song table up to 1,000 rows with copies of the known songs, opens the song screen and
 * lets ReportList time its sorting and scrolling. The table has to be filled before the screen
 * opens.
 */
#include "app/frame/SceneControl.h"
#include "benchmarks/support/Lists.h"
#include "features/music/SelectMusicControl.h"
#include "features/music/select/SelectMusicView.h"
#include "features/signin/LoginControl.h"
#include "tools/session/Tour.h"

using namespace kestrava;

static void FillCatalogue(int count) {
    std::vector<Ptr<MusicData>> rows;
    for (const Ptr<MusicData> row : Storage<int16_t, MusicData>::Values()) rows.push_back(row);
    const size_t known = rows.size();
    for (int16_t code = 10'000; std::ssize(rows) < count; ++code) {
        rows.push_back(New<MusicData>(*rows[size_t(code) % known]));
        rows.back()->code = code;
        // 37 shares no factor with 1,000, so no two copies get the same index: code 10,000 gives 0
        // and 10,001 gives 37.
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
    ReportList(game, "Songs/List", [&] {
        // Runs through 1 to 5 and then 0, so each run asks for another order than the one before.
        LoginControl::SetMusicSorting(++order % 6);
        view.DoEvent(SelectMusicView::EVENT::SortType, 0);
    });
}
