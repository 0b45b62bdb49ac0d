#pragma once

#include "app/view/parts/Clones.h"
#include "app/view/popups/Popup.h"
#include "features/shared/cards/CardBookStatusView.h"
#include "features/shared/players/Emblem.h"
#include "orrery/canvas/Animation.h"

namespace kestrava {

/// A group's emblem under the grade that its collection has reached.
class GradeUpView : public View {
public:
    Bound<Animation> animation{this, "animation"};
    Bound<Emblem> emblem{this, "emblem"};
    Bound<Image> grade{this, "grade"};

    void Set(const Ptr<DownloadPath>& emblemPath, CardGrade reached);
};

/// The groups whose grade in the card book has risen, side by side. Its layout is "Custom/Popup_CardBook_GradeUp".
class GradeUpPopup : public Popup {
public:
    struct Item {
        Ptr<DownloadPath> emblemPath;
        CardGrade grade{};
    };
    struct Params : Popup::Params {
        std::vector<Item> items;
    };

    Clones<GradeUpView> items{this, "items"};

protected:
    void OnBuildContents() override;
};

/// The same news, one group for each click. Its layout is "Custom/Popup_CardBook_GradeUp_Single".
class CardBookGradeupPopup : public Popup {
public:
    using Params = GradeUpPopup::Params;

    Bound<GradeUpView> item{this, "item"};

protected:
    void OnBuildContents() override;
    bool OnClickOverride(GameObject&) override;

private:
    void SetupStatus();

    size_t index_ = 0;
};

}
