#include "features/music/select/SelectMusicView.h"

#include "app/frame/Scene.h"
#include "app/view/Pictures.h"
#include "app/view/overlays/TopViewControl.h"
#include "data/AssetSounds.h"
#include "features/cardbook/GroupControl.h"
#include "features/music/MusicEntry.h"
#include "features/signin/LoginControl.h"
#include "features/stage/GameControl.h"
#include "native/SoundFx.h"
#include "orrery/canvas/ScreenKeys.h"
#include "orrery/scene/Register.h"
#include "orrery/stage/Input.h"

namespace kestrava {

namespace {

using SongScreen = SelectMusicView;
using SongEvent = SelectMusicView::EVENT;

const Register<SelectMusicView> selectMusicView{
    "SelectMusicView",
    {
        {"OnRecord", &SongScreen::Raise<SongEvent::Record>},
        {"OnRanking", &SongScreen::Raise<SongEvent::Ranking>},
        {"OnStart", &SongScreen::Raise<SongEvent::Start>},
        {"OnChallenge", &SongScreen::Raise<SongEvent::Challenge>},
        {"OnClickCardHelp", &SongScreen::Raise<SongEvent::MusicSceneHelp>},
        {"OnFavoriteSort", &SongScreen::Raise<SongEvent::FavoriteToggle>},
        {"OnClickWeeklyLeague", &SongScreen::Raise<SongEvent::WeeklyLeague>},
        {"OnSelectGroup", &SongScreen::Raise<SongEvent::SelectGroup>},
        {"OnFirst", &SongScreen::Raise<SongEvent::First>},
        {"OnRehearsalConfig", &SongScreen::Raise<SongEvent::RehearsalConfig>},
        {"OnSortType", &SongScreen::OnSortType},
        {"OnSortChange", &SongScreen::OnSortChange},
        {"OnFavoriteArrow", &SongScreen::OnFavoriteArrow},
        {"OnRehearsal", &SongScreen::OnRehearsal},
        {"OnAprilFool", &SongScreen::OnAprilFool},
        {"OnBack", &SongScreen::OnBack},
    },
};

void LockTopBar(bool isLocked) {
    if (const Ref<TopViewControl> top = TopViewControl::Instance()) top->TouchLockEnable(isLocked);
}

/// The plates of songs are dark: this is the same hue at full strength.
Color Brightened(Color color) { return (color * (1 / std::max({color.r, color.g, color.b, 0.01f}))).WithAlpha(1); }

}

void SelectMusicView::OnBuild() {
    Object().GetBelow<ScreenKeys>()->OnKey = Method<&SelectMusicView::OnKey>(this);
    infoView->button->Clicked.Add(Method<&SongScreen::Raise<EVENT::Info>>(this));
    eventButton->button->Clicked.Add(Method<&SongScreen::Raise<EVENT::CollectEvent>>(this));
    if (leagueView)
        leagueView->BindEvent(SelectMusicLeagueView::EVENT::Reward,
                              Method<&SongScreen::Raise<EVENT::RewardInfo>>(this));
    for (int index = 0; index < std::ssize(levelButtons); ++index)
        levelButtons.at(size_t(index))->toggle->ValueChanged.Add({this, [=, this](bool) {
            OnClickLevelButton(index);
        }});
}

void SelectMusicView::OnDestroy() {
    if (touchLock && IsTouchLockActive()) LockTopBar(false);
}

void SelectMusicView::Show() {
    SceneView::Show();
    sortPanel->SetActive(false);
    RefreshRehearsal();
    OnBluetooth();
}

void SelectMusicView::ShowGround(const Ptr<MusicEntry>& music) {
    songLight->CrossFadeColor(music ? Brightened(music->AlbumColorBg) : Palette::Named("violet"), 0.5f);
    const Ptr<DownloadPath> path = music && music->Group ? music->Group->EmblemImagePath() : nullptr;
    if (songEmblem && std::exchange(shownEmblem_, path) != path) ShowOrStandIn(*songEmblem, path);
}

void SelectMusicView::RefreshDifficult(Difficult difficult, bool isMission) {
    selectedIndex_ = int(difficult);
    for (int index = 0; const auto& level : levelButtons) level->Refresh(index++ == selectedIndex_, isMission);
}

void SelectMusicView::OnClickLevelButton(int index) {
    if (selectedIndex_ >= 0 && levelButtons.at(size_t(index))->toggle->IsOn()) DoEvent(EVENT::Difficult, index);
}

void SelectMusicView::SetChallengeState(std::optional<Difficult> difficult, int tries) {
    btnChallenge->Object().SetActive(difficult.has_value());
    challengeTries->text = std::to_string(tries);
    for (int index = 0; const auto& level : levelButtons)
        level->challengeIcon->SetActive(Difficult(index++) == difficult);
}

void SelectMusicView::RefreshRehearsal() {
    toggleRehearsal->SetOnWithoutNotify(GameControl::RehearsalModeState());
    rehearsalBg->SetActive(GameControl::RehearsalModeState());
}

void SelectMusicView::OnBluetooth() { bluetooth->SetActive(GameControl::IsBluetooth()); }

void SelectMusicView::RefreshAprilFoolButtonsState() {
    const bool isTheTime = GameControl::IsAprilFoolPeriod();
    if (!isTheTime) GameControl::isAprilHardOn = GameControl::isFoolHardOn = false;
    april->Object().SetActive(isTheTime);
    april->SetOnWithoutNotify(GameControl::isAprilHardOn);
    fool->Object().SetActive(isTheTime);
    fool->SetOnWithoutNotify(GameControl::isFoolHardOn);
}

void SelectMusicView::OnAprilFool() {
    GameControl::isAprilHardOn = april->IsOn();
    GameControl::isFoolHardOn = fool->IsOn();
}

void SelectMusicView::RefreshSortControls(bool allowsFavorites) {
    if (sortTypes.empty()) return;
    const bool showsGroups = LoginControl::SortType() != 0;
    sortTypes.at(showsGroups)->SetOnWithoutNotify(true);
    btnSelectGroup->SetActive(showsGroups);
    favoriteSwitch->interactable = allowsFavorites;
    favoriteSwitch->SetOnWithoutNotify(LoginControl::IsFavoriteSort());
    const bool areWorldOrdersRefused = showsGroups || LoginControl::IsFavoriteSort();
    for (const auto& order : worldOrders) order->alpha = areWorldOrdersRefused ? 0.4f : 1;
}

void SelectMusicView::OnSortType(int index) {
    if (sortTypes.at(size_t(index))->IsOn()) DoEvent(EVENT::SortType, index);
}

void SelectMusicView::SetOpenFavoriteArrow(bool isOpen) {
    sortPanel->SetActive(isOpen);
    if (isOpen) Events::Select(sortMenu->GetBelow<Button>()->Object());  // where the keys begin
    SoundFx::Play(AssetSounds::SOUND_SLIDEGROUPLIST);
}

void SelectMusicView::DoSortAnimation() {
    ShowTouchLock();
    if (dropping_) dropping_->Cancel();
    dropping_ = AddTask(this, DropCells());
}

// A list makes its cells late in the frame.
Task SelectMusicView::DropCells() {
    Rect& list = slotView->scroller->GetRect();
    list.alpha = 0;
    co_yield NextFrame();
    list.alpha = 1;
    slotView->DropCells();
    while (slotView->IsDropping()) co_yield NextFrame();
    HideTouchLock();
}

void SelectMusicView::ShowTouchLock() {
    touchLock->SetActive(true);
    LockTopBar(true);
    unlock_.Once(this, sortAnimationCoolTime, Method<&SelectMusicView::HideTouchLock>(this));
}

void SelectMusicView::HideTouchLock() {
    unlock_.Stop();
    touchLock->SetActive(false);
    LockTopBar(false);
}

void SelectMusicView::OnBack() { DoEvent(SYSTEM_EVENT::Back); }

bool SelectMusicView::OnKey(const KeyEvent& event) {
    const int across = (event.key == Key::Right) - (event.key == Key::Left);
    const int upwards = (event.key == Key::Up) - (event.key == Key::Down);
    if (IsFavoritePanelShow() || (!across && !upwards && event.key != Key::Home)) return false;
    if (IsTouchLockActive() || selectedIndex_ < 0) return true;
    if (across) DoEvent(EVENT::Step, across);
    else if (!upwards) DoEvent(EVENT::First);
    else if (size_t(selectedIndex_ + upwards) < levelButtons.size())
        DoEvent(EVENT::Difficult, selectedIndex_ + upwards);
    return true;
}

}
