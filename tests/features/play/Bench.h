/*
 * Gives the play tests a chart, a loaded stage and a player's hands without a scene or a sound
 * device. ChartOf writes notes down, DatasOf packs and loads them the way a chart file is read,
 * and Bench runs sequencer, touch reader and stage together. Key and touch events go into the
 * engine's Input first; the stage sees them only when Step or At runs the next frame.
 */
#pragma once

#include "features/play/rules/IngameStage.h"
#include "features/play/rules/IngameTouchReader.h"
#include "native/SeqSequencer.h"
#include "orrery/base/files/Files.h"
#include "orrery/scene/Frame.h"
#include "orrery/stage/Screen.h"
#include "tools/session/KeyboardPlayer.h"
#include "world/packing/Charts.h"

namespace kestrava {

using JUDGEMENT = Note::JUDGEMENT;

/// A note of a chart written for a test: one tick is a millisecond.
struct Written {
    int millisecond, channel, property = Chart::tap;
};

// At 120 beats a minute a beat lasts 500 ms, and it has 500 ticks, which makes a tick one
// millisecond. The chart ends at tick 20000, so after 20 s.
inline Chart ChartOf(std::initializer_list<Written> notes, int type = Chart::thirteenLanes) {
    Chart chart{.type = type, .tickPerBeat = 500, .tickLength = 20000, .tempos = {{0, 120}}, .objects = {""}};
    for (const Written& note : notes) chart.events.push_back({note.millisecond, 0, note.channel, 0, note.property});
    return chart;
}

inline std::map<std::string, Chart> AllCharts() {
    std::map<std::string, Chart> charts;
    for (const Path& file : Files::List(Folders::World() / "songs", "*.chart"))
        charts[file.filename()] = Charts::Parse(Files::Read(file), file.filename(), {"song"});
    return charts;
}

inline IngameLoadingDatas DatasOf(const Chart& chart) {
    const auto context = New<SEQ::SeqContext>();
    context->OpenFromMemory(chart.Pack());
    IngameLoadingDatas datas;
    datas.LoadChart(context, {});
    // The score is shared out by the number of notes, which is known only once the chart is
    // loaded.
    datas.LoadScore({datas.LoadedPlayNoteCount, 1, DIFFICULT_MODE::Hard});
    return datas;
}

/// A stage without screen and sound, played through the engine's keys and touches.
struct Bench {
    explicit Bench(const Chart& chart, const IngameStage::Rules& rules = {.difficult = DIFFICULT_MODE::Hard})
        : Bench(DatasOf(chart), rules) {}
    // One frame runs before the sequencer starts. The stage is built from the member datas, since
    // the parameter has been moved from by then.
    Bench(IngameLoadingDatas loaded, const IngameStage::Rules& rules) : datas(std::move(loaded)), stage(datas, rules) {
        Input::multiTouchEnabled = true;
        Step(0.01f);
        sequencer.Play();
    }
    // Input outlives the bench, so whatever is still held is let go and two frames pass, or the
    // next bench would begin with pressed keys.
    ~Bench() {
        Input::ReleaseAll();
        Frame::Run();
        Frame::Run();
    }

    // Runs one frame of this length. The stage is then updated at least once, and again for as
    // long as the sequencer is behind, so a long frame is judged in small steps with the input
    // read for each.
    void Step(float seconds) {
        Time::UseSteps(seconds);
        Frame::Run();
        reader.Listen();
        do {
            sequencer.Update(IngameTouchReader::stepSec);
            stage.UpdateGame(sequencer.IsPlaying(), reader.Read());
        } while (sequencer.IsBehind());
    }
    /// Seconds are counted as they are judged: a note at 2000 is exactly on time at 2.
    Bench& At(float sec) {
        // Goes there in frames of at most 10 ms: from 1.985 to 2 in one of 10 and one of 5. A
        // remainder under half a millisecond counts as arrived, and a time already past returns at
        // once. The sequencer must be playing, or the loop would not end.
        for (float left; (left = sec + NoteTiming::DefaultCalibrationSec - sequencer.Sec()) > 0.0005f;)
            Step(std::min(left, 0.01f));
        return *this;
    }
    void Press(int channel) { Input::SendKey({.key = stage.Lanes().KeyOf(channel)}); }
    void Lift(int channel) { Input::SendKey({.key = stage.Lanes().KeyOf(channel), .down = false}); }
    // Places are counted from the middle of the screen, while Input wants them from its corner.
    void Touch(TouchPhase phase, Vec2 place, int finger = 0) {
        Input::SendTouch(finger, phase, place + Screen::Size() / 2);
    }
    void Touch(TouchPhase phase, int channel, int finger = 0) { Touch(phase, stage.Lanes().Center(channel), finger); }
    /// So many seconds from now, with a finger or else with the lane's key.
    void Change(int channel, bool down, double after, int finger = -1) {
        // A moment that has already passed is moved up to now.
        const double time = Time::Real() + std::max(0.0, after);
        if (finger < 0) return Input::SendKey({.key = stage.Lanes().KeyOf(channel), .down = down, .time = time});
        Input::SendTouch(finger, down ? TouchPhase::Began : TouchPhase::Ended,
                         stage.Lanes().Center(channel) + Screen::Size() / 2, time);
    }
    void Tap(int channel, double after, int finger = -1) {
        Change(channel, true, after, finger);
        Change(channel, false, after + 0.05, finger);
    }

    Bench& PlayThrough(KeyboardStyle style, float framesPerSecond) {
        KeyboardPlayer player(stage, 0.09, style);
        while (!sequencer.IsEnd()) {
            // The player's input for the coming frame is sent before that frame runs; an automatic
            // stage gets none.
            if (!stage.GetRules().isAutoPlay) player.Play(1 / framesPerSecond);
            Step(1 / framesPerSecond);
        }
        return *this;
    }

    int BestCount() const { return stage.Counts().JudgementCount[JUDGEMENT::SuperPerfect]; }
    int ChainCount() const { return int(std::ranges::count_if(stage.Notes(), &Note::IsLongStart)); }
    int BrokenChainCount() const {
        return int(std::ranges::count_if(stage.Notes(), [](const Note& note) {
            return note.IsLongStart() && (note.LongInfo->IsReleasedEvenOnce || note.LongInfo->IsMiss);
        }));
    }

    /// A letter for each note: Miss, Good, Perfect, SuperPerfect, or "-" for none yet.
    std::string Judgements() const {
        std::string letters;
        // The letters stand in the order of the JUDGEMENT values, so a change of that order has to
        // be made here too.
        for (const Note& note : stage.Notes()) letters += "MGPS-"[int(note.Judge)];
        return letters;
    }

    // The order of these members matters: the sequencer is taken out of datas, the stage is built
    // on datas, and the reader needs both the lanes and the sequencer.
    IngameLoadingDatas datas;
    SEQ::SeqSequencer& sequencer = *datas.LoadedSequencer;
    IngameStage stage;
    IngameTouchReader reader{stage.Lanes(), sequencer};
};

}
