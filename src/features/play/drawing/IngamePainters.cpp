#include "features/play/drawing/IngamePainters.h"

#include "features/play/drawing/IngameColors.h"
#include "native/MiniAudioCS.h"
#include "native/SeqSequencer.h"
#include "orrery/canvas/Canvas.h"

namespace kestrava {

IngameSitting::IngameSitting(IngameBrush& brush, const IngameArt& art, const IngameStage& stage, const SongBands& bands,
                             bool isLowQuality)
    : brush(brush), art(art), stage(stage), bands(bands), isLowQuality(isLowQuality), shown(stage.Renderer.Shown()),
      style(stage.Renderer.Style()), prism(stage.Renderer.FeverFxs().back().Alpha()),
      below((Canvas::ScreenSize().y - Canvas::design.y) / 2),
      bottom((Canvas::design.y + below + 2 - vanishing.y) / (lineY - vanishing.y)), sec(stage.Sequencer().Sec()),
      time(float(std::fmod(Time::Now(), 3600))) {
    const SEQ::SeqContext& chart = *stage.Sequencer().Context();
    const int heardTick = chart.SecToTick(sec - float(MiniAudioCS::songDelay)), tickPerBeat = chart.Info()->tickPerBeat;
    if (heardTick < 0) return;
    beat = heardTick / tickPerBeat;
    beat01 = float(heardTick % tickPerBeat) / float(tickPerBeat);
    if (!stage.Sequencer().IsStopped()) pulse = std::pow(1 - beat01, 1.8f);
}

float IngameSitting::NearnessOf(float drawSec) const {
    return stage.Lanes().Lanes.ToAcceleration(1 + (sec - drawSec) / stage.ViewSeconds());
}

Color IngameSitting::GaugeColor() const {
    if (shown.feverLevel != FEVER::LifeGauge) return style.main;
    if (stage.Renderer.IsGaugeSirenPlaying()) return IngameColors::red;
    return stage.Renderer.Gauge().ValueDestination() < 0.6f ? IngameColors::gold : IngameColors::green;
}

Color IngameSitting::Lit(Color color, int prismIndex) const {
    return Mix(color, IngameColors::Prism(prismIndex), prism);
}

}
