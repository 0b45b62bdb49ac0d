#include "features/play/rules/IngameTouchReader.h"

#include "native/SeqSequencer.h"
#include "orrery/stage/Screen.h"

namespace kestrava {

namespace {

constexpr size_t room = 64;

}

IngameTouchReader::IngameTouchReader(const LaneLayout& lanes, const SEQ::SeqSequencer& sequencer)
    : lanes_(lanes), sequencer_(sequencer) {
    waitingKeys_.reserve(room);
    waitingTouches_.reserve(room);
    reports_.reserve(room);
}

void IngameTouchReader::Listen() {
    for (const KeyEvent& event : Input::Keys())
        if (!event.repeat && ChannelOf(event.key)) waitingKeys_.push_back(event);
    for (const Touch& event : Input::TouchEvents()) waitingTouches_.push_back(event);
}

std::span<const TouchReport> IngameTouchReader::Read() {
    reports_.clear();
    ReadKeys();
    ReadFingers();
    return reports_;
}

void IngameTouchReader::ReadKeys() {
    std::array<bool, LaneLayout::channelCount> changed{};
    std::erase_if(waitingKeys_, [&](const KeyEvent& event) {
        const int channel = *ChannelOf(event.key);
        if (changed[channel] || !IsDue(event.time)) return false;
        if (!event.down && !isDown_[channel]) return true;
        changed[channel] = true;
        isDown_[channel] = event.down;  // down twice is a new finger, too
        ReportKey(channel, event.down ? TouchPhase::Began : TouchPhase::Ended, sequencer_.SecAt(event.time));
        return true;
    });
    for (int channel = 0; channel < LaneLayout::channelCount; ++channel)
        if (isDown_[channel] && !changed[channel]) ReportKey(channel, TouchPhase::Stationary, sequencer_.Sec());
}

void IngameTouchReader::ReadFingers() {
    std::erase_if(waitingTouches_, [this](const Touch& event) {
        if (!IsDue(event.time)) return false;
        fingers_.Send(event);
        return true;
    });
    fingers_.Advance(true);
    for (const Touch& touch : fingers_.Touches())
        reports_.push_back({touch.fingerId, touch.phase, (touch.position - Screen::Size() / 2) / Screen::Scale(),
                            sequencer_.SecAt(touch.time)});
}

bool IngameTouchReader::IsDue(double time) const {
    return !sequencer_.IsBehind() || sequencer_.SecAt(time) < sequencer_.Sec();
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
