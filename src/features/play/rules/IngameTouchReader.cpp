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
    reports_.reserve(room);
}

void IngameTouchReader::Read() {
    for (const KeyEvent& event : Input::Keys())
        if (!event.repeat && ChannelOf(event.key)) waitingKeys_.push_back(event);
    for (const Touch& event : Input::TouchEvents()) fingers_.Send(event);
    ReadList();
}

bool IngameTouchReader::ReadOn() {
    if (!IsBehind()) return false;
    ReadList();
    return true;
}

bool IngameTouchReader::IsBehind() const {
    return std::ranges::any_of(waitingKeys_, &KeyEvent::down) ||
           std::ranges::count(fingers_.Waiting(), TouchPhase::Began, &Touch::phase) > 0;
}

void IngameTouchReader::ReadList() {
    reports_.clear();
    ReadKeys();
    fingers_.Advance(TouchQueue::Fingers::OneNewAtATime);
    for (const Touch& touch : fingers_.Touches())
        reports_.push_back({touch.fingerId, touch.phase, (touch.position - Screen::Size() / 2) / Screen::Scale(),
                            sequencer_.SecAt(touch.time)});
    for (TouchReport& report : reports_) report.SecLifted = SecLifted(report);
}

void IngameTouchReader::ReadKeys() {
    std::array<bool, LaneLayout::channelCount> changed{};
    bool isFull = false;  // what waits is later than all that is told
    std::erase_if(waitingKeys_, [&](const KeyEvent& event) {
        const int channel = *ChannelOf(event.key);
        isFull = isFull || changed[channel];
        if (isFull) return false;
        if (!event.down && !isDown_[channel]) return true;
        changed[channel] = true;
        isDown_[channel] = event.down;  // down twice is a new finger, too
        ReportKey(channel, event.down ? TouchPhase::Began : TouchPhase::Ended, sequencer_.SecAt(event.time));
        return true;
    });
    for (int channel = 0; channel < LaneLayout::channelCount; ++channel)
        if (isDown_[channel] && !changed[channel]) ReportKey(channel, TouchPhase::Stationary, sequencer_.Sec());
}

float IngameTouchReader::SecLifted(const TouchReport& report) const {
    for (const KeyEvent& event : waitingKeys_)
        if (TouchReport::firstKeyId + *ChannelOf(event.key) == report.Id) return sequencer_.SecAt(event.time);
    for (const Touch& touch : fingers_.Waiting())
        if (touch.fingerId == report.Id && touch.IsOver()) return sequencer_.SecAt(touch.time);
    return TouchReport::notLifted;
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
