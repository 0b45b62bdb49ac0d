// The way to the stage, and the buttons that lead elsewhere.

#include "features/music/SelectMusicScene.h"

#include "app/frame/SceneControl.h"
#include "app/view/overlays/Fade.h"
#include "app/view/overlays/TopViewControl.h"
#include "app/view/popups/InstallAssist.h"
#include "client/NetworkControl.h"
#include "data/VideoControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/ChangeGroupAssist.h"
#include "features/cardbook/packs/VoiceControl.h"
#include "features/cards/InventoryControl.h"
#include "features/events/CollectEventAssist.h"
#include "features/events/CollectEventControl.h"
#include "features/events/EventMissionAssist.h"
#include "features/goods/store/PopupStoreControl.h"
#include "features/music/MusicEntry.h"
#include "features/music/select/RehearsalPopups.h"
#include "features/music/select/SelectMusicView.h"
#include "features/services/TutorialControl.h"
#include "features/stage/GameControl.h"
#include "features/store/Checkout.h"
#include "native/SoundFx.h"
#include "orrery/base/text/Format.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

void SelectMusicScene::WhenReady(Callback ask) {
    const Ref<SelectMusicScene> scene = dynamic_cast<SelectMusicScene*>(SceneControl::SceneInstance().Get());
    if (scene && scene->State() < int(STATE::WaitDone)) scene->waiting_ = std::move(ask);
    else ask();
}

void SelectMusicScene::OfferHeadphones() {
    WhenReady([held = UserControl::Headphone()] {
        if (UserControl::Headphone() > held) return;
        PopupStoreControl::Increase(PrintSight::SELECT_MUSIC, ActionType::SHORTAGE_HEADPHONE);
        Checkout::LeadToStore(ResponseCode::NOT_ENOUGH_HEADPHONE, {});
    });
}

void SelectMusicScene::OnStart() {
    if (!IsBrowsing() || !GameControl::SelectedMusic()) return;
    SoundFx::Play(AssetSounds::SOUND_SELECT);
    if (TutorialControl::IsCompleted() && UserControl::Headphone() < 1) OfferHeadphones();
    else SetStateInstallCheck();
}

void SelectMusicScene::SetStateInstallCheck() {
    SetState(STATE::InstallCheck);
    GameControl::PlayMode = GameControl::PLAYMODE_TYPE::Game;
    if (GameControl::LeagueMode != GameControl::LEAGUE_TYPE::Weekly)
        GameControl::isAprilHardOn = GameControl::isFoolHardOn = false;
    InstallMusicAssist::Open({this, [this](bool isInstalled) {
        if (isInstalled) SetStateLoadRankData();
    }});
}

void SelectMusicScene::SetStateLoadRankData() {
    SetState(STATE::LoadRankData);
    LoadingIndicator::ActiveWithSmooth();
    FetchStreamedSong(Method<&SelectMusicScene::LoadRankAndGo>(this));
}

void SelectMusicScene::FetchStreamedSong(Callback then) {
    if (!NetworkControl::CheckDownloadable) return then();
    const auto tellFailure = [] {
        LoadingIndicator::Complete();
        ViewControl::OpenDownloadFailedPopup();
    };
    const auto onProgress = [=, this](float, bool isDone, bool isFailed) {
        if (isFailed) SetStateOpenScene(SCENE_TYPE::Lobby, tellFailure);
        else if (isDone) then();
    };
    AssetControl::DownloadMusic(GameControl::SelectedMusic()->InstallPaths(), {this, onProgress});
}

void SelectMusicScene::LoadRankAndGo() {
    SongRecords::LoadWorldRecord(GameControl::SelectedMusicCode(), false, {this, [this](const SongRecords::RankData&) {
        constexpr auto voice = VoiceControl::VoiceType::SelectMusic_Start;
        LoadingIndicator::Complete();
        VoiceControl::IsVoiceUse(voice) ? VoiceControl::PlayVoice(voice) : SoundFx::Play(AssetSounds::SOUND_START);
        ConsumeTickets(TutorialControl::IsCompleted() ? 1 : 0);
    }});
}

void SelectMusicScene::ConsumeTickets(int count) {
    sceneView->ShowTouchLock();  // a sort could still take the song away
    if (count < 1) return SetStateGoToIngame();
    TopViewControl& top = *TopViewControl::Instance();
    top.PlayConsumeTicket(top.GetPlayItemCount(), count, Method<&SelectMusicScene::SetStateGoToIngame>(this));
}

void SelectMusicScene::SetStateGoToIngame() {
    SetState(STATE::GoToIngame);
    preview.StopPreviewWithFadeOut();
    Fade::Out(Fade::black, 0.5f, {this, [this] {
        if (VideoControl::Instance()) VideoControl::Instance()->Close();
        SetStateOpenScene(SCENE_TYPE::IngameLoading);
    }});
}

void SelectMusicScene::RefreshChallenge() {
    using Challenge = GameControl::ChallengeMission;
    sceneView->SetChallengeState(Challenge::IsMision() ? std::optional(Difficult(Challenge::MusicDifficult))
                                                       : std::nullopt,
                                 Challenge::TryCount);
}

void SelectMusicScene::OnChallenge() {
    if (!IsBrowsing() || !GameControl::ChallengeMission::IsMision()) return;
    GameControl::SetSelectedMusicCode(GameControl::ChallengeMission::MusicCode);
    SetDifficult(Difficult(GameControl::ChallengeMission::MusicDifficult));
    SortToDefault();
    OnSort(true);
}

void SelectMusicScene::AskToGiveUpChallenge() {
    const Delegate<void()> onGivenUp{this, [this] {
        RefreshChallenge();
        ShowSelection();
    }};
    const auto onSure = [onGivenUp](bool isSure) {
        if (!isSure) return;
        LoadingIndicator::ActiveWithSmooth();
        GameControl::ChallengeMission::GiveUp([onGivenUp] {
            LoadingIndicator::Complete();
            onGivenUp();
        });
    };
    ViewControl::OpenLocalePopup(9, [onSure](bool givesUp) {
        if (givesUp) ViewControl::OpenLocalePopup(10, onSure);
    });
}

void SelectMusicScene::OnRehearsal(int isOn) {
    if (!IsBrowsing()) return sceneView->RefreshRehearsal();
    if (isOn) RehearsalCautionPopup::Ask(Method<&SelectMusicScene::SetRehearsal>(this));
    else SetRehearsal(false);
}

void SelectMusicScene::SetRehearsal(bool isOn) {
    GameControl::SetSelectedRehearsal(isOn ? Rehearsal::REHEARSAL : Rehearsal::STANDARD);
    RehearsalToggleSetup();
}

// A rehearsal has neither a challenge nor tickets to collect, and may have another deck.
void SelectMusicScene::RehearsalToggleSetup() {
    sceneView->RefreshRehearsal();
    sceneView->slotView->Refresh();
    RefreshChallenge();
    OnRefreshCollect();
    SetDifficultToggle();
    OnUpdateCardInfo();
}

void SelectMusicScene::OnRefreshCollect() {
    if (!CollectEventControl::CheckEventData()) return RefreshCollectEvent();
    sceneView->eventButton->Inactive();  // it would ask again in each frame
    EventMissionAssist::GetEventMissionList(Method<&SelectMusicScene::RefreshCollectEvent>(this));
}

void SelectMusicScene::RefreshCollectEvent() {
    CollectEventButton& button = *sceneView->eventButton;
    button.Object().SetActive(CollectEventControl::IsItemCollectTime());
    if (!button.IsActivate()) return;
    button.Refresh(CollectEventControl::IconPath(), LocaleControl::GetString(40103045),
                   Format("+ {0:N0}", CollectEventControl::TicketCount()), CollectEventControl::GetItemEndTime());
}

void SelectMusicScene::OnCollectEvent() {
    if (!CollectEventControl::IsItemCollectTime()) return OnRefreshCollect();
    CollectEventAssist::Open({this, [this](bool) { OnRefreshCollect(); }}, {});
}

void SelectMusicScene::OnInfo() {
    if (!IsBrowsing() || !GameControl::SelectedMusic()) return;
    InventoryControl::SetSelectedGroupCode(GameControl::SelectedMusic()->GroupCode());
    LoadingIndicator::ActiveWithSmooth();
    SetStateOpenScene(SCENE_TYPE::Inventory);
}

void SelectMusicScene::OnSelectGroup() {
    ChangeGroupAssist::Open(-1,
                            {this,
                             [this](bool isOk, int groupCode) {
        if (!isOk) return;
        GameControl::SetSelectedMusicCode(SelectGroup(int16_t(groupCode)));
        OnApplySort(-1, true);
    }},
                            true);
}

void SelectMusicScene::OnFirst() {
    sceneView->slotView->JumpToDataIndex(0, false);
    sceneView->DoSortAnimation();
}

}
