#include "features/play/rules/LaneKeys.h"

namespace kestrava {

void LaneKeys::Follow(std::span<const TouchReport> reports, float sec) {
    secBefore_ = std::min(std::exchange(sec_, sec), sec);
    std::array<bool, LaneLayout::channelCount> isDown{};
    for (const TouchReport& report : reports) {
        if (!report.IsKey()) continue;
        const int channel = report.Id - TouchReport::firstKeyId;
        Stroke& stroke = strokes_.at(channel);
        if (!stroke.isDown && report.IsOver()) continue;
        if (!stroke.isDown) stroke.from = report.Phase == TouchPhase::Began ? report.Sec : secBefore_;  // after a pause
        stroke.to = report.IsOver() ? report.Sec : sec;
        isDown.at(channel) = !report.IsOver();
    }
    for (size_t channel = 0; channel < strokes_.size(); ++channel) strokes_[channel].isDown = isDown[channel];
}

std::optional<float> LaneKeys::Reaches(const Note& piece, float window) const {
    const Stroke& stroke = strokes_.at(piece.ChannelId);
    const float from = std::max(stroke.from, piece.SecCali - window);
    if (stroke.to < std::max(from, secBefore_ - graceSec) || from >= piece.SecCali + window) return {};
    return from;
}

bool LaneKeys::Carries(LongNoteInfo& chain, float slack) const {
    int left = LaneLayout::channelCount, right = -1;
    for (const Note* from = chain.Start; from->LongNext && from->SecCali - slack <= sec_; from = from->LongNext) {
        const Note& to = *from->LongNext;
        if (to.SecCali + slack < chain.CarriedUntil && to.LongNext) continue;
        left = std::min({left, from->ChannelId, to.ChannelId});
        right = std::max({right, from->ChannelId, to.ChannelId});
    }
    if (right < 0) left = right = chain.Start->ChannelId;  // its start was hit very early

    for (float before = -1e9f; std::exchange(before, chain.CarriedUntil) != chain.CarriedUntil;)
        for (int channel = left; channel <= right; ++channel)
            if (const Stroke& stroke = strokes_.at(channel); stroke.from <= chain.CarriedUntil + graceSec)
                chain.CarriedUntil = std::max(chain.CarriedUntil, stroke.to);
    return sec_ <= chain.CarriedUntil + graceSec;
}

int LaneKeys::ChannelAt(const LongNoteInfo& chain, float sec) const {
    const Note* from = chain.Start;
    while (from->LongNext && from->LongNext->Sec <= sec) from = from->LongNext;
    if (!from->LongNext || sec <= from->Sec) return from->ChannelId;
    const Note& to = *from->LongNext;
    const float channel = Mix(float(from->ChannelId), float(to.ChannelId), (sec - from->Sec) / (to.Sec - from->Sec));
    return int(std::lround(channel / float(lanes_.Stride))) * lanes_.Stride;
}

// It arrives from when it crosses the lane's edge until it is on its middle.
float LaneKeys::SecondsFromArrival(const LongNoteInfo& chain, int channel, float sec) const {
    float nearest = std::numeric_limits<float>::infinity();
    for (const Note* from = chain.Start; from->LongNext; from = from->LongNext) {
        const Note& to = *from->LongNext;
        const float way = float(to.ChannelId - from->ChannelId);
        const float share = way == 0 ? 0 : float(channel - from->ChannelId) / way;
        if (share <= 0 || share > 1) continue;
        const float onEdge = Mix(from->SecCali, to.SecCali, share - float(lanes_.Stride) / 2 / std::abs(way));
        nearest = std::min(nearest, std::max({0.f, onEdge - sec, sec - Mix(from->SecCali, to.SecCali, share)}));
    }
    return nearest;
}

}
