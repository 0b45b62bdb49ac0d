#include "features/cardbook/ChangeGroupAssist.h"

#include "data/texts/LocaleControl.h"
#include "features/cards/InventoryControl.h"
#include "features/livetheme/LiveThemeControl.h"
#include "features/player/UserControl.h"
#include "features/player/profile/ChangeProfileNewAssist.h"
#include "features/services/PopupHelpControl.h"
#include "features/shared/players/Profile.h"
#include "features/signin/LoginControl.h"

namespace kestrava {

namespace {

constexpr int profileHelp = 1;

ChangeGroupAssist::Offer OfferWithAll(std::vector<int16_t> groups, int selectGroupCode) {
    constexpr int texts = 90;
    return {.icon = LocaleControl::GetString(texts, LocaleType::Icon),
            .title = LocaleControl::GetString(texts, LocaleType::Title),
            .groups = std::move(groups),
            .selectGroupCode = selectGroupCode,
            .hasAll = true};
}

/// Whether that holds for the group, or for one of a label's.
bool HoldsForAny(const GroupItem& entry, bool (*holds)(int groupCode)) {
    return holds(entry.Group->Code()) ||
           std::ranges::any_of(entry.SubGroupList, [&](const auto& member) { return holds(member->Group->Code()); });
}

}

void ChangeGroupAssist::Open(int selectGroupCode, Callback callback, bool isInteractable) {
    InventoryControl::OpenGroup();
    Offer offer{LocaleControl::GetString(31015016), LocaleControl::GetString(181414006)};
    for (const auto& [code, group] : GroupControl::Map()) offer.groups.push_back(code);
    offer.selectGroupCode = selectGroupCode;
    offer.onlyFavorites = isInteractable && LoginControl::IsFavoriteSort();
    Open(offer, std::move(callback));
}

void ChangeGroupAssist::Open(bool, int selectGroupCode, const std::vector<int16_t>& list, Callback callback) {
    Open(OfferWithAll(list, selectGroupCode), std::move(callback));
}

void ChangeGroupAssist::Open(bool, int selectGroupCode, Callback callback) {
    Offer offer = OfferWithAll(LiveThemeControl::LiveThemeGroupList, selectGroupCode);
    offer.isSorted = false;
    Open(offer, std::move(callback));
}

void ChangeGroupAssist::Open(bool isCancellable, Callback callback) {
    if (!isCancellable || !ProfileControl::Find(UserControl::ProfileCode())) UserControl::SetProfileCode(-1);
    Offer offer{LocaleControl::GetString(40501001), LocaleControl::GetString(40504004)};
    for (const auto& [code, profile] : ProfileControl::Map()) offer.groups.push_back(profile->GroupCode());
    offer.selectGroupCode = GetSelectGroupCode();
    offer.isProfile = true;
    offer.isCancellable = isCancellable;
    Open(offer, std::move(callback));
}

int ChangeGroupAssist::GetSelectGroupCode() {
    const auto profile = ProfileControl::Find(UserControl::ProfileCode());
    return profile ? profile->GroupCode() : -1;
}

bool ChangeGroupAssist::HasNewProfile(int groupCode) {
    return std::ranges::any_of(ProfileControl::Map(), [groupCode](const auto& profile) {
        return profile.second->GroupCode() == groupCode && profile.second->IsNew();
    });
}

int ChangeGroupAssist::GetMajorGroupIndex(const GroupItems& entries, int groupCode) {
    const auto found =
        std::ranges::find_if(entries, [=](const auto& entry) { return entry && entry->Covers(groupCode); });
    return found == entries.end() ? -1 : int(found - entries.begin());
}

void ChangeGroupAssist::Begin(const Offer& offer) {
    offer_ = offer;
    selectGroupCode_ = offer.selectGroupCode;
    prevProfileCode_ = offer.isProfile ? UserControl::ProfileCode() : offer.selectGroupCode;
    for (const int16_t code : offer.groups) {
        const auto entry = InventoryControl::GetMajorGroupItem(code);
        if (entry && std::ranges::count(first_.entries, entry) == 0) first_.entries.push_back(entry);
    }
    Prepare(first_, &ChangeGroupAssist::OpenFirstLevel);
}

void ChangeGroupAssist::Prepare(Level& level, void (ChangeGroupAssist::*open)()) {
    if (offer_.isSorted)
        std::ranges::stable_sort(level.entries, {}, [](const auto& entry) { return entry->Group->Index(); });
    AssetControl::PathList emblems;
    for (const auto& entry : level.entries) AssetControl::AddPathSafe(emblems, entry->GroupEmblemPath());
    if (IsOffered(ChangeGroupPopup::genericGroup)) emblems.push_back(ChangeGroupPopup::GenericEmblemPath());
    LoadPictures(emblems, open);
}

void ChangeGroupAssist::OpenFirstLevel() {
    if (offer_.hasAll) first_.entries.insert(first_.entries.begin(), nullptr);
    ChangeGroupPopup::Params params = ParamsOf(first_);
    params.icon = offer_.icon;
    params.title = offer_.title;
    if (offer_.isProfile) params.message = LocaleControl::GetString(631000017);
    params.useBtnX = offer_.isCancellable;
    params.backBtnLock = !offer_.isCancellable;
    params.hasGenericGroup = offer_.isProfile && IsOffered(ChangeGroupPopup::genericGroup);
    params.helpBtn = offer_.isProfile && PopupHelpControl::FindCode(profileHelp);
    params.helpClickedCallback = Answer(&ChangeGroupAssist::OnHelp);
    first_.popup =
        OpenPopup<ChangeGroupPopup>("Custom/Popup_ChangeGroup", params, &ChangeGroupAssist::OnFirstLevelClosed);
}

void ChangeGroupAssist::OpenSecondLevel() {
    ChangeGroupPopup::Params params = ParamsOf(second_);
    params.title = label_->ProfileGroupName();
    HideUntilShown(first_.popup);
    second_.popup =
        OpenPopup<ChangeGroupPopup>("Custom/Popup_SelectSubGroup", params, &ChangeGroupAssist::OnSecondLevelClosed);
}

ChangeGroupPopup::Params ChangeGroupAssist::ParamsOf(const Level& level) {
    ChangeGroupPopup::Params params;
    params.itemCount = int(level.entries.size());
    params.selectedIndex = GetMajorGroupIndex(level.entries, selectGroupCode_);
    params.createItemCallback = params.selectItemCallback = params.deselectItemCallback = {
        this, [this, &level](ChangeGroupPopup&, int index, GameObject& item) { ShowEntry(level, index, item); }};
    params.groupClickedCallback = Answer([this, &level](ChangeGroupPopup&, int index) { OnClicked(level, index); });
    return params;
}

void ChangeGroupAssist::ShowEntry(const Level& level, int index, GameObject& item) const {
    const Ptr<GroupItem>& entry = level.entries.at(size_t(index));
    if (!entry) return ChangeGroupPopup::ShowAllGroups(item, selectGroupCode_ == -1);
    ChangeGroupPopup::ShowGroup(item, *entry, entry->Covers(selectGroupCode_));
    ChangeGroupPopup::FaceOf(item).UpdateNew(offer_.isProfile && HoldsForAny(*entry, HasNewProfile));
    // The heart belongs to the label, whose folder lists the songs of all its groups.
    const Ptr<GroupItem> folder = InventoryControl::GetMajorGroupItem(entry->Group->Code());
    item.Get<Button>()->interactable = !offer_.onlyFavorites || folder->IsFavorite();
}

void ChangeGroupAssist::OnClicked(const Level& level, int index) {
    if (index == ChangeGroupPopup::genericGroup) return OpenProfiles(level.popup, index);
    const Ptr<GroupItem> entry = level.entries.at(size_t(index));
    if (entry && entry->IsSubGroup()) return OpenLabel(entry);
    if (offer_.isProfile) return OpenProfiles(level.popup, entry->Group->Code());
    selectGroupCode_ = entry ? entry->Group->Code() : -1;
    level.popup->OnOk();
}

void ChangeGroupAssist::OpenLabel(const Ptr<GroupItem>& label) {
    label_ = label;
    second_.entries = label->SubGroupList;
    std::erase_if(second_.entries, [this](const auto& entry) { return !IsOffered(entry->Group->Code()); });
    Prepare(second_, &ChangeGroupAssist::OpenSecondLevel);
}

void ChangeGroupAssist::OpenProfiles(const Ref<ChangeGroupPopup>& popup, int groupCode) {
    Hide(popup);
    ChangeProfileNewAssist::Open(groupCode, offer_.isCancellable, Answer([this, popup](bool exit, int chosenGroup) {
        if (chosenGroup != -1) {
            selectGroupCode_ = chosenGroup;
            first_.popup->SetSelectedIndex(GetMajorGroupIndex(first_.entries, chosenGroup));
            first_.popup->btnX.SetActive(true);
            first_.popup->GetParam().backBtnLock = false;
        }
        // A player who must choose a picture does not leave without one.
        if (exit && (offer_.isCancellable || UserControl::ProfileCode() != -1)) popup->OnOk();
    }));
}

void ChangeGroupAssist::OnHelp() {
    Hide(first_.popup);
    ViewControl::OpenHelpPopup(profileHelp, Answer([] {}));
}

void ChangeGroupAssist::OnSecondLevelClosed(bool isChosen) {
    if (isChosen) first_.popup->OnOk();
    else Show(first_.popup);
}

void ChangeGroupAssist::OnFirstLevelClosed() {
    const int code = offer_.isProfile ? UserControl::ProfileCode() : selectGroupCode_;
    Complete(code != prevProfileCode_, code);
}

}
