#include "features/music/select/SelectMusicItemViews.h"

#include "app/view/Pictures.h"
#include "features/signin/LoginControl.h"
#include "foundation/Setting.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<FavoriteHeart> favoriteHeart{"FavoriteHeart", {{"OnFavorite", &FavoriteHeart::OnFavorite}}};
static const Register<SelectMusicItemView> selectMusicItemView{
    "SelectMusicItemView",
    {
        {"OnGiveUpChallenge", &SelectMusicItemView::OnGiveUpChallenge},
        {"OnAnniversary", &SelectMusicItemView::OnAnniversary},
        {"OnInfo", &SelectMusicItemView::OnInfo},
    },
};
static const Register<SelectMusicFoldingView> selectMusicFoldingView{"SelectMusicFoldingView"};
static const Register<SelectMusicStarItemView> selectMusicStarItemView{"SelectMusicStarItemView"};

// A list of favourites changes at once, and this heart may belong to another song then.
void FavoriteHeart::OnFavorite() {
    const bool isFavorite = !favoriteOn->IsActive();
    UpdateFavorite(isFavorite);
    if (!LoginControl::IsFavoriteSort()) clips->Play(isFavorite ? 0 : 1);
    Changed(isFavorite);
}

void SelectMusicItemView::OnBuild() {
    heart->Changed = {this, [this](bool isFavorite) {
        callbackEvent_(isFavorite ? EVENT::FavoriteON : EVENT::FavoriteOFF, musicCode_);
    }};
}

void SelectMusicItemView::Refresh(const Params& params) {
    const bool hasChallenge = !params.isMission && params.isChallenge && params.challengeCount >= 1;
    const bool isLocked = !params.isMission && !hasChallenge && params.isLocked;
    callbackEvent_ = params.callbackEvent;
    musicCode_ = params.musicCode;

    album->Refresh(params.itemParams, params.isMission || hasChallenge || isLocked);
    album->SetAlbumAlpha(isLocked ? 0.28f : 1);
    album->musicName->size = params.isSelected ? chosenLetters.value : plainLetters.value;
    missionBase->SetActive(params.isMission);
    lockBase->SetActive(isLocked);
    wayToUnlock->SetActive(params.isSelected);
    challengeBase->SetActive(hasChallenge);
    if (hasChallenge) ShowChallenge(params);

    anniversary->Object().SetActive(params.isAnniversary);
    if (params.isAnniversary && !Setting::IsLowQuality()) anniversary->Play();
    heart->UpdateFavorite(params.isFavorite);
    playCount->text = std::to_string(params.playCount);
    info->SetActive(Setting::MusicInfo());
}

void SelectMusicItemView::ShowChallenge(const Params& params) {
    challengeScore->text = Format("{0:N0}", params.challengeScore);
    for (int place = 0; const auto& mark : challengeTries)
        mark->color = Palette::Named(place++ < params.challengeCount ? "pink" : "white/25");
    giveUp->SetActive(params.isSelected);
}

void SelectMusicItemView::Grow(float share) {
    const Vec2 size = plainSize.value + (chosenSize.value - plainSize.value) * share;
    GetRectTransform().SetSize(size);
    album->GetRectTransform().SetSize(size);
    chosenLook->Object().SetActive(share > 0);
    chosenLook->alpha = share;
}

void SelectMusicFoldingView::Refresh(const Param& param) {
    ShowOrStandIn(*emblem, param.emblemPath, lockTexture);
    openLook->SetActive(param.isOpened);
    for (const auto& part : tinted) part->color = param.color.WithAlpha(part->Alpha());
    star->color = ColorOf(param.difficult);
    starCount->text = param.starCount;
    groupName->text = param.groupName;
    playListHeader->text = param.playListHeader;
    playListCount->text = std::to_string(param.playListCount);
    playCount->text = std::to_string(param.playCount);
    plays->SetActive(param.groupCode >= 0);
    heart->Object().SetActive(param.groupCode >= 0);
    heart->UpdateFavorite(param.isFavorite);
    heart->Changed = [callback = param.callbackEvent, code = param.groupCode](bool isFavorite) {
        callback(isFavorite, code);
    };
}

void SelectMusicStarItemView::Refresh(const Params& params) {
    albumToday->Object().SetActive(params.dayInterval == 0);
    changeMusic->Object().SetActive(params.dayInterval == 0);
    album->Object().SetActive(params.dayInterval < 0);
    lockView->Object().SetActive(params.dayInterval > 0);
    if (params.dayInterval > 0) lockView->Refresh({params.itemParams.index + 1, params.itemParams.addScore});
    else (params.dayInterval == 0 ? albumToday : album)->Refresh(params.itemParams);
}

}
