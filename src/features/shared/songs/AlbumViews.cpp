#include "features/shared/songs/AlbumViews.h"

#include "app/view/Pictures.h"
#include "data/texts/LocaleControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<AlbumItemView> albumItemView{"AlbumItemView"};
static const Register<AlbumBonusTag> albumBonusTag{"AlbumBonusTag"};
static const Register<AlbumStarItemView> albumStarItemView{"AlbumStarItemView"};
static const Register<AlbumLockView> albumLockView{"AlbumLockView"};

Color ColorOf(Difficult difficult) { return Palette::Named(std::array{"green", "cyan", "pink"}.at(size_t(difficult))); }

void AlbumView::ShowAlbum(const AlbumParams& params) {
    if (std::exchange(shownPath_, params.albumPath) != params.albumPath || !album->IsEnabled())
        ShowOrStandIn(*album, params.albumPath);
    fill->color = params.bgColor;
    musicName->text = params.musicName;
    musicName->color = params.fontColor;
    groupName->text = params.groupName;
    groupName->color = params.fontColor.WithAlpha(0.78f);
}

void AlbumItemView::Refresh(const Params& params, bool isHideStars) {
    ShowAlbum(params);
    starBase->SetActive(!isHideStars);
    UpdateStar(params.isCleared ? params.starCount : 0, params.difficult);
}

void AlbumItemView::UpdateStar(int starCount, Difficult difficult) {
    for (int place = 0; const auto& star : stars)
        star->color = place++ < starCount ? ColorOf(difficult) : Palette::Named("white/22");
}

void AlbumBonusTag::ShowBonus(int dayIndex, int percent, bool pulses) {
    Object().SetActive(percent >= 1);
    addScore->text = Format("+{0}<size=14><b> %</b></size>", percent);
    if (size_t(dayIndex) < tagSprites.value.size()) tagImage->sprite = tagSprites.value[size_t(dayIndex)];
    if (pulses && percent >= 1) tagAnimation->Play();
    else tagAnimation->Stop();
}

void AlbumStarItemView::Refresh(const Params& params) {
    ShowAlbum(params);
    score->text = Format("{0:N0}", params.score);
    reflection->color = params.bgColor.WithAlpha(0.5f);
    if (tagObject) tagObject->ShowBonus(params.index, params.addScore, true);
}

void AlbumLockView::Refresh(const Params& params) {
    constexpr int daysOfAWeek = 7, firstLitDay = 6;
    if (params.day < 1 || params.day > daysOfAWeek) return;
    const bool isLit = params.day >= firstLitDay && params.addScore >= 1;
    dayText->text = FormatOrLog(LocaleControl::GetString(36013101), params.day);
    circleImage->fillAmount = float(params.day) / daysOfAWeek;
    tagObject->ShowBonus(params.day - 1, params.addScore, isLit);
    lightAnimation->Object().SetActive(isLit);
    if (isLit) lightAnimation->Play(params.day == daysOfAWeek ? "add_score2" : "add_score1");
}

}
