/*
 * Opens small configuration tables from JSON text and checks what is read from them, what is given
 * instead when a value is missing or does not fit, and what is logged. ApplyGameConfig goes a step
 * further and writes the values into static tuning. OpenStorage replaces the table opened before
 * it, but the tuning keeps its values between two calls, and the second case relies on that.
 */
#include "data/tables/ConfigControl.h"

#include "data/AssetContents.h"
#include "data/AssetControl.h"
#include "data/tables/CommonControl.h"
#include "features/cards/CardTuning.h"
#include "features/play/IngameTuning.h"
#include "features/signin/SignInTuning.h"
#include "tests/support/Engine.h"
#include "world/schema/AppRows.h"

#include <doctest/doctest.h>

using namespace kestrava;
using doctest::Contains;

// The type of the default chooses how the row is read, so the literals in the checks matter: 0,
// 0.f and int64_t(0) are three different readings.
template <class T>
static auto Get(T defaultValue, int key) {
    return ConfigControl::GetSafe(defaultValue, GameConfig(key));
}

TEST_CASE("a setting is read as the type that is asked for") {
    AssetControl::OpenStorage<GameConfigData>(R"([{"code":1, "floatValue":-2.9}, {"code":2, "integerValue":70000},
        {"code":3, "integerValue":5, "floatValue":2.5}, {"code":4, "stringValue":"FF000080"},
        {"code":5, "stringValue":"2025-04-01 00:00"}, {"code":6, "floatValue":1e30}])");
    const LogLines log;
    CHECK(Get(0, 1) == -2);
    CHECK(Get(int16_t(0), 2) == 4464);
    CHECK(Get(0.f, 2) == 70000);
    CHECK(Get(int64_t(0), 3) == 5);
    CHECK(Get(0.0, 3) == 2.5);
    CHECK(Get(Color32(), 4) == Color32{255, 0, 0, 128});
    CHECK(ConfigControl::GetSafeEventAt({}, GameConfig(5), GameConfig(5)).second == DateTime(2025, 4, 1));
    // One end that is no date makes the whole period fall back to the default, not just that end.
    CHECK(ConfigControl::GetSafeEventAt({}, GameConfig(5), GameConfig(1)) == ConfigControl::Period());
    CHECK(log.text == "");

    // A number does not stand in for a missing boolean: the true is the default, and the log says
    // so.
    CHECK(Get(true, 2));
    CHECK(log.text.c_str() == Contains("booleanValue.HasValue = false\nkey : 2, defaultValue : True"));
    CHECK(Get("none", 33) == "none");
    CHECK(log.text.c_str() == Contains("GameConfigData = null\nkey : TOAST_SHOW_TIME, defaultValue : none"));
    // 1e30 is beyond what an int can hold, so the default is given.
    CHECK(Get(7, 6) == 7);
    CHECK(ConfigControl::GetSafeEventAt({}, GameConfig(4), GameConfig(5)) == ConfigControl::Period());

    AssetControl::CloseAssetStorages();
    CHECK(Get(7, 1) == 7);
    CHECK(log.text.c_str() == Contains("NOT OPENED"));
}

TEST_CASE("the configuration replaces the tuning that it names, and no other") {
    const LogLines quiet;
    AssetControl::OpenStorage<GameConfigData>(R"([{"code":10202, "integerValue":9}, {"code":15624, "floatValue":0.25},
        {"code":10103, "integerValue":4}, {"code":15930, "integerValue":77}, {"code":15802, "integerValue":8}])");
    AssetContents::ApplyGameConfig();
    CHECK(SignInTuning::NicknameMaxLength == 9);
    CHECK(IngameTuning::LifeGaugeHardCardRecover == 0.25f);
    CHECK(CardTuning::GradeThemeBonus.size() == 30);
    CHECK(CardTuning::GradeThemeBonus.back() == 77);
    CHECK(CardTuning::ThemeAbilityValues == std::array{0, 8, 0});

    // Names neither the nickname's length nor any bonus. The length keeps the 9 from before, while
    // the lists are built anew from zeros. The 3 in place of 4 makes the bonus list 24 long
    // instead of 30.
    AssetControl::OpenStorage<GameConfigData>(R"([{"code":10103, "integerValue":3}])");
    AssetContents::ApplyGameConfig();
    CHECK(SignInTuning::NicknameMaxLength == 9);
    CHECK(CardTuning::GradeThemeBonus == std::vector<int>(24));
    CHECK(CardTuning::ThemeAbilityValues == std::array{0, 0, 0});
}

TEST_CASE("a common value that is not there is 0 or empty") {
    AssetControl::OpenStorage<CommonData>(R"([{"code":3, "value1":10, "value5":50, "strValue2":"two"}])");
    CommonControl::Open();
    constexpr CommonCodes fees = CommonCodes::ROZAVORARU_PLAY_FEE_COST;
    // The index counts the value columns from 0, so 0 is value1 and 4 is value5. Index 2 is a
    // column without a value; -1 and 5 lie outside.
    for (const auto& [index, value] : {std::pair{-1, 0}, {0, 10}, {2, 0}, {4, 50}, {5, 0}})
        CHECK(CommonControl::GetValue(fees, index) == value);
    CHECK(CommonControl::GetString(fees, 1) == "two");
    CHECK(CommonControl::GetString(fees, 5) == "");
    CHECK(CommonControl::GetValue(CommonCodes::ROZAVORARU_HEADPHONE_USE, 0) == 0);
}
