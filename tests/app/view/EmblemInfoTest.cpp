/*
 * Takes the emblem list from a CSV file to the screen and back to the file. A fixture writes the
 * file, has EmblemInfo load it over the following frames and reads the resulting order as codes.
 * The list is static, so the cases share it and each sets up its own before it looks.
 */
#include "tests/app/view/Support.h"

#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/parts/EmblemInfo.h"
#include "data/DownloadPath.h"
#include "orrery/base/files/Files.h"
#include "tests/support/Engine.h"

namespace kestrava {

namespace {

/// The emblems are the game's, so their file must not outlast a test.
struct Emblems : Session {
    ~Emblems() { std::filesystem::remove_all(EmblemInfo::PATH_INSTALL_FOLDER); }

    std::vector<int> Load(const std::string& file) {
        Files::Write(EmblemInfo::PATH_INSTALL_CSV, file);
        EmblemInfo::BuildEmblemsRuntime(nullptr);
        WaitUntil(EmblemInfo::IsLoaded);
        return Codes();
    }

    // The flag lives on this stack and the callback writes to it, so the wait has to come before
    // the return. After it a caller can compare the file at once.
    void Update(const std::string& version, EmblemInfo::List emblems) {
        bool done = false;
        EmblemInfo::UpdateNewEmblems(nullptr, version, std::move(emblems), [&] { done = true; });
        WaitUntil([&] { return done; });
    }

    static std::vector<int> Codes() {
        std::vector<int> codes;
        for (const auto& emblem : EmblemInfo::OrderList) codes.push_back(emblem->code);
        return codes;
    }
};

Ptr<EmblemInfo> Packed(int code, int16_t index) { return New<EmblemInfo>("em", code, index, "e.png?b=1"); }

}

TEST_CASE("the list of emblems is read in its order, and the packed one stands in for one that is broken") {
    const std::vector packed{100101, 13, 14, 15};
    // Three lines of heading are skipped and the rows are sorted by their third column: 5, 2, 9
    // for 13, 14, 15 gives 14, 13, 15. In the second file each row but the first lacks something
    // or has a bad number, so only 13 is left.
    const std::pair<const char*, std::vector<int>> cases[]{
        {"a\nb\nc\nx,13,5,e?b=1\ny,14,2,e?b=1\nz,15,9,e?b=1\n", {14, 13, 15}},
        {"a\nb\nc\nx,13,0,e?b=1\n,14,1,e\ny,-1,2,e\nz,15,many,e\nw,15,3,\ncut,15", {13}},
        {"a\nb", packed},
        {"a\nb\nc\n\xff\xfe\"rubbish", packed},
    };
    Emblems game;
    const LogLines log;
    for (const auto& [file, codes] : cases) {
        CAPTURE(file);
        CHECK(game.Load(file) == codes);
        CHECK(EmblemInfo::OrderList.back()->index == int(codes.size()) - 1);
    }
    // This relies on the loop ending with a broken file, which leaves the packed list in place.
    CHECK(EmblemInfo::OrderList.front()->ImagePath().filename() == "100101.i.bytes");
    CHECK(EmblemInfo::OrderList.front()->GetDownloadPath()->Version() == "b=1");
}

TEST_CASE("the loading indicator shows the emblems in turn") {
    Emblems game;
    game.Load("");
    LoadingIndicator::Active();
    for (const char* emblem : {"lic_0", "lic_1", "lic_2", "lic_3", "lic_0"})
        CHECK(game.WaitFor(emblem, 1.2f).GetBelow<RawImage>()->texture);
}

TEST_CASE("a new list is written once for each version, and serves also when it can't be written") {
    Emblems game;
    game.Load("one\ntwo\nthree\nx,13,0,e?b=1\n");
    // Indices 4 and 1 are written as 1 and 0, below the three heading lines of the file that was
    // there.
    game.Update("7", {Packed(15, 4), Packed(14, 1)});
    const std::string written = "one\ntwo\nthree\nem,14,0,e.png?b=1\nem,15,1,e.png?b=1\n";
    CHECK(Files::Read(EmblemInfo::PATH_INSTALL_CSV) == written);
    game.Update("7", {Packed(13, 0)});
    CHECK(Files::Read(EmblemInfo::PATH_INSTALL_CSV) == written);

    game.Load("broken");
    // Version 7 again, yet now it is written, because the load before it found no usable row.
    game.Update("7", {Packed(13, 0)});
    CHECK(Files::Read(EmblemInfo::PATH_INSTALL_CSV).ends_with("\nem,13,0,e.png?b=1\n"));

    Files::Delete(EmblemInfo::PATH_INSTALL_CSV);
    // A folder with something in it, where the file belongs, makes the write fail.
    Files::CreateFolder(EmblemInfo::PATH_INSTALL_CSV / "in the way");
    const LogLines log;
    game.Update("8", {Packed(15, 0)});
    CHECK(Emblems::Codes() == std::vector{15});
    CHECK(log.text.find("loading.csv") != std::string::npos);
}

TEST_CASE("a cancelled load of the emblems does not finish") {
    Emblems game;
    const auto signal = New<CancellableSignal>();
    EmblemInfo::BuildEmblemsRuntime(signal);
    CancellableSignal::Cancel(signal);
    game.Advance(1);
    CHECK_FALSE(EmblemInfo::IsLoaded());
}

}
