/*
 * Draws the playing field under the notes through the sitting's brush, and changes nothing in the
 * state it reads. Places are given as an offset across the field and a nearness down it: 1 is the
 * judgement line, smaller values lie farther off, and `s.bottom` is where tracks and edges end.
 * PaintLanes at the end sets the order: tracks, their edges, beat lines, the two side rails, the
 * line itself, then the key guides. Each step is painted after what it has to lie over, so the
 * calls can't be freely reordered.
 */
#include "features/play/drawing/IngameColors.h"
#include "features/play/drawing/IngamePainters.h"
#include "native/SeqSequencer.h"

namespace kestrava {

using namespace IngameColors;

namespace {

/// A colour at some nearness. Colours run in perspective too, so a long fade is made of several.
struct Stop {
    float nearness;
    Color32 color;
};

void PaintStrip(const IngameSitting& s, const Cutout& profile, float left, float right, std::span<const Stop> stops) {
    const auto edge = [&](const Stop& stop) {
        return IngameBrush::Edge{s.At(left, stop.nearness), s.At(right, stop.nearness), stop.color, stop.nearness};
    };
    // Each pair of neighbouring stops makes one band, so five stops make four, and a single stop
    // or none draws nothing. Stops have to be listed from far to near.
    for (size_t stop = 1; stop < stops.size(); ++stop) s.brush.Band(profile, edge(stops[stop - 1]), edge(stops[stop]));
}

struct Surface {
    Color far, middle, near;

    // The first two stops share the colour `far`, so only the strength changes there: 0 at 0.1555,
    // 0.62 at 0.27, full by 0.4382. That way a track rises out of the dark without a hard upper
    // end.
    std::array<Stop, 5> Down(float bottom) const {
        return {{{0.1555f, Paint(far, 0)},
                 {0.27f, Paint(far, 0.62f)},
                 {0.4382f, Paint(Mix(far, middle, 0.5f))},
                 {0.78f, Paint(middle)},
                 {bottom, Paint(near)}}};
    }
};

void PaintTrack(const IngameSitting& s, int channel) {
    // Between the two there is a contrast of 1.4 to 1 all the way down, so that the eye can count the lanes.
    constexpr Surface plain{Rgb(0x302C79), Rgb(0x2D2970), Rgb(0x292566)};
    constexpr Surface deep{Rgb(0x141136), Rgb(0x0F0C2A), Rgb(0x0A0819)}, gap{night, night, night};
    const LaneLayout& lanes = s.stage.Lanes();
    const float left = s.OffsetOf(channel) - lanes.TrackHalfWidth, right = left + 2 * lanes.TrackHalfWidth;
    // The gap reaches 1 unit under the tracks on both sides, so no seam shows. This track's
    // surface covers its side just below; the next track's covers the other in the next call, so
    // channels have to be painted in rising order.
    if (lanes.Stride > 1 && lanes.IsUsed(channel + lanes.Stride))
        PaintStrip(s, s.art.white, right - 1, s.OffsetOf(channel + lanes.Stride) - lanes.TrackHalfWidth + 1,
                   gap.Down(s.bottom));
    const Surface& surface = std::ranges::count(lanes.DeepChannels, channel) ? deep : plain;
    PaintStrip(s, s.art.lane, left, right, surface.Down(s.bottom));

    // Light of a pressed key, strongest on the line and weaker towards both ends. At a highlight
    // of 0.5 the line gets 0.58 * 0.5 = 0.29.
    const float pressed = s.shown.lanes.at(channel).highlight.Value();
    if (pressed <= 0) return;
    const auto stop = [&](float nearness, float power) { return Stop{nearness, Light(s.style.main, power * pressed)}; };
    PaintStrip(s, s.art.white, left, right,
               std::array{stop(0.36f, 0), stop(0.62f, 0.12f), stop(1, 0.58f), stop(s.bottom, 0.22f)});
}

void PaintEdges(const IngameSitting& s) {
    const LaneLayout& lanes = s.stage.Lanes();
    const Color32 color = Paint(Mix(s.style.main, Rgb(0x6F6BC8), 0.55f), 0.42f + 0.3f * s.pulse);
    const float width = lanes.Stride == 1 ? 1.5f : 2.2f;
    const auto edge = [&](float offset) {
        // The upper piece is thinner and fades in from nothing; it reaches full colour at 0.44,
        // exactly where the lower piece takes over.
        s.brush.Line(s.art.hair, s.At(offset, 0.16f), s.At(offset, 0.44f), width * 0.8f, Paint(white, 0), color);
        s.brush.Line(s.art.hair, s.At(offset, 0.44f), s.At(offset, s.bottom), width, color);
    };
    for (int channel = 0; channel < LaneLayout::channelCount; channel += lanes.Stride) {
        edge(s.OffsetOf(channel) - lanes.TrackHalfWidth);
        // At a stride of 1 the next track's left edge serves as this one's right edge, so a right
        // edge is drawn only where the next channel is unused. IsUsed is therefore also asked
        // about `channelCount`, one past the last channel.
        if (lanes.Stride > 1 || !lanes.IsUsed(channel + 1)) edge(s.OffsetOf(channel) + lanes.TrackHalfWidth);
    }
}

// A thin line on each beat travels with the notes.
void PaintBeats(const IngameSitting& s) {
    const SEQ::SeqContext& chart = *s.stage.Sequencer().Context();
    const int beatPerMeasure = s.stage.Sequencer().GetTempo()->beatPerMeasure;
    const float half = s.stage.Lanes().HalfWidth();
    // Starts one beat back so that a line which has just passed is still drawn. Later beats are
    // farther away, so the first one beyond 0.2 ends the loop. Beat 0 gets no line.
    for (int beat = std::max(1, s.beat - 1); beat <= chart.Info()->beatCount; ++beat) {
        const float nearness = s.NearnessOf(chart.TickToSec(beat * chart.Info()->tickPerBeat) + s.stage.NoteSyncSec());
        if (nearness < 0.2f) break;
        // With 4 beats to the measure, beats 4, 8 and 12 get the wider, brighter line.
        const bool isFirst = beat % beatPerMeasure == 0;
        s.brush.Line(s.art.hair, s.At(-half, nearness), s.At(half, nearness), isFirst ? 1.6f : 1,
                     Paint(white, (isFirst ? 0.2f : 0.05f) * Ramp(nearness, 0.2f, 0.45f)));
    }
}

// A light runs up and down each rail: `period` seconds there and back, `ahead` seconds into its round.
void PaintRail(const IngameSitting& s, float offset, float period, float ahead) {
    const Color color = s.shown.tierColor.Value();
    const Color32 glow = Light(color, 0.3f + 0.25f * s.pulse), core = Paint(Mix(color, white, 0.45f)), none{0, 0, 0, 0};
    const Vec2 far = s.At(offset, 0.2f), middle = s.At(offset, 0.6f), near = s.At(offset, s.bottom + 0.02f);
    s.brush.Line(s.art.soft, far, middle, 12, none, glow);
    s.brush.Line(s.art.soft, middle, near, 12, glow);
    s.brush.Line(s.art.hair, far, middle, 2.4f, none, core);
    s.brush.Line(s.art.hair, middle, near, 2.8f, core, Paint(white));

    // `way` goes from 0 to 1 in the first half of the period and back in the second. With a period
    // of 15 and 9 ahead, time 0 gives a share of 0.6 and a way of 0.8, which is 0.8 * 0.55 + 0.45
    // = 0.89 before ToAcceleration turns it into nearness.
    const float way = 1 - std::abs(2 * std::fmod((s.time + ahead) / period, 1.f) - 1);
    const float nearness = s.stage.Lanes().Lanes.ToAcceleration(way * 0.55f + 0.45f);
    s.brush.Put(s.art.glow, s.At(offset, nearness), Light(color, 0.8f + 0.2f * s.pulse), 0.5f + 0.5f * nearness);
    s.brush.Put(s.art.dot, s.At(offset, nearness), {}, 0.5f + 0.5f * nearness);
}

// It flares in the colour of the front card at every hit, and burns while a long note is held.
void PaintLine(const IngameSitting& s, float half) {
    const Color color = s.shown.tierColor.Value();
    // Holding sets a floor of 0.7 under the flare, so a fresh hit can still rise above it. At that
    // floor the soft line is 17 + 5.6 = 22.6 wide.
    const float flare = std::max(1 - s.shown.cardFx.Share(0.25f), s.shown.isHolding ? 0.7f : 0);
    const Vec2 left = s.At(-half, 1), right = s.At(half, 1);
    s.brush.Line(s.art.soft, left, right, 17 + 8 * flare, Light(color, 0.36f + 0.2f * s.pulse + 0.25f * flare));
    // Stretched sideways only, so that the picture spans exactly from rail to rail.
    s.brush.Put(s.art.core, left, {}, Vec2{2 * half / s.art.core.box.width, 1});
    for (const Vec2 end : {left, right})
        s.brush.Put(s.art.kite, end, Paint(Mix(color, white, 0.4f)), 1 + 0.15f * flare);
}

void PaintGuide(const IngameSitting& s, int channel) {
    const IngameRenderer::Lane& lane = s.shown.lanes.at(channel);
    // The stronger of the two sources wins; they don't add up. At rest the guide still shows at
    // 0.3, and at 0.5 it stands at 0.65.
    const float awake = std::max(lane.guide, lane.highlight.Value());
    s.brush.Put(lane.isGuideSpecial && lane.guide > 0 ? s.art.gemGuide : s.art.guide, s.At(s.OffsetOf(channel), 1),
                Paint(white, 0.3f + 0.7f * awake), s.stage.Lanes().NoteScaleMaximum.x / IngameArt::noteUnits);
}

}

void PaintLanes(const IngameSitting& sitting) {
    const LaneLayout& lanes = sitting.stage.Lanes();
    const float rail = lanes.HalfWidth() + 13;
    // All tracks go down before any edge, or a later track and its gap would paint over the edges
    // of the one before.
    for (int channel = 0; channel < LaneLayout::channelCount; channel += lanes.Stride) PaintTrack(sitting, channel);
    PaintEdges(sitting);
    PaintBeats(sitting);
    PaintRail(sitting, -rail, 10, 0);
    // The different periods and the head start keep the two lights out of step; the pair repeats
    // after 30 seconds.
    PaintRail(sitting, rail, 15, 9);
    PaintLine(sitting, rail);
    for (int channel = 0; channel < LaneLayout::channelCount; channel += lanes.Stride) PaintGuide(sitting, channel);
}

}
