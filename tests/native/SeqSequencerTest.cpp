/*
 * One small chart is packed in memory, opened by a SeqContext and run through by a SeqSequencer,
 * and the results are compared with numbers worked out from its ticks. The context turns ticks
 * into seconds and finds events and measures, while the sequencer moves a cursor over it when
 * Update is called. Each frame of Frames lasts 0.1 s, so positions can be foretold. The last test
 * holds the chart's clock against the moment its song is heard.
 */
#include "native/SeqSequencer.h"
#include "native/MiniAudioCS.h"
#include "orrery/base/files/Files.h"
#include "tests/support/Ear.h"

#include <doctest/doctest.h>

#include <fcntl.h>
#include <unistd.h>

using namespace kestrava;
using namespace SEQ;
using doctest::Approx;

namespace {

// Four seconds at 120 beats a minute, then six at 60 in three-four time.
std::string PackChart() {
    // A beat is 480 ticks, so the tempos run at 960 and 480 ticks a second: 3840 / 960 = 4 s and
    // 2880 / 480 = 6 s. Measures take 1920 ticks, then 1440, which makes two in each tempo. Two
    // events share tick 1920, exactly where a measure begins.
    const Chart chart{
        .tickLength = 6720,
        .tempos = {{0, 120, 4}, {3840, 60, 3}},
        .objects = {"", "song.ogg"},
        .events = {{0, 0, 31, 1}, {1920, 0, 4}, {1920, 0, 8}, {3840, 480, 4}, {5280, 0, 0}},
    };
    return chart.Pack();
}

Ptr<SeqContext> OpenChart() {
    const Ptr<SeqContext> context = New<SeqContext>();
    context->OpenFromMemory(PackChart());
    return context;
}

}

TEST_CASE("an opened chart knows its seconds, channels and measures") {
    const Ptr<SeqContext> context = OpenChart();
    CHECK(context->Info()->secLength == 10);
    CHECK(context->GetTempo(0)->tickEnd == 3840);
    const SEQTempo& first = *context->GetTempo(0);
    CHECK(std::vector{first.measurePerBeat, first.measurePerTick, first.beatPerSec, first.secPerTick,
                      first.measurePerSec, first.secPerMeasure} == std::vector{0.25, 1 / 1920., 2., 1 / 960., 0.5, 2.});
    CHECK(context->GetTempo(1)->tickPerSec == 480);
    CHECK(context->GetEvent(3)->secEnd == 5);
    // The second argument counts from zero within the channel: channel 4 holds events 1 and 3, so
    // 1 finds event 3 and 2 finds nothing.
    CHECK(context->GetEventFromChannel(4, 1) == context->GetEvent(3));
    CHECK_FALSE(context->GetEventFromChannel(4, 2));
    CHECK_FALSE(context->GetEvent(-1));
    CHECK(context->Info()->measureCount == 4);
    CHECK(context->GetMeasure(1)->eventCount == 2);
    CHECK(context->GetMeasure(3)->eventStartId == 4);
    // A second that came out a hair too small would land on the tick before, so each tick has to
    // survive the way there and back.
    for (int tick = 0; tick <= 6720; ++tick) REQUIRE(context->SecToTick(context->TickToSec(tick)) == tick);
}

TEST_CASE("a chart that can't be opened says where it lies, and leaves nothing open") {
    const Ptr<SeqContext> context = OpenChart();
    const std::string file = Folders::Home() / "1_4.seq";
    Files::Write(file, "KSEQ");
    const std::string length = std::to_string(file.size() + 8);
    const std::string message = "seq.seq_context_open_from_uri(" + length + ", file://" + file + ") = -401: wanted a";
    // Keep the last two cases in this order: in place of a context's id the last message shows
    // -401, the number the case before it failed with.
    const std::pair<std::function<void()>, std::string> cases[] = {
        {[&] { context->OpenFromUri("no.seq"); }, "seq.seq_context_open_from_uri(7, no.seq) = -308"},
        {[&] { context->Open(""); }, "seq.seq_context_open_from_file(0, ) = -308"},
        {[&] { context->Open(-1); }, "seq.seq_context_open(-1) = -308"},
        {[&] { context->OpenFromMemory(""); }, "seq.seq_context_open_advanced(1, 4096, 0, 0, 0) = -401"},
        {[&] { context->OpenFromUri("file://" + file); }, message},
        {[&] { SeqSequencer().Open(context, 5, 256); }, "seq.seq_sequencer_open(-401, 5, 256) = -202"},
    };
    for (const auto& [open, text] : cases) CHECK_THROWS_WITH_AS(open(), doctest::Contains(text.c_str()), ChartError);
    CHECK_FALSE(context->Info());
    CHECK(context->SecToTick(1) < 0);
}

TEST_CASE("a chart comes from a path or a stream, and is found by its id for as long as it is open") {
    const std::string file = Folders::Home() / "1_7.seq";
    Files::Write(file, PackChart());
    const Ptr<SeqContext> context = New<SeqContext>();
    context->Open(file);
    const int firstId = context->ContextId(), stream = open(file.c_str(), O_RDONLY);
    // Opening again replaces the chart, and the id taken above leads nowhere from then on. The
    // stream stays the caller's to close, and the chart is still there afterwards.
    context->Open(stream);
    CHECK(close(stream) == 0);
    CHECK_FALSE(SeqContext::Link(firstId));
    CHECK(SeqContext::Link(context->ContextId())->Info()->eventCount == 5);

    std::optional<SeqSequencer> sequencer(std::in_place);
    sequencer->Open(context, 0, 256);
    const int seqId = sequencer->SeqId();
    SeqSequencer::Link(seqId)->SetTickReal(7.9);
    CHECK(sequencer->TickReal() == 7);
    sequencer.reset();
    CHECK_FALSE(SeqSequencer::Link(seqId));
}

TEST_CASE("the cursor runs with the clock, through a change of tempo, a pause and a seek, to the end") {
    Frames(1);
    SeqSequencer sequencer;
    sequencer.Open(OpenChart(), 960, 256);
    const auto after = [&](int frames) {
        Frames(frames);
        return sequencer.Update();
    };
    CHECK(after(5) == 0);
    CHECK(sequencer.Play());
    CHECK(after(5) == 1);
    CHECK(sequencer.TickReal() == Approx(1440));
    CHECK_FALSE(sequencer.Play());
    CHECK(sequencer.SecAt(Time::Real() - 0.03) == Approx(1.47));

    sequencer.Pause();
    after(7);
    sequencer.Play();
    after(40);
    // The seven frames of the pause don't count, so 40 frames lead from 1.5 s to 5.5 s, which is
    // tick 4560. That is 720 ticks into the second tempo: half a measure after the two of the
    // first, or one and a half beats.
    CHECK(sequencer.Sec() == Approx(5.5));
    CHECK(sequencer.TempoId() == 1);
    CHECK(sequencer.Measure() == Approx(2.5));
    CHECK(sequencer.Beat01() == Approx(0.5));

    sequencer.SetSec(-1);
    CHECK(sequencer.Sec() == Approx(5.5));
    sequencer.SetSec(9.75f);
    CHECK(after(0) == 1);
    CHECK(sequencer.Tick() == 6600);
    // Three frames would lead to 10.05 s. The cursor stops at the chart's last tick instead, and
    // Update returns 0, as it did before Play.
    CHECK(after(3) == 0);
    CHECK(sequencer.IsEnd());
    CHECK(sequencer.Tick() == 6720);
}

TEST_CASE("beats and measures are counted from where their tempo begins") {
    SeqSequencer sequencer;
    sequencer.Open(OpenChart(), 0, 256);
    // This is 4.25 s into the second tempo, or 2040 ticks. Less a measure of 1440 that leaves 600,
    // and less a beat of 480 it leaves 120.
    sequencer.SetMs(8250);
    CHECK(sequencer.Ms() == 8250);
    CHECK(std::vector{sequencer.TickInTempo(), sequencer.TickInMeasure(), sequencer.TickInBeat()} ==
          std::vector{2040, 600, 120});
    CHECK(sequencer.BeatInTempo() == 4.25f);
    CHECK(sequencer.BeatInMeasure() == Approx(1.25));
    // Past 1 the position is held at the end, two whole measures into the second tempo.
    sequencer.SetNormalizedTime(1.5);
    CHECK(sequencer.MeasureInTempo() == 2);
}

TEST_CASE("a view holds the events of its window from the first unfinished one on") {
    SeqSequencer sequencer;
    sequencer.Open(OpenChart(), 0, 3);
    // The sequencer was opened with room for 3 events, so the third case stops at id 2 although
    // all five lie in its window. A window includes its last tick: 1919 misses the events at 1920.
    // Starting behind the last event gives an empty view, not a failure.
    const struct {
        int duration, first;
        std::vector<int> ids;
    } cases[] = {
        {1919, 0, {0}}, {1920, 1, {1, 2}}, {9999, 0, {0, 1, 2}}, {9999, 3, {3, 4}}, {9999, 5, {}},
    };
    for (const auto& [duration, first, ids] : cases) {
        CHECK(sequencer.ViewEvent(0, duration, false, first));
        CHECK(sequencer.ViewEventList() == ids);
    }
    sequencer.Context()->Close();
    CHECK_FALSE(sequencer.ViewEvent(0, 9999, false, 0));
    CHECK(sequencer.IsStopped());
}

TEST_CASE("a stage's song is heard 0.09 s after the chart, from its first beat on, also after a hanging frame") {
    const std::string file = "world/songs/calibration.ogg";
    for (const double deviceDelay : {0.017, 0.18}) {
        CAPTURE(deviceDelay);
        Frames(1);
        MiniAudioCS::StartUp();
        Mixer::deviceDelay = deviceDelay;
        const Ptr<MiniAudioCS> song = MiniAudioCS::OpenOneshot(file, false);
        SeqSequencer sequencer;
        sequencer.Open(OpenChart(), 0, 256);
        sequencer.Play(MiniAudioCS::SongLead());
        // Taken in the same frame as Play, so that both clocks have the same beginning. The 0.09 s
        // must come out alike for either device delay.
        const double origin = Mixer::Now() + MiniAudioCS::SongLead();
        const int play = song->PlaySong(0.5f, sequencer.SecAt(Time::Real()));
        const auto checkHeard = [&](double second) {
            const Ear ear;
            Frames(8);
            CHECK(std::abs(ear.WhenHeard(*Sound::Stream(file), second, 0.5f) - origin - second - 0.09) < 0.0001);
        };
        checkHeard(0);

        // One frame of 0.3 s stands for the hanging one. With the 0.8 s already heard and 69
        // frames of 0.1 s it makes 8 s, so the ear opens just before second 8 is due.
        Time::UseSteps(0.3f);
        Frame::Run();
        Frames(69);
        checkHeard(8);
        sequencer.Update();
        CHECK(std::abs(MiniAudioCS::GetSecTime(play) - sequencer.Sec()) < 0.0001);
        MiniAudioCS::CleanUp();
    }
}
