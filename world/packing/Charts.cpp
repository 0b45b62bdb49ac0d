/*
 * Reads a chart line by line into the events that the game plays, and refuses the first thing that
 * breaks a rule, naming its line. Header entries must come before the start, because notes are
 * checked in seconds and those depend on tempo and length. The start is the first event, so an
 * empty event list means that it is yet to come. Rules that need the whole chart, such as the room
 * for the song and the number of events in view, are checked after the last line.
 */
#include "world/packing/Charts.h"

#include "orrery/base/files/Files.h"
#include "orrery/base/text/Format.h"

#define OV_EXCLUDE_STATIC_CALLBACKS
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <array>
#include <sstream>

namespace kestrava {

using namespace orrery;

namespace {

constexpr double margin = 2;       // seconds before the first note and after the last
constexpr double longestView = 5;  // seconds that the player sees ahead
constexpr int mostPieces = 9;      // a tenth of the left hand would fit the right one too
constexpr int leastTaps = 3;       // stars and collect notes are chosen among them

// One hand's long note, while its pieces are read.
struct Chain {
    // 0 until this hand's first long note; the ticks mean nothing before that.
    int pieces = 0;
    int startTick = 0;
    int lastTick = 0;
    int lastLine = 0;
};

// Serves one text: the chart, the line count and both chains build up over the lines and are not
// reset.
class ChartReader {
public:
    ChartReader(std::string name, const ChartSong& song) : name_(std::move(name)), song_(song) {
        // 0 stands for lanes not read yet, which ReadStart looks for.
        chart_.type = 0;
        chart_.objects = {"", song.file};
    }

    Chart Read(std::string_view text) {
        std::istringstream lines{std::string(text)};
        for (std::string line; std::getline(lines, line);) {
            // Empty lines count too, so that a message names the line an editor shows.
            ++line_;
            words_ = std::istringstream(line);
            if (std::string first; words_ >> first) ReadEntry(first);
        }
        // A long note at the end of the text has no successor whose first piece would reveal that
        // it is too short.
        for (const Chain& chain : chains_) CheckEnded(chain);
        CheckWhole();
        return chart_;
    }

private:
    void ReadEntry(const std::string& first) {
        // A title is free text, so it skips the check for leftover words below.
        if (first == "title") return;
        if (!chart_.events.empty() && (first == "lanes" || first == "length" || first == "tempo"))
            Refuse("wanted '" + first + "' before the start");
        // The level is only checked for its range; the chart does not keep it.
        if (first == "level") Number("a level", 1, 15);
        else if (first == "ticks") chart_.tickPerBeat = Number("ticks a beat", 480, 480);
        else if (first == "lanes") ReadLanes();
        else if (first == "length") ReadLength();
        else if (first == "tempo") ReadTempo();
        else if (first == "start") ReadStart();
        else if (const std::optional<int> tick = TryParseNumber<int>(first)) ReadNote(*tick);
        else Refuse("wanted an entry, found '" + first + "'");
        if (std::string more; words_ >> more) Refuse("wanted the end of the line, found '" + more + "'");
    }

    void ReadLanes() {
        const int lanes = Number("4, 7 or 13 lanes", 4, 13);
        // The range above lets 5 or 12 through.
        if (lanes != 4 && lanes != 7 && lanes != 13) Refuse(Format("wanted 4, 7 or 13 lanes, found {0}", lanes));
        chart_.type = lanes == 4 ? Chart::fourLanes : lanes == 7 ? Chart::sevenLanes : Chart::thirteenLanes;
    }

    void ReadLength() {
        chart_.tickLength = Number("a length", 1, 10'000'000);
        // Too little room for the song shows only at the end, and the message should then point
        // here.
        lengthLine_ = line_;
    }

    void ReadTempo() {
        const bool first = chart_.tempos.empty();
        // The first tempo must be at tick 0, each later one after the one before and within the
        // length, so the length has to be known before a second tempo. The braces evaluate from
        // left to right, which keeps the three reads in the order of the words.
        chart_.tempos.push_back({
            .tick = Number("a tick", first ? 0 : chart_.tempos.back().tick + 1, first ? 0 : chart_.tickLength),
            .beatPerMinute = std::round(Number("beats a minute", 20.0, 1000.0) * 1000) / 1000,
            .beatPerMeasure = Number("beats a measure", 1, 32),
        });
    }

    void ReadStart() {
        if (chart_.type == 0 || chart_.tickLength == 0 || chart_.tempos.empty())
            Refuse("wanted lanes, length and tempo before the start");
        if (!chart_.events.empty()) Refuse("wanted one start, found a second one");
        const int tick = Number("a tick", 0, chart_.tickLength);
        Add({.tick = tick, .channelId = Chart::songChannel, .objectId = Chart::songObject}, tick);
    }

    void ReadNote(int tick) {
        if (chart_.events.empty()) Refuse("wanted the start before the first note");
        // Equal ticks are fine, as notes may sound together. Add and CheckWhole rely on this
        // order.
        if (tick < chart_.events.back().tick)
            Refuse(Format("wanted the notes in order, found tick {0} too late", tick));
        // At 84 beats a minute and 480 ticks a beat, with the start at 0, tick 1440 is at 2.14 s
        // and passes, while 960 is at 1.43 s and is refused.
        if (Seconds(tick) < Seconds(chart_.events.front().tick) + margin)
            Refuse("wanted 2 s between the start and the first note");
        if (Seconds(tick) + margin > Seconds(chart_.tickLength)) Refuse("wanted 2 s between the last note and the end");
        const int channel = Number("a channel", 0, Chart::lastLane);
        if (!chart_.IsLane(channel)) Refuse(Format("wanted a lane of this chart, found channel {0}", channel));

        const std::string kind = Word();
        if (kind == "tap") Add({.tick = tick, .channelId = channel}, tick);
        else if (kind == "longA") ReadPiece({.tick = tick, .channelId = channel}, chains_[0], Chart::longStartA);
        else if (kind == "longB") ReadPiece({.tick = tick, .channelId = channel}, chains_[1], Chart::longStartB);
        else Refuse("wanted tap, longA or longB, found '" + kind + "'");
    }

    void ReadPiece(Chart::Event event, Chain& chain, int startProperty) {
        const int number = Number("a piece's number", 1, mostPieces);
        // Distance from this hand's previous piece. After a piece at 1920, the next may be at 1920
        // as a slide or from 1922 on, and a new long note may begin from 1922 on; 1921 is refused
        // for both.
        const int gap = event.tick - chain.lastTick;
        if (number == 1) {
            CheckEnded(chain);
            if (chain.pieces > 0 && gap < 2) Refuse("wanted this hand's last long note to have ended");
            // Forgets the last long note but keeps the new start, which the pieces to come carry
            // along.
            chain = {.startTick = event.tick};
        } else if (number != chain.pieces + 1) {
            Refuse(Format("wanted piece {0}, found piece {1}", chain.pieces + 1, number));
        } else if (gap == 1) {
            Refuse("wanted a slide on one tick or pieces 2 ticks apart, found 1");
        }
        chain = {number, chain.startTick, event.tick, line_};
        // The properties of a hand follow one another: piece 3 gets the start property plus 2.
        event.property = startProperty + number - 1;
        Add(event, chain.startTick);
    }

    // The play screen sees a limited number of events, from the first unfinished one on. While this one is due,
    // that can be one from as early as `unfinishedSince`.
    void Add(const Chart::Event& event, int unfinishedSince) {
        // Events are in order of tick, so those on the same tick are all at the end.
        for (auto other = chart_.events.rbegin(); other != chart_.events.rend() && other->tick == event.tick; ++other)
            if (other->channelId == event.channelId) Refuse("wanted one note in a place, found two");
        chart_.events.push_back(event);
        // Stays in step with the events: CheckWhole looks up both lists by one index.
        entries_.push_back({line_, unfinishedSince});
    }

    void CheckEnded(const Chain& chain) const {
        // Takes the line of the lone piece, as by now the reader is further on.
        if (chain.pieces == 1) Refuse("wanted a long note of at least two pieces, found one", chain.lastLine);
    }

    void CheckWhole() const {
        if (chart_.events.empty()) Refuse("wanted a start, found none");
        if (chart_.TapCount() < leastTaps) Refuse(Format("wanted at least 3 taps, found {0}", chart_.TapCount()));
        const double left = Seconds(chart_.tickLength) - Seconds(chart_.events.front().tick);
        // The millisecond forgives rounding. A length of 99936 ticks at 84 beats a minute is
        // 148.714 s, so a song of 148.715 s fits and one of 148.72 s does not.
        if (left + 0.001 < song_.seconds)
            Refuse(Format("wanted room for the song's {0:F2} s, found {1:F2} s", song_.seconds, left), lengthLine_);

        for (size_t id = 0; id < entries_.size(); ++id) {
            // Counts from the start of the note's chain to 5 s after the note, both ends included.
            // For a piece at 4800 whose long note began at 1920, at 84 beats a minute, that is
            // from 1920 to about 8160. The binary searches need the events in order of tick.
            const auto farEnd = int(chart_.SecToTick(Seconds(chart_.events[id].tick) + longestView));
            const auto count = std::ranges::upper_bound(chart_.events, farEnd, {}, &Chart::Event::tick) -
                               std::ranges::lower_bound(chart_.events, entries_[id].since, {}, &Chart::Event::tick);
            if (count > Chart::viewCapacity)
                Refuse(Format("wanted at most {0} events in view, found {1}", Chart::viewCapacity, count),
                       entries_[id].line);
        }
    }

    double Seconds(int tick) const { return chart_.TickToSec(tick); }

    std::string Word() {
        // Stays empty at the end of the line, and a message then shows ''.
        std::string word;
        words_ >> word;
        return word;
    }

    template <class T>
    T Number(const char* what, T least, T most) {
        const std::string word = Word();
        const std::optional<T> number = TryParseNumber<T>(word);
        // Put as a negated "within", so that a NaN, which fails every comparison, is refused too.
        if (!number || !(*number >= least && *number <= most))
            Refuse(Format("wanted {0} from {1} to {2}, found '{3}'", what, least, most, word));
        return *number;
    }

    [[noreturn]] void Refuse(const std::string& why, int line = 0) const {
        throw ChartError(Format("{0}:{1}: {2}", name_, line > 0 ? line : line_, why));
    }

    struct Entry {
        int line;
        int since;
    };

    std::string name_;
    ChartSong song_;
    Chart chart_;
    std::vector<Entry> entries_;  // one for each event
    std::array<Chain, 2> chains_;
    std::istringstream words_;
    int line_ = 0;
    int lengthLine_ = 0;
};

double LengthOf(const std::filesystem::path& song) {
    OggVorbis_File vorbis;
    if (ov_fopen(song.c_str(), &vorbis) != 0) throw ChartError(song.string() + ": wanted a song in Ogg Vorbis");
    // -1 asks for the length of the whole file rather than of one stream in it. ov_clear also
    // closes the file.
    const double seconds = ov_time_total(&vorbis, -1);
    ov_clear(&vorbis);
    return seconds;
}

}

Chart Charts::Read(const std::filesystem::path& text, const std::filesystem::path& song,
                   const std::string& packedName) {
    const std::string name = packedName.empty() ? song.filename().string() : packedName;
    // Messages name the text's path, while the chart stores the song's name.
    return Parse(Files::ReadText(text), text, {name, LengthOf(song)});
}

Chart Charts::Parse(std::string_view text, const std::string& name, const ChartSong& song) {
    return ChartReader(name, song).Read(text);
}

}
