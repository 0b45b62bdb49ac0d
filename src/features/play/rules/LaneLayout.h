#pragma once

#include "features/play/rules/Perspective2dSettings.h"
#include "orrery/stage/Key.h"

#include <array>

namespace kestrava {

struct Note;

/// The 4, 7 or 13 lanes of a chart: where they run, how large their notes are, and which keys play them.
/// A lane is named by its channel, 0 to 12, however many there are.
class LaneLayout {
public:
    enum class MODE { _4K = 104, _7K = 107, _13K = 113 };

    static constexpr int channelCount = 13;
    static constexpr float top = 290, line = -212;  // of the vanishing point, and of the judgement line
    static constexpr float channelWidth = 64;       // on the line
    static constexpr float RATE_JUDGEMENT_SPERFECT_X_POS_DISTANCE = 31.8f;
    static constexpr Box TouchTrackArea{-568, -320, 1136, 320};

    static const LaneLayout& Of(int chartType);

    bool IsUsed(int channel) const { return channel >= 0 && channel < channelCount && channel % Stride == 0; }
    Vec2 Center(int channel) const { return Lanes.SampleTopToBottomCen(channel, 1); }
    /// The lane under a point of the play area. The outer lanes reach to its edges.
    int ChannelAt(Vec2 point) const;
    /// Whether a finger is on the very middle of the lane. The judgement itself goes by time alone.
    bool CheckJudgementByPosition(int channel, Vec2 finger) const {
        return std::abs(finger.x - Center(channel).x) <= RATE_JUDGEMENT_SPERFECT_X_POS_DISTANCE;
    }
    Key KeyOf(int channel) const { return Keys.at(channel / Stride); }
    float HalfWidth() const { return Center(channelCount - 1).x + TrackHalfWidth; }

    /// Gives a note its places and sizes from where it is in the view, for the eye and for the finger.
    void UpdateNotePosition(Note& note, float pos01, float posCali01, float noteScale) const;

    MODE Mode;
    int Stride;  // channels from one lane to the next
    float TrackHalfWidth;
    Vec2 NoteScaleMaximum;  // a note on the line; never wide enough to reach the next key
    std::vector<Key> Keys;
    std::vector<int> DeepChannels;  // darker, as the black keys are: the eye counts in groups
    Perspective2dSettings Lanes{{.Top = top, .Bottom = line, .Degree = 48.25f, .Count = 14, .Acceleration = 2.2f}};
};

}
