#pragma once

#include "app/view/parts/Clones.h"
#include "features/shared/cards/CardLargeView.h"
#include "orrery/canvas/Animation.h"

namespace kestrava {

/// One place on a page of new cards: the card lies on its face until its turn comes.
class AppearCardUnitView : public View {
public:
    enum class STATE { Ready, Appear, Stopped, Loop };

    Bound<CardLargeView> card{this, "card"};
    Bound<Animation> anim{this, "anim"};  // "appear", for A and S "rare", for R "royal"
    Bound<Image> flare{this, "flare"};

    using View::Refresh;
    void Refresh(const CardLargeView::Params& params);
    void ReadyToAppear();
    void StartAppear();
    void StartLoop(bool isSelect);
    void OnRoyal();  // its fanfare comes to its height as the face is seen
    bool IsAppearComplete() const { return state_ == STATE::Stopped || state_ == STATE::Loop; }

    void OnUpdate() override;

private:
    STATE state_ = STATE::Ready;
};

/// A page of new cards, which turn over one after the other.
class AppearCardGroupView : public View {
public:
    Clones<AppearCardUnitView> unitCards{this, "unitCards"};
    Field<int> appearCardCount{this, "appearCardCount", 1};  // how many it has room for
    Field<float> appearTimeInterval{this, "appearTimeInterval", 0.2f};

    /// Lays them out face down.
    using View::Refresh;
    void Refresh(std::span<const CardLargeView::Params> cards);
    void Open(std::string cardReceiveSound, bool isSelect, Delegate<void()> whenDone);
    void Close();
    bool IsDone() const { return isDone_; }

    void OnUpdate() override;

private:
    std::string cardReceiveSound_;
    Delegate<void()> whenDone_;
    size_t appearCurrentIndex_ = 0;
    double appearCheckTime_ = 0;
    bool isSelect_ = false;
    bool isOpen_ = false;
    bool isDone_ = false;
};

}
