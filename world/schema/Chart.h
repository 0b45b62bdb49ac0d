#pragma once

#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace kestrava {

/// "it ends at byte 40, in the middle of a number"
struct ChartError : std::runtime_error {
    using runtime_error::runtime_error;
};

/// What a ".seq" file holds: the notes of one song at one difficulty. All else is worked out from it.
///
/// The file is "KSEQ" and then numbers of seven bits a byte, lowest first: version, type, ticks a beat, length;
/// the tempos, the objects and the events, each list after its count. An event's tick counts from the one before.
struct Chart {
    struct Tempo {
        int tick = 0;
        double beatPerMinute = 120;  // stored in thousandths
        int beatPerMeasure = 4;

        bool operator==(const Tempo&) const = default;
    };
    struct Event {
        int tick = 0;
        int duration = 0;
        int channelId = 0;
        int objectId = 0;
        int property = 0;

        bool operator==(const Event&) const = default;
    };

    static constexpr int version = 1;
    static constexpr int fourLanes = 104, sevenLanes = 107, thirteenLanes = 113;  // types
    static constexpr int lastLane = 12, songChannel = 31;                         // channels
    static constexpr int songObject = 1;  // its event starts the song, its text names the sound's file
    static constexpr int tap = 0, longStartA = 11, longStartB = 21;  // properties; a chain's pieces count upwards
    /// Events that the play screen sees at once; while a long note lasts, with all that came after its start.
    static constexpr int viewCapacity = 1024;

    int type = fourLanes;
    int tickPerBeat = 480;
    int tickLength = 0;
    std::vector<Tempo> tempos;  // by tick, the first at 0
    std::vector<std::string> objects;
    std::vector<Event> events;  // by tick

    static Chart Unpack(std::string_view bytes);  // throws a ChartError
    std::string Pack() const;

    double TickToSec(double tick) const;
    double SecToTick(double sec) const;

    bool IsLane(int channelId) const;  // one that a chart of this type is played on
    int PlayNoteCount() const;         // taps and pieces of long notes: each is scored once
    int TapCount() const;
    int TouchCount() const;  // taps and long notes: each is lost once

    bool operator==(const Chart&) const = default;
};

}
