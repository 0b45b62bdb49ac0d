#pragma once

#include "features/play/drawing/SongBands.h"
#include "orrery/canvas/Element.h"

namespace orrery {
class Texture;
}

namespace kestrava {

class IngameStage;
struct IngameArt;
struct IngameLoadingDatas;

/// Draws the hall, the lanes and the notes of a stage, straight into the batch.
class IngameScreen : public Element {
public:
    /// Both must stay until it is shown another, or none.
    void Show(const IngameStage* stage, const IngameLoadingDatas* datas);
    void Draw(Painter& painter) override;

    std::optional<double> songSec;  // what is heard just now

private:
    const IngameStage* stage_ = nullptr;
    const IngameLoadingDatas* datas_ = nullptr;
    Ptr<IngameArt> art_;
    float artScale_ = 0;
    bool isLowQuality_ = false;
    SongBands bands_;
};

}
