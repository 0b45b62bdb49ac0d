#pragma once

#include <string>
#include <vector>

/// The records of an opened chart. All ids count from 0 without gaps.
namespace SEQ {

struct SEQInfo {
    int layout = 0;  // the version of the file's format
    int tickLength = 0;
    double secLength = 0;
    int tickPerBeat = 0;
    double beatPerTick = 0;
    int tempoCount = 0;
    int objectCount = 0;
    int channelCount = 0;
    int eventCount = 0;
    int measureCount = 0;
    int beatCount = 0;
    int type = 0;  // 113: 13 lanes, 107: 7 lanes, all else: 4 lanes
    std::string path;
};

/// A stretch of the chart with one tempo. It begins a new measure.
struct SEQTempo {
    int tick = 0;
    int tickEnd = 0;  // the next one's tick, or the chart's length
    float sec = 0;
    float secEnd = 0;
    double beatPerMinute = 0;
    int beatPerMeasure = 0;
    double measurePerBeat = 0;
    double measurePerTick = 0;
    int tickPerMeasure = 0;
    double beatPerSec = 0;
    double secPerBeat = 0;
    double tickPerSec = 0;
    double secPerTick = 0;
    double measurePerSec = 0;
    double secPerMeasure = 0;
    int measureStart = 0;
    int measureCount = 0;
    int tempoId = 0;
};

struct SEQObject {
    int objectId = 0;
    std::string data;  // of object 1: the file name of the song's sound
};

struct SEQEvent {
    int tick = 0;
    int duration = 0;
    int channelId = 0;
    int objectId = 0;
    int property = 0;
    int eventId = 0;
    int tickEnd = 0;
    float sec = 0;
    float secEnd = 0;
    int indexInChannel = 0;
};

struct SEQChannel {
    int channelId = 0;
    std::vector<const SEQEvent*> events;
};

struct SEQMeasure {
    int measureId = 0;
    int tempoId = 0;
    int tick = 0;
    int eventStartId = 0;
    int eventCount = 0;
};

}
