// What the list and the panels below it show.

#include "features/music/SelectMusicScene.h"

#include "data/AssetSounds.h"
#include "data/texts/LocaleControl.h"
#include "features/cards/InventoryControl.h"
#include "features/events/collect/MusicAnniversaryAssist.h"
#include "features/music/MusicInfoAssist.h"
#include "features/music/SelectMusicControl.h"
#include "features/music/select/SelectMusicView.h"
#include "features/shared/ViewData.h"
#include "features/signin/LoginControl.h"
#include "features/stage/GameControl.h"
#include "native/SoundFx.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

using SongCell = SelectMusicSlotCellView;
using SongItemEvent = SelectMusicItemView::EVENT;

SelectMusicItemView::Params GetMusicItemViewData(const MusicEntry& music) {
    using Challenge = GameControl::ChallengeMission;
    const Difficult difficult = GameControl::SelectedDifficult();
    const bool isChallenge = Challenge::IsMision(music.Code(), difficult);
    return {.musicCode = music.Code(),
            .isSelected = music.Code() == GameControl::SelectedMusicCode(),
            .isMission = GameControl::UnlockMission::IsMision(music, difficult),
            .isChallenge = isChallenge,
            .isLocked = !GameControl::IsUnlock(music) && GameControl::IsLocked(music, difficult),
            .challengeCount = Challenge::TryCount,
            .challengeScore = Challenge::TargetScore,
            .isAnniversary = !isChallenge && music.IsAnniversary(),
            .isFavorite = music.IsFavorite(),
            .playCount = music.PlayCount(),
            .itemParams = ViewData::GetAlbumItemViewData(music)};
}

/// A group's colour has the name of its packed emblem, without the "em-".
Color AccentOf(const GroupEntry& group) {
    const std::string& emblem = group.EmblemBuiltInResId();
    return Palette::Find(emblem.substr(emblem.find('-') + 1)).value_or(Palette::Named("violet"));
}

SelectMusicFoldingView::Param GetFoldingOpenViewData(const SelectMusicControl::Slot& slot) {
    const SelectMusicControl::FoldableData& folder = slot.Folder;
    SelectMusicFoldingView::Param param{
        .isOpened = folder.IsOpened,
        .color = Palette::Named("muted"),
        .difficult = GameControl::SelectedDifficult(),
        .starCount = FormatOrLog(LocaleControl::GetString(80901001), folder.StarCurrent, folder.StarMax),
        .groupName = LocaleControl::GetString(651200004),
        .playListHeader = LocaleControl::GetString(80103007),
        .playListCount = folder.SubSlotCount};
    if (!slot.GroupItem) return param;
    const GroupItem& item = *slot.GroupItem;
    param.emblemPath = item.GroupEmblemPath();
    param.color = AccentOf(*item.Group);
    param.groupName = item.ProfileGroupName();
    param.playCount = item.PlayCount();
    param.groupCode = item.Group->Code();
    param.isFavorite = item.IsFavorite();
    return param;
}

std::optional<SelectMusicInfoView::Params> GetInfoViewData(const Ptr<MusicEntry>& music) {
    constexpr int firstThemeLevelText = 10600101;
    const Ptr<GroupItem> deck = music ? GameControl::DeckFor(*music) : nullptr;
    if (!deck) return {};
    SelectMusicInfoView::Params params{.emblemPath = deck->Group->EmblemImagePath(),
                                       .isGrade = deck->GradeBonusValue >= 1,
                                       .gradeBonusValue = deck->GradeBonusValue + deck->ThemeMemberCountBonusValue};
    for (size_t seat = 0; const Ptr<ArtistEntry>& artist : deck->Group->ArtistList)
        params.cardParams.push_back(ViewData::GetSmallCardViewData(deck->CardItemList.at(seat++), artist, false));
    if (deck->ThemeLevel >= 1 && deck->ThemeLevel <= 3)
        params.themeText = LocaleControl::GetString(firstThemeLevelText + deck->ThemeLevel - 1);
    return params;
}

SelectMusicScoreView::Params GetQualifyingScoreDate(const Ptr<MusicEntry>& music) {
    if (!music) return {};
    return {true, music->IsAchievement(), Format("{0:N0}", music->MyrecordQualifyingScore())};
}

}

void SelectMusicScene::UpdateMusicList() {
    const Delegate<void(SongItemEvent, int16_t)> onSongEvent{this, [this](SongItemEvent event, int16_t code) {
        switch (event) {
        case SongItemEvent::GiveUpChallenge: return AskToGiveUpChallenge();
        case SongItemEvent::FavoriteON: MusicControl::AddFavoriteMusic(code, true); return OnFavorite(true);
        case SongItemEvent::FavoriteOFF: MusicControl::RemoveFavoriteMusic(code); return OnFavorite(false);
        case SongItemEvent::Anniversary: return MusicAnniversaryAssist::Open(code, {});
        case SongItemEvent::Info: return MusicInfoAssist::Open(code, {});
        }
    }};
    const Delegate<void(bool, int16_t)> onFolderHeart{this, [this](bool isFavorite, int16_t code) {
        isFavorite ? GroupControl::AddFavoriteGroup(code, true) : GroupControl::RemoveFavoriteGroup(code);
        OnFavorite(isFavorite);
    }};

    // The cells keep to these slots until the list is made anew, whatever is sorted meanwhile.
    const auto slots = New<std::vector<SelectMusicControl::Slot>>(SelectMusicControl::DisplayList);
    const auto typeAt = [slots](int index) {
        return slots->at(size_t(index)).Music ? SongCell::TYPE::Music : SongCell::TYPE::Header;
    };
    const auto paramAt = [=](int index) -> SongCell::Param {
        const SelectMusicControl::Slot& slot = slots->at(size_t(index));
        if (slot.Music) {
            SelectMusicItemView::Params song = GetMusicItemViewData(*slot.Music);
            song.callbackEvent = onSongEvent;
            return song;
        }
        SelectMusicFoldingView::Param folder = GetFoldingOpenViewData(slot);
        folder.callbackEvent = onFolderHeart;
        return folder;
    };
    sceneView->slotView->chosenIndex = SelectMusicControl::FindMusicIndex(GameControl::SelectedMusicCode());
    sceneView->slotView->SetSlot({int(slots->size()), typeAt, paramAt});
}

void SelectMusicScene::OnFavorite(bool isFavorite) {
    SoundFx::Play(isFavorite ? AssetSounds::SOUND_HEART_ON : AssetSounds::SOUND_CANCEL);
    if (LoginControl::IsFavoriteSort()) OnApplySort(-1, true);
}

void SelectMusicScene::ShowRecords(const Ptr<MusicEntry>& music) {
    // What the last download has brought stands until the new one is there.
    const auto showWorldRecord = [this, music](const SongRecords::RankData& ranking) {
        if (music != GameControl::SelectedMusic()) return;
        sceneView->worldRecordView->HideLoading();
        sceneView->worldRecordView->Refresh(
            SongRecords::OfWorld(music ? SongRecords::WorldRanker(ranking, *music) : nullptr));
    };
    sceneView->ShowGround(music);
    sceneView->scoreView->Refresh(GetQualifyingScoreDate(music));
    OnUpdateUserInfo();
    showWorldRecord(music ? MusicRankingControl::Get(music->Code()) : nullptr);
    if (!music) return;
    sceneView->worldRecordView->ShowLoading();
    SongRecords::LoadWorldRecord(music->Code(), false, {this, showWorldRecord});
}

void SelectMusicScene::OnUpdateUserInfo() {
    sceneView->myRecordView->Refresh(SongRecords::OfPlayer(GameControl::SelectedMusicCode()));
}

void SelectMusicScene::OnUpdateCardInfo() {
    sceneView->infoView->Refresh(GetInfoViewData(GameControl::SelectedMusic()));
}

}
