#pragma once

#include "orrery/base/data/Record.h"

namespace kestrava {

class IngameStage;

/// Where and how a stage was lost or left, for those who tune the charts.
struct AbandonedPlayReport {
    static AbandonedPlayReport Of(const IngameStage& stage, bool isSurrender);
    /// To the address of the setting "report.address", if there is one. Nobody waits for the answer.
    void Send() const;

    int64_t owner = 0;
    std::string name;
    int musicID = 0, difficult = 0;
    int deadTime = 0;  // in which half minute of the song
    int combo = 0, good = 0, miss = 0, perfect = 0, sPerfect = 0, score = 0;
    int surrender = 0;
    std::string env;
    RECORD(owner, name, musicID, difficult, deadTime, combo, good, miss, perfect, sPerfect, score, surrender, env)
};

}
