#include "features/player/profile/ChangeProfileNewPopup.h"

#include "app/frame/LocaleControl.h"
#include "data/AssetSounds.h"
#include "features/cards/EachArtist.h"
#include "features/livetheme/ChangeBgItem.h"
#include "features/player/Profile.h"
#include "native/SoundFx.h"
#include "orrery/base/Format.h"
#include "orrery/base/Strings.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<ChangeProfileNewPopup> changeProfileNewPopup{
    "ChangeProfileNewPopup",
    {
        {"OnClickProfile", &ChangeProfileNewPopup::OnClickProfile},
        {"OnClickBG", &ChangeProfileNewPopup::OnClickBG},
    },
};

namespace {

std::string BirthdayOf(const ArtistControl::Data& artist) {
    const Language language = LocaleControl::TextLanguage();
    const bool endsInPoint = language != Language::jaJP && language != Language::zhTW;
    return Strings::Replace(artist.Birthday(), "-", ".") + (endsInPoint ? "." : "");
}

}

void ChangeProfileNewPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    bgSelectText->text = params.bgSelectText;
    btnCancel.SetActive(true);
    AddProfiles();
    AddBackgrounds();
    SetSelectedIndex(params.selectedIndex);
    btnX.SetActive(selectedProfileIndex_ != -1);
    SetState(TYPE::ProfileSelect);
}

GameObject& ChangeProfileNewPopup::AddArtist(const ProfileControl::Data& first) {
    GameObject& artist = eachArtist->Copy(itemBase->Object());
    copies_.push_back(artist);
    const Ref<EachArtist> heading = artist.GetBelow<EachArtist>();
    heading->UpdateArtistName(first.ArtistName());
    heading->UpdateGroupDate(first.artistData ? BirthdayOf(*first.artistData) : "");
    return *artist.Find("Pictures");
}

void ChangeProfileNewPopup::AddProfiles() {
    const auto& profiles = GetParam<Params>().profiles;
    Ref<GameObject> pictures;
    size_t most = 1;
    for (size_t index = 0; index < profiles.size(); ++index) {
        const ProfileControl::Data& profile = *profiles[index];
        if (index == 0 || profile.ArtistCode() != profiles[index - 1]->ArtistCode()) pictures = AddArtist(profile);
        GameObject& item = profileItemType->Copy(*pictures);
        item.name = std::to_string(index);
        profileItems_.push_back(item.GetBelow<Profile>());
        profileItems_.back()->UpdateFace(profile.ProfileImagePath());
        profileItems_.back()->UpdateNew(profile.IsNew());
        most = std::max(most, pictures->ChildCount());
    }
    const size_t moreRows = (most - 1) / size_t(std::max<int>(itemColumnCount, 1));
    itemBase->cell = artistSize_ + Vec2{0, itemInterval * float(moreRows)};
}

void ChangeProfileNewPopup::AddBackgrounds() {
    for (int index = 0; const Background& background : GetParam<Params>().backgrounds) {
        GameObject& item = bgItemType->Copy(*bgItemBase);
        copies_.push_back(item);
        item.name = std::to_string(index++);
        item.GetBelow<ChangeBgItem>()->UpdateBG(background.path);
        item.GetBelow<ChangeBgItem>()->bgName->text = background.name;
    }
}

void ChangeProfileNewPopup::OnRefresh() {
    for (int index = 0; const Ref<Profile>& item : profileItems_) {
        item->UpdateLocking(GetParam<Params>().profiles.at(index)->IsLocked());
        item->UpdateTier(index++ == selectedProfileIndex_ ? Profile::select : Profile::normal);
    }
}

void ChangeProfileNewPopup::SetState(TYPE type) {
    for (int page = 0; const auto& contents : innerContents) contents->SetActive(page++ == int(type));
    SetTitleString(type == TYPE::ProfileSelect ? GetParam().title : GetParam<Params>().bgTitle);
}

void ChangeProfileNewPopup::SetSelectedIndex(int index) {
    selectedProfileIndex_ = index >= 0 && index < std::ssize(profileItems_) ? index : -1;
    OnRefresh();
}

void ChangeProfileNewPopup::OnClickProfile(Button& button) {
    SoundFx::Play(AssetSounds::SOUND_SELECT);
    const int index = ParseNumber<int>(button.Object().name);
    if (index != selectedProfileIndex_) GetParam<Params>().profileClickedCallback(index);
}

void ChangeProfileNewPopup::OnClickBG(Button& button) {
    SoundFx::Play(AssetSounds::SOUND_SELECT);
    GetParam<Params>().bgClickedCallback(ParseNumber<int>(button.Object().name));
}

void ChangeProfileNewPopup::OnBack() {
    SoundFx::Play(AssetSounds::SOUND_CANCEL);
    ClearResult();
    Close();
}

void ChangeProfileNewPopup::OnClose() {
    for (const Ref<GameObject>& copy : std::exchange(copies_, {})) {
        copy->SetActive(false);  // it must take no room if the popup opens again at once
        Destroy(copy);
    }
    profileItems_.clear();
    selectedProfileIndex_ = -1;
}

}
