#include "features/cards/inventory/SelectSubGroupPopup.h"

#include "app/view/Pictures.h"
#include "app/view/ViewControl.h"
#include "features/cards/GroupItem.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<SubGroupView> subGroupView{"SubGroupView"};
static const Register<SelectSubGroupPopup> selectSubGroupPopup{"SelectSubGroupPopup"};

void SubGroupView::Set(const Ptr<DownloadPath>& emblem, std::string name, bool isSelected) {
    ShowOrStandIn(*groupImage, emblem);
    groupNameText->text = std::move(name);
    selectedObject->SetActive(isSelected);
    GetToggle().SetOnWithoutNotify(isSelected);
}

void SelectSubGroupPopup::Ask(const GroupItem& label, int selectedIndex, Delegate<void(int)> chosen) {
    Params params = PopupTexts{.ok = 21703000}.ToParams<Params>();
    params.title = label.ProfileGroupName();
    params.hideScene = false;
    params.useBlind = true;
    params.groups = label.SubGroupList;
    params.selectedIndex = selectedIndex;
    const auto onClosed = [chosen](const Ref<Popup>& popup, const Result& result) {
        if (result.isOk) chosen(dynamic_cast<SelectSubGroupPopup&>(*popup).selectedIndex_);
    };
    CardItem::PathList emblems;
    for (const Ptr<GroupItem>& group : params.groups) emblems.push_back(group->GroupEmblemPath());
    PreloadPictures(emblems,
                    [=] { ViewControl::OpenPopup("Custom/Popup_Inventory_SelectSubGroup", params, onClosed); });
}

void SelectSubGroupPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    selectedIndex_ = params.selectedIndex;
    for (int index = 0; const Ptr<GroupItem>& group : params.groups) {
        SubGroupView& tile = items.Add();
        tile.Set(group->GroupEmblemPath(), group->Group->Name(), index == selectedIndex_);
        tile.GetToggle().ValueChanged.Add({this, [this, index](bool isOn) {
            if (isOn) selectedIndex_ = index;
        }});
        ++index;
    }
}

}
