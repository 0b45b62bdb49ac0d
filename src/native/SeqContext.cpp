#include "native/SeqContext.h"

#include "foundation/text/MakeFileUri.h"
#include "native/SeqIds.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/text/Format.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <unistd.h>

namespace SEQ {

using kestrava::Chart;
using kestrava::ChartError;
using orrery::Format;

namespace {

constexpr int SEQ_ERROR_STREAM_CANNOT_OPEN = -308;
constexpr int SEQ_ERROR_DATA_BAD_FILE = -401;

template <class Record>
const Record* Find(const std::vector<Record>& records, int id) {
    return id >= 0 && id < std::ssize(records) ? &records[id] : nullptr;
}

int DivideUp(int ticks, int size) { return (ticks + size - 1) / size; }

size_t LengthWithEnd(const std::string& text) { return text.empty() ? 0 : text.size() + 1; }

std::string ReadStream(int descriptor) {
    std::string bytes;
    char block[4096];
    while (const ssize_t size = read(descriptor, block, sizeof block)) {
        if (size > 0) bytes.append(block, size_t(size));
        else if (errno != EINTR) throw orrery::FileError(std::strerror(errno));
    }
    return bytes;
}

}

orrery::Ref<SeqContext> SeqContext::Link(int contextId) { return SeqIds<SeqContext>::Find(contextId); }

void SeqContext::Open(int streamId) {
    Load(Format("seq.seq_context_open({0})", streamId), [&] { return ReadStream(streamId); });
}

void SeqContext::Open(const std::string& path) {
    Load(Format("seq.seq_context_open_from_file({0}, {1})", LengthWithEnd(path), path),
         [&] { return orrery::Files::Read(path); });
    info_.path = path;
}

void SeqContext::OpenFromUri(const std::string& uri) {
    Load(Format("seq.seq_context_open_from_uri({0}, {1})", LengthWithEnd(uri), uri),
         [&] { return orrery::Files::Read(Ext::MakeFileUri::ToPath(uri)); });
    info_.path = uri;
}

void SeqContext::OpenFromMemory(std::string_view bytes) {
    const auto address = int32_t(bytes.empty() ? 0 : reinterpret_cast<uintptr_t>(bytes.data()));
    Load(Format("seq.seq_context_open_advanced(1, 4096, 0, {0}, {1})", bytes.size(), address),
         [&] { return std::string(bytes); });
}

void SeqContext::Load(const std::string& call, const orrery::Delegate<std::string()>& read) {
    Close();
    const auto refuse = [&](int code, const std::exception& error) {
        contextId_ = code;
        throw ChartError(Format("{0} = {1}: {2}", call, code, error.what()));
    };
    try {
        Take(Chart::Unpack(read()));
    } catch (const ChartError& error) {
        refuse(SEQ_ERROR_DATA_BAD_FILE, error);
    } catch (const orrery::FileError& error) {
        refuse(SEQ_ERROR_STREAM_CANNOT_OPEN, error);
    }
    contextId_ = SeqIds<SeqContext>::Add(*this);
}

void SeqContext::Close() {
    SeqIds<SeqContext>::Remove(std::exchange(contextId_, -1));
    chart_ = {};
    info_ = {};
    tempos_.clear();
    objects_.clear();
    channels_.clear();
    events_.clear();
    measures_.clear();
}

void SeqContext::Take(Chart chart) {
    chart_ = std::move(chart);
    for (size_t id = 0; id < chart_.tempos.size(); ++id)
        AddTempo(chart_.tempos[id], id + 1 < chart_.tempos.size() ? chart_.tempos[id + 1].tick : chart_.tickLength);
    for (const std::string& data : chart_.objects) objects_.push_back({int(objects_.size()), data});
    for (int id = 0; id <= Chart::songChannel; ++id) channels_.push_back({.channelId = id});
    events_.reserve(chart_.events.size());  // the channels point into it
    for (const Chart::Event& event : chart_.events) AddEvent(event);
    for (const SEQTempo& tempo : tempos_) AddMeasures(tempo);

    info_ = {
        .layout = Chart::version,
        .tickLength = chart_.tickLength,
        .secLength = chart_.TickToSec(chart_.tickLength),
        .tickPerBeat = chart_.tickPerBeat,
        .beatPerTick = 1.0 / chart_.tickPerBeat,
        .tempoCount = int(tempos_.size()),
        .objectCount = int(objects_.size()),
        .channelCount = int(channels_.size()),
        .eventCount = int(events_.size()),
        .measureCount = int(measures_.size()),
        .beatCount = DivideUp(chart_.tickLength, chart_.tickPerBeat),
        .type = chart_.type,
    };
}

void SeqContext::AddTempo(const Chart::Tempo& tempo, int tickEnd) {
    const int tickPerMeasure = tempo.beatPerMeasure * chart_.tickPerBeat;
    const double beatPerSec = tempo.beatPerMinute / 60, tickPerSec = tempo.beatPerMinute * chart_.tickPerBeat / 60;
    tempos_.push_back({
        .tick = tempo.tick,
        .tickEnd = tickEnd,
        .sec = TickToSec(tempo.tick),
        .secEnd = TickToSec(tickEnd),
        .beatPerMinute = tempo.beatPerMinute,
        .beatPerMeasure = tempo.beatPerMeasure,
        .measurePerBeat = 1.0 / tempo.beatPerMeasure,
        .measurePerTick = 1.0 / tickPerMeasure,
        .tickPerMeasure = tickPerMeasure,
        .beatPerSec = beatPerSec,
        .secPerBeat = 60 / tempo.beatPerMinute,
        .tickPerSec = tickPerSec,
        .secPerTick = 1 / tickPerSec,
        .measurePerSec = beatPerSec / tempo.beatPerMeasure,
        .secPerMeasure = tempo.beatPerMeasure / beatPerSec,
        .measureStart = tempos_.empty() ? 0 : tempos_.back().measureStart + tempos_.back().measureCount,
        .measureCount = DivideUp(tickEnd - tempo.tick, tickPerMeasure),
        .tempoId = int(tempos_.size()),
    });
}

void SeqContext::AddEvent(const Chart::Event& event) {
    std::vector<const SEQEvent*>& channel = channels_.at(event.channelId).events;
    events_.push_back({
        .tick = event.tick,
        .duration = event.duration,
        .channelId = event.channelId,
        .objectId = event.objectId,
        .property = event.property,
        .eventId = int(events_.size()),
        .tickEnd = event.tick + event.duration,
        .sec = TickToSec(event.tick),
        .secEnd = TickToSec(event.tick + event.duration),
        .indexInChannel = int(channel.size()),
    });
    channel.push_back(&events_.back());
}

void SeqContext::AddMeasures(const SEQTempo& tempo) {
    const auto firstAt = [&](int tick) {
        return int(std::ranges::lower_bound(events_, tick, {}, &SEQEvent::tick) - events_.begin());
    };
    for (int tick = tempo.tick; tick < tempo.tickEnd; tick += tempo.tickPerMeasure) {
        const int first = firstAt(tick), end = firstAt(std::min(tick + tempo.tickPerMeasure, tempo.tickEnd));
        measures_.push_back({int(measures_.size()), tempo.tempoId, tick, first, end - first});
    }
}

const SEQTempo* SeqContext::GetTempo(int tempoId) const { return Find(tempos_, tempoId); }
const SEQObject* SeqContext::GetObject(int objectId) const { return Find(objects_, objectId); }
const SEQChannel* SeqContext::GetChannel(int channelId) const { return Find(channels_, channelId); }
const SEQEvent* SeqContext::GetEvent(int eventId) const { return Find(events_, eventId); }
const SEQMeasure* SeqContext::GetMeasure(int measureId) const { return Find(measures_, measureId); }

const SEQEvent* SeqContext::GetEventFromChannel(int channelId, int indexInChannel) const {
    const SEQChannel* channel = GetChannel(channelId);
    const SEQEvent* const* event = channel ? Find(channel->events, indexInChannel) : nullptr;
    return event ? *event : nullptr;
}

float SeqContext::TickToSec(int tick) const { return float(chart_.TickToSec(tick)); }
int SeqContext::SecToTick(float sec) const { return IsOpened() ? int(std::lround(chart_.SecToTick(sec))) : -1; }

}
