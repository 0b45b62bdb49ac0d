#pragma once

#include "world/schema/Chart.h"

#include <filesystem>

namespace kestrava {

/// The song that a chart is written for.
struct ChartSong {
    std::string file;    // the name that the chart gives its sound
    double seconds = 0;  // the chart may not end before it
};

/// Turns charts as people write them into what the game plays: `Charts::Read(text, song).Pack()` is a ".seq" file.
/// One that could not be played as meant is refused with a ChartError: "ember-river.hard.chart:12: …".
///
///     title Ember River      ticks 480      lanes 7      length 99936      level 7      (each on a line of its own)
///     tempo 0 84 4           from this tick on: beats a minute, beats a measure
///     start 0                the song's first sample sounds here
///     1440 4 tap             tick, channel, kind
///     1920 8 longB 1         the pieces of a long note count from 1; A is the left hand's, B the right one's
class Charts {
public:
    /// `song` is the Ogg Vorbis file; the chart names it `packedName`, or as it is called now.
    static Chart Read(const std::filesystem::path& text, const std::filesystem::path& song,
                      const std::string& packedName = {});
    static Chart Parse(std::string_view text, const std::string& name, const ChartSong& song);
};

}
