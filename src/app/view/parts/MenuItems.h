#pragma once

#include "app/view/View.h"
#include "app/view/parts/Clones.h"
#include "app/view/parts/TimeLeft.h"
#include "orrery/canvas/Rect.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

/// An entry within a group of a menu of two levels.
class GuideChildMenuItemView : public View {
public:
    struct Param {
        std::string title;
        bool newmark = false;
        Delegate<bool()> freemark;
        int16_t code = 0;
    };

    Bound<Toggle> itemToggle{this, "itemToggle"};
    Bound<GameObject> select{this, "select"};
    Bound<Text> title{this, "title"};
    Bound<GameObject> newMark{this, "newMark"};
    Bound<GameObject> freeMark{this, "freeMark"};
    int16_t code = 0;

    using View::Refresh;
    void Refresh(const Param& param);
    void RefreshNewMark(const Param& param) { newMark->SetActive(param.newmark); }
    void RefreshFreeMark(const Param& param) { freeMark->SetActive(param.freemark()); }
    void ChangeSelect(int selectedCode);
};

/// A group of a menu of two levels. Its entries fold out while its toggle is on; the column that holds the groups has
/// the ToggleGroup that keeps one open at a time.
class GuideParentMenuItemView : public View {
public:
    struct Param {
        std::string title;
        std::vector<int16_t> codes;  // of its entries, each with its title
        std::vector<std::string> childTitle;
        int16_t selectCode = 0;  // the first entry, unless it is one of `codes`
        bool newmark = false;
        Delegate<bool()> freemark;
        bool remain = false;  // it shows the time until `endTime`
        DateTime endTime;
        bool objActive = true;
    };

    Bound<Toggle> itemToggle{this, "itemToggle"};
    Bound<GameObject> select{this, "select"};
    Bound<GameObject> openGroup{this, "openGroup"};      // what `select` shows of a group with entries,
    Bound<GameObject> chosenEntry{this, "chosenEntry"};  // and of one that is an entry itself
    Bound<Text> title{this, "title"};
    Bound<Rect> arrow{this, "arrow"};
    Bound<GameObject> newMark{this, "newMark"};
    Bound<GameObject> freeMark{this, "freeMark"};
    Optional<TimeLeft> remainedTime{this, "remainedTime"};
    Bound<Rect> childItemGroup{this, "childItemGroup"};
    Clones<GuideChildMenuItemView> children{this, "children"};
    Field<float> pressedRotation{this, "pressedRotation", 180};
    Field<float> GuideChildMenuItemHeight{this, "childHeight", 52};

    /// `callback` hears the code of each entry that is switched on from now on.
    void SetItem(Param param, Delegate<void(int code)> callback);
    void SetItemText(Param param);  // a group without entries
    Param& GetParam() { return param_; }
    void RefreshParam(Param param);
    Ref<GuideChildMenuItemView> FindChild(int code) const;

    void SetObj(bool isShown) { Object().SetActive(isShown); }
    void RefreshNewMark(bool isShown) { newMark->SetActive(isShown); }
    void RefreshFreeMark(bool isShown) { freeMark->SetActive(isShown); }
    void ChangeSelect(bool isSelected) { select->SetActive(isSelected); }
    void RefreshArrow(bool isOpen) { isOpen_ = isOpen; }  // its toggle does this too
    void Refresh() override;                              // switches the first entry on

    void OnToggle();
    void OnStart() override;
    void OnUpdate() override;

private:
    void Take(Param param);
    void LookLikeGroup(bool hasEntries);
    void OnChild(int code);
    void Unfold(float share);

    Param param_;
    Delegate<void(int code)> callback_;
    bool isOpen_ = false;
    float unfolded_ = 0;
};

}
