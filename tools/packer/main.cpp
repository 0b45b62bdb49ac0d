#include "orrery/base/files/Files.h"
#include "orrery/base/files/Settings.h"
#include "tools/packer/Check.h"
#include "world/packing/Edition.h"
#include "world/packing/Periods.h"

#include <cstdio>
#include <malloc.h>

using namespace orrery;
using namespace packing;

// The font libraries keep their caches until the process ends.
extern "C" const char* __asan_default_options() { return "detect_leaks=0"; }

static constexpr const char* usage = R"(Packs the world for the server.
    packer                        draws the pictures and packs the charts that have changed, into build/media
    packer check                  and says what is wrong with the world, as file:line: problem
    packer built-in               renews the lessons in assets from world/songs
    packer export FOLDER ADDRESS  writes today's manifest, tables and media, to be served at ADDRESS
)";

static int64_t Now() { return DateTime::UtcNow().ToUnixMilliseconds(); }

static void Announce(size_t count) {
    std::printf("Packing %zu pictures and charts\n", count);
    std::fflush(stdout);
}

static Problems Export(const World& world, const Media& media, const Path& folder, const std::string& address) {
    const Edition edition(world, media, {address, Periods::Today(Now())});
    const std::string key = Settings::Text("cipher.key");
    for (const kestrava::TableKind& kind : kestrava::TableKind::All())
        Files::Write(folder / "tables" / kind.fileName, *edition.File(kind.fileName, key));
    for (const auto& [name, file] : media.All()) Files::Write(folder / "media" / file.path, Files::Read(file.file));
    Files::Write(folder / "manifest.json", edition.Manifest().ToString(Json::Style::Indented));
    return edition.GetProblems();
}

static Problems Run(const std::vector<std::string>& words) {
    static const std::map<std::string, size_t> lengths{{"", 0}, {"check", 1}, {"built-in", 1}, {"export", 3}};
    const std::string verb = words.empty() ? "" : words.front();
    if (!lengths.contains(verb) || lengths.at(verb) != words.size()) return {usage};

    const World world;
    if (verb == "built-in") {
        for (const auto& [file, bytes] : Media::BuiltIn(world)) Files::Write(world.Project() / file, bytes);
        return {};
    }
    const Media media(world, Announce);
    Problems problems = media.GetProblems();
    if (verb == "check") std::ranges::move(Check(world, Now()).Everything(), std::back_inserter(problems));
    if (verb == "export") std::ranges::move(Export(world, media, words[1], words[2]), std::back_inserter(problems));
    return problems;
}

int main(int count, char** arguments) try {
    // Every layer of a drawing is a large block for a moment; handed back each time, they cost more than the drawing.
    mallopt(M_MMAP_THRESHOLD, 32 << 20);
    mallopt(M_TRIM_THRESHOLD, 256 << 20);
    mallopt(M_TOP_PAD, 32 << 20);

    const Problems problems = Run({arguments + 1, arguments + count});
    for (const std::string& problem : problems) std::fprintf(stderr, "%s\n", problem.c_str());
    return problems.empty() ? EXIT_SUCCESS : EXIT_FAILURE;
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return EXIT_FAILURE;
}
