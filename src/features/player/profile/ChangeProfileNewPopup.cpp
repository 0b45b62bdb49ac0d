#include "features/player/profile/ChangeProfileNewPopup.h"

#include "data/AssetSounds.h"
#include "data/texts/LocaleControl.h"
#include "features/player/profile/ChangeBgItem.h"
#include "features/shared/cards/EachArtist.h"
#include "features/shared/players/Profile.h"
#include "native/SoundFx.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<ChangeProfileNewPopup> changeProfileNewPopup{
    "ChangeProfileNewPopup",
    {
        {"OnClickProfile", &ChangeProfileNewPopup::OnClickProfile},
        {"OnClickBG", &ChangeProfileNewPopup::OnClickBG},
    },
};

void ChangeProfileNewPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    btnCancel.SetActive(true);
    AddProfiles();
    AddBackgrounds();
    SetSelectedIndex(params.selectedIndex);
    btnX.SetActive(selectedProfileIndex_ != -1);
    SetState(TYPE::ProfileSelect);
}

GameObject& ChangeProfileNewPopup::AddArtist(const ProfileControl::Data& first) {
    GameObject& artist = artists.Add(itemBase->Object());
    artist.name = "Artist";  // only the pictures go by their index
    const Ref<EachArtist> heading = artist.GetBelow<EachArtist>();
    heading->UpdateArtistName(first.ArtistName());
    heading->UpdateGroupDate(
        first.artistData ? FormatOrLog(LocaleControl::GetString(630000138), first.artistData->Birthday()) : "");
    return *artist.Find("Pictures");
}

void ChangeProfileNewPopup::AddProfiles() {
    const auto& profiles = GetParam<Params>().profiles;
    Ref<GameObject> pictures;
    size_t most = 1;
    for (size_t index = 0; index < profiles.size(); ++index) {
        const ProfileControl::Data& profile = *profiles[index];
        if (index == 0 || profile.ArtistCode() != profiles[index - 1]->ArtistCode()) pictures = AddArtist(profile);
        Profile& item = profileItems.Add(*pictures);
        item.UpdateFace(profile.ProfileImagePath());
        item.UpdateNew(profile.IsNew());
        most = std::max(most, pictures->ChildCount());
    }
    itemBase->columns = artists.size() == 4 ? 2 : 3;
    const size_t moreRows = (most - 1) / size_t(std::max<int>(itemColumnCount, 1));
    itemBase->cell = artistSize_ + Vec2{0, itemInterval * float(moreRows)};
}

void ChangeProfileNewPopup::AddBackgrounds() {
    for (const Background& background : GetParam<Params>().backgrounds) {
        ChangeBgItem& item = bgItems.Add(*bgItemBase);
        item.UpdateBG(background.path);
        item.bgName->text = background.name;
    }
}

void ChangeProfileNewPopup::OnRefresh() {
    for (int index = 0; Profile & item : profileItems) {
        item.UpdateLocking(GetParam<Params>().profiles.at(index)->IsLocked());
        item.UpdateTier(index++ == selectedProfileIndex_ ? Profile::select : Profile::normal);
    }
}

void ChangeProfileNewPopup::SetState(TYPE type) {
    for (int page = 0; const auto& contents : innerContents) contents->SetActive(page++ == int(type));
    const Params& params = GetParam<Params>();
    SetTitleString(type == TYPE::ProfileSelect ? params.title : params.bgTitle);
    SetMessageString(type == TYPE::ProfileSelect ? params.message : params.bgSelectText);
}

void ChangeProfileNewPopup::SetSelectedIndex(int index) {
    selectedProfileIndex_ = index >= 0 && index < std::ssize(profileItems) ? index : -1;
    OnRefresh();
}

void ChangeProfileNewPopup::OnClickProfile(Button& button) {
    const int index = profileItems.IndexOf(button);
    if (index != selectedProfileIndex_) GetParam<Params>().profileClickedCallback(index);
}

void ChangeProfileNewPopup::OnClickBG(Button& button) { GetParam<Params>().bgClickedCallback(bgItems.IndexOf(button)); }

void ChangeProfileNewPopup::OnBack() {
    SoundFx::Play(AssetSounds::SOUND_CANCEL);
    ClearResult();
    Close();
}

}
