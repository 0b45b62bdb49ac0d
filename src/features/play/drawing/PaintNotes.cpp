/*
 * Draws long note bodies, the effects of hits and holds, and the note heads, each group into its
 * own batch sprite. PaintNotes walks the lists of what is shown and calls `brush.Begin` before
 * each body, once for the effects and before each head; whatever is painted next goes there, so a
 * painter must not run before its Begin. Body works out one piece of a long note from the note and
 * its successor, while PaintHead decides whether a head is still to be seen and stacks its layers.
 * HeadOf sorts the notes into kinds, and both the head's picture and the hit's colour and size
 * follow from it.
 */
#include "features/play/drawing/IngameColors.h"
#include "features/play/drawing/IngamePainters.h"
#include "features/play/rules/LongNoteInfo.h"
#include "native/SeqSequencer.h"

#include <ranges>

namespace kestrava {

using namespace IngameColors;
using Head = IngameArt::Head;

namespace {

constexpr float appears = 0.268f, isFull = 0.3f;  // nearness: notes fade in between the two
// Length of a hit's effect. PaintNotes turns it into the share `t` that PaintHit works with, and
// stops painting once `t` reaches 1.
constexpr float hitSec = 0.26f;

struct Kind {
    Color color;
    float hitSize;
};

// The order of the tests matters, as a note can pass several. Special goes before everything, and
// a slide piece is a Slide even where it starts or ends a long note. Joint is what remains of the
// long pieces, Tap what remains of all.
Head HeadOf(const Note& note) {
    if (note.IsSpecial()) return note.SpecialType == Note::SPECIAL_TYPE::Kestrava ? Head::Star : Head::Event;
    if (note.IsLongSlide) return Head::Slide;
    if (note.IsLongStart()) return Head::Start;
    return note.IsLongEnd() ? Head::End : note.IsLongNote ? Head::Joint : Head::Tap;
}

Kind KindOf(Head head) {
    // Indexed by the value of Head, so the entries have to stay in the order of that enum.
    constexpr std::array<Kind, size_t(Head::Count)> kinds{
        {{cyan, 1}, {green, 1}, {green, 0.7f}, {green, 0.85f}, {pink, 0.8f}, {gold, 1.05f}, {violet, 1}}};
    return kinds.at(size_t(head));
}

float SlideDirection(const Note& note) {
    // A slide is two pieces on the same tick. The first looks ahead to its successor, the second
    // back to its predecessor, so both give the same direction: from channel 2 to 4 it is 1 for
    // both. A slide piece that doesn't lead on must have a LongPrev.
    const bool leadsOn = note.LongNext && note.LongNext->Tick == note.Tick;
    const int step = leadsOn ? note.LongNext->ChannelId - note.ChannelId : note.ChannelId - note.LongPrev->ChannelId;
    return step < 0 ? -1 : 1;
}

/// The body of a long note from one piece to the next, straight on the screen.
class Body {
public:
    // `from` must have a LongNext, a LongInfo and a PosAccel01 other than 0, since all three are
    // used here unchecked. While the next piece isn't in view yet, the body runs to the vanishing
    // point with a nearness of 0. The notes and the sitting are kept by reference, so a Body must
    // not outlive them.
    Body(const IngameSitting& sitting, const Note& from, bool isHeld)
        : s(sitting), from_(from), to_(*from.LongNext), isHeld_(isHeld), isMissed_(from.LongInfo->IsMiss),
          near_(s.OnScreen(from.Pos2d)), far_(to_.IsView ? s.OnScreen(to_.Pos2d) : s.vanishing),
          nearest_(from.PosAccel01), farthest_(to_.IsView ? to_.PosAccel01 : 0),
          unit_(from.RenderSize2d.x / from.PosAccel01 / IngameArt::noteUnits),
          along_((near_ - far_) / std::max(1.f, (near_ - far_).Length())) {}

    void Draw() const {
        // The body is drawn from `far` to `near`: not before notes appear, and no farther down
        // than its own start, the bottom or the cut, whichever comes first.
        const float cut = CutAt(), far = std::max(farthest_, appears), near = std::min({nearest_, s.bottom, cut});
        if (isHeld_ && from_.IsJudged() && !to_.IsJudged() && to_.ChannelId != from_.ChannelId) MarkNextKey();
        // Has to come before anything that calls At: both ends of a slide belong to the same tick,
        // and At divides by the difference of their nearness.
        if (from_.Tick == to_.Tick) return DrawSlide();
        // Past this test `farthest_` is less than `nearest_`, which keeps the division in At
        // sound.
        if (far >= near) return;
        // Split at `isFull` because the alpha changes only above it; a single band would spread
        // the fade over the whole body. From 0.268 to 0.9 gives the parts 0.268 to 0.3 and 0.3 to
        // 0.9.
        if (far < isFull) DrawPart(far, std::min(isFull, near));
        if (near > isFull) DrawPart(std::max(far, isFull), near);
        // An exact comparison works here, as std::min returns one of its values unchanged. It
        // closes the body with a line where it was let go.
        if (near == cut && !isHeld_)
            s.brush.Line(s.art.hair, At(near) - Side(near), At(near) + Side(near), 2.2f, Paint(Rim()));
        if (!isMissed_) DrawChevrons(near);
        // Once the start has gone past the line, a joint stays on the line at the place where the
        // body crosses it.
        if (isHeld_ && nearest_ > 1) s.brush.Put(s.art.heads[size_t(Head::Joint)].near, At(1), {}, unit_ * 1.1f);
    }

private:
    // Linear between the two ends. With ends at 0.4 and 1.2, a nearness of 1 lies 0.75 of the way
    // from `far_` to `near_`.
    Vec2 At(float nearness) const { return Mix(far_, near_, (nearness - farthest_) / (nearest_ - farthest_)); }
    // Level like the line: so bends join, and each end is cut straight, whichever way the body runs.
    Vec2 Side(float nearness) const { return {34 * unit_ * nearness, 0}; }
    Color Rim() const { return isMissed_ ? Rgb(0x7A78A0) : isHeld_ ? white : Rgb(0xDBFFEC); }

    // What has been held is gone: the rest goes on down from where it was let go.
    float CutAt() const {
        if (isHeld_) return 1;
        const float heldUntil = from_.LongInfo->HeldUntil;
        // Infinity drops out of the std::min in Draw, so a body that was never held isn't cut at
        // all.
        return heldUntil > 0 ? s.NearnessOf(heldUntil) : std::numeric_limits<float>::infinity();
    }

    void MarkNextKey() const {
        // Fades in as the next piece comes from 0.35 to 0.7. A piece not yet in view counts as 0,
        // so its key stays unmarked.
        s.brush.Put(s.art.guide, s.At(s.OffsetOf(to_.ChannelId), 1), Paint(green, Ramp(farthest_, 0.35f, 0.7f)),
                    unit_ * (1.05f + 0.1f * s.pulse));
    }

    // The edges are lines, and so as sharp far away as near.
    void DrawPart(float far, float near) const {
        const Color fill = Rgb(isMissed_ ? 0x3A3768 : isHeld_ ? 0x3FD08C : 0x248A63);
        const float farAlpha = Ramp(far, appears, isFull), nearAlpha = Ramp(near, appears, isFull);
        s.brush.Band(s.art.lane, {At(far) - Side(far), At(far) + Side(far), Paint(fill, 0.92f * farAlpha), far},
                     {At(near) - Side(near), At(near) + Side(near), Paint(fill, 0.92f * nearAlpha), near});
        const auto edge = [&](float out, float width, Color color, float alpha) {
            s.brush.Line(s.art.hair, At(far) + Side(far) * out, At(near) + Side(near) * out, width,
                         Paint(color, alpha * farAlpha), Paint(color, alpha * nearAlpha));
        };
        for (const float side : {-1.f, 1.f}) {
            // The wider dark line goes first and a little farther out, so the rim painted over it
            // keeps a dark outline against the track.
            edge(side * 1.06f, 3.4f, ink, 0.6f);
            edge(side, 1.4f + 0.8f * near, Rim(), 1);
        }
    }

    // Four a beat, coming with the notes.
    void DrawChevrons(float near) const {
        const auto gap = float(s.stage.Sequencer().GetTempoContext(from_.tempoId)->secPerBeat / 4);
        // Number of the first chevron that hasn't reached the line yet, at least 1 so that none
        // lies on the head. For a start at 10 s, a gap of 0.125 s and the time 10.3 s, 2.4 rounds
        // up to 3, which is 10.375 s.
        const float passed = std::max(1.f, std::ceil((s.sec - from_.Sec) / gap));
        // At right angles to the body, with the vertical part halved.
        const Vec2 across{along_.y, -along_.x / 2};
        // Ends 0.4 of a gap early, to keep chevrons off the head of the next piece.
        for (float sec = from_.Sec + gap * passed; sec < to_.Sec - gap * 0.4f; sec += gap) {
            const float nearness = std::min(s.NearnessOf(sec), near), size = 1.7f * unit_ * nearness;
            // Every later chevron is farther away still, so the rest can be skipped.
            if (nearness < 0.3f) return;
            s.brush.Place(s.art.chevron.near, At(nearness), along_ * (size * 0.62f), across * size,
                          Paint(white, (isHeld_ ? 0.9f : 0.55f) * Ramp(nearness, 0.3f, 0.45f)));
        }
    }

    // A slide lies across the screen, so its thickness is vertical, and it uses the two end points
    // directly rather than At. It goes once its far piece has been hit and the near one has
    // reached the line.
    void DrawSlide() const {
        if (nearest_ > s.bottom || (to_.IsHit() && nearest_ >= 1)) return;
        const float alpha = Ramp(nearest_, appears, isFull) * (isMissed_ ? 0.35f : 1);
        const Vec2 half{0, 9 * unit_ * nearest_};
        const Color32 fill = Paint(pink, 0.9f * alpha), rim = Paint(Rgb(0xFFE0EF), alpha);
        s.brush.Band(s.art.lane, {near_ - half, near_ + half, fill}, {far_ - half, far_ + half, fill});
        for (const Vec2 side : {-half, half}) s.brush.Line(s.art.hair, near_ + side, far_ + side, 1.8f, rim);
    }

    // Members are initialised in the order they stand here, not in that of the constructor's list.
    // `near_` needs `s`, `far_` needs `s` and `to_`, and `along_` needs both points, so keep them
    // in this order.
    const IngameSitting& s;
    const Note& from_;
    const Note& to_;
    const bool isHeld_, isMissed_;
    const Vec2 near_, far_;
    const float nearest_, farthest_;
    const float unit_;  // design pixels for one of a note's own, on the line
    const Vec2 along_;
};

// The sign on a head moves with the beat.
void PaintSign(const IngameSitting& s, const Note& note, Vec2 scale, float alpha) {
    const Vec2 at = s.OnScreen(note.Pos2d);
    if (HeadOf(note) == Head::Tap)
        s.brush.Put(s.art.dash.At(note.PosAccel01), at + scale * Vec2{0, -2}, Paint(white, alpha),
                    scale * Vec2{0.54f + 0.92f * s.beat01, 1});
    // The sign jumps three times a beat, to -18, -2 and 14. For a slide to the left `scale.x` is
    // negative, which mirrors both the jumps and the picture.
    if (HeadOf(note) == Head::Slide)
        s.brush.Put(s.art.chevron.At(note.PosAccel01), at + scale * Vec2{16 * std::floor(s.beat01 * 3) - 18, -1},
                    Paint(white, alpha), scale);
}

// It went with the part of its long note that was held.
bool IsCutOff(const Note& note) {
    // Only middle pieces are asked about, and LongInfo is read only after this test. If the hold
    // ended at 12.0 s, a piece at 11.5 s is gone and one at 12.0 s stays.
    if (!note.IsLongMiddle()) return false;
    const LongNoteInfo& chain = *note.LongInfo;
    return (chain.IsReleased || chain.IsMiss) && note.Sec < chain.HeldUntil;
}

// The combo and the judgement's word stand where notes appear. A dark rim cuts each note out of them.
float RimOverWords(const IngameSitting& s, const Note& note) {
    const IngameRenderer::Judgement& words = s.shown.judgement;
    // A product, so the rim needs all of it at once: words on show, a note within 75 of the middle
    // (full from 55 inwards) and a nearness below 0.38.
    return 0.8f * std::max(ComboAlpha(words), WordAlpha(words)) * Ramp(std::abs(note.Pos2d.x), 75, 55) *
           Ramp(note.PosAccel01, 0.38f, 0.35f);
}

void PaintHead(const IngameSitting& s, const Note& note) {
    const float nearness = note.PosAccel01;
    // The later pieces of a chain are judged before they arrive, and still come down to the line.
    if (nearness > 1.25f || (note.IsHit() && (nearness >= 1 || !note.IsLongMiddle())) || IsCutOff(note)) return;

    const Head head = HeadOf(note);
    const Vec2 at = s.OnScreen(note.Pos2d);
    const float size = note.RenderSize2d.x / IngameArt::noteUnits;
    // A negative width mirrors the head of a slide to the left.
    const Vec2 scale{head == Head::Slide ? SlideDirection(note) * size : size, size};
    const Cutout& cutout = s.art.heads[size_t(head)].At(nearness);
    const float window = s.stage.GetRules().windows.WindowOf(note);
    // A tap that comes late fades out between half its window and the whole: with a window of 0.2
    // s it starts 0.1 s after its time and is down to a fifth at 0.2 s. Long notes don't fade this
    // way.
    const float leaving = note.IsLongNote ? 0 : Ramp(s.sec - note.SecCali, window / 2, window);
    const float alpha = Ramp(nearness, appears, isFull) * (1 - 0.8f * leaving);
    // Painted under the head and larger than it, by 1.14 across and 1.5 in height, so that only a
    // dark margin shows.
    if (const float rim = RimOverWords(s, note); rim > 0)
        s.brush.Put(cutout, at, Paint(ink, rim * alpha), scale * Vec2{1.14f, 1.5f});
    // A missed head is done here: no halo, no flash on the beat and no sign.
    if (note.Judge == Note::JUDGEMENT::Miss) return s.brush.Put(cutout, at, Paint(Rgb(0x9A96C8), 0.45f * alpha), scale);

    if (const float halo = 0.55f * alpha * s.shown.raveBanner.Value(); halo > 0)
        s.brush.Put(s.art.halos[size_t(head)], at, Light(s.Lit(s.style.main, note.ChannelId + s.beat), halo), scale);
    s.brush.Put(cutout, at, Paint(white, alpha), scale);
    if (s.pulse > 0.03f) s.brush.Put(cutout, at, Light(white, 0.34f * s.pulse * alpha), scale);
    PaintSign(s, note, scale, alpha);
}

// Wider rings would hide the next notes.
float HitWidth(const IngameSitting& s) {
    return s.stage.Lanes().NoteScaleMaximum.x * (s.stage.Lanes().Stride == 1 ? 1.25f : 1);
}

void PaintRing(const IngameSitting& s, const Cutout& cutout, Vec2 at, float radius, Color32 color) {
    // The radius 122 gives the cutout its own size, and 61 gives half of it.
    s.brush.Put(cutout, at, color, radius / 122);
}

void PaintGlow(const IngameSitting& s, Vec2 at, float width, Color32 color) {
    s.brush.Put(s.art.glow, at, color, Vec2{width, width / 2} / 32);
}

void PaintHit(const IngameSitting& s, const Note& note, float t) {
    const auto [color, size] = KindOf(HeadOf(note));
    const Color pale = Mix(color, white, 0.6f), bright = Mix(color, white, 0.35f);
    const Vec2 at = s.At(s.OffsetOf(note.ChannelId), 1);
    // The square root lets the ring spring open and then slow down: its factor goes from 0.44 to
    // 0.65 by a quarter of the time and ends at 0.86. Meanwhile the light falls with the square,
    // to 0.25 at half time.
    const float alpha = (1 - t) * (1 - t), width = HitWidth(s) * size, radius = (0.44f + 0.42f * std::sqrt(t)) * width;

    const Vec2 top = at - Vec2{0, width * (1.2f + 2.2f * t)}, narrow{width * 0.34f}, wide{width * 0.46f};
    // Each edge gets its own width factor as nearness, 0.34 and 0.46, so the narrowing beam is
    // drawn as if in perspective.
    s.brush.Band(s.art.beam, {top - narrow, top + narrow, Light(color, 0), 0.34f},
                 {at - wide, at + wide, Light(pale, 0.7f * alpha), 0.46f});
    PaintGlow(s, at, width * 0.85f, Light(bright, 0.6f * alpha));
    PaintRing(s, s.art.ring, at, radius * 1.25f, Glaze(bright, 1.6f * alpha, 0.8f));
    if (t > 0.2f) PaintRing(s, s.art.ring, at, radius * 0.85f, Glaze(white, alpha, 0.4f));
    PaintRing(s, s.art.splinters, at, width * 0.62f * (1 + std::sqrt(t)), Glaze(pale, 1.5f * alpha, 0.8f));
    if (note.IsSpecial()) s.brush.Put(s.art.spark, at - Vec2{0, 20}, Light(color, alpha), 2 + 4 * t);
}

// A new ring every 80 ms.
void PaintHold(const IngameSitting& s, int channel) {
    const Vec2 at = s.At(s.OffsetOf(channel), 1);
    const Color color = Mix(green, white, 0.45f);
    const float width = HitWidth(s) * 0.67f;
    PaintGlow(s, at, width * 0.9f, Light(color, 0.8f));
    // Two rings half a round apart, each lasting 0.16 s. At 0.04 s they stand at 0.25 and 0.75.
    // The light is 0 at the end of a round, so the jump back to the small size isn't seen.
    for (const float ahead : {0.f, 0.5f}) {
        const float t = std::fmod(s.time / 0.16f + ahead, 1.f);
        PaintRing(s, s.art.ring, at, width * (0.5f + 0.6f * t), Glaze(color, 1 - t, 0.8f));
        PaintRing(s, s.art.splinters, at, width * 0.6f * (1 + t), Glaze(color, 0.55f * (1 - t), 0.6f));
    }
}

}

void PaintNotes(const IngameSitting& s, glint::UIBatchSprite& bodies, glint::UIBatchSprite& hits,
                glint::UIBatchSprite& heads) {
    // A lower Id gets a higher order, with 100 numbers between neighbours: body 3 starts at
    // 9,999,700. Heads stay above the order of the hits as long as Ids are below 50,000.
    constexpr int bodyOrder = 10'000'000, hitOrder = 15'000'000, headOrder = 20'000'000, noteStep = 100;
    for (const auto& [from, isHeld] : std::views::reverse(s.shown.longLines)) {
        s.brush.Begin(bodies.RenderSprite(bodyOrder - noteStep * from->Id));
        Body(s, *from, isHeld).Draw();
    }
    // Hits and holds share this one sprite. Wherever a lane's coolbomb is still running its `hit`
    // must point to a note, as it is dereferenced unchecked.
    s.brush.Begin(hits.RenderSprite(hitOrder));
    for (const IngameRenderer::Lane& lane : s.shown.lanes)
        if (const float t = lane.coolbomb.Share(hitSec); t < 1) PaintHit(s, *lane.hit, t);
    // A negative channel is an empty place in the list.
    for (const int channel : s.shown.heldChannels)
        if (channel >= 0) PaintHold(s, channel);
    for (const Note* note : s.shown.notes) {
        s.brush.Begin(heads.RenderSprite(headOrder - noteStep * note->Id));
        PaintHead(s, *note);
    }
}

}
