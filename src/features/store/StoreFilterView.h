#pragma once

#include "app/view/View.h"
#include "features/shared/players/Profile.h"
#include "orrery/canvas/controls/Toggle.h"
#include "orrery/canvas/graphics/Text.h"

namespace kestrava {

/// Narrows a list of backdrops or artist packs down to one group, and to what the player owns or lacks.
class StoreFilterView : public View {
public:
    enum class EVENT { Group, Tap, Have };  // the last two with their choice
    enum class SelectHaveSortType { SortAll, SortHave, SortNotHave };

    Bound<Text> sortButtonText{this, "sortButtonText"};
    Bound<GameObject> sortListObj{this, "sortListObj"};
    List<Bound<Toggle>> sortTypeList{this, "sortTypeList"};
    Bound<Profile> artistSort{this, "artistSort"};
    Bound<GameObject> allSort{this, "allSort"};
    Bound<Text> groupName{this, "groupName"};
    Optional<Text> equipCountText{this, "equipCountText"};
    Field<int> allGroupsText{this, "allGroupsText"};

    /// Shows that choice, without an event.
    void SortHaveRefresh(SelectHaveSortType type);
    void ShowGroup(int groupCode);  // -1: all of them
    void RefreshEquipCountText(int current, int max);

    void OnClickGroup() { DoEvent(EVENT::Group); }
    void OnClickSort() { sortListObj->SetActive(!sortListObj->IsActive()); }
    void OnClickSortType(int index);
    void OnClickTap(Toggle& tab);  // named by its number
};

}
