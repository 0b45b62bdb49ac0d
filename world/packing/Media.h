#pragma once

#include "world/packing/World.h"

namespace packing {

/// A picture, sound, film or chart as the client downloads it.
struct MediaFile {
    std::string path;  // in its address: "songs/ember-river.easy.seq"
    std::string version;
    Path file;
    uint64_t size = 0;
};

/// All media that the world names. Drawings and charts are packed into a cache under a fingerprint of what they are
/// made from, so only what has changed is made again, and any number of programs may share that cache.
class Media {
public:
    /// Makes what is missing, on all cores, or waits for the program that is at it. `announce` hears how many before.
    explicit Media(const World& world, const std::function<void(size_t)>& announce = {});
    Media(const Media&) = delete;

    static Path Cache(const World& world) { return world.Project() / "build/media"; }

    /// By the name that tables use. What could not be made is not there, but among the problems.
    const std::map<std::string, MediaFile>& All() const { return files_; }
    const MediaFile* AtPath(const std::string& path) const;
    const Problems& GetProblems() const { return problems_; }

    /// The files of `assets` that are made from the world's songs, with the bytes that they should hold.
    static std::map<Path, std::string> BuiltIn(const World& world);

private:
    std::map<std::string, MediaFile> files_;
    std::unordered_map<std::string, const MediaFile*> paths_;
    Problems problems_;
};

}
