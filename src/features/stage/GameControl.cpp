#include "features/stage/GameControl.h"

#include "app/frame/SceneControl.h"
#include "data/TimeControl.h"
#include "data/tables/ConfigControl.h"
#include "features/cards/InventoryControl.h"
#include "features/leagues/KestravaLeagueControl.h"
#include "features/music/MusicControl.h"
#include "features/play/TestPlay.h"
#include "features/player/UserPrefs.h"
#include "features/services/TutorialControl.h"
#include "features/stage/HiddenGameControl.h"
#include "foundation/ProjectInfo.h"
#include "orrery/base/files/Preferences.h"

namespace kestrava {

static constexpr const char *selectedMusicKey = "fdgsnjrgsergvern", *selectedDifficultKey = "cfg_dif";

void GameControl::Open() {
    Close();
    isOpened_ = true;
    CurrentGameStartTime = DateTime::MinValue();
}

void GameControl::Close() {
    if (!std::exchange(isOpened_, false)) return;
    SelectedHiddenGame = nullptr;
    LeagueMode = LeagueViewMode = LEAGUE_TYPE::Weekly;
}

int16_t GameControl::SelectedMusicCode() {
    if (SelectedHiddenGame) return SelectedHiddenGame->MusicCode();
    if (IsLesson()) return ProjectInfo::InGameTutorialInfo::MUSIC_CODE;
    return int16_t(Preferences::GetInt(selectedMusicKey, -1));
}

void GameControl::SetSelectedMusicCode(int16_t code) { Preferences::SetInt(selectedMusicKey, code); }

Difficult GameControl::SelectedDifficult() {
    if (SelectedHiddenGame && SelectedHiddenGame->ForceDifficult()) return *SelectedHiddenGame->ForceDifficult();
    return Difficult(std::clamp(UserPrefs::GetInt(selectedDifficultKey), int(Difficult::EASY), int(Difficult::HARD)));
}

void GameControl::SetSelectedDifficult(Difficult difficult) { UserPrefs::SetInt(selectedDifficultKey, int(difficult)); }

Ptr<MusicEntry> GameControl::SelectedMusic() {
    if (!IsKestravaLeague()) return MusicControl::Find(SelectedMusicCode());
    return KestravaLeagueControl::Music ? KestravaLeagueControl::Music->TodayMusicData() : nullptr;
}

Ptr<GroupItem> GameControl::DeckFor(const MusicEntry& music) {
    if (LentDeck) return LentDeck;
    return UsesRehearsalDeck() ? InventoryControl::CreateRehearsalCard(music.GroupCode())
                               : InventoryControl::FindToGroupItem(music.GroupCode());
}

bool GameControl::UsesRehearsalDeck() {
    return RehearsalModeState() && SelectedRehearsalDeck() == RehearsalDeck::SPECIAL;
}

SCENE_TYPE GameControl::SongScene() {
    return IsKestravaLeague() ? SCENE_TYPE::SelectMusicStar : SCENE_TYPE::SelectMusic;
}

void GameControl::EndSpecialPlay() {
    SelectedHiddenGame = nullptr;
    PlayMode = PLAYMODE_TYPE::Game;
}

bool GameControl::IsMultiTempo() {
    const Ptr<MusicEntry> music = SelectedMusic();
    return music && music->IsMultiTempo();
}

bool GameControl::IsAprilFoolPeriod() {
    const auto [start, end] =
        ConfigControl::GetSafeEventAt({}, GameConfig::APRIL_FOOL_START_PERIOD, GameConfig::APRIL_FOOL_END_PERIOD);
    return std::min(start, end) > DateTime::MinValue() && Term(start, end).Contains(TimeControl::CurrentTime());
}

bool GameControl::CostsHeadphone() {
    return PlayMode == PLAYMODE_TYPE::Game && !ComesOnce() && !TestPlay::Current() && TutorialControl::IsCompleted();
}

}
