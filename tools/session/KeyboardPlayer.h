#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/Random.h"
#include "orrery/stage/Key.h"

#include <vector>

namespace kestrava {

class IngameStage;
struct Note;

/// How a player goes from one key of a long note to the next.
struct KeyboardStyle {
    bool followsBends = false;  // key by key, or else straight to the joint's key
    double overlapSec = 0.03;   // for which both keys are down; negative: neither is
    double scatterSec = 0;      // σ of each of the two movements
};

/// Plays a chart on the keyboard as a steady player does: taps short, holds long, rolls over the keys of a slide.
class KeyboardPlayer {
public:
    /// It presses `lateSec` after each note's event.
    KeyboardPlayer(const IngameStage& stage, double lateSec, KeyboardStyle style = {});

    /// Before each frame: sends the keys that fall into it, each with its own time.
    void Play(float frameSec);

private:
    struct Stroke {
        double sec;
        int channel;
        bool down;
    };

    void AddChain(const Note& start, double lateSec);
    void Add(int channel, double downSec, double upSec);
    double Scatter();

    const IngameStage& stage_;
    const KeyboardStyle style_;
    Random random_;
    std::vector<Stroke> strokes_;   // the next one last
    std::array<int, 13> wanted_{};  // by how many notes each key is
};

}
