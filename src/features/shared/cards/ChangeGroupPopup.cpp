#include "features/shared/cards/ChangeGroupPopup.h"

#include "app/view/Pictures.h"
#include "data/AssetPathControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/ChangeGroupAssist.h"
#include "features/cards/GroupItem.h"
#include "features/livetheme/LobbyBgDataControl.h"
#include "features/player/ProfileControl.h"
#include "features/shared/players/Profile.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<ChangeGroupPopup> changeGroupPopup{
    "ChangeGroupPopup",
    {
        {"OnClickItem", &ChangeGroupPopup::OnClickItem},
        {"OnClickHelp", &ChangeGroupPopup::OnClickHelp},
    },
};

Profile& ChangeGroupPopup::FaceOf(GameObject& item) { return *item.Find("Profile/Profile")->Get<Profile>(); }

void ChangeGroupPopup::ShowGroup(GameObject& item, const GroupItem& group, bool isSelected) {
    FaceOf(item).UpdateFace(group.GroupEmblemPath());
    FaceOf(item).UpdateProfileName(group.ProfileGroupName());
    FaceOf(item).UpdateMajor(group.IsSubGroup());
    const auto scenery = group.IsSubGroup() ? nullptr : LobbyBgDataControl::SceneryOf(group.Group->Code());
    ShowOrStandIn(*item.Find("Scenery")->Get<RawImage>(), scenery ? scenery->BgImageSmall() : nullptr);
    ShowSelected(item, isSelected);
}

void ChangeGroupPopup::ShowAllGroups(GameObject& item, bool isSelected) {
    FaceOf(item).UpdateFace(nullptr, true);
    FaceOf(item).UpdateProfileName(LocaleControl::GetString(181417016));
    FaceOf(item).UpdateMajor(false);
    ShowSelected(item, isSelected);
}

void ChangeGroupPopup::ShowSelected(GameObject& item, bool isSelected) {
    FaceOf(item).UpdateTier(isSelected ? Profile::select : Profile::normal);
    item.Find("Selected")->SetActive(isSelected);
}

Ptr<DownloadPath> ChangeGroupPopup::GenericEmblemPath() {
    return AssetPathControl::ToImagePath(LocaleControl::GetString(542000001),
                                         AssetPathControl::PATH_FOLDER_IMAGE_EMBLEM, std::to_string(genericGroup));
}

void ChangeGroupPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    helpButton->SetActive(params.helpBtn);
    for (int index = 0; index < params.itemCount; ++index) params.createItemCallback(*this, index, items.Add());
    if (params.hasGenericGroup) AddGenericGroup();
    SetSelectedIndex(params.selectedIndex);
    if (selectedIndex_ != -1) btnX.SetActive(true);

    if (items.size() == 4) tiles->columns = 2;
    Rect& help = Rect::Of(*helpButton);  // where there is no X, it takes that place
    help.SetAnchoredPosition({btnX.IsActive() ? -60.f : -12.f, help.AnchoredPosition().y});
}

void ChangeGroupPopup::AddGenericGroup() {
    GameObject& item = items.Add();
    item.name = std::to_string(genericGroup);
    FaceOf(item).UpdateFace(GenericEmblemPath());
    FaceOf(item).UpdateProfileName(LocaleControl::GetString(542000002));
    FaceOf(item).UpdateNew(ChangeGroupAssist::HasNewProfile(genericGroup));
    ShowSelected(item, ChangeGroupAssist::GetSelectGroupCode() == genericGroup);
}

void ChangeGroupPopup::SetSelectedIndex(int index) {
    index = std::clamp(index, -1, int(items.size()) - 1);
    const int before = std::exchange(selectedIndex_, index);
    if (index == before) return;
    const Params& params = GetParam<Params>();
    if (before != -1) params.deselectItemCallback(*this, before, items.at(size_t(before)));
    if (index != -1) params.selectItemCallback(*this, index, items.at(size_t(index)));
}

void ChangeGroupPopup::OnClickItem(GameObject& item) {
    if (!IsOpened()) return;
    const Params& params = GetParam<Params>();
    params.groupClickedCallback(*this, ParseNumber<int>(item.name), params.type);
}

}
