/*
 * Checks the real world, which must have no problems, and then a copy spoilt on purpose. All
 * mistakes are written into the copy first, the world is loaded from it once, and each mistake is
 * then sought among the problems by its place and part of its wording.
 */
#include "tools/packer/Check.h"
#include "orrery/base/data/Csv.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/text/Strings.h"
#include "server/LocalServer.h"
#include "world/packing/Media.h"

#include <doctest/doctest.h>

using namespace orrery;
using namespace packing;
namespace fs = std::filesystem;

TEST_CASE("the world has no problems") {
    const World world;
    // Joined into one text, so that a failure prints the problems themselves.
    CHECK(Strings::Join(Check(world, serving::LocalServer::testTime).Everything(), "\n") == "");
    CHECK(Strings::Join(Media(world).GetProblems(), "\n") == "");
}

/// The sheets are copies, all else leads to the real thing.
static Path CopyOfTheWorld() {
    const Path project = Folders::Home() / "spoilt";
    Files::CreateFolder(project / "world");
    fs::create_directory_symlink(Folders::Assets(), project / "assets");
    for (const fs::directory_entry& entry : fs::directory_iterator(Folders::World())) {
        const Path name = entry.path().filename();
        // The mistakes are written into files of these three folders. Through a link they would
        // land in the project's own world, so these are copied and the rest is linked.
        if (name == "tables" || name == "lists" || name == "texts") fs::copy(entry, project / "world" / name);
        else fs::create_symlink(entry, project / "world" / name);
    }
    return project;
}

TEST_CASE("each kind of mistake is found, with its file and line") {
    struct Mistake {
        std::string file;
        size_t line;
        std::string column, cell, problem;
    };
    // No two mistakes share a line of the same file, so the place in a message tells which one it
    // belongs to.
    const Mistake mistakes[] = {
        {"tables/CardSellData", 2, "price", "", "price is empty"},
        {"tables/WordFilterData", 3, "code", "1", "key 1 stands twice"},
        {"tables/StarPassData", 2, "timeEndAt", "month+1W", "wanted a whole number or a time"},
        {"tables/MusicData", 3, "sound", "media:songs/unsung.ogg", "no file for media:songs/unsung.ogg"},
        {"tables/MusicData", 4, "album", "jacket.png", "wanted media:NAME"},
        {"tables/MusicData", 5, "localeName", "7777", "no LocaleData 7777"},
        {"tables/MusicData", 6, "artistCode", "[1501]", "a singer of another group"},
        {"tables/MusicData", 7, "linkedMusic", "2113", "is not linked to it"},
        {"tables/ThemeData", 2, "cardbookMarkCode", "[7777]", "no ExtraResourceData 7777"},
        {"tables/ArtistData", 2, "position", "3", "wanted 0..2"},
        {"tables/GroupData", 2, "memberCount", "8", "do not fill its seats"},
        {"tables/HiddenGameData", 2, "conditionScript", "ScoreMinMax=5", "is no condition"},
        {"tables/CardBalanceData", 2, "minScore", "900", "no range of Score"},
        {"tables/HeadphoneStoreData", 2, "storeMenuID", "100", "its menu shows other goods"},
        {"tables/StoreMenuData", 5, "pointRewardID", "[1,2]", "a gauge that none of its goods fill"},
        {"tables/CardStoreData", 3, "paymentType", "3", "has the paymentType 1"},
        {"tables/MissionData", 2, "uri", "kv://moon", "leads nowhere"},
        {"tables/MissionData", 3, "itemIcon", "201", "goods.csv"},
        {"tables/MissionData", 4, "itemName", "620000222", "another name"},
        {"tables/EventMissionData", 9, "groupCode", "0", "each other has missions"},
        {"tables/TolvanStageRewardData", 2, "itemValue1", "61", "something else than it shows"},
        {"tables/FreePassRewardData", 4, "passCumulativeExperience", "1", "does not follow"},
        {"texts/labels", 2, "zhTW", "", "no text in zhTW"},
        {"texts/labels", 3, "jaJP", "{7}", "other {places}"},
        {"lists/messages", 3, "subject", "Locale@7777", "no LocaleData 7777"},
        {"lists/news", 2, "targetLanguage", "1", "not in the language of en"},
        {"tables/StoreHouseData", 2, "code", "1", "no row type and no list is called StoreHouseData"}};

    const Path project = CopyOfTheWorld();
    // Must come before the loop, because the last mistake is written into this file. Its real flaw
    // is the name, which no row type has.
    fs::copy(project / "world/tables/StoreHomeData.csv", project / "world/tables/StoreHouseData.csv");
    for (const Mistake& mistake : mistakes) {
        const Path file = project / "world" / (mistake.file + ".csv");
        // Read anew for each mistake, so that several in one file add up: the five in MusicData
        // are written one after the other, each on top of those before.
        std::vector<Csv::Row> rows = Csv::Parse(Files::Read(file));
        rows.at(mistake.line - 1).at(std::ranges::find(rows[0], mistake.column) - rows[0].begin()) = mistake.cell;
        std::string text;
        for (const Csv::Row& row : rows) text += Csv::Line(row);
        Files::Write(file, text);
    }

    const World world(project);
    const Problems problems = Check(world, serving::LocalServer::testTime).Everything();
    for (const Mistake& mistake : mistakes) {
        const std::string where = "world/" + mistake.file + ".csv:" + std::to_string(mistake.line) + ": ";
        const auto namesIt = [&](const std::string& problem) {
            return problem.starts_with(where) && problem.find(mistake.problem) != problem.npos;
        };
        // Further problems are allowed, since one wrong cell may upset other checks too.
        CHECK_MESSAGE(std::ranges::any_of(problems, namesIt), where, mistake.problem);
    }
}
