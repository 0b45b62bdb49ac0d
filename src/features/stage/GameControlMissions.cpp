// The goals that may hang over a stage.

#include "features/stage/GameControl.h"

#include "client/commands/Game.h"
#include "data/texts/LocaleControl.h"
#include "features/music/MusicControl.h"
#include "features/shared/songs/Difficulties.h"

namespace kestrava {

void GameControl::ChallengeMission::Set(const Ptr<Challenge>& challenge) {
    if (!challenge) return Clear();
    MusicCode = challenge->musicID;
    MusicDifficult = challenge->difficult;
    TargetScore = challenge->achieveReference;
    TryCount = challenge->remainingCount;
    RewardQuantity = challenge->quantity;
}

void GameControl::ChallengeMission::SetResult(const Ptr<Challenge>& challenge) {
    BeforeCount = challenge ? std::min(challenge->remainingCount + 1, TRYCOUNT_MAX) : -1;
    Set(challenge);
}

void GameControl::ChallengeMission::Clear() { TargetScore = TryCount = MusicCode = -1; }

bool GameControl::ChallengeMission::IsMision() {
    return !IsKestravaLeague() && !RehearsalModeState() && MusicCode >= 0 && TryCount > 0 &&
           size_t(MusicDifficult) < allDifficulties.size();
}

bool GameControl::ChallengeMission::IsMision(int16_t musicCode, Difficult difficult) {
    return IsMision() && musicCode == MusicCode && int(difficult) == MusicDifficult &&
           UnlockMission::GetMusicCode(difficult) < 0;
}

void GameControl::ChallengeMission::CheckMissionNotServer() {
    if (IsMision(SelectedMusicCode(), SelectedDifficult())) BeforeCount = --TryCount;
}

void GameControl::ChallengeMission::CheckMissionStateClear() {
    if (TryCount < 1) Clear();
}

void GameControl::ChallengeMission::GiveUp(Delegate<void()> callback) {
    Game::giveUpChallenge([callback](const NetworkHandler& handle) {
        if (handle.isSucceed()) Clear();
        callback();
    });
}

void GameControl::UnlockMission::Update() {
    for (const Difficult difficult : allDifficulties) {
        const auto next = std::ranges::find_if(
            MusicControl::DisplayList, [=](const Ptr<MusicEntry>& music) { return IsLocked(*music, difficult); });
        MusicCode.at(size_t(difficult)) = next == MusicControl::DisplayList.end() ? -1 : (*next)->Code();
    }
}

int16_t GameControl::UnlockMission::GetMusicCode(Difficult difficult) {
    return size_t(difficult) < MusicCode.size() ? MusicCode[size_t(difficult)] : -1;
}

bool GameControl::UnlockMission::IsMision(const MusicEntry& music, Difficult difficult) {
    const int16_t code = GetMusicCode(difficult);
    return code >= 0 && (code == music.Code() || code == music.LinkCode());
}

std::string GameControl::UnlockMission::Opens(Difficult difficult) {
    constexpr int challenges = 651200044;
    const auto next = std::ranges::find_if(MusicControl::DisplayList, [=](const Ptr<MusicEntry>& music) {
        return IsLocked(*music, difficult) && !IsMision(*music, difficult);
    });
    return next == MusicControl::DisplayList.end() ? LocaleControl::GetString(challenges) : (*next)->MusicName();
}

int GameControl::GetGoalsValue(const MusicEntry& music, Difficult difficult) {
    if (RehearsalModeState()) return noGoal;
    if (UnlockMission::IsMision(music, difficult)) return unlockGoal;
    return ChallengeMission::IsMision(music.Code(), difficult) ? int(ChallengeMission::TargetScore) : noGoal;
}

}
