/*
 * Converts a chart between packed bytes and its lists of tempos, objects and events, and works out
 * times and note counts from them. Unpack passes one Reader through the parts in file order, and
 * each part is checked against what was read before it; the first mismatch throws a ChartError
 * with its byte position. Pack writes the same order without checking. The time and count methods
 * work on the lists alone and rely on their order by tick.
 */
#include "world/schema/Chart.h"

#include <algorithm>
#include <climits>
#include <cmath>
#include <cstdint>

namespace kestrava {

namespace {

constexpr std::string_view magic = "KSEQ";
constexpr int mostTicks = 1 << 26;
constexpr int mostBeats = 1 << 16;  // so that a damaged length can't ask for millions of measures
constexpr int mostTempos = 1 << 10, mostEvents = 1 << 14;  // each event's time is counted through the tempos before it

void Write(std::string& bytes, size_t number) {
    // The high bit says that more bytes follow. 300 becomes AC 02: its low seven bits, 2C, with
    // the high bit set, then 300 >> 7 = 2. Zero still takes one byte.
    for (; number >= 0x80; number >>= 7) bytes += char(number | 0x80);
    bytes += char(number);
}

class Reader {
public:
    explicit Reader(std::string_view bytes) : bytes_(bytes) {}

    int Number(const char* what, int least, int most) {
        const size_t start = at_;
        int64_t number = 0;
        for (int shift = 0, byte = 0x80; byte & 0x80; shift += 7) {
            // Five bytes carry 35 bits, which is why the sum is an int64_t; a sixth is refused.
            // The range check below then makes the cast to int lossless.
            if (shift > 28) Refuse(what, "a number without end", start);
            byte = uint8_t(Text(what, 1).front());
            number |= int64_t(byte & 0x7F) << shift;
        }
        if (number < least || number > most)
            Refuse(what + (" from " + std::to_string(least) + " to " + std::to_string(most)), std::to_string(number),
                   start);
        return int(number);
    }

    // Each entry takes at least a byte, so the rest of the file bounds what a count can be.
    int Count(const char* what, int least, int most = INT_MAX) {
        // The rest is measured before the count's own bytes are read, so the bound is slightly
        // generous; Text still checks every read.
        return Number(what, least, std::min(most, int(bytes_.size() - at_)));
    }

    std::string_view Text(const char* what, size_t size) {
        // at_ never passes the end, so this subtraction can't wrap, whereas at_ + size could. The
        // view returned points into the caller's bytes.
        if (size > bytes_.size() - at_) Refuse(what, "the end of the file", bytes_.size());
        at_ += size;
        return bytes_.substr(at_ - size, size);
    }

    void End() const {
        if (at_ < bytes_.size()) Refuse("the end of the file", "more", at_);
    }

    [[noreturn]] static void Refuse(const std::string& wanted, const std::string& found, size_t at) {
        throw ChartError("wanted " + wanted + ", found " + found + " at byte " + std::to_string(at));
    }

private:
    std::string_view bytes_;
    size_t at_ = 0;
};

void ReadTempos(Reader& in, Chart& chart) {
    for (int left = in.Count("a count of tempos", 1, mostTempos); left > 0; --left) {
        const bool first = chart.tempos.empty();
        // Braced values are evaluated from left to right, so their order is the file's order. They
        // are also read before the push, so back() is still the previous tempo. Ticks must rise
        // strictly from 0, which leaves no two tempos on one tick.
        chart.tempos.push_back({
            .tick = in.Number("a tempo's tick", first ? 0 : chart.tempos.back().tick + 1, first ? 0 : chart.tickLength),
            .beatPerMinute = in.Number("thousandths of beats a minute", 1'000, 1'000'000) / 1000.0,
            .beatPerMeasure = in.Number("beats a measure", 1, 32),
        });
    }
}

void ReadEvents(Reader& in, Chart& chart) {
    int tick = 0;
    for (int left = in.Count("a count of events", 0, mostEvents); left > 0; --left) {
        // Zero is allowed, for events that start together. The limits here and on the duration
        // keep each event's end within the chart's length.
        tick += in.Number("ticks to the next event", 0, chart.tickLength - tick);
        chart.events.push_back({
            .tick = tick,
            .duration = in.Number("a duration", 0, chart.tickLength - tick),
            .channelId = in.Number("a channel", 0, Chart::songChannel),
            .objectId = in.Number("an object", 0, int(chart.objects.size()) - 1),
            .property = in.Number("a property", 0, 255),
        });
    }
}

}

Chart Chart::Unpack(std::string_view bytes) {
    Reader in(bytes);
    if (in.Text("a chart", magic.size()) != magic) Reader::Refuse("a chart", "another kind of file", 0);
    in.Number("a version", version, version);

    Chart chart;
    chart.type = in.Number("a type", 0, 999);
    chart.tickPerBeat = in.Number("ticks a beat", 1, 9600);
    // At 480 ticks a beat the beats decide, 480 * 65,536 = 31,457,280; above 1,024 ticks a beat
    // mostTicks does. The largest product, 9,600 * 65,536, still fits an int.
    chart.tickLength = in.Number("a length", 1, std::min(mostTicks, chart.tickPerBeat * mostBeats));
    ReadTempos(in, chart);
    for (int left = in.Count("a count of objects", 1); left > 0; --left)
        chart.objects.emplace_back(in.Text("an object's text", in.Count("an object's size", 0)));
    // Objects must come before events, whose object numbers are checked against that list. At
    // least one object is required, so the range is never empty.
    ReadEvents(in, chart);
    in.End();
    return chart;
}

std::string Chart::Pack() const {
    std::string bytes(magic);
    for (const int number : {version, type, tickPerBeat, tickLength}) Write(bytes, number);

    Write(bytes, tempos.size());
    // Rounding, not cutting, brings back the thousandths that were read, even if the product lands
    // just below a whole number.
    for (const Tempo& tempo : tempos)
        for (const int number : {tempo.tick, int(std::lround(tempo.beatPerMinute * 1000)), tempo.beatPerMeasure})
            Write(bytes, number);

    Write(bytes, objects.size());
    for (const std::string& object : objects) {
        Write(bytes, object.size());
        bytes += object;
    }

    Write(bytes, events.size());
    int tick = 0;
    for (const Event& event : events) {
        // Events must be in order by tick: a negative difference would turn into a huge unsigned
        // number that Unpack refuses.
        for (const int number : {event.tick - tick, event.duration, event.channelId, event.objectId, event.property})
            Write(bytes, number);
        tick = event.tick;
    }
    return bytes;
}

double Chart::TickToSec(double tick) const {
    // Adds up the whole stretches before the tick, then the part in its own tempo. With 480 ticks
    // a beat, 120 beats a minute from 0 and 60 from tick 960, tick 1440 is 960 / 960 + 480 / 480 =
    // 2 seconds.
    for (double sec = 0; const Tempo& tempo : tempos) {
        const double tickPerSec = tempo.beatPerMinute * tickPerBeat / 60;
        const Tempo* next = &tempo + 1;
        // The test for the last tempo comes first, because next then points past the end. The last
        // tempo also holds for all later ticks, and the first for negative ones.
        if (&tempo == &tempos.back() || tick < next->tick) return sec + (tick - tempo.tick) / tickPerSec;
        sec += (next->tick - tempo.tick) / tickPerSec;
    }
    return 0;
}

double Chart::SecToTick(double sec) const {
    for (const Tempo& tempo : tempos) {
        const double tickPerSec = tempo.beatPerMinute * tickPerBeat / 60;
        // The inverse of TickToSec, with sec as the time left since this tempo began. In the
        // example there, 2 seconds give tick 1920, past 960; one second is taken off, and 960 + 1
        // * 480 = 1440.
        const double tick = tempo.tick + sec * tickPerSec;
        const Tempo* next = &tempo + 1;
        if (&tempo == &tempos.back() || tick < next->tick) return tick;
        sec -= (next->tick - tempo.tick) / tickPerSec;
    }
    return 0;
}

bool Chart::IsLane(int channelId) const {
    // Lanes spread over channels 0 to 12: all thirteen, every second one, or 0, 4, 8 and 12. Any
    // other type is treated as four lanes.
    const int spacing = type == thirteenLanes ? 1 : type == sevenLanes ? 2 : 4;
    return channelId >= 0 && channelId <= lastLane && channelId % spacing == 0;
}

int Chart::PlayNoteCount() const {
    return int(std::ranges::count_if(events, [&](const Event& event) { return IsLane(event.channelId); }));
}

int Chart::TapCount() const {
    const auto isTap = [&](const Event& event) { return IsLane(event.channelId) && event.property == tap; };
    return int(std::ranges::count_if(events, isTap));
}

int Chart::TouchCount() const {
    // Counts a long note by its first piece alone. A tap and a long note of pieces 11, 12 and 13
    // make four play notes but two touches.
    const auto isStart = [&](const Event& event) {
        return IsLane(event.channelId) && (event.property == longStartA || event.property == longStartB);
    };
    return TapCount() + int(std::ranges::count_if(events, isStart));
}

}
