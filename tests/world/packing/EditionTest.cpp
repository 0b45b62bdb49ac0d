/*
 * Builds a small project on disk, reads it as a World, makes its pictures with Media and its
 * tables with Edition, and compares what comes out. The order is fixed: Media needs the World, and
 * Edition needs both. Each case gets a fresh fixture, adds or changes files through it, and then
 * builds new objects to see the change. Problems are collected by Media and Edition apart from
 * each other, so a bad cell or drawing does not stop the rest.
 */
#include "world/packing/Edition.h"
#include "orrery/base/data/Gzip.h"
#include "orrery/base/files/Files.h"
#include "orrery/draw/Picture.h"

#include <doctest/doctest.h>
#include <future>

using namespace orrery;
using namespace packing;

namespace {

// Midnight by the clock at UTC+9, in milliseconds, so today+1h is exactly 3'600'000 more.
constexpr int64_t june18 = 1'750'172'400'000;

/// A project with one drawing, red on the left and blue on the right.
struct SmallWorld {
    // The project path has its initializer below and is set before this body runs, so Draw and
    // Write can use it here. Three recipes share one drawing, which the counts in the cases rely
    // on.
    SmallWorld() {
        Draw("#00f");
        Write("art/recipes/all.csv",
              "name,width,height,source,crop,mask\n"
              "whole,400,200,flag.svg,,\nicon,400,200,flag.svg,,\nright,32,32,flag.svg,10 0 10 10,round\n");
        Write("tables/ExtraResourceData.csv", "code,url\n1004,media:generated/icon\n");
    }
    // Each fixture uses the same folder, so it must be gone before the next case begins, and two
    // cases cannot run at once.
    ~SmallWorld() { Files::DeleteFolder(project); }

    void Write(const std::string& name, const std::string& text) const { Files::Write(project / "world" / name, text); }
    void Draw(const std::string& right) const {
        Write("art/flag.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='20' height='10' viewBox='0 0 20 10'>"
                              "<path d='M0 0h10v10H0z' fill='#f00'/><path d='M10 0h10v10H10z' fill='" +
                                  right + "'/></svg>");
    }
    /// How many files had to be made.
    size_t Pack() const {
        size_t made = 0;
        Media(World(project), [&](size_t count) { made = count; });
        return made;
    }

    Path project = Folders::Home() / "small";
};

}

TEST_CASE_FIXTURE(SmallWorld, "pictures are drawn by their recipes") {
    const World world(project);
    const Media media(world);
    const Picture face = Picture::Load(media.All().at("generated/right").file);
    CHECK(face.Width() == 32);
    // The crop starts at 10 and takes the blue half, so even the left edge is blue. The round mask
    // reaches that edge at half height but leaves the corner clear.
    CHECK(face.At(2, 16) == Color32{0, 0, 255});
    CHECK(face.At(1, 1).a == 0);
    // These two recipes differ in nothing but the name, and a table row refers to icon alone; one
    // becomes a jpg, the other a png.
    CHECK(media.All().at("generated/whole").path == "generated/whole.jpg");
    CHECK(media.All().at("generated/icon").path == "generated/icon.png");
}

TEST_CASE_FIXTURE(SmallWorld, "only what has changed is made again, and by one of those who want it") {
    // The async policy forces a second thread; a deferred call would wait for get() and never
    // compete.
    auto other = std::async(std::launch::async, [this] { return Pack(); });
    // How the two share the work is open, but three recipes must give three files in total, none
    // made twice.
    CHECK(Pack() + other.get() == 3);
    CHECK(Pack() == 0);
    Write("art/recipes/more.csv", "name,width,height,source\nsmall,4,2,flag.svg\n");
    CHECK(Pack() == 1);
    Draw("#0f0");
    // The three first recipes and the added one all draw from flag.svg.
    CHECK(Pack() == 4);
}

TEST_CASE_FIXTURE(SmallWorld, "a drawing shows others of the world, and changes with them") {
    // The href is resolved from the art folder and not from art/frames, where this drawing lies.
    Write("art/frames/frame.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='20' height='10'>"
                                  "<image width=\"20\" height=\"10\" href=\"flag.svg\"/></svg>");
    Write("art/recipes/more.csv", "name,width,height,source\nframed,20,10,frames/frame.svg\n");
    // A new World and Media for each call, so that the edited drawing is read from disk again.
    const auto colorAtTheRight = [this] {
        return Picture::Load(Media(World(project)).All().at("generated/framed").file).At(15, 5);
    };
    CHECK(colorAtTheRight() == Color32{0, 0, 255});
    Draw("#0f0");
    CHECK(colorAtTheRight() == Color32{0, 255, 0});
}

TEST_CASE_FIXTURE(SmallWorld, "a table file is gzip of Base64 of AES of its rows") {
    Write("tables/WordFilterData.csv", "code,keyword,#\n7,abc,a remark\n");
    const World world(project);
    const Media media(world);
    const auto file = Edition(world, media, {}).File("wfd.bin", "0123456789abcdef0123456789abcdef");
    // Just the gzip layer is undone; the Base64 text is compared as it is, so a change in the
    // rows, the key's use or the cipher shows here.
    CHECK(Gzip::Decompress(file.value()) == "ZpHlO4+oOLfdD2p2TrK5Mhp0xu+fQQrwydmNzBaTKh4=");
}

TEST_CASE_FIXTURE(SmallWorld, "cells get the kinds of their columns, their day and their addresses") {
    Write("texts/popups.csv", "code,icon,title,messages,buttons\n5,1,2,3;4,6\n");
    // The backslash and n in the first cell are two characters and become a line break. The words
    // "media:" inside a sentence stay text; a cell that begins with them becomes an address.
    Write("texts/all.csv", "code,enUS,jaJP\n1,Two\\nlines of social media: here,media:generated/right\n");
    Write("tables/GameConfigData.csv", "code32,stringValue,floatValue\n1,42,\n2,time:month,0.5\n");
    Write("tables/AttendanceConsecutiveData.csv", "code,year\n1,year+1y\n");
    Write("tables/StarPassData.csv", "code,timeStartAt,timeEndAt\n1,today+1h,\n");
    const World world(project);
    const Media media(world);
    const Edition edition(world, media, {"http://host", june18});

    const std::string address = "http://host/media/generated/right.png?v=" + media.All().at("generated/right").version;
    // The column decides the kind: 42 stays a string in stringValue, a lone 6 is still a list in
    // buttons, and year+1y gives just the number 2026. Empty cells are left out of their rows.
    const std::pair<const char*, std::string> tables[] = {
        {"LocalePopupData", R"([{"code32":5,"icon":1,"title":2,"messages":[3,4],"buttons":[6]}])"},
        {"LocaleData", R"([{"code32":1,"enUS":"Two\nlines of social media: here","jaJP":")" + address + "\"}]"},
        {"GameConfigData",
         R"([{"code32":1,"stringValue":"42"},{"code32":2,"stringValue":"2025-06-01 00:00:00","floatValue":0.5}])"},
        {"AttendanceConsecutiveData", R"([{"code":1,"year":2026}])"},
        {"StarPassData", R"([{"code":1,"timeStartAt":1750176000000}])"}};
    for (const auto& [name, rows] : tables) CHECK(edition.Table(name).ToString() == rows);
}

TEST_CASE_FIXTURE(SmallWorld, "what cannot be packed is named and left out, and the rest is served") {
    Write("art/broken.svg", "<svg");
    Write("tables/CardSellData.csv", "code,price,#\n1,100,\"two\nlines\"\n2,dear,\n70000,1,\n4,1,,surplus\n5,500,\n");
    Write("tables/MajorGroupData.csv", "code,emblemImage\n1,media:art/broken.svg\n2,media:../world/art/flag.svg\n");
    const World world(project);
    const Media media(world);
    const Edition edition(world, media, {});

    CHECK(edition.Table("CardSellData").ToString() == R"([{"code":1,"price":100},{"code":5,"price":500}])");
    REQUIRE(edition.GetProblems().size() == 3);
    CHECK(edition.GetProblems()[0] ==
          "world/tables/CardSellData.csv:4: price: wanted a whole number or a time, found 'dear'");
    CHECK(edition.GetProblems()[1].starts_with("world/tables/CardSellData.csv:5: code"));
    REQUIRE(media.GetProblems().size() == 2);
    // This path leads to a drawing that exists, but by climbing out of the world folder, and
    // counts as no file. It is listed before the broken drawing, though its row comes later.
    CHECK(media.GetProblems()[0].starts_with("world/tables/MajorGroupData.csv:3: no file"));
    CHECK(media.GetProblems()[1].starts_with("world/tables/MajorGroupData.csv:2: art/broken.svg"));
}
