#include "features/livetheme/stage/LiveThemePopup.h"

#include "app/view/Pictures.h"
#include "app/view/ViewControl.h"
#include "features/shared/ViewData.h"
#include "foundation/OrreryExtension.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LiveThemePopup> liveThemePopup{
    "LiveThemePopup",
    {
        {"OnSound", &LiveThemePopup::OnSound},
        {"OnVideo", &LiveThemePopup::OnVideo},
        {"OnCard", &LiveThemePopup::OnCard},
        {"OnRotateReset", &LiveThemePopup::OnRotateReset},
        {"OnPortraitLiveThemeiew", &LiveThemePopup::OnPortraitLiveThemeiew},
        {"OnLandscapeLiveThemeiew", &LiveThemePopup::OnLandscapeLiveThemeiew},
    },
};

void LiveThemePopup::OnBuildContents() {
    Popup::OnBuildContents();
    const LiveThemeItem& theme = *GetParam<Params>().theme;
    for (const auto& image : emblem) ShowOrStandIn(*image, theme.Group->EmblemImagePath());
    for (const auto& label : groupName) label->text = theme.Group->Name();
    for (const auto& label : liveThemeName) label->text = theme.LiveTheme->LocaleName();
    for (const auto& mark : leader) mark->SetActive(GetParam<Params>().isLeader);
    AddMembers();
    OnLandscapeLiveThemeiew();
    stage->HideLiveThemeCanvas();
}

void LiveThemePopup::AddMembers() {
    const auto& cards = GetParam<Params>().theme->ThemeCardItemList;
    const bool areMany = std::ssize(cards) > fewCards;
    themeCards.Fill(cards, [&](LiveThemeCardSmallView& view, const Ptr<ThemeCardItem>& card) {
        view.Refresh(card);
        if (areMany) Rect::Of(*view.Object().Parent()).SetSize(smallCard);
    });
    wideTools->SetActive(!areMany);
    narrowTools->SetActive(areMany);
}

void LiveThemePopup::OnRefresh() {
    Popup::OnRefresh();
    RefreshButton();
    for (int seat = 0; seat < std::ssize(themeCards); ++seat)
        themeCards.ObjectAt(size_t(seat))
            .Find("Selected")
            ->SetActive(seat == GetParam<Params>().card->GetArtistIndex());
    if (changing_) changing_->Cancel();
    changing_ = AddTask(this, ChangeCard());
}

// The card spins meanwhile, and is swapped while its back is seen. The first one has nothing to wait for.
Task LiveThemePopup::ChangeCard() {
    constexpr float untilAura = 0.35f, untilCard = 0.5f, untilFree = 1.2f;
    const Ptr<LiveThemeEntry> theme = GetParam<Params>().theme->LiveTheme;
    const bool isFirst = !stage->GetLiveThemeState();
    AddTorque::isAvailableRotate = false;
    SetLocked(!isFirst);
    stage->HideAura();
    if (isFirst) ShowCard();
    stage->RotateAnimationPlay();
    co_await Seconds(untilAura);
    if (theme->IsLiveThemeAura())
        stage->RefreshAura(theme->LiveThemeAuraPreset(), Color::Of(theme->LiveThemeAuraColor()));
    co_await Seconds(untilCard - untilAura);
    if (!isFirst) ShowCard();
    co_await Seconds(untilFree - untilCard);
    AddTorque::isAvailableRotate = true;
    SetLocked(false);
}

void LiveThemePopup::ShowCard() {
    const Params& params = GetParam<Params>();
    ShowOrStandIn(*background, params.card->LiveThemeCard->ArtistBgImage);
    OrreryExtension::ForcePlay(backgroundAnim, true);
    for (const auto& label : artistName) label->text = params.card->LiveThemeCard->ArtistData->Name();
    stage->SetLiveThemeCanvas({ViewData::GetLargeLiveThemeViewData(*params.card), params.videoFileUrl},
                              {this, [this](bool isShown) {
        if (!isShown) DoEvent(EVENT::VideoDamaged);
    }});
}

void LiveThemePopup::RefreshButton() {
    const auto show = [this](const List<Bound<Button>>& buttons, LiveThemeItemState state) {
        for (const auto& button : buttons) {
            button->Object().SetActive(state != LiveThemeItemState::NONE);
            button->interactable = state == LiveThemeItemState::ON && !isVideoPlaying_ && !isSoundPlaying_;
        }
    };
    show(soundButton, GetParam<Params>().card->soundState);
    show(videoButton, GetParam<Params>().card->videoState);
}

bool LiveThemePopup::VideoPlay() {
    isVideoPlaying_ = stage->PlayVideo(Method<&LiveThemePopup::VideoStop>(this));
    RefreshButton();
    return isVideoPlaying_;
}

void LiveThemePopup::VideoStop() {
    isVideoPlaying_ = false;
    stage->CurrentVideoStop();
    RefreshButton();
}

void LiveThemePopup::SetSoundPlaying(bool isPlaying) {
    isSoundPlaying_ = isPlaying;
    RefreshButton();
}

void LiveThemePopup::OnPortraitLiveThemeiew() {
    stage->SetPortraitRotateCard();
    portraitThemeUI->SetActive(true);
    cardArea->SetActive(false);
}

void LiveThemePopup::OnLandscapeLiveThemeiew() {
    stage->SetLandscapeCard();
    portraitThemeUI->SetActive(false);
    cardArea->SetActive(true);
}

void LiveThemePopup::OnBack() {
    if (cardArea->IsActive()) Popup::OnBack();
    else OnLandscapeLiveThemeiew();
}

void LiveThemePopup::OnClose() {
    if (changing_) changing_->Cancel();
    AddTorque::isAvailableRotate = true;
    isVideoPlaying_ = isSoundPlaying_ = false;
    stage->SetLandscapeCard();
    stage->HideLiveThemeCanvas();
}

}
