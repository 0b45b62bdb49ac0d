#include "features/music/SelectMusicScene.h"

#include "app/frame/SceneControl.h"
#include "app/view/overlays/Fade.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "data/VideoControl.h"
#include "data/texts/ServerNoticeControl.h"
#include "features/cardbook/packs/VoiceControl.h"
#include "features/cards/InventoryControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/leagues/RecordControl.h"
#include "features/leagues/Standings.h"
#include "features/leagues/records/MyRecordInfoAssist.h"
#include "features/leagues/weekly/LeagueAssist.h"
#include "features/music/FavoriteControl.h"
#include "features/music/MusicRankingAssist.h"
#include "features/music/SelectMusicControl.h"
#include "features/music/TakeHeadphoneAssist.h"
#include "features/music/select/RehearsalPopups.h"
#include "features/music/select/SelectMusicView.h"
#include "features/services/GuideAssist.h"
#include "features/services/HelpAssist.h"
#include "features/signin/LoginControl.h"
#include "features/stage/GameControl.h"
#include "features/store/StoreAssist.h"
#include "foundation/BusKeys.h"
#include "native/BgmPlayer.h"
#include "native/SoundFx.h"
#include "orrery/stage/Input.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

namespace {

using Slots = SelectMusicControl;

const RegisterScene<SelectMusicScene> selectMusicScene{SCENE_TYPE::SelectMusic};

bool ShowsFolders() { return Slots::OPTION(LoginControl::SortType()) == Slots::OPTION::Group; }

const Slots::Slot* SlotAt(int index) {
    return size_t(index) < Slots::DisplayList.size() ? &Slots::DisplayList[size_t(index)] : nullptr;
}

void Greet() {
    constexpr auto greeting = VoiceControl::VoiceType::InSelectMusicScene;
    if (VoiceControl::IsVoiceUse(greeting)) VoiceControl::PlayVoice(greeting);
}

}

void SelectMusicScene::OnOpen() {
    Capabilities.insert("topView");
    sceneView = SceneViewComponent()->Object().Get<SelectMusicView>();
    BindEvents();
    Subscribe();
    sceneView->startLabel->Refresh();
    sceneView->RefreshAprilFoolButtonsState();
    ShowPlaces();
    sceneView->Hide();
    LoadingIndicator::Complete();
    Fade::Close();
    GameControl::LeagueModeSelect = GameControl::LEAGUE_TYPE::Weekly;
    if (GameControl::IsKestravaLeague() && VideoControl::Instance())
        VideoControl::Instance()->Open(SCENE_TYPE::SelectMusicStar);
    greeting_.Once(sceneView, 1.5f, Greet);

    SetState(STATE::TakeHeadphone);
    TakeHeadphoneAssist::Open(Method<&SelectMusicScene::SetStateHelp>(this));
}

void SelectMusicScene::ShowPlaces() {
    sceneView->leagueRankIconNumber->text =
        LeagueControl::MyRanking ? LeagueControl::PlaceText(LeagueControl::MyRank()) : "";
    if (sceneView->leagueView) sceneView->leagueView->Refresh();
}

void SelectMusicScene::BindEvents() {
    using enum SelectMusicView::EVENT;
    using Self = SelectMusicScene;
    SelectMusicView& view = *sceneView;
    view.BindEvent(Start, Method<&Self::OnStart>(this));
    view.BindEvent(Info, Method<&Self::OnInfo>(this));
    view.BindEvent(RewardInfo, Method<&Self::OnRewardInfo>(this));
    view.BindEvent(Challenge, Method<&Self::OnChallenge>(this));
    view.BindEvent(CollectEvent, Method<&Self::OnCollectEvent>(this));
    view.BindEvent(SelectGroup, Method<&Self::OnSelectGroup>(this));
    view.BindEvent(First, Method<&Self::OnFirst>(this));
    view.BindEvent(Difficult, Method<&Self::OnDifficult>(this));
    view.BindEvent(SortSelect, Method<&Self::OnFavoriteSelect>(this));
    view.BindEvent(SortType, Method<&Self::OnSortType>(this));
    view.BindEvent(Rehearsal, Method<&Self::OnRehearsal>(this));
    view.BindEvent(Step, Method<&Self::OnStep>(this));
    view.BindEvent(Sort, Delegate<void()>(this, [this] { OnSort(true); }));
    view.BindEvent(FavoriteToggle, Delegate<void()>(this, [this] { OnFavoriteToggle(false, true); }));
    view.BindEvent(RehearsalConfig, Delegate<void()>(this, [this] {
        RehearsalConfigPopup::Ask(Method<&Self::OnUpdateCardInfo>(this));
    }));
    view.BindEvent(Record, [] { MyRecordInfoAssist::Open({}); });
    view.BindEvent(Ranking, [] { MusicRankingAssist::Open({}); });
    view.BindEvent(MusicSceneHelp, [] { GuideAssist::Open(GuideType::Inventory, {}); });
    view.BindEvent(WeeklyLeague, [] { LeagueAssist::Open(LeagueAssist::TYPE::WeeklyLeague, {}); });
    view.slotView->BindEvent(SelectMusicSlotView::EVENT::Slot, Method<&Self::OnSelect>(this));
    view.slotView->BindEvent(SelectMusicSlotView::EVENT::Change, Method<&Self::OnChangeMusic>(this));
    view.eventButton->BindEvent(CollectEventButton::EVENT::Refresh, Method<&Self::OnRefreshCollect>(this));
}

// The receivers fall silent when the scene closes.
void SelectMusicScene::Subscribe() {
    for (const auto key : {BusKey::UserProfile, BusKey::UserNickname})
        MainBus::Add(key, Method<&SelectMusicScene::OnUpdateUserInfo>(this));
    for (const auto key : {BusKey::InventoryCardGet, BusKey::InventoryCardEquip, BusKey::InventoryCardUnequip})
        MainBus::Add(key, Method<&SelectMusicScene::OnUpdateCardInfo>(this));
    MainBus::Add(BusKey::UpdateBluetooth, Method<&SelectMusicView::OnBluetooth>(sceneView.Get()));
    MainBus::Add(BusKey::AutographSelectMusicRefresh, Method<&AutographLabel::Refresh>(&*sceneView->startLabel));
    StoreAssist::OnStoreOpen.Add(Method<&SelectMusicScene::OnStoreView>(this));
}

void SelectMusicScene::OnClose() {
    StopPreview();
    StoreAssist::OnStoreOpen.Remove(Method<&SelectMusicScene::OnStoreView>(this));
    FavoriteControl::CheckToSendFavoriteDatas();
}

void SelectMusicScene::OnUpdate() {
    preview.UpdateStopPreviewVolume();
    if (std::ranges::count(Input::Touches(), TouchPhase::Began, &Touch::phase))
        MainBus::Notify(BusKey::SelectMusicTouched);
}

void SelectMusicScene::OnBack() {
    if (sceneView->IsTouchLockActive() || State() >= int(STATE::LoadRankData)) return;
    if (sceneView->IsFavoritePanelShow()) return sceneView->SetOpenFavoriteArrow(false);
    SoundFx::Play(AssetSounds::SOUND_CANCEL);
    LoadingIndicator::ActiveWithSmooth();
    SetStateOpenScene(SCENE_TYPE::Lobby);
}

bool SelectMusicScene::IsBrowsing() const {
    return State() == int(STATE::WaitDone) || State() == int(STATE::InstallCheck);
}

void SelectMusicScene::SetStateHelp() {
    SetState(STATE::Help);
    HelpAssist::Open(HelpControl::STATE::Music, Method<&SelectMusicScene::SetStateLoadingData>(this));
}

void SelectMusicScene::SetStateLoadingData() {
    SetState(STATE::LoadingData);
    BgmPlayer::StopAll();
    LoadingIndicator::ActiveWithSmooth();
    FavoriteControl::GetFavoriteDatas(Method<&SelectMusicScene::OnFavoritesLoaded>(this));
}

// The list, and with it the mission's song, may depend on the favourites. Without them, those of the last time serve.
void SelectMusicScene::OnFavoritesLoaded(int code) {
    if (code != ResponseCode::OK)
        Log::Warning("SelectMusicScene.SetStateLoadingData.GetFavoriteDatas Error > " + std::to_string(code));
    MusicControl::UpdatePlayCount();
    GroupControl::UpdatePlayCount();
    MusicControl::UpdateFavorite();
    GroupControl::UpdateFavorite();
    RecordControl::CheckMonthlyAchievementTime();
    OnApplySort(-1, false);
    GameControl::UnlockMission::Update();
    ChooseSong();
    LoadingIndicator::Complete();
    OnApplySort(-1, true);
    SetStateWaitDone();
}

// The standings come last: nobody waits for them.
void SelectMusicScene::SetStateWaitDone() {
    SetState(STATE::WaitDone);
    sceneView->Show();
    sceneView->anim->Stop();
    sceneView->anim->Play();
    ServerNoticeControl::StartServerNotice();
    RefreshChallenge();
    OnRefreshCollect();
    SetDifficult(GameControl::SelectedDifficult());
    Standings::Renew(Method<&SelectMusicScene::ShowPlaces>(this));
    std::exchange(waiting_, nullptr)();
}

void SelectMusicScene::Refresh() { sceneView->slotView->Refresh(); }

void SelectMusicScene::ChooseSong() {
    const int16_t missionSong = GameControl::UnlockMission::GetMusicCode(GameControl::SelectedDifficult());
    const auto isListed = [songs = Slots::ListedSongs()](int16_t code) {
        return std::ranges::count(songs, code, &MusicEntry::Code) > 0;
    };
    if (GameControl::UriMusicType != GameControl::URI_MUSIC_TYPE::None) FollowLink();
    else if (isListed(missionSong)) GameControl::SetSelectedMusicCode(missionSong);
    else if (!isListed(GameControl::SelectedMusicCode())) SelectFirstMusic();
    UpdateSlots();
}

void SelectMusicScene::FollowLink() {
    using enum GameControl::URI_MUSIC_TYPE;
    const bool namesGroup = std::exchange(GameControl::UriMusicType, None) == Group;
    if (namesGroup) LoginControl::SetSortType(int(Slots::OPTION::Group));
    SortToDefault();
    MusicControl::UpdateDisplayList();
    GameControl::SetSelectedMusicCode(namesGroup ? SelectGroup(GameControl::UriCode) : int16_t(GameControl::UriCode));
}

void SelectMusicScene::OpenFolders(std::optional<int> folderTag) {
    Slots::Open(Slots::OPTION(LoginControl::SortType()), GameControl::SelectedDifficult(),
                folderTag ? std::span(&*folderTag, 1) : std::span<int>());
}

int16_t SelectMusicScene::SelectGroup(int16_t groupCode) {
    OpenFolders(Slots::GroupCodeToFolderTag(groupCode));
    for (const Slots::Slot& slot : Slots::DisplayList)
        if (slot.Music && slot.Music->GroupCode() == groupCode) return slot.Music->Code();
    return -1;
}

void SelectMusicScene::SelectFirstMusic() {
    OpenFolders(std::nullopt);
    if (ShowsFolders() && SlotAt(0)) OpenFolders(SlotAt(0)->Folder.FolderTag);
    const Slots::Slot* const first = SlotAt(ShowsFolders() ? 1 : 0);
    GameControl::SetSelectedMusicCode(first ? first->Music->Code() : int16_t(-1));
}

void SelectMusicScene::UpdateSlots() {
    const Ptr<MusicEntry> music = GameControl::SelectedMusic();
    OpenFolders(music && ShowsFolders() ? std::optional(Slots::ToFolderTag(*music)) : std::nullopt);
}

/// Makes the list anew from the slots, and goes to the chosen song.
void SelectMusicScene::ShowSelection() {
    UpdateMusicList();
    SelectMusic(GameControl::SelectedMusicCode(), true, false);
}

void SelectMusicScene::SelectMusic(int16_t musicCode, bool force, bool isTween) {
    if (!force && musicCode == GameControl::SelectedMusicCode()) return;
    GameControl::SetSelectedMusicCode(musicCode);
    if (musicCode >= 0 && Slots::FindMusicIndex(musicCode) < 0) {
        UpdateSlots();
        UpdateMusicList();
    }
    const int index = Slots::FindMusicIndex(musicCode);
    if (index < 0) return DeselectMusic(true);

    const Ptr<MusicEntry> music = SlotAt(index)->Music;
    preview.PlayPreview(music);
    ShowRecords(music);
    sceneView->slotView->chosenIndex = index;
    sceneView->slotView->JumpToDataIndex(index, isTween);
    sceneView->slotView->Refresh();
    sceneView->btnStart->interactable =
        GameControl::IsUnlock(*music) || GameControl::IsCanPlay(*music, GameControl::SelectedDifficult());
    OnUpdateCardInfo();
    SetDifficultToggle();
}

void SelectMusicScene::DeselectMusic(bool stopMusic) {
    GameControl::SetSelectedMusicCode(-1);
    if (stopMusic) preview.StopPreviewWithFadeOut();
    ShowRecords(nullptr);
    sceneView->slotView->chosenIndex = -1;
    sceneView->slotView->Refresh();
    sceneView->btnStart->interactable = false;
    OnUpdateCardInfo();
    SetDifficultToggle();
}

void SelectMusicScene::OnSelect(int index) {
    const Slots::Slot* const slot = SlotAt(index);
    if (!slot || !IsBrowsing()) return;
    const bool closes = !slot->Music && slot->Folder.IsOpened;
    SoundFx::Play(closes ? AssetSounds::SOUND_CANCEL : AssetSounds::SOUND_SELECT);
    if (slot->Music) SelectMusic(slot->Music->Code(), false, true);
    else SelectFolder(index, !closes);
}

/// A folder that is entered backwards opens on its last song.
void SelectMusicScene::SelectFolder(int index, bool open, int way) {
    const Slots::FoldableData folder = SlotAt(index)->Folder;
    OpenFolders(open ? std::optional(folder.FolderTag) : std::nullopt);
    sceneView->slotView->chosenIndex = -1;
    UpdateMusicList();
    const int header = Slots::FindHeaderIndex(folder.FolderTag);
    sceneView->slotView->JumpToDataIndex(header, false);
    if (open) return SelectMusic(SlotAt(header + (way < 0 ? folder.SubSlotCount : 1))->Music->Code(), true, true);
    DeselectMusic(false);
    StopPreview();
}

void SelectMusicScene::OnStep(int way) {
    if (!IsBrowsing()) return;
    const int chosen = Slots::FindMusicIndex(GameControl::SelectedMusicCode());
    int next = chosen < 0 ? 0 : chosen + way;
    if (SlotAt(next) && !SlotAt(next)->Music && SlotAt(next)->Folder.IsOpened) next += way;
    if (!SlotAt(next)) return;
    SoundFx::Play(AssetSounds::SOUND_SELECT);
    if (SlotAt(next)->Music) SelectMusic(SlotAt(next)->Music->Code(), false, true);
    else SelectFolder(next, true, way);
}

void SelectMusicScene::OnDifficult(int index) {
    if (!IsBrowsing()) return SetDifficultToggle();
    SoundFx::Play(
        std::array{AssetSounds::SOUND_EASY, AssetSounds::SOUND_NORMAL, AssetSounds::SOUND_HARD}.at(size_t(index)));
    SetDifficult(Difficult(index));
    UpdateSlots();
    ShowSelection();
}

void SelectMusicScene::SetDifficult(Difficult difficult) {
    GameControl::SetSelectedDifficult(difficult);
    SetDifficultToggle();
    if (VideoControl::Instance()) VideoControl::Instance()->Open(SCENE_TYPE::SelectMusic);
}

void SelectMusicScene::SetDifficultToggle() {
    const Difficult difficult = GameControl::SelectedDifficult();
    sceneView->RefreshDifficult(difficult,
                                GameControl::ChallengeMission::IsMision(GameControl::SelectedMusicCode(), difficult));
}

}
