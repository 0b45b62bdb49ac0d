#pragma once

#include "features/play/drawing/IngamePainters.h"
#include "orrery/canvas/Element.h"
#include "orrery/scene/Bound.h"
#include "widgets/glint/UIPanel.h"
#include "widgets/glint/sprites/UIBatchSpriteSorter.h"
#include "widgets/glint/sprites/UIFrameAnimationGauge.h"
#include "widgets/glint/sprites/UINumber.h"
#include "widgets/glint/sprites/UISpriteColor.h"

namespace kestrava {

struct IngameLoadingDatas;

/// Shows the hall, the lanes and the notes of a stage. The ground it draws itself; all else are sprites of its panel.
class IngameScreen : public Element {
public:
    static constexpr int updateOrder = -1;  // before the widgets that it sets

    /// Both must stay until it is shown another, or none.
    void Show(const IngameStage* stage, const IngameLoadingDatas* datas);
    void Draw(Painter& painter) override;
    void OnBuild() override;
    void OnLateUpdate() override;

    std::optional<double> songSec;  // what is heard just now

    Bound<glint::UIAtlas> atlas{this, "atlas"};
    Bound<glint::UIPanel> panel{this, "panel"};
    // Between the two lies the combo.
    Bound<glint::UIBatchSpriteSorter> behind{this, "behind"}, ahead{this, "ahead"};
    Bound<glint::UIBatchSprite> hall{this, "hall"}, sparks{this, "sparks"};
    Bound<glint::UIBatchSprite> bodies{this, "bodies"}, hits{this, "hits"}, heads{this, "heads"}, top{this, "top"};
    Bound<glint::UINumber> combo{this, "combo"}, score{this, "score"};
    Bound<glint::UISpriteColorGroup> comboTint{this, "comboTint"};
    Bound<glint::UIFrameAnimationGauge> wing{this, "wing"};  // the right one

private:
    void ShowBehind(const IngameSitting& sitting);
    void ShowAhead(const IngameSitting& sitting);
    void ShowCombo(const IngameSitting& sitting);
    void ShowWing(const IngameSitting& sitting, glint::UIFrameAnimationGauge& wing) const;

    const IngameStage* stage_ = nullptr;
    const IngameLoadingDatas* datas_ = nullptr;
    Ptr<IngameArt> art_;
    float artScale_ = 0;
    bool isLowQuality_ = false;
    SongBands bands_;
    IngameBrush brush_;
    std::optional<IngameSitting> sitting_;
    std::array<Ref<glint::UIFrameAnimationGauge>, 2> wings_;
};

}
