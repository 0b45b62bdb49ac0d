#include "features/play/rules/IngameInput.h"

#include "features/play/rules/LongNoteInfo.h"

namespace kestrava {

IngameInput::IngameInput(const LaneLayout& layout, const JudgementWindows& windows)
    : layout_(layout), windows_(windows) {
    touches_.reserve(touchCapacity);
    Clear();
}

void IngameInput::Clear() {
    touches_.clear();
    autoTouches_ = {};
    for (int channel = 0; channel < LaneLayout::channelCount; ++channel)
        tracks_[channel] = {layout_.IsUsed(channel) ? Idle : None};
}

void IngameInput::UpdateInput(bool playing, float sec, std::span<const TouchReport> reports,
                              std::span<Note* const> candidates) {
    for (TrackInfo& track : tracks_) {
        track.HasJudged = false;
        if (track.State == Lost || track.State == End) track = {Idle};
        else if (!playing && track.State != None) track = {Lost};
    }
    const bool resumed = !std::exchange(wasPlaying_, playing);
    if (!playing) return;

    MakeIngameTouches(reports);
    for (IngameTouch* touch : touches_) {
        if (!ContainsTrack(*touch, sec, candidates)) {
            if (IsHeld(touch->OldChannelId)) LetGo(touch->OldChannelId, touch->IsOver() ? End : Lost, *touch);
            continue;
        }
        if (resumed && !touch->IsOver()) SetTrack(touch->ChannelId(), Use, touch);  // held through a pause
        UpdateInputParse(*touch);
    }
    for (IngameTouch& touch : autoTouches_) {
        SetTrack(touch.OriginChannelId, End);
        touch = {{.Phase = TouchPhase::Ended}};
    }
}

void IngameInput::MakeIngameTouches(std::span<const TouchReport> reports) {
    for (IngameTouch* touch : touches_) touch->EraseMask = true;
    for (const TouchReport& report : reports) {
        const auto known = std::ranges::find_if(touches_, [&](const IngameTouch* touch) {
            return touch->EraseMask && touch->Id == report.Id && !touch->IsOver();
        });
        if (report.Phase == TouchPhase::Began || known == touches_.end()) {
            AddTouch(report);
            continue;
        }
        static_cast<TouchReport&>(**known) = report;
        (*known)->EraseMask = false;
    }

    // One that vanishes without an end is cancelled for a frame, so that its lane is let go.
    std::erase_if(touches_, [](const IngameTouch* touch) { return touch->EraseMask && touch->IsOver(); });
    for (IngameTouch* touch : touches_)
        if (touch->EraseMask) touch->Phase = TouchPhase::Canceled;
}

void IngameInput::AddTouch(const TouchReport& report) {
    for (IngameTouch& place : pool_) {
        if (std::ranges::count(touches_, &place)) continue;
        place = {report};
        place.Phase = TouchPhase::Began;
        return touches_.push_back(&place);
    }
}

bool IngameInput::ContainsTrack(IngameTouch& touch, float sec, std::span<Note* const> candidates) const {
    touch.OldChannelId = touch.ChannelId();
    if (!LaneLayout::TouchTrackArea.Contains(touch.Pos)) {
        touch.ClearAutoAim();
        touch.OriginChannelId = -1;
        return false;
    }
    const bool aimed = !touch.IsOver() && !touch.IsKey() && Aim(touch, sec, candidates);
    const int under = layout_.ChannelAt(touch.Pos);
    if (under != touch.OriginChannelId && !aimed) touch.ClearAutoAim();
    touch.OriginChannelId = under;
    return true;
}

bool IngameInput::Aim(IngameTouch& touch, float sec, std::span<Note* const> candidates) const {
    if (touch.AutoAimNote) touch.AutoAimDistance = (touch.AutoAimNote->Pos2d - touch.Pos).Length();
    bool aimed = false;
    for (const Note* note : candidates) {
        if (!CanAimAt(touch, *note, sec)) continue;
        const Note* old = touch.AutoAimNote;
        const float distance = (note->Pos2d - touch.Pos).Length();
        const bool isSpent = !old || old->IsEnd || old->IsJudged();
        const bool isDueSooner = !isSpent && touch.Phase == TouchPhase::Began && old->Pos01 < note->Pos01;
        if (note != old && !isSpent && !isDueSooner && distance >= touch.AutoAimDistance) continue;
        touch.SetAutoAim(note->ChannelId, distance, note);
        aimed = true;
    }
    return aimed;
}

bool IngameInput::CanAimAt(const IngameTouch& touch, const Note& note, float sec) const {
    if (note.IsJudged() || !note.TouchRect2d.Contains(touch.Pos)) return false;
    if (touch.Phase == TouchPhase::Began) return !note.IsLongMiddle();
    if (!note.IsLongMiddle()) return false;

    const LongNoteInfo& chain = *note.LongInfo;
    if (chain.IsMiss || !chain.Current || chain.Touch != &touch) return false;
    const bool isDue = JudgementWindows::GetRate(sec, note.SecCali, windows_.SEC_JUDGEMENT_LONG) > 0;
    return chain.Current == &note || (chain.Current->LongNext == &note && isDue);
}

void IngameInput::UpdateInputParse(const IngameTouch& touch) {
    const int channel = touch.ChannelId(), old = touch.OldChannelId;
    if (IsHeld(old) && channel >= 0)
        for (int crossed = std::min(old, channel) + 1; crossed < std::max(old, channel); ++crossed)
            if (layout_.IsUsed(crossed)) LetGo(crossed, Lost, touch);
    if (touch.IsOver()) {
        LetGo(channel, End, touch);
        return LetGo(old, End, touch);
    }
    if (touch.Phase == TouchPhase::Began) SetTrack(channel, UseBegan, &touch);
    else if (Track(channel).State == Use || IsHeld(old)) SetTrack(channel, channel == old ? Use : UseMoved, &touch);

    if (old >= 0 && old != channel && Track(old).State != End) LetGo(old, Lost, touch);
}

void IngameInput::LetGo(int channel, TrackInfo::TRACK_STATE state, const IngameTouch& touch) {
    if (channel < 0) return;
    const IngameTouch* const holder = Track(channel).Touch;
    if (!holder || holder == &touch) SetTrack(channel, state);
}

void IngameInput::SetTrack(int channel, TrackInfo::TRACK_STATE state, const IngameTouch* touch) {
    if (channel < 0) return;
    Track(channel).State = state;
    Track(channel).Touch = touch;
}

void IngameInput::UpdateAutoPlay(const Note& note) {
    const auto touch = std::ranges::find(autoTouches_, -1, &IngameTouch::OriginChannelId);
    if (touch == autoTouches_.end()) return;
    *touch = {{.Phase = TouchPhase::Began, .Pos = layout_.Center(note.ChannelId), .Sec = note.Sec}};
    touch->OriginChannelId = note.ChannelId;
    SetTrack(note.ChannelId, UseBegan, &*touch);
}

bool IngameInput::IsAnyLaneHeld() const {
    return std::ranges::any_of(touches_, [this](const IngameTouch* touch) { return IsHeld(touch->ChannelId()); });
}

}
