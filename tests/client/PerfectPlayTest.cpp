// The server shares no code with the game, so only this holds its limit of the score to what the game counts.

#include "tests/client/Connected.h"

#include "client/commands/Cards.h"
#include "client/commands/Game.h"
#include "features/cards/CardTuning.h"
#include "features/play/rules/IngameStage.h"
#include "features/stage/StageTuning.h"
#include "foundation/containers/Storage.h"
#include "native/SeqSequencer.h"
#include "world/schema/CardRows.h"
#include "world/schema/MusicRows.h"

using namespace kestrava;

namespace {

// Plays a song with the game's own rules and reports the outcome to the local server.
struct Performer : Connected {
    // The cards are fetched at once, because DeckOf reads them from Storage and would find no deck
    // without them.
    explicit Performer(serving::Sample player) : Connected({.player = player}) { Ask<>(CardInventory::getCardList); }

    // Gives the equipped cards of the song's group, which may be none.
    static std::vector<IngameCard> DeckOf(int group) {
        std::vector<IngameCard> deck;
        for (const Ptr<Card>& card : Storage<int64_t, Card>::Values())
            if (card->isEquip && Storage<int16_t, CardData>::Find(card->cardID)->group == group)
                deck.push_back({IngameCard::CardType::Card, int(card->grade), card->level, card->score, card->energy});
        return deck;
    }

    /// With the best card in front all the time, and the best bonus that a deck can have.
    IngameLoadingDatas Load(const MusicData& song, DIFFICULT_MODE difficulty) {
        // The charts are listed in the order of the difficulty's values, which serve as the index;
        // at throws for a value beyond the three.
        const WebRequest chart(std::array{song.seqEasy, song.seqNormal, song.seqHard}.at(size_t(difficulty)));
        WaitUntil([&] { return chart.IsDone(); }, "the chart");
        const auto context = New<SEQ::SeqContext>();
        context->OpenFromMemory(chart.Body());

        IngameLoadingDatas datas;
        // The chart has to be loaded before LoadScore, which takes the number of notes from it.
        datas.LoadChart(context, {});
        const auto& deck = datas.LoadedCardList = DeckOf(song.group);
        // The list holds a single place, that of the card with the highest score, so no other card
        // can come to the front. For an empty deck max_element gives the end, and the place is 0.
        datas.LoadedCardRandomList = {int(std::ranges::max_element(deck, {}, &IngameCard::Score) - deck.begin())};
        const int bonus = std::ranges::max(CardTuning::GradeThemeBonus);
        const int extraPercent = std::ranges::max(FromJson<std::vector<int>>(Json::Parse(CardTuning::ExtraThemeBonus)));
        // The extra bonus is a percentage of the bonus, rounded to the nearest whole number: 50
        // percent of 25 would be 12.5 and count as 13.
        datas.LoadScore(
            {datas.LoadedPlayNoteCount, int(deck.size()), difficulty, bonus, int(extraPercent * 0.01 * bonus + 0.5)});
        return datas;
    }

    /// From the first note in the highest fever, on a day on which the song and all its singers celebrate.
    Game::Play PlayPerfectly(const MusicData& song, DIFFICULT_MODE difficulty) {
        IngameLoadingDatas datas = Load(song, difficulty);
        IngameStage stage(datas, {.switches = {.IsLogin = true}, .difficult = difficulty, .isAutoPlay = true});
        // Set before the first update, so that the first note already counts in the highest fever.
        stage.SetFeverState(FEVER::FeverFinal);
        // Runs a second past the last note so that this one is judged too. The sequencer gets its
        // time before each update.
        for (float sec = 0; sec < stage.Notes().back().Sec + 1; sec += frameSeconds) {
            datas.LoadedSequencer->SetSec(sec);
            stage.UpdateGame(true, {});
        }

        const auto count = [&](Note::JUDGEMENT judge) { return int16_t(stage.Counts().JudgementCount[judge]); };
        using enum Note::JUDGEMENT;
        // One note judged lower would make the score something less than the best, and the
        // comparison with the server's limit would be worthless.
        REQUIRE(count(SuperPerfect) == stage.PlayNoteCount());
        const int score = stage.Score().CalcIngameScore().score;
        // The birthday bonus counts once for each entry of artistCode, on top of the release
        // bonus. The share is cut to a whole number before it is added: 5 percent of 1001 adds 50.
        const double percent = StageTuning::ReleaseBonusValue +
                               StageTuning::BirthdayBonusValue * double(Json::Parse(song.artistCode).Size());
        return {score + int(percent * 0.01 * score),  count(Miss), count(Good), count(Perfect), count(SuperPerfect),
                int16_t(stage.Counts().ComboCountMax)};
    }

    /// After as long as a song lasts.
    int Report(const Game::Play& play) {
        // The server's clock is moved on instead of waited for.
        Server().SetTime(Server().Time() + 120'000);
        return std::get<0>(Ask<Ptr<Challenge>, int64_t, Rewards, int, int>(Game::stageComplete, play));
    }
};

}

TEST_CASE("the best play that there can be is accepted, and nothing above it") {
    const struct {
        serving::Sample player;
        int16_t song;
        DIFFICULT_MODE difficulty;
    } cases[] = {{serving::Sample::New, 2141, DIFFICULT_MODE::Easy},     // no card at all
                 {serving::Sample::Week, 2151, DIFFICULT_MODE::Normal},  // thirteen singers
                 {serving::Sample::Rich, 2133, DIFFICULT_MODE::Hard}};
    for (const auto& row : cases) {
        Performer game(row.player);
        CAPTURE(row.song);
        // The server has to know of the start before it can judge a completion.
        game.Ask<Records<SimpleNotice>, int, int, int64_t>(Game::stageStart, row.song, int16_t(row.difficulty));
        const Game::Play best = game.PlayPerfectly(*Storage<int16_t, MusicData>::Find(row.song), row.difficulty);
        Game::Play better = best;
        better.score += 10;
        // The play with 10 points too many is reported first, so its refusal must not use up the
        // started stage: the best play is accepted right after it.
        CHECK(game.Report(better) == ResponseCode::EXCEPT);
        CHECK(game.Report(best) == ResponseCode::OK);
    }
}
