#pragma once

#include "foundation/Prelude.h"
#include "orrery/stage/Key.h"

#include <vector>

namespace kestrava {

class IngameStage;
struct Note;

/// Plays a chart on the keyboard as a steady player does: taps short, holds long, rolls over the keys of a slide.
class KeyboardPlayer {
public:
    /// It presses `lateSec` after each note's event.
    KeyboardPlayer(const IngameStage& stage, double lateSec);

    /// Before each frame: sends the keys that fall into it, each with its own time.
    void Play(float frameSec);

private:
    struct Stroke {
        double sec;
        Key key;
        bool down;
    };

    void AddChain(const Note& start, double lateSec);
    void Add(const Note& note, double downSec, double upSec);

    const IngameStage& stage_;
    std::vector<Stroke> strokes_;  // the next one last
};

}
