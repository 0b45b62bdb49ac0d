#pragma once

#include "features/stage/StageTuning.h"
#include "orrery/base/time/DateTime.h"
#include "world/schema/Enumerations.h"

#include <array>
#include <span>

namespace kestrava {

class GroupItem;
class HiddenGameEntry;
class MusicEntry;
class NetworkHandler;
enum class SCENE_TYPE;
enum class ScoreGrade;
struct CardItem;
struct Challenge;
struct LeaderCard;
struct RecentProvide;
struct Record;

enum class Rehearsal { STANDARD, REHEARSAL };
enum class RehearsalDeck { MY, SPECIAL };
enum class RehearsalRelease { RELEASE_ON, RELEASE_OFF };
enum class RehearsalBirthday { BIRTHDAY_ON, BIRTHDAY_OFF };
enum class RehearsalSoundEffect { SE_ON, SE_OFF };
enum class RehearsalHUD { HUD_ON, HUD_OFF };

/// What the screens around a stage tell each other: the choice before it, and the records and results after it.
class GameControl : public StageTuning {
public:
    enum class PLAYMODE_TYPE { Game, AutoSync, HiddenGame, Tutorial };
    enum class LEAGUE_TYPE { Weekly, Kestrava, Arena };
    enum class URI_MUSIC_TYPE { None, Music, Group };

    struct Results;  // StageResults.h

    /// A score that the server asks for within a few tries.
    class ChallengeMission {
    public:
        static constexpr int TRYCOUNT_MAX = 3;

        static inline PerRun<int> BeforeCount;  // the tries that were left before the last one
        static inline PerRun<int16_t> MusicCode{-1}, MusicDifficult{-1};
        static inline PerRun<int> TargetScore{-1}, TryCount{-1};
        static inline PerRun<int> RewardQuantity;  // headphones

        static void Set(const Ptr<Challenge>& challenge);
        static void SetResult(const Ptr<Challenge>& challenge);
        static void Clear();
        static bool IsMision();
        static bool IsMision(int16_t musicCode, Difficult difficult);
        /// Counts a try that was lost or left, as the server has.
        static void CheckMissionNotServer();
        static void CheckMissionStateClear();
        static void GiveUp(Delegate<void()> callback);  // calls back after a failure too
    };

    /// On each difficulty, the first locked song in the player's order is the one to clear next.
    class UnlockMission {
    public:
        static inline PerRun<std::array<int16_t, 3>> MusicCode{{-1, -1, -1}};

        static void Update();
        static int16_t GetMusicCode(Difficult difficult);
        static bool IsMision(const MusicEntry& music, Difficult difficult);
        /// The name of the song that opens when it is cleared, or of the challenges, which the last one opens.
        static std::string Opens(Difficult difficult);
    };

    // The choice (GameControl.cpp).
    static void Open();
    static void Close();
    static bool IsOpened() { return isOpened_; }

    static inline PerRun<PLAYMODE_TYPE> PlayMode{PLAYMODE_TYPE::Game};
    static inline PerRun<LEAGUE_TYPE> LeagueMode{LEAGUE_TYPE::Weekly};        // for which the next stage counts
    static inline PerRun<LEAGUE_TYPE> LeagueModeSelect{LEAGUE_TYPE::Weekly};  // as the arena's popup has asked
    static inline PerRun<LEAGUE_TYPE> LeagueViewMode{LEAGUE_TYPE::Weekly};    // which the lobby shows
    static inline PerRun<bool> IsArenaToggle;
    /// Its song and its difficulty hold over the stored ones.
    static inline PerRun<Ptr<HiddenGameEntry>> SelectedHiddenGame;
    // What a link has named for the song selection.
    static inline PerRun<URI_MUSIC_TYPE> UriMusicType{URI_MUSIC_TYPE::None};
    static inline PerRun<int16_t> UriCode;
    // The jokes of the first of April: mirrored lanes, and faster notes.
    static inline PerRun<bool> isAprilHardOn, isFoolHardOn;

    static int16_t SelectedMusicCode();  // -1: none. A lesson has its own, and leaves the player's choice as it is
    static void SetSelectedMusicCode(int16_t code);
    static Difficult SelectedDifficult();
    static void SetSelectedDifficult(Difficult difficult);
    static Ptr<MusicEntry> SelectedMusic();  // in the star league, today's song
    static bool IsMultiTempo();
    static inline PerRun<Ptr<GroupItem>> LentDeck;  // holds over the player's own, in a test play
    static Ptr<GroupItem> DeckFor(const MusicEntry& music);
    static bool UsesRehearsalDeck();
    static SCENE_TYPE SongScene();  // on which the stage was chosen
    static void EndSpecialPlay();   // a hidden stage or a lesson

    static bool IsLesson() { return PlayMode == PLAYMODE_TYPE::AutoSync || PlayMode == PLAYMODE_TYPE::Tutorial; }
    static bool IsKestravaLeague() { return LeagueMode == LEAGUE_TYPE::Kestrava && !IsLesson(); }
    static bool IsArenaLeague() { return LeagueMode == LEAGUE_TYPE::Arena && !IsLesson(); }
    static bool IsArenaLeagueSelect() { return LeagueModeSelect == LEAGUE_TYPE::Arena && !IsLesson(); }
    static bool IsArenaView() { return LeagueViewMode == LEAGUE_TYPE::Arena; }
    static bool IsAprilFoolPeriod();
    static bool ComesOnce() { return IsKestravaLeague() || SelectedHiddenGame; }  // it is chosen anew, not begun again
    static bool CostsHeadphone();  // each time that it begins; the star league has a fee of its own

    // Options (GameControlPreferences.cpp).
    static Rehearsal SelectedRehearsal();
    static void SetSelectedRehearsal(Rehearsal choice);
    static bool RehearsalModeState() { return SelectedRehearsal() == Rehearsal::REHEARSAL; }
    static RehearsalDeck SelectedRehearsalDeck();
    static void SetSelectedRehearsalDeck(RehearsalDeck choice);
    static RehearsalRelease SelectedRehearsalRelease();
    static void SetSelectedRehearsalRelease(RehearsalRelease choice);
    static RehearsalBirthday SelectedRehearsalBirthday();
    static void SetSelectedRehearsalBirthday(RehearsalBirthday choice);
    static RehearsalSoundEffect SelectedRehearsalSE();
    static void SetSelectedRehearsalSE(RehearsalSoundEffect choice);
    static RehearsalHUD SelectedRehearsalHUD();
    static void SetSelectedRehearsalHUD(RehearsalHUD choice);
    static inline PerRun<float> RehearsalProgress{1};  // how far a rehearsal had come when the life ran out

    static constexpr std::array NoteScaleConst{1.f, 0.9f, 0.8f};
    static int NoteScaleIndex();
    static void SetNoteScaleIndex(int index);
    static float NoteScale();
    static void SetNoteScale(float scale);

    /// Wireless earphones play late: while they are in use, a song starts earlier by their delay.
    static bool IsBluetooth();
    static void SetIsBluetooth(bool on);
    static float BluetoothEarphonesDelayTime();
    static void SetBluetoothEarphonesDelayTime(float seconds);

    // 1 is the player's own lobby, 0 the league's: as chosen, and as shown.
    static int MyLobbyTypeState();
    static void SetMyLobbyTypeState(int state);
    static inline PerRun<int> MyLobbyViewType;
    static int MyLobbyLiveThemeState();
    static void SetMyLobbyLiveThemeState(int state);
    static int MyLobbyEmblemState();
    static void SetMyLobbyEmblemState(int state);
    static inline PerRun<bool> MyLobbyNewMark;
    static bool MyLobbyNewMarkCheck();

    static int PlayCount();  // stages begun on this device
    static void SetPlayCount(int count);
    static int64_t PlayTime();

    // The best that the player has done with each song (GameControlRecords.cpp).
    static Ptr<Record> GetRecord(int16_t musicCode);
    /// True for a new record. A grade alone is none.
    static bool SetRecord_ForClient(int16_t musicCode, int score, int64_t timeMs, std::optional<ScoreGrade> easyGrade,
                                    std::optional<ScoreGrade> normalGrade, std::optional<ScoreGrade> hardGrade);
    static bool IsSameMonth();  // as when the stage began
    static void RecordScoreAllReset();
    static void RecordScoreReset(int16_t musicCode);

    static std::optional<ScoreGrade> ToScoreGrade(int starCount, Difficult difficult);
    static int ParseStar(ScoreGrade grade);
    static int GetRecordStarCountByDifficult(const Ptr<Record>& record, Difficult difficult);
    static int GetRecordStarCount(const Ptr<Record>& record);
    static int GetMusicStarCount(int16_t musicCode, Difficult difficult);
    static int ExtractStarCount(std::span<const Ptr<MusicEntry>> musics,
                                const Delegate<int(const Ptr<Record>&)>& starsOf);

    static bool ContainsGrade(int16_t musicCode, Difficult difficult);  // on that difficulty or a harder one
    static bool ContainsGradeByDifficult(int16_t musicCode, Difficult difficult, bool clearLowDiffcult);
    static bool IsCleared(const MusicEntry& music, Difficult difficult);  // it is not locked, or not any more
    static bool IsLocked(const MusicEntry& music, Difficult difficult) { return !IsCleared(music, difficult); }
    static bool IsCanPlay(const MusicEntry& music, Difficult difficult);
    static bool IsUnlock(const MusicEntry& music);  // whatever its lock says
    static void SetForceUnlock_Client(int16_t musicCode);

    static void StageFailed(int16_t musicCode, Difficult difficult);
    static int GetStageFailedCount(int16_t musicCode, Difficult difficult);

    /// The card that stands for the player in the league after a stage whose best card was `leaderCardNew`.
    static Ptr<CardItem> CalcLeaderCard(int totalScore, const Ptr<CardItem>& leaderCardNew);
    static Ptr<LeaderCard> ToLeaderCard(const Ptr<CardItem>& card);

    static constexpr int noGoal = -1, unlockGoal = -2;
    /// One of those two, or the score that a challenge asks for.
    static int GetGoalsValue(const MusicEntry& music, Difficult difficult);

    // The last stage (StageResults.cpp).
    static inline PerRun<Ptr<Results>> ResultsInstance;
    static Ptr<Results> OpenResults();
    static void CloseResults() { ResultsInstance = nullptr; }
    static void SaveResults();
    static void LoadResults();

    // Calls of the server (GameControlCalls.cpp). They answer with 1000 or the server's code.
    using Callback = Delegate<void(int code)>;
    using Goods = std::vector<Ptr<RecentProvide>>;
    using StageCompleteCallback = Delegate<void(int code, const Goods& goods, int leagueGiftHeadphones)>;

    static inline PerRun<DateTime> CurrentGameStartTime;  // a stage keeps the bonuses of the day on which it began
    static inline PerRun<DateTime> MyRecordListingTime;
    static inline PerRun<double> AnniversaryBonusValue;  // per cent
    static inline PerRun<int64_t> TransactionID;

    static void GetStageStatus(Callback callback);
    static void StageStart(Callback callback);
    static void StageComplete(StageCompleteCallback callback);
    static void KestravaLeagueComplete(StageCompleteCallback callback);
    static void ArenaLeagueComplete(StageCompleteCallback callback);
    static void ProvideRewardAgain(Delegate<void(int code, const Goods& goods)> callback);
    static void SetAnniversaryValue(const Ptr<MusicEntry>& music);

private:
    static inline PerRun<bool> isOpened_;
};

}
