#include "features/music/star/ChangeMusicPopup.h"

#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/parts/Price.h"
#include "data/AssetSounds.h"
#include "data/tables/CommonControl.h"
#include "data/texts/LocaleControl.h"
#include "features/leagues/KestravaLeagueControl.h"
#include "features/music/MusicControl.h"
#include "features/player/UserControl.h"
#include "features/services/TrackingControl.h"
#include "features/shared/ViewData.h"
#include "features/store/Checkout.h"
#include "native/SoundFx.h"
#include "orrery/scene/Register.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

static const Register<ChangeMusicPopup> changeMusicPopup{
    "ChangeMusicPopup", {{"OnClickMusicChange", &ChangeMusicPopup::OnClickMusicChange}}};

void ChangeMusicPopup::OnBuildContents() {
    Popup::OnBuildContents();
    btnOk.SetActive(false);
    btnChange->Object().SetActive(true);
    prevAlbumItem->Refresh(GetParam<Params>().itemParams);
    lastAlbumItem->Inactive();
    randomImage->SetActive(true);
    ShowCost();
}

int ChangeMusicPopup::Cost() const {
    const int prices = CommonControl::GetValue(CommonCodes::ROZAVORARU_MUSIC_CHANGE_COST_NUMBER, 0);
    return CommonControl::GetValue(CommonCodes::ROZAVORARU_MUSIC_CHANGE_COST,
                                   std::min(GetParam<Params>().itemParams.changeCount, prices - 1));
}

void ChangeMusicPopup::ShowCost() {
    constexpr int diamonds = 0;
    ShowPrice(btnChange->Object(), {diamonds, Cost(), UserControl::Diamond() >= Cost()});
}

void ChangeMusicPopup::OnClickMusicChange() {
    const int cost = Cost();
    if (UserControl::Diamond() < cost) return OfferDiamonds();
    SoundFx::Play(AssetSounds::SOUND_SELECT);
    LoadingIndicator::ActiveWithSmooth();
    const auto show = Method<&ChangeMusicPopup::OnChanged>(this);
    KestravaLeagueControl::ChangeMusic([cost, show](int code, const Ptr<ChangeMusic>& changed) {
        LoadingIndicator::Complete();
        if (code != ResponseCode::OK) return;
        TrackingControl::TrackEvent("01_economy", "useDia", {"normal"},
                                    {{"quantity", cost}, {"kvl_change_music", cost}});
        UserControl::DecreaseDiamond(cost);
        if (changed) show(*changed);
    });
}

void ChangeMusicPopup::OfferDiamonds() {
    Hide();
    Checkout::LeadToStore(ResponseCode::NOT_ENOUGH_DIAMOND, {this, [this] {
        Show();
        ShowCost();
    }});
}

void ChangeMusicPopup::OnChanged(const ChangeMusic& changed) {
    constexpr int changedText = 651200043;
    if (!IsOpened()) return;
    btnOk.SetActive(true);
    btnChange->Object().SetActive(false);
    const Ptr<MusicEntry> music = MusicControl::Find(changed.music);
    if (!music) return;
    SetMessageString(LocaleControl::GetString(changedText));
    randomImage->SetActive(false);
    lastAlbumItem->Active();
    lastAlbumItem->Refresh(
        ViewData::GetAlbumStarItemViewData(changed.day - 1, music, changed.score, changed.changeCount));
    appearAnimation->Play();
    SoundFx::Play(AssetSounds::SOUND_CARDRECIEVE);
    GetParam<Params>().preview(music);
}

}
