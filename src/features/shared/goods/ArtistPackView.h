#pragma once

#include "features/shared/goods/ArtistPackItem.h"
#include "orrery/canvas/controls/Scroller.h"
#include "orrery/scene/Timer.h"

namespace kestrava {

/// Two offers side by side.
class ArtistPackStoreCellView : public CellView {
public:
    List<Bound<ArtistPackItem>> items{this, "items"};

    void RefreshCellView() override;
};

/// The store's list of artist packs. Its layout is "Widgets/ArtistPackView".
class ArtistPackView : public View, public ScrollerDelegate {
public:
    enum class SORT_EVENT { Every, Have, None };
    using ParamList = std::vector<Ptr<ArtistPackItemParams>>;

    Bound<Scroller> scroller{this, "scroller"};
    Bound<ArtistPackStoreCellView> cell{this, "cell"};
    Bound<GameObject> noItem{this, "noItem"};
    Field<float> space{this, "space", 200};

    int16_t selectGroupCode = -1;  // all groups

    void SetArtistPackStore(ParamList list) { paramList_ = std::move(list); }
    void Refresh() override;
    void SortHaveItem(int filter);
    void RefreshActiveCellViews() { scroller->RefreshActiveCellViews(); }
    const ParamList& Shown() const { return shown_; }

    int GetNumberOfCells(Scroller&) override { return int(shown_.size() + 1) / 2; }
    float GetCellViewSize(Scroller&, int) override { return space; }
    CellView& GetCellView(Scroller& list, int dataIndex, int) override;

    void OnEnable() override;

private:
    bool Passes(const ArtistPackItemParams& offer) const;
    void WatchPeriods();

    ParamList paramList_, shown_;
    SORT_EVENT sortEvent_{};
    Timer watch_;
};

/// One name in that list.
class ArtistPackPackageRewardItem : public CellView {
public:
    Bound<Text> packName{this, "packName"};
};

/// The packs that the player has got together. Its layout is "Widgets/ArtistPackPackageRewardView".
class ArtistPackPackageRewardView : public View, public ScrollerDelegate {
public:
    Bound<GameObject> voiceIcon{this, "voiceIcon"}, signIcon{this, "signIcon"};
    Bound<Scroller> scroller{this, "scroller"};
    Bound<ArtistPackPackageRewardItem> cell{this, "cell"};
    Field<float> space{this, "space", 44};

    void SetData(bool hasVoice, bool hasSignature, std::vector<std::string> packNameList);

    int GetNumberOfCells(Scroller&) override { return int(packNameList_.size()); }
    float GetCellViewSize(Scroller&, int) override { return space; }
    CellView& GetCellView(Scroller& list, int dataIndex, int) override;

private:
    std::vector<std::string> packNameList_;
};

}
