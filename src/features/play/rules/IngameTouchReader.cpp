#include "features/play/rules/IngameTouchReader.h"

#include "native/SeqSequencer.h"
#include "orrery/stage/Screen.h"

namespace kestrava {

namespace {

constexpr size_t room = 64;

}

IngameTouchReader::IngameTouchReader(const LaneLayout& lanes, const SEQ::SeqSequencer& sequencer)
    : lanes_(lanes), sequencer_(sequencer) {
    waiting_.reserve(room);
    reports_.reserve(room);
}

void IngameTouchReader::Read() {
    for (const KeyEvent& event : Input::Keys())
        if (!event.repeat && ChannelOf(event.key)) waiting_.push_back(event);
    reports_.clear();
    ReadKeys();
    for (const Touch& touch : Input::Touches())
        reports_.push_back({touch.fingerId, touch.phase, (touch.position - Screen::Size() / 2) / Screen::Scale(),
                            sequencer_.SecAt(touch.time)});
}

bool IngameTouchReader::ReadOn() {
    if (!IsBehind()) return false;
    std::erase_if(reports_, [](const TouchReport& report) { return report.IsKey() || report.IsOver(); });
    for (TouchReport& finger : reports_) finger.Phase = TouchPhase::Stationary;
    ReadKeys();
    return true;
}

void IngameTouchReader::ReadKeys() {
    std::array<bool, LaneLayout::channelCount> changed{};
    std::erase_if(waiting_, [&](const KeyEvent& event) {
        const int channel = *ChannelOf(event.key);
        if (changed[channel]) return false;
        if (!event.down && !isDown_[channel]) return true;
        // Down twice is a new finger, too. A quick double tap need not wait for the frame of its release.
        changed[channel] = event.down;
        isDown_[channel] = event.down;
        std::erase_if(reports_, [&](const TouchReport& old) { return old.Id == TouchReport::firstKeyId + channel; });
        ReportKey(channel, event.down ? TouchPhase::Began : TouchPhase::Ended, sequencer_.SecAt(event.time));
        return true;
    });
    for (int channel = 0; channel < LaneLayout::channelCount; ++channel)
        if (isDown_[channel] && !changed[channel]) ReportKey(channel, TouchPhase::Stationary, sequencer_.Sec());
}

std::optional<int> IngameTouchReader::ChannelOf(Key key) const {
    const auto found = std::ranges::find(lanes_.Keys, key);
    if (found == lanes_.Keys.end()) return {};
    return int(found - lanes_.Keys.begin()) * lanes_.Stride;
}

void IngameTouchReader::ReportKey(int channel, TouchPhase phase, float sec) {
    reports_.push_back({TouchReport::firstKeyId + channel, phase, lanes_.Center(channel), sec});
}

}
