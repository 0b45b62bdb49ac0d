/*
 * Runs score, fever, life and the order of the cards on their own, without a stage, and compares
 * them with worked-out figures. The fever's share of a hit waits beside the score until it is
 * applied; the gauge climbs through fever levels, or drops into a life state after a miss.
 */
#include "features/play/rules/ScoreData.h"

#include "features/play/rules/IngameCards.h"
#include "features/play/rules/IngameGauge.h"

#include <doctest/doctest.h>

using namespace kestrava;
using enum Note::JUDGEMENT;

TEST_CASE("a hit is worth its note, its card and the difficulty; the fever's share is kept apart") {
    ScoreData score(500, 2, DIFFICULT_MODE::Normal, 1000);
    score.NextCard(1, 2);
    score.AddScore(Perfect, 0);
    score.AddScore(SuperPerfect, 0.1);
    CHECK(score.CurrentScore() == 1270);
    CHECK(score.CurrentRaveBonus() == 9);
    CHECK(score.CalcIngameScore().score == 1279);
    CHECK(score.MemberScores.at(1) == doctest::Approx(279));

    score.AddScore(Miss, 0.1);
    // The miss has added nothing, so the 9 from before move over: 1270 + 9 = 1279.
    CHECK(score.ApplyRaveBonus() == 9);
    CHECK(score.CurrentCardBonus() == 0);
    CHECK(score.CurrentScore() == 1279);
    CHECK(score.CalcIngameScore().ravePart == 9);
}

TEST_CASE("the start bonus rounds halves to the even number") {
    // On top of 100, 7 * 1.1 = 7.7 gives 8, while 2.5 goes down to 2 and 3.5 goes up to 4.
    for (const auto& [bonus, rate, start] : {std::tuple{7, 1.1, 108}, {2, 1.25, 102}, {2, 1.75, 104}})
        CHECK(ScoreData(0, 1, DIFFICULT_MODE::Easy, bonus, 100, rate).CurrentScore() == start);
}

TEST_CASE("the fever asks more of a longer song") {
    CHECK(FeverTableData(110).FeverCount == 11);
    CHECK(FeverTableData(250).FeverLevelPoint == std::array<double, 6>{0, 25, 30, 35, 40, 40});
}

TEST_CASE("hits and misses move life and fever") {
    // Five S reach the first level, and 6, 7, 8 and 8 more the last. A miss at energy 40 costs 8
    // life, at 1000 still 1. Then a P heals 2 and a G nothing, and full life leads back to Begin.
    const struct {
        const char* hits;
        int energy;
        float life;
        FEVER state;
    } cases[] = {
        {"SSSS", 0, 100, FEVER::Begin},
        {"SSSSS", 0, 100, FEVER::Fever},
        {"SSSSS"
         "PPPPPPPPP"
         "G",
         0, 100, FEVER::Begin},  // ten hits without the next level
        {"SSSSS"
         "SSSSSS"
         "SSSSSSS"
         "SSSSSSSS"
         "SSSSSSSS",
         0, 100, FEVER::FeverFinal},
        {"SSSSS"
         "M",
         40, 92, FEVER::LifeGauge},
        {"M"
         "GP",
         40, 94, FEVER::LifeGauge},
        {"M"
         "PPPP",
         40, 100, FEVER::Begin},
        {"M", 1000, 99, FEVER::LifeGauge},
        {"MMMMMMMMMM"
         "S",
         0, 0, FEVER::LifeGauge},
    };
    for (const auto& [hits, energy, life, state] : cases) {
        const std::string played = hits;
        CAPTURE(played);
        IngameGauge gauge(FeverTableData(100), DIFFICULT_MODE::Easy);
        gauge.SetCardPoint(energy);
        // The place of the letter in MGPS is the value of the judgement, so their order must match
        // the enum.
        for (const char hit : played) gauge.CalcLifeAndFeverState(Note::JUDGEMENT(std::string_view("MGPS").find(hit)));
        CHECK(gauge.CurrentLifeGauge() == doctest::Approx(life));
        CHECK(gauge.CurrentFeverState() == state);
    }
}

TEST_CASE("the cards take turns by measures") {
    IngameCards cards(std::vector<IngameCard>(3), {2, 0, 1}, 0);
    std::string fronts;
    // Half measures keep clear of the borders; a card leads for four of them.
    for (float measure = 0.5f; measure < 14; ++measure) {
        cards.UpdateCard(measure);
        fronts += std::to_string(cards.MemberAt(0));
    }
    CHECK(fronts == "22220000111122");
}
