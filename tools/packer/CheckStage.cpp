// What songs, artists, cards and help need of the world.

#include "orrery/base/files/Files.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "tools/packer/Check.h"
#include "world/packing/Media.h"
#include "world/schema/GameConfig.h"

namespace packing {

using namespace orrery;
using kestrava::GameConfig;

namespace {

std::set<int64_t> Distinct(const std::vector<int64_t>& numbers) { return {numbers.begin(), numbers.end()}; }

std::vector<int64_t> Numbers(const Line& line, const std::string& column) {
    const Json list = line.List(column);
    std::vector<int64_t> numbers;
    for (const Json& item : list.Items()) numbers.push_back(item.AsLong());
    return numbers;
}

/// How many numbers "3,5" holds; 0 when it holds anything else.
size_t CountNumbers(const std::string& text) {
    const std::vector<std::string> pieces = Strings::Split(text, ',');
    const auto isNumber = [](const std::string& piece) { return TryParseNumber<uint32_t>(piece).has_value(); };
    return std::ranges::all_of(pieces, isNumber) ? pieces.size() : 0;
}

void Resources(Check& check) {
    static constexpr std::pair<int, int> namedByTheGame[] = {
        {201, 202}, {215, 215}, {221, 225}, {310, 310},   {600, 600},   {602, 611},   {700, 703},
        {750, 753}, {800, 806}, {908, 909}, {1004, 1006}, {1101, 1103}, {1200, 1201}, {10001, 10001}};
    for (const auto& [first, last] : namedByTheGame) check.ExpectKeys("ExtraResourceData", first, last);
    for (const Line& resource : check["ExtraResourceData"])
        if (!resource["url"].starts_with("media:")) check.ExpectRow(resource, "URLs", resource.Integer("url"));
}

void Lessons(Check& check) {
    static constexpr int tutorialSong = 1005;
    check.At("MusicData", tutorialSong);
    for (const auto& [file, bytes] : Media::BuiltIn(check.GetWorld()))
        if (Files::TryRead(check.GetWorld().Project() / file) != bytes)
            throw WorldError(file.string() + ":1: not what world/songs holds; run 'packer built-in'");
}

void GameSettings(Check& check) {
    const auto setting = [&](GameConfig key) -> const Line& { return check.At("GameConfigData", int(key)); };
    const auto expectRows = [&](GameConfig key, const std::string& column, const std::string& table) {
        check.Expect(!Numbers(setting(key), column).empty(), setting(key), "names no " + table);
        for (const int64_t code : Numbers(setting(key), column)) check.ExpectRow(setting(key), table, code);
    };
    expectRows(GameConfig::DEFAULT_BG_LIST, "stringValue", "LobbyBgData");
    expectRows(GameConfig::CARD_BOOK_BADGE_GO, "stringValue", "ExtraResourceData");
    expectRows(GameConfig::CARD_BOOK_UPATE_NOTICE, "integerValue", "ThemeData");
    expectRows(GameConfig::KESTRAVA_TWITTER_JP, "stringValue", "URLs");
    expectRows(GameConfig::KESTRAVA_TWITTER_TW, "stringValue", "URLs");
    check.ExpectKeys("GameConfigData", int(GameConfig::GROUP_GRADE_THEME_BONUS_NO0),
                     int(GameConfig::GROUP_GRADE_THEME_BONUS_R3));

    for (const auto& [key, firstText] : {std::pair{GameConfig::LOADING_TIP_COUNT, 170103001},
                                         std::pair{GameConfig::LOADING_TIP_STAR_COUNT, 171103017}}) {
        int texts = 0;
        while (check.Find("LocaleData", firstText + texts)) ++texts;
        check.Expect(setting(key).Integer("integerValue") == texts, setting(key),
                     "not as many tips as there are texts");
    }
}

void Groups(Check& check) {
    for (const Line& group : check["GroupData"]) {
        const auto seats = Check::Column(check.Where("ArtistData", "group", group.Key()), "index");
        check.Expect(Check::IsGapless(seats) && std::ssize(seats) == group.Integer("memberCount"), group,
                     "its artists do not fill its seats");
    }
    const auto isFree = [](const Line* face) {
        return face->Integer("eventType") == 0 && face->Integer("saleItem") == 0;
    };
    for (const Line& artist : check["ArtistData"]) {
        for (const std::string column : {"birthday", "debut"}) {
            const std::string& date = check.At("LocaleData", artist.Integer(column))["enUS"];
            check.Expect(DateTime::TryParseExact(date, "yyyy-MM-dd").has_value(), artist, column + " names no date");
        }
        check.Expect(std::ranges::any_of(check.Where("ProfileData", "artistCode", artist.Key()), isFree), artist,
                     "no free profile picture");
    }
}

void Songs(Check& check) {
    static constexpr int firstGenreText = 10400000;
    for (const Line& song : check["MusicData"]) {
        if (CountNumbers(song["musicType"]) == 0) song.Refuse("musicType", "numbers of genres");
        for (const std::string& genre : Strings::Split(song["musicType"], ','))
            check.ExpectRow(song, "LocaleData", firstGenreText + ParseNumber<int>(genre));
        for (const std::string column : {"albumBgColor", "albumFontColor"}) {
            const bool isColor = song[column].size() == 8 && song[column].find_first_not_of("0123456789ABCDEF") > 8;
            check.Expect(isColor, song, column + " is not RRGGBBAA");
        }
        for (const int64_t singer : Numbers(song, "artistCode"))
            check.Expect(check.At("ArtistData", singer)["group"] == song["group"], song, "a singer of another group");

        const double one = song.Number("oneStarMaxMiss"), two = song.Number("twoStarMaxMiss");
        const double three = song.Number("threeStarMaxMiss");
        check.Expect(one >= two && two >= three && three > 0, song, "more stars must allow fewer misses");
        check.Expect(song.Number("cardRotation") > 0, song, "its cards never change");
        check.Expect(song.Has("releaseDate"), song, "without a release day it celebrates every New Year");
        if (const Line* const linked = check.Find("MusicData", song.Integer("linkedMusic"))) {
            check.Expect(linked->Flag("isLocked"), song, "linked to a song that is always open");
            // Either may be the one to be cleared, and opens the next song for both.
            check.Expect((*linked)["linkedMusic"] == song["code"], song, "linked to a song that is not linked to it");
        }
    }
}

bool IsCondition(const std::string& condition) {
    static const std::set<std::string> ranges{
        "ChallengeCountMinMax",   "CardGradeMinMax",         "JudgementMissMinMax", "JudgementGoodMinMax",
        "JudgementPerfectMinMax", "JudgementSPerfectMinMax", "ScoreMinMax",         "MaxComboMinMax"};
    const size_t sign = condition.find('=');
    if (sign == condition.npos) return false;
    const std::string kind = condition.substr(0, sign), value = condition.substr(sign + 1);
    if (ranges.contains(kind)) return CountNumbers(value) == 2;
    if (kind == "Groups" || kind == "Musics") return CountNumbers(value) > 0;
    if (kind == "ChallengeMission") return value == "True" || value == "False";
    return (kind == "ComposerContains" || kind == "ComposerEqual") && !value.empty();
}

void HiddenStages(Check& check) {
    for (const Line& stage : check["HiddenGameData"]) {
        check.Expect(check.At("MusicData", stage.Integer("musicCode")).Flag("isHidden"), stage,
                     "its song is not hidden");
        check.Expect(stage.Number("rate") > 0 && stage.Number("rate") <= 1, stage, "its rate is no chance");
        for (const std::string& condition : Strings::Split(stage["conditionScript"], '\n'))
            check.Expect(IsCondition(condition), stage, "'" + condition + "' is no condition");
    }
}

void ExpectOneForEachMember(Check& check, const Line& theme, int64_t group, const std::vector<int64_t>& artists) {
    check.Expect(Distinct(artists) == Distinct(Check::Column(check.Where("ArtistData", "group", group), "code")), theme,
                 "not one card for each member of group " + std::to_string(group));
}

void Cards(Check& check) {
    std::multiset<int64_t> rehearsals;
    for (const Line& theme : check["ThemeData"]) {
        const int64_t group = theme.Key() / 10;
        const std::vector<const Line*> deck = check.Where("CardData", "theme", theme.Key());
        ExpectOneForEachMember(check, theme, group, Check::Column(deck, "artist"));
        for (const Line* card : deck) check.Expect(card->Integer("group") == group, *card, "not its theme's group");
        check.Expect(theme.List("cardbookMarkCode").Size() <= 4, theme, "more than four marks");
        if (theme.Flag("rehearsalTheme")) rehearsals.insert(group);
    }
    for (const Line& group : check["GroupData"])
        check.Expect(rehearsals.count(group.Key()) == 1, group, "not exactly one rehearsal theme");
    for (const Line& type : check["ThemeTypeData"])
        for (const std::string column : {"gradeC", "gradeB", "gradeA", "gradeS", "gradeR"})
            check.Expect(type.List(column).Size() == 3, type, column + " has not three frames");
    check.Expect(!check.Where("CardData", "material", 1).empty(), "CardData", "no material cards");
}

void CardValues(Check& check) {
    static constexpr int topGrade = 4, topGradeAndLevel = 118;
    for (const char* table : {"CardGradeBonusData", "CardSellData"}) check.ExpectKeys(table, 0, topGrade);
    for (const char* table : {"CardBalanceData", "CardIntensifyData"}) check.ExpectKeys(table, 0, topGradeAndLevel);

    double edge = -1;
    for (const Line& band : check["CardGradeBonusData"])
        check.Expect(band.Number("minGradeValue") == std::exchange(edge, band.Number("maxGradeValue")), band,
                     "does not begin where the band before it ends");
    check.Expect(edge == -1, "CardGradeBonusData", "the last band is not open");

    for (const Line& row : check["CardBalanceData"])
        for (const std::string value : {"Score", "Energy"})
            check.Expect(0 < row.Integer("min" + value) && row.Integer("min" + value) <= row.Integer("max" + value),
                         row, "no range of " + value);
    for (const Line& row : check["CardIntensifyData"]) {
        for (const std::string& column : row.Columns()) {
            if (column == "code" || Line::IsRemark(column)) continue;
            const double value = row.Number(column);
            if (column.ends_with("Price") ? value <= 0 : value < 0 || value > 100)
                row.Refuse(column, "a price or chance");
        }
    }
}

void Collection(Check& check) {
    int64_t themePoints = 0;
    for (const Line& row : check["CollectionPointData"]) themePoints += row.Integer("pointValue");
    const int64_t themes = std::ssize(check["ThemeData"]) - std::ssize(check.Where("ThemeData", "limitedType", 1));
    const int64_t reachable[] = {std::ssize(check.Where("CardData", "material", 0)), themePoints * themes};

    for (const int path : {0, 1}) {
        std::vector<const Line*> steps = check.Where("CollectionAchievementData", "collectionPointType", path);
        check.Expect(!steps.empty(), "CollectionAchievementData", "no steps on path " + std::to_string(path));
        std::ranges::sort(steps, {}, [](const Line* step) { return step->Integer("level"); });
        int64_t before = 0;
        for (const Line* step : steps) {
            const int64_t points = step->Integer("pointValue");
            check.Expect(points > std::exchange(before, points), *step, "asks no more than the step before it");
            check.Expect(points <= reachable[path], *step, "cannot be reached");
            const std::string& text = check.At("LocaleData", step->Integer("missionLocale"))["enUS"];
            check.Expect(text.find("{0}") != text.npos, *step, "its text lacks the number");
        }
    }
}

void LiveThemes(Check& check) {
    for (const Line& theme : check["LiveThemeData"]) {
        const auto artists = Check::Column(check.Where("LiveThemeCardData", "liveThemeID", theme.Key()), "artistID");
        ExpectOneForEachMember(check, theme, theme.Integer("groupID"), artists);
    }
    for (const std::string column : {"liveThemeSoundID", "liveThemeGifID"}) {
        std::set<std::string> used;
        for (const Line& card : check["LiveThemeCardData"])
            check.Expect(!card.Has(column) || used.insert(card[column]).second, card, column + " belongs to two cards");
    }
}

void VoicePacks(Check& check) {
    for (const Line& pack : check["ArtistPackData"])
        for (const std::string& column : pack.Columns())
            if (column.starts_with("voice") && column != "voiceUse" && pack.Has(column))
                check.Expect(pack.List(column).Size() > 0, pack, column + " has no line");
}

void Help(Check& check) {
    static constexpr int lastEntry = 16, lastGroup = 8;
    check.ExpectKeys("HelpData", 0, lastEntry);
    check.ExpectKeys("PopupHelpData", 1, 3);
    for (int group = 0; group <= lastGroup; ++group)
        check.Expect(!check.Where("HelpData", "group", group).empty(), "HelpData", "no group " + std::to_string(group));
    for (const Line& entry : check["HelpData"]) {
        for (const char* column : {"contentsKR", "contentsUS"}) {
            const Json pages = entry.List(column);
            for (const Json& page : pages.Items()) check.ExpectRow(entry, "LocaleData", page["description"].AsLong());
        }
    }
}

void Typing(Check& check) {
    for (const Line& range : check["InputCharRangeData"])
        check.Expect(std::stoi(range["min"], nullptr, 16) <= std::stoi(range["max"], nullptr, 16), range,
                     "ends before it begins");
}

}

std::span<const Check::Rule> Check::StageRules() {
    static constexpr Rule rules[] = {Resources,  Lessons,    GameSettings, Groups,     Songs, HiddenStages, Cards,
                                     CardValues, Collection, LiveThemes,   VoicePacks, Help,  Typing};
    return rules;
}

}
