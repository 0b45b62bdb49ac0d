#pragma once

#include "features/shared/cards/CardView.h"

namespace kestrava {

/// The face that names its group, artist and theme, 226 x 318. Its layout is "Widgets/CardLargeView".
class CardLargeView : public CardView {
public:
    using Params = CardLargeViewParams;

    Bound<RawImage> emblem{this, "emblem"};
    Bound<Text> themeName{this, "themeName"};
    Bound<Text> artistName{this, "artistName"};
    Bound<RawImage> background{this, "background"};
    Bound<RawImage> backgroundAnim{this, "backgroundAnim"};
    Optional<Image> selectEffect{this, "selectEffect"};
    Optional<GameObject> particle{this, "particle"};
    Optional<GameObject> halo{this, "halo"};

    using View::Refresh;
    void Refresh(const Params& params, Delegate<void()> photoShown = {});
    void Hide() override;

    /// The light of a card that the player has chosen: in its grade's colour from A upwards.
    void ShowSelectEffect();
    void HideSelectEffect();

    void OnUpdate() override;

private:
    void ShowLayer(RawImage& layer, const Ptr<DownloadPath>& path);
    void Shift(size_t index, Graphic& layer, Vec2 offset);

    std::array<Vec2, 3> offsets_;  // by which emblem, name and theme stand off their places in the layout
    std::vector<Ptr<DownloadPath>> frames_;
    size_t frame_ = 0;
    double framePeriod_ = 0, frameTime_ = 0;
};

}
