#pragma once

#include "features/play/drawing/IngameArt.h"
#include "features/play/drawing/SongBands.h"
#include "features/play/rules/IngameStage.h"

namespace orrery {
class Batch;
}

namespace kestrava {

/// What all painters of one frame share: their tools, and the stage as it stands.
struct IngameSitting {
    static constexpr Vec2 vanishing{568, 30};
    static constexpr float lineY = 532;

    IngameSitting(IngameBrush& brush, const IngameArt& art, const IngameStage& stage, const SongBands& bands,
                  bool isLowQuality);

    /// `offset` is from the middle, as it is on the line; `nearness` is 0 at the vanishing point and 1 on the line.
    static Vec2 At(float offset, float nearness) { return vanishing + Vec2{offset, lineY - vanishing.y} * nearness; }
    static Vec2 OnScreen(Vec2 lanePlace) { return {568 + lanePlace.x, 320 - lanePlace.y}; }
    float OffsetOf(int channel) const { return stage.Lanes().Center(channel).x; }
    /// Of what reaches the line at that second of the chart.
    float NearnessOf(float drawSec) const;
    /// A colour of the fever level; at the last one, the next of the rainbow.
    Color Lit(Color color, int prismIndex) const;
    Color GaugeColor() const;

    IngameBrush& brush;
    const IngameArt& art;
    const IngameStage& stage;
    const SongBands& bands;
    const bool isLowQuality;
    const IngameRenderer::State& shown;
    const FeverStyle style;
    const float prism;   // how far the last level has faded in
    const float below;   // what a tall screen shows under the design
    const float bottom;  // the nearness at which the lanes leave the screen
    const float sec;     // of the chart
    const float time;    // goes on in a pause
    int beat = 0;        // as it is heard
    float beat01 = 0;
    float pulse = 0;  // 1 on the beat, dying away before the next
};

// Back to front. Each is a file of its own.

/// The ground and the song's picture fill the screen, and go straight into the batch.
void PaintGround(const IngameSitting& sitting, Batch& batch, const Ptr<Texture>& picture);
/// The lights that follow the music.
void PaintHall(const IngameSitting& sitting);
/// The lanes, their rails and the line.
void PaintLanes(const IngameSitting& sitting);
/// The judgement's word. Like the combo it lies under the notes: nothing that comes is ever hidden.
void PaintJudgement(const IngameSitting& sitting);
/// Each note has an item of its own, and all hits share one.
void PaintNotes(const IngameSitting& sitting, glint::UIBatchSprite& bodies, glint::UIBatchSprite& hits,
                glint::UIBatchSprite& heads);
void PaintCrowd(const IngameSitting& sitting);
/// What lies under the score and the wings of life and fever, and the fever's name.
void PaintTop(const IngameSitting& sitting);

/// How much of the combo and of the word is seen.
float ComboAlpha(const IngameRenderer::Judgement& judgement);
float WordAlpha(const IngameRenderer::Judgement& judgement);
Color ComboColor(int combo);

}
