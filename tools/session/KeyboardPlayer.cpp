#include "tools/session/KeyboardPlayer.h"

#include "features/play/rules/IngameStage.h"
#include "native/SeqSequencer.h"

namespace kestrava {

namespace {

constexpr double tapSec = 0.05, rollSec = 0.015, shortestSec = 0.005;

}

KeyboardPlayer::KeyboardPlayer(const IngameStage& stage, double lateSec, KeyboardStyle style)
    : stage_(stage), style_(style), random_(uint32_t(stage.Notes().size())) {
    for (const Note& note : stage.Notes()) {
        const double sec = note.Raw.sec + lateSec;
        if (note.IsLongStart()) AddChain(note, lateSec);
        else if (note.IsPlayNote && !note.IsLongNote) Add(note.ChannelId, sec, sec + tapSec);
    }
    std::ranges::sort(strokes_, std::greater(), &Stroke::sec);
}

void KeyboardPlayer::AddChain(const Note& start, double lateSec) {
    int held = start.ChannelId;
    double downSec = start.Raw.sec + lateSec, sec = downSec;
    const auto change = [&](int channel, double due) {
        sec = std::max(due, sec + rollSec);
        Add(std::exchange(held, channel), downSec, sec + style_.overlapSec + Scatter());
        downSec = sec + Scatter();
    };
    for (const Note* piece = start.LongNext; piece; piece = piece->LongNext) {
        const double from = piece->LongPrev->Raw.sec + lateSec, to = piece->Raw.sec + lateSec;
        const int stride = stage_.Lanes().Stride, way = piece->ChannelId - held, keys = std::abs(way) / stride;
        if (!style_.followsBends && keys > 0) change(piece->ChannelId, to);
        for (int key = 0; held != piece->ChannelId; ++key)
            change(held + (way > 0 ? stride : -stride), from + (to - from) * (key + 0.5) / keys);
        sec = std::max(sec, to - rollSec);
    }
    Add(held, downSec, sec + tapSec);
}

void KeyboardPlayer::Add(int channel, double downSec, double upSec) {
    if (downSec < stage_.Sequencer().Sec()) return;
    strokes_.insert(strokes_.end(),
                    {{downSec, channel, true}, {std::max(upSec, downSec + shortestSec), channel, false}});
}

// The sum of twelve even chances has a bell's shape, and σ 1.
double KeyboardPlayer::Scatter() {
    double sum = -6;
    for (int i = 0; i < 12; ++i) sum += random_.Value();
    return sum * style_.scatterSec;
}

void KeyboardPlayer::Play(float frameSec) {
    if (!stage_.Sequencer().IsPlaying()) return;
    const double now = stage_.Sequencer().Sec();
    for (; !strokes_.empty() && strokes_.back().sec <= now + frameSec; strokes_.pop_back()) {
        const Stroke& stroke = strokes_.back();
        if ((wanted_.at(size_t(stroke.channel)) += stroke.down ? 1 : -1) > 0 && !stroke.down) continue;
        Input::SendKey({.key = stage_.Lanes().KeyOf(stroke.channel),
                        .down = stroke.down,
                        .time = Time::Real() + stroke.sec - now});
    }
}

}
