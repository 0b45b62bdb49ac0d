/*
 * Finds the media that recipes and sheet cells name, and readies them for download. JobsOf()
 * gathers the names, Identify() fingerprints the sources, and Find() looks in the cache for a file
 * with that fingerprint. What is absent goes through Make() under a lock on the cache folder, then
 * through Find() again to fill in the result. Files that are neither drawings nor charts skip the
 * cache and are served from where they lie.
 */
#include "world/packing/Media.h"

#include "orrery/base/files/Files.h"
#include "orrery/base/files/FolderLock.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "world/packing/Charts.h"
#include "world/packing/Drawing.h"
#include "world/packing/Fingerprint.h"
#include "world/packing/Parallel.h"

#include <fstream>

namespace packing {

using namespace orrery;

namespace {

constexpr int revision = 1;  // raise it when the same source is to give another file

/// Piece by piece: every start reads all sources, and whole files would cost more in memory than in reading.
uint32_t FingerprintOfFile(const Path& file, uint32_t before) {
    std::ifstream stream(file, std::ios::binary);
    char piece[1 << 15];
    // The last read falls short and fails, yet gcount() tells what it got: 40,000 bytes come as
    // 32,768 and 7,232, and the next turn ends the loop.
    while (stream.read(piece, sizeof piece), stream.gcount() > 0)
        before = Fingerprint({piece, size_t(stream.gcount())}, before);
    if (!stream.eof()) throw FileError("could not read " + file.string());
    return before;
}

uint32_t FingerprintOfDrawing(const Path& file, const Path& art, uint32_t before) {
    const std::string text = Files::Read(file);
    before = Fingerprint(text, before);
    // The text merely names these pictures, so their bytes are added; otherwise a changed picture
    // would leave the old drawing in use.
    for (const std::string& picture : Drawing::PicturesIn(text)) before = FingerprintOfFile(art / picture, before);
    return before;
}

/// "songs/ember-river.hard.chart" is played to "songs/ember-river.ogg".
Path SongOf(Path chart) { return chart.replace_extension().replace_extension(".ogg"); }

/// One file on its way from its source to the cache.
struct Job {
    std::string name;
    const Line* namedBy;
    const Line* recipe = nullptr;
    bool staysPng = false;
    Path source, art;
    std::string cached;  // without its ending
    // Its path stays empty until there is a file to serve.
    MediaFile result;

    bool IsDrawing() const { return recipe || name.ends_with(".svg"); }
    bool IsChart() const { return name.ends_with(".chart"); }

    void Identify(const World& world, const Path& cache) {
        source = world.SourceOf(name);
        art = world.Folder() / "art";
        if (source.empty()) throw WorldError(namedBy->Problem("no file for media:" + name));
        // What shapes the result besides the source's bytes goes in as the start of the
        // fingerprint, so that a changed recipe or chart version also leads to a new file.
        std::string manner = std::to_string(revision) + (staysPng ? "png" : "");
        if (recipe) manner += Strings::Join(recipe->Cells(), ",");
        if (IsChart())
            manner += std::to_string(Files::Size(SongOf(source))) + "," + std::to_string(kestrava::Chart::version);

        const uint32_t before = Fingerprint(manner);
        result.version =
            Format(Culture::Invariant, "{0:x8}",
                   IsDrawing() ? FingerprintOfDrawing(source, art, before) : FingerprintOfFile(source, before));
        // Slashes go, so that the files lie side by side in one folder: "songs/a.hard.chart"
        // becomes "songs+a.hard.chart-" and eight hex digits.
        cached = cache.native() + "/" + Strings::Replace(name, "/", "+") + "-" + result.version;
        // Anything else is served as it is; with its path set here, Find() says yes without a look
        // at the cache.
        if (IsDrawing() || IsChart()) return;
        result.path = name;
        result.file = source;
        result.size = Files::Size(source);
    }

    // The ending on disk tells which format Make() chose. The first that exists wins, because the
    // path is no longer empty after it.
    bool Find() {
        for (const char* ending : {".jpg", ".png", ".seq"}) {
            if (!result.path.empty() || !Files::Exists(cached + ending)) continue;
            // A recipe's name is kept whole, while "a.svg" gives up its ending and becomes "a.png"
            // or "a.jpg".
            result.path = (recipe ? name : name.substr(0, name.rfind('.'))) + ending;
            result.file = cached + ending;
            result.size = Files::Size(result.file);
        }
        return !result.path.empty();
    }

    void Make() const {
        if (IsChart()) return Files::Write(cached + ".seq", kestrava::Charts::Read(source, SongOf(source)).Pack());
        Picture picture = Drawing::Render(source, recipe, art);
        if (staysPng || !Drawing::IsPhoto(picture)) return Files::Write(cached + ".png", picture.EncodePng());
        Drawing::CloseSeams(picture);
        Files::Write(cached + ".jpg", picture.EncodeJpeg(Drawing::QualityOf(picture)));
    }
};

std::vector<Job> JobsOf(const World& world) {
    std::map<std::string, Job> jobs;
    // Recipes come first, because try_emplace() below leaves a known name alone, and a name found
    // in a cell brings no recipe with it.
    for (const auto& [name, recipe] : world.Recipes()) jobs.emplace(name, Job{name, &recipe, &recipe});
    for (const auto& [sheet, lines] : world.Sheets()) {
        for (const Line& line : lines) {
            const auto add = [&, isResource = sheet == "ExtraResourceData"](const std::string& name) {
                jobs.try_emplace(name, Job{name, &line});
                // The client knows a resource for a picture by its ending, and NAME_enUS must end as NAME does.
                for (const char* language : {"", "_enUS", "_koKR"})
                    if (isResource && jobs.contains(name + language)) jobs.at(name + language).staysPng = true;
                return name;
            };
            // ReplaceMedia() serves here to find the names; the text it returns is dropped.
            for (const std::string& cell : line.Cells())
                if (cell.find("media:") != cell.npos) World::ReplaceMedia(cell, add);
        }
    }
    std::vector<Job> list;
    for (auto& [name, job] : jobs) list.push_back(std::move(job));
    return list;
}

Problems MakeMissing(std::vector<Job*> missing, const Path& cache, const std::function<void(size_t)>& announce) {
    const FolderLock lock(cache, FolderLock::IfHeld::Wait);
    std::erase_if(missing, [](Job* job) { return job->Find(); });  // made by whoever held the lock before
    if (announce && !missing.empty()) announce(missing.size());
    return OnAllCores(missing.size(), [&](size_t i) {
        try {
            missing[i]->Make();
            // Make() does not report which ending it wrote, so the result is looked up.
            missing[i]->Find();
        } catch (const PictureError& error) {
            throw WorldError(missing[i]->namedBy->Problem(missing[i]->name + ": " + error.what()));
        }
    });
}

}

Media::Media(const World& world, const std::function<void(size_t)>& announce) {
    const Path cache = Cache(world);
    std::vector<Job> jobs = JobsOf(world);
    problems_ = OnAllCores(jobs.size(), [&](size_t i) {
        jobs[i].Identify(world, cache);
        jobs[i].Find();
    });

    // Without `cached`, Identify() failed and its problem is already noted; such a job must not
    // reach Make().
    std::vector<Job*> missing;
    for (Job& job : jobs)
        if (!job.cached.empty() && job.result.path.empty()) missing.push_back(&job);
    if (!missing.empty()) std::ranges::move(MakeMissing(missing, cache, announce), std::back_inserter(problems_));

    for (Job& job : jobs) {
        if (job.result.path.empty()) continue;
        const MediaFile& file = files_[job.name] = std::move(job.result);
        // Pointers into a std::map stay valid as it grows, so both maps can share one MediaFile.
        paths_[file.path] = &file;
    }
}

const MediaFile* Media::AtPath(const std::string& path) const {
    const auto found = paths_.find(path);
    return found == paths_.end() ? nullptr : found->second;
}

std::map<Path, std::string> Media::BuiltIn(const World& world) {
    static constexpr std::pair<const char*, const char*> lessons[] = {{"calibration", "sync"},
                                                                      {"tutorial", "tutorial"}};
    std::map<Path, std::string> files;
    for (const auto& [song, packed] : lessons) {
        const Path chart = world.Folder() / "songs" / (std::string(song) + ".easy.chart");
        const std::string name = packed, sound = name + ".a.bytes";
        // For "calibration" this reads songs/calibration.easy.chart and songs/calibration.ogg, and
        // fills assets/sync/sync.seq and assets/sync/sync.a.bytes.
        files[Path("assets") / name / (name + ".seq")] = kestrava::Charts::Read(chart, SongOf(chart), sound).Pack();
        files[Path("assets") / name / sound] = Files::Read(SongOf(chart));
    }
    return files;
}

}
