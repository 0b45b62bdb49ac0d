#include "features/play/rules/LaneLayout.h"

#include "features/play/rules/Note.h"

namespace kestrava {

const LaneLayout& LaneLayout::Of(int chartType) {
    using enum Key;
    static const LaneLayout four{MODE::_4K, 4, 74, {128, 49}, {D, F, J, K}, {}};
    static const LaneLayout seven{MODE::_7K, 2, 60, {104, 40}, {S, D, F, Space, J, K, L}, {2, 6, 10}};
    static const LaneLayout thirteen{MODE::_13K,      1, 32, {59, 22}, {Z, S, X, D, C, V, G, B, H, N, J, M, Comma},
                                     {1, 3, 6, 8, 10}};
    return chartType == int(MODE::_13K) ? thirteen : chartType == int(MODE::_7K) ? seven : four;
}

int LaneLayout::ChannelAt(Vec2 point) const {
    const int lane = int(std::lround((point.x - Center(0).x) / (channelWidth * float(Stride))));
    return std::clamp(lane * Stride, 0, channelCount - 1);
}

void LaneLayout::UpdateNotePosition(Note& note, float pos01, float posCali01, float noteScale) const {
    note.Pos01 = pos01;
    note.PosAccel01 = Lanes.ToAcceleration(pos01);
    note.Pos2d = Lanes.SampleTopToBottomCen(note.ChannelId, note.PosAccel01);
    const float emphasis = note.SpecialType == Note::SPECIAL_TYPE::Kestrava ? 1.1f : 1;
    note.RenderSize2d = NoteScaleMaximum * (note.PosAccel01 * noteScale * emphasis);

    note.PosCali01 = posCali01;
    note.PosCaliAccel01 = Lanes.ToAcceleration(posCali01);
    note.PosCali2d = Lanes.SampleTopToBottomCen(note.ChannelId, note.PosCaliAccel01);
    const float reach = note.IsLongMiddle() || note.IsLongEnd() ? 2.5f : 2;
    const Vec2 half = NoteScaleMaximum * Vec2{1.1f, reach} * (note.PosCaliAccel01 / 2);
    note.TouchRect2d = Box::Between(note.PosCali2d - half, note.PosCali2d + half);
}

}
