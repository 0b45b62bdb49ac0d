#include "app/frame/SceneControl.h"
#include "app/view/Pictures.h"
#include "app/view/parts/Price.h"
#include "features/cardbook/GroupControl.h"
#include "features/leagues/KestravaLeagueControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/leagues/star/RozaVoraruRewardAssist.h"
#include "features/music/MusicEntry.h"
#include "features/music/SelectMusicScene.h"
#include "features/music/select/SelectMusicView.h"
#include "features/music/star/ChangeMusicPopup.h"
#include "features/services/HelpAssist.h"
#include "features/shared/ViewData.h"
#include "features/shared/ranks/RozaVoraruPopups.h"
#include "features/stage/GameControl.h"
#include "features/stage/StarLeagueFee.h"
#include "features/store/Checkout.h"
#include "native/BgmPlayer.h"
#include "native/SoundFx.h"
#include "orrery/base/text/Format.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

namespace {

using League = KestravaLeagueControl;

AlbumStarItemView::Params AlbumOfDay(const League::MusicData& week, int index) {
    const auto& day = week.MusicInfoArray().at(size_t(index));
    AlbumStarItemView::Params album =
        ViewData::GetAlbumStarItemViewData(index, week.MusicDataArray.at(size_t(index)), day->score, day->changeCount);
    album.index = index;
    return album;
}

/// The seven songs of the star league's week, of which today's can be played or swapped.
class SelectMusicStarScene : public SelectMusicScene {
private:
    void OnOpen() override {
        GameControl::LeagueMode = GameControl::LEAGUE_TYPE::Kestrava;
        GameControl::SetSelectedRehearsal(Rehearsal::STANDARD);  // a link may lead here past the lobby
        SelectMusicScene::OnOpen();
    }

    void OnUpdate() override {
        SelectMusicScene::OnUpdate();
        sceneView->leagueView->UpdateRemainingTime(LeagueControl::RemainingTime());
    }

    void SetStateHelp() override {
        SetState(STATE::Help);
        HelpAssist::Open(HelpControl::STATE::StarMusic, Method<&SelectMusicStarScene::SetStateLoadingData>(this));
    }

    void SetStateLoadingData() override {
        SetState(STATE::LoadingData);
        StopPreview();
        BgmPlayer::StopAll();
        LoadingIndicator::ActiveWithSmooth();
        League::GetMusic({this, [this](int code) {
            LoadingIndicator::Complete();
            if (code == ResponseCode::OK && GameControl::SelectedMusic()) return SetStateUpdateData();
            ViewControl::OpenGetDataFailedPopup(
                code, ViewControl::Done(this, [this] { SetStateOpenScene(SCENE_TYPE::Lobby); }));
        }});
    }

    void SetStateUpdateData() {
        SetState(STATE::Wait);
        sceneView->leagueView->Refresh();
        ShowWeek();
        AssetControl::PathList jackets;
        for (const Ptr<MusicEntry>& music : League::Music->MusicDataArray)
            if (music) jackets.push_back(music->AlbumImagePath);
        PreloadPictures(jackets, {this, [this] {
            SetStateWaitDone();
            sceneView->DoSortAnimation();
        }});
    }

    void ShowWeek() {
        UpdateMusicList();
        SelectMusic(-1, true, false);
        UpdateStartButton();
    }

    void UpdateStartButton() {
        const StarLeagueFee fee = StarLeagueFee::OfNextPlay();
        sceneView->playCostIcon->Object().SetActive(!fee.IsTicketPlay());
        sceneView->playCostIcon->sprite = Currency(fee.currency).Icon();
        sceneView->playCostText->text =
            fee.IsTicketPlay() ? Format("{0}/{1}", fee.ticketPlaysLeft, fee.ticketPlays) : Format("{0:N0}", fee.amount);
        sceneView->ticketCost->text = Format("−{0}", fee.amount);
        sceneView->ticketCost->Object().Parent()->SetActive(fee.IsTicketPlay());
    }

    void UpdateSlots() override {}

    void UpdateMusicList() override {
        using Cell = SelectMusicSlotCellView;
        const Ptr<League::MusicData> week = League::Music;
        const auto paramAt = [week](int index) -> Cell::Param {
            return SelectMusicStarItemView::Params{index + 1 - week->Today(), AlbumOfDay(*week, index)};
        };
        sceneView->slotView->largeCellIndex = week->Today() - 1;
        sceneView->slotView->SetSlot({int(week->MusicInfoArray().size()), [](int) { return Cell::TYPE::MusicStar; },
                                      paramAt, SelectMusicSlotView::EVENT::Change});
    }

    // Whatever is asked for, it is today's song.
    void SelectMusic(int16_t, bool, bool isTween) override {
        const Ptr<MusicEntry> music = GameControl::SelectedMusic();
        if (!music) return;
        preview.PlayPreview(music);
        sceneView->groupName->text = music->DisplayGroupName();
        sceneView->emblem->UpdateEmblem(music->Group ? music->Group->EmblemImagePath() : nullptr);
        OnUpdateCardInfo();
        sceneView->slotView->JumpToDataIndex(League::Music->Today() - 1, isTween);
    }

    void SetDifficult(Difficult difficult) override {
        GameControl::SetSelectedDifficult(difficult);
        sceneView->RefreshDifficult(difficult, false);
    }

    void OnUpdateUserInfo() override {}
    void OnStep(int) override {}
    void OnRewardInfo() override { RozaVoraruRewardAssist::Open({}); }

    void OnStart() override {
        if (!IsBrowsing()) return;
        SoundFx::Play(AssetSounds::SOUND_SELECT);
        if (League::Music->IsExpired()) return BeginNewDay();
        const StarLeagueFee fee = StarLeagueFee::OfNextPlay();
        if (fee.IsAffordable()) return fee.IsTicketPlay() ? SetStateInstallCheck() : AskToPay(fee);
        if (fee.IsTicketPlay()) return OfferHeadphones();
        const int shortage = fee.currency == StarLeagueFee::Currency::RhythmPoint
                                 ? ResponseCode::NOT_ENOUGH_RHYTHM_POINT
                                 : ResponseCode::NOT_ENOUGH_DIAMOND;
        Checkout::LeadToStore(shortage, {});
    }

    void BeginNewDay() {
        LoadingIndicator::ActiveWithSmooth();
        League::GetRank({this, [this](int code) {
            LoadingIndicator::Complete();
            if (code == ResponseCode::OK) SetStateLoadingData();
        }});
    }

    void AskToPay(const StarLeagueFee& fee) {
        constexpr PopupTexts texts{.icon = 21700034, .title = 21700040, .message = 21700036, .ok = 21700037};
        auto params = texts.ToParams<RozaVoraruFeePlayPopup::Params>();
        params.isInPoints = fee.currency == StarLeagueFee::Currency::RhythmPoint;
        params.price = fee.amount;
        ViewControl::OpenPopup("Custom/Popup_RozaVoraru_FeePlay", params,
                               ViewControl::WhenAnswered({this, [this](bool pays) {
            if (pays) SetStateInstallCheck();
        }}));
    }

    void SetStateLoadRankData() override {
        SetState(STATE::LoadRankData);
        LoadingIndicator::ActiveWithSmooth();
        const auto go = [this](const SongRecords::RankData&) {
            LoadingIndicator::Complete();
            SoundFx::Play(AssetSounds::SOUND_START);
            const StarLeagueFee fee = StarLeagueFee::OfNextPlay();
            ConsumeTickets(fee.IsTicketPlay() ? fee.amount : 0);
        };
        FetchStreamedSong({this, [this, go] {
            SongRecords::LoadWorldRecord(GameControl::SelectedMusic()->Code(), true, {this, go});
        }});
    }

    void OnChangeMusic(int index) override {
        if (!IsBrowsing()) return;
        if (League::Music->IsExpired()) return BeginNewDay();
        const TimeSpan left = LeagueControl::RemainingTime();
        if (left > TimeSpan() && left.Hours() * 60 + left.Minutes() <= 30) {
            constexpr PopupTexts tooLate{.icon = 21700034, .title = 21700035, .message = 21700045, .ok = 21700046};
            ViewControl::OpenNoticePopup(tooLate.ToParams());
            return;
        }
        SoundFx::Play(AssetSounds::SOUND_SELECT);
        constexpr PopupTexts texts{.icon = 21700034, .title = 21700035, .message = 21700038, .ok = 21700053};
        auto params = texts.ToParams<ChangeMusicPopup::Params>();
        params.itemParams = AlbumOfDay(*League::Music, index);
        params.preview = {this, [this](const Ptr<MusicEntry>& music) { preview.PlayPreview(music); }};
        ViewControl::OpenPopup("Custom/Popup_Change_Music", params,
                               ViewControl::WhenClosed(Method<&SelectMusicStarScene::ShowWeek>(this)));
    }
};

const RegisterScene<SelectMusicStarScene> selectMusicStarScene{SCENE_TYPE::SelectMusicStar};

}

}
