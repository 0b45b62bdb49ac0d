#include "tools/session/KeyboardPlayer.h"

#include "features/play/rules/IngameStage.h"
#include "native/SeqSequencer.h"

namespace kestrava {

namespace {

constexpr double tapSec = 0.05, rollSec = 0.015, overlapSec = 0.03;

}

KeyboardPlayer::KeyboardPlayer(const IngameStage& stage, double lateSec) : stage_(stage) {
    for (const Note& note : stage.Notes()) {
        const double sec = note.Raw.sec + lateSec;
        if (note.IsLongStart()) AddChain(note, lateSec);
        else if (note.IsPlayNote && !note.IsLongNote) Add(note, sec, sec + tapSec);
    }
    std::erase_if(strokes_, [&](const Stroke& stroke) { return stroke.down && stroke.sec < stage.Sequencer().Sec(); });
    std::ranges::sort(strokes_, std::greater(), &Stroke::sec);
}

void KeyboardPlayer::AddChain(const Note& start, double lateSec) {
    const Note* held = &start;
    double downSec = start.Raw.sec + lateSec, sec = downSec;
    for (const Note* piece = start.LongNext; piece; piece = piece->LongNext) {
        sec = std::max(piece->Raw.sec + lateSec, sec + rollSec);
        if (piece->ChannelId == held->ChannelId) continue;
        Add(*held, std::exchange(downSec, sec), sec + overlapSec);
        held = piece;
    }
    Add(*held, downSec, sec + overlapSec);
}

void KeyboardPlayer::Add(const Note& note, double downSec, double upSec) {
    const Key key = stage_.Lanes().KeyOf(note.ChannelId);
    strokes_.insert(strokes_.end(), {{downSec, key, true}, {upSec, key, false}});
}

void KeyboardPlayer::Play(float frameSec) {
    if (!stage_.Sequencer().IsPlaying()) return;
    const double now = stage_.Sequencer().Sec();
    for (; !strokes_.empty() && strokes_.back().sec <= now + frameSec; strokes_.pop_back()) {
        const Stroke& stroke = strokes_.back();
        Input::SendKey({.key = stroke.key, .down = stroke.down, .time = Time::Real() + stroke.sec - now});
    }
}

}
