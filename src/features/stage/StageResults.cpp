#include "features/stage/StageResults.h"

#include "client/records/PlayerRecords.h"
#include "client/records/StageRecords.h"
#include "data/TimeControl.h"
#include "features/cards/InventoryControl.h"
#include "features/music/MusicEntry.h"
#include "features/play/rules/IngameStage.h"
#include "features/player/UserControl.h"

#include <numeric>

namespace kestrava {

namespace {

using JUDGEMENT = Note::JUDGEMENT;

constexpr const char* storedResultsKey = "cvddsgdf";

/// Artists and cards are kept by their numbers.
struct StoredResults : StageCounts {
    struct Member {
        int score = 0;
        int16_t artist = 0;
        int64_t card = 0;
        RECORD(score, artist, card)
    };

    std::vector<Member> CardScores;
    int64_t LeaderCard = 0;
    RECORD_EXTENDS(StageCounts, CardScores, LeaderCard)
};

bool ScoredMore(const CardScore& left, const CardScore& right) {
    const auto worth = [](const CardScore& member) {
        return std::tuple(member.Score, member.Card ? int(member.Card->Grade()) : -1,
                          member.Card ? member.Card->Level() : 0);
    };
    return worth(left) != worth(right) ? worth(left) > worth(right)
                                       : AlphabeticalOrder()(left.Artist->Name(), right.Artist->Name());
}

void CopyCounts(StageCounts& results, const IngameStage& stage) {
    const IngameStage::Tally& tally = stage.Counts();
    const Note::Counts &all = tally.JudgementCount,
                       &stars = tally.SpecialJudgementCount.at(size_t(Note::SPECIAL_TYPE::Kestrava));
    results.MissCount = all[JUDGEMENT::Miss];
    results.GoodCount = all[JUDGEMENT::Good];
    results.PerfectCount = all[JUDGEMENT::Perfect];
    results.SPerfectCount = all[JUDGEMENT::SuperPerfect];
    results.StarMissCount = stars[JUDGEMENT::Miss];
    results.StarGoodCount = stars[JUDGEMENT::Good];
    results.StarPerfectCount = stars[JUDGEMENT::Perfect];
    results.StarSPerfectCount = stars[JUDGEMENT::SuperPerfect];
    results.NoteCount = stage.PlayNoteCount();
    results.NoneCount = results.NoteCount - std::accumulate(all.begin(), all.end(), 0);
    results.RehearsalMiss = tally.RehearsalMissCount;
    results.LongExceptCount = tally.LongExceptCount;
    results.MaxCombo = tally.ComboCountMax;
    results.IsCollectEvent = stage.GetRules().switches.EnableCollectEvent;
    results.CollectCount = stage.Score().CollectNoteCount;
}

std::vector<CardScore> ScoresOfTheMembers(const GroupItem& deck, const IngameStage& stage) {
    const std::vector<int> shares = GameControl::Results::RoundShares(stage.Score().MemberScores);
    std::vector<CardScore> members;
    for (size_t seat = 0; seat < std::min(shares.size(), deck.CardItemList.size()); ++seat)
        members.push_back({shares[seat], deck.Group->ArtistList.at(seat), deck.CardItemList[seat]});
    return members;
}

void KeepRecord(StageCounts& results, const MusicEntry& music, Difficult difficult) {
    const Ptr<Record> before = GameControl::GetRecord(music.Code());
    const int goal = music.MyrecordQualifyingScore();
    results.IsMonthlyAchievement = !music.IsHidden() && GameControl::IsSameMonth() && results.TotalScore >= goal &&
                                   (!before || before->highscore < goal);
    const auto gradeOn = [&](Difficult one) {
        return one == difficult ? GameControl::ToScoreGrade(results.StarCount, one) : std::nullopt;
    };
    const bool isBest = GameControl::SetRecord_ForClient(
        music.Code(), results.TotalScore, std::max<int64_t>(TimeControl::CurrentTimeMs(), 0), gradeOn(Difficult::EASY),
        gradeOn(Difficult::NORMAL), gradeOn(Difficult::HARD));
    results.IsNewRecord = isBest && results.TotalScore > 0;
}

}

int GameControl::Results::BonusOn(int score) { return int(GameControl::AnniversaryBonusValue * 0.01 * score); }

std::vector<int> GameControl::Results::RoundShares(std::span<const double> scores) {
    std::vector<int> rounded;
    for (double carry = 0; const double score : scores) {
        rounded.push_back(score > 0 ? int(carry + score + 0.5) : 0);
        carry = score - rounded.back();
    }
    return rounded;
}

void GameControl::Results::SetCardScores(std::vector<CardScore> members) {
    CardScoresWithOrderIndex = CardScoresWithScore = std::move(members);
    std::ranges::stable_sort(CardScoresWithOrderIndex, {},
                             [](const CardScore& member) { return member.Artist->Index(); });
    std::ranges::stable_sort(CardScoresWithScore, ScoredMore);
    CardScoresWithExistsCard = CardScoresWithScore;
    std::erase_if(CardScoresWithExistsCard, [](const CardScore& member) { return !member.Card; });
}

Ptr<CardItem> GameControl::Results::BestCard() const {
    return CardScoresWithExistsCard.empty() ? nullptr : CardScoresWithExistsCard.front().Card;
}

Ptr<ArtistEntry> GameControl::Results::BestArtist() const {
    const std::vector<CardScore>& best = BestCard() ? CardScoresWithExistsCard : CardScoresWithScore;
    return best.empty() ? nullptr : best.front().Artist;
}

// In single precision, as the server does.
void GameControl::Results::EstimateGameMoney(Difficult difficult) {
    const int most = std::max({GoodCount, PerfectCount, SPerfectCount});
    const JUDGEMENT commonest = SPerfectCount == most  ? JUDGEMENT::SuperPerfect
                                : PerfectCount == most ? JUDGEMENT::Perfect
                                                       : JUDGEMENT::Good;
    const int bonus = std::array{RPBonusEasy, RPBonusNormal, RPBonusHard}.at(size_t(difficult));
    const float base = float(TotalScore) / float(std::max<int>(RPBonusRevision, 1)) + float(RPBonus);
    const float half = float(base + ScoreData::JudgementScoreRate(commonest) * bonus);
    GameMoneyLevelBonus = int(std::ceil(half));
    GameMoney = int(std::nearbyint(2 * half)) - GameMoneyLevelBonus;
}

void GameControl::Results::CountStars(const MusicEntry& music) {
    const float missed = MissCount > 0 ? float(MissCount) / float(NoteCount) * 100 : 0;
    StarCount = MissCount == 0 || missed <= music.ThreeStarMaxMiss() ? 3
                : missed <= music.TwoStarMaxMiss()                   ? 2
                                                                     : missed <= music.OneStarMaxMiss();
}

void GameControl::Results::WriteResultData(const IngameStage& stage, bool isChallenge) {
    const MusicEntry& music = *SelectedMusic();
    Results& results = *OpenResults();
    results.IsStageClear = true;
    results.IsChallengeMode = isChallenge;
    CopyCounts(results, stage);

    const int score = stage.Score().CalcIngameScore().score;
    results.AnniversaryBonusValue = GameControl::AnniversaryBonusValue;
    results.AnniversaryBonusScore = BonusOn(score);
    results.TotalScore = score + results.AnniversaryBonusScore;
    if (const Ptr<GroupItem> deck = DeckFor(music)) results.SetCardScores(ScoresOfTheMembers(*deck, stage));
    results.LeaderCard = CalcLeaderCard(results.TotalScore, results.BestCard());
    if (RehearsalModeState()) {
        results.StarCount = 3;
        return;
    }
    // The weekly league, in which the player is seen with it, takes none of these two.
    if (UserControl::IsOpened() && !IsKestravaLeague() && !music.IsHidden())
        UserControl::Me->leaderCard = ToLeaderCard(results.LeaderCard);
    results.EstimateGameMoney(SelectedDifficult());
    results.CountStars(music);
    if (!IsKestravaLeague()) KeepRecord(results, music, SelectedDifficult());
}

Ptr<GameControl::Results> GameControl::OpenResults() { return ResultsInstance = New<Results>(); }

void GameControl::SaveResults() {
    if (!ResultsInstance) return;
    const auto idOf = [](const Ptr<CardItem>& card) { return card ? card->ObjectID() : 0; };
    StoredResults stored{*ResultsInstance, {}, idOf(ResultsInstance->LeaderCard)};
    for (const CardScore& member : ResultsInstance->CardScoresWithOrderIndex)
        stored.CardScores.push_back({member.Score, member.Artist->Code(), idOf(member.Card)});
    UserPrefs::SetString(storedResultsKey, ToJson(stored).ToString());
}

void GameControl::LoadResults() {
    CloseResults();
    const std::string text = UserPrefs::GetString(storedResultsKey);
    if (text.empty()) return;
    try {
        const auto stored = FromJson<StoredResults>(Json::Parse(text));
        std::vector<CardScore> members;
        for (const StoredResults::Member& member : stored.CardScores)
            if (const Ptr<ArtistEntry> artist = ArtistControl::Find(member.artist))
                members.push_back({member.score, artist, InventoryControl::FindToCardItem(member.card)});
        ResultsInstance = New<Results>(Results{stored});
        ResultsInstance->SetCardScores(std::move(members));
        ResultsInstance->LeaderCard = InventoryControl::FindToCardItem(stored.LeaderCard);
    } catch (const JsonError&) {
        Log::Caught("reading the stored results");
    }
}

}
