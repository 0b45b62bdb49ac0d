/*
 * Plays random songs badly on a bench without the game's screens, and sends each result that
 * survives to the server, which has to accept it. For each play the server starts the stage first,
 * the chart is loaded through the game's own loader, a simulated player runs it to its end, and
 * the result is written and sent. The selected song and difficulty are static state that the
 * loading, the result and the requests share, so they must not change in between.
 */
#include "features/stage/StageResults.h"

#include "features/music/MusicControl.h"
#include "features/play/IngameView.h"
#include "features/stage/loading/StageLoader.h"
#include "foundation/Setting.h"
#include "orrery/base/text/Format.h"
#include "tests/features/play/Bench.h"
#include "tools/session/Session.h"
#include "world/schema/ResponseCode.h"

#include <doctest/doctest.h>

using namespace kestrava;

namespace {

/// The selected stage as a player gets it, with a timing that suits nobody.
IngameLoadingDatas LoadStage(Session& game, Random& random) {
    // The size of the literal is 5, as it includes the closing zero, so this skips the word and
    // the one separator after it.
    const std::string song = GameControl::SelectedMusic()->AnalyticsData().substr(std::size("song"));
    const std::string name = Format("{0}.{1}.chart", song,
                                    std::array{"easy", "normal", "hard"}.at(size_t(GameControl::SelectedDifficult())));
    const auto context = New<SEQ::SeqContext>();
    context->OpenFromMemory(Charts::Parse(Files::Read(Folders::World() / "songs" / name), name, {"song"}).Pack());
    IngameLoadingDatas datas;
    datas.LoadChart(context, IngameView::Timing(random.Range(Setting::CALI_MIN, Setting::CALI_MAX)));
    StageLoader loader(datas);
    // The task advances when it is stepped, so the session's wait drives it frame by frame until
    // Step returns false; the data are complete after that.
    Task loading = loader.Load();
    game.WaitUntil([&] { return !loading.Step(); }, "the stage");
    return datas;
}

/// More or less in time, with drumming on all lanes besides, while frames hang for up to three seconds.
void Play(Bench& bench, Random& random) {
    const LaneLayout& lanes = bench.stage.Lanes();
    // The offset is drawn once for the whole song, so a player is steadily early or late, with the
    // scatter on top.
    KeyboardPlayer player(bench.stage, random.Range(-0.05f, 0.25f), {.scatterSec = 0.03});
    while (!bench.sequencer.IsEnd()) {
        // Half of the frames last 0.05 seconds and the others up to 3, so many notes can fall into
        // a single step.
        const float frame = random.Value() < 0.5 ? 0.05f : random.Range(0.05f, 3.f);
        player.Play(frame);
        // The times count from the start of the coming frame, so the changes are made before the
        // step that consumes them. The gaps are up to 0.5 seconds: a short frame often gets none,
        // a long one several.
        for (float at = 0; (at += random.Range(0.01f, 0.5f)) < frame;)
            bench.Change(random.Range(0, int(lanes.Keys.size())) * lanes.Stride, random.Value() < 0.5, at,
                         random.Range(-1, 3));
        bench.Step(frame);
    }
}

}

TEST_CASE("the server accepts whatever a song can end with") {
    // The fixed seed makes each run draw the same songs, timings and key presses, so that a
    // failure can be repeated.
    Random random(1);
    for (const serving::Sample sample : {serving::Sample::New, serving::Sample::Rich}) {
        Session game({.player = sample});
        std::vector<int16_t> songs;
        for (const auto& [code, music] : MusicControl::Map())
            if (!music->IsHidden()) songs.push_back(code);

        int survived = 0;
        for (int play = 0; play < 8; ++play) {
            CAPTURE(play);
            GameControl::SetSelectedMusicCode(songs[size_t(random.Range(0, int(songs.size())))]);
            // The upper end is not drawn: 0 to 2 are the three difficulties for which LoadStage
            // has a name.
            GameControl::SetSelectedDifficult(Difficult(random.Range(0, 3)));
            Answers<int> started;
            // The server has to know of the stage before it can take its result.
            GameControl::StageStart(started);
            REQUIRE(game.Await(started) == ResponseCode::OK);

            JudgementWindows windows = IngameView::ApplyJudgeTimming();
            windows.RATE_JUDGEMENTS[size_t(JUDGEMENT::Good)] = 0.05f;  // many a press comes too early or too late
            // The new player can't lose, while the rich one can, so both ways through a song are
            // tried.
            Bench bench(LoadStage(game, random),
                        {.switches = {.IsInvincible = sample == serving::Sample::New, .IsLogin = true},
                         .difficult = DIFFICULT_MODE(GameControl::SelectedDifficult()),
                         .windows = windows});
            bench.stage.SetFeverState(FEVER::FeverFinal);
            bool isLost = false;
            // Has to be set before the play begins, since the loss is noticed through this call
            // alone.
            bench.stage.LifeLost = [&] { isLost = true; };
            Play(bench, random);
            // A lost song has no result to complete, so it is left out and doesn't count as
            // survived.
            if (isLost) continue;

            ++survived;
            GameControl::Results::WriteResultData(bench.stage, false);
            Answers<int, GameControl::Goods, int> completed;
            GameControl::StageComplete(completed);
            CHECK(std::get<0>(game.Await(completed)) == ResponseCode::OK);
        }
        // At least 3 of the 8 plays must have got as far as the server, or the check above would
        // have proved little.
        CHECK(survived > 2);
    }
}
