/*
 * Checks how cached files are thinned out, deleted and copied, by running AssetFiles on real files
 * and then looking at what is left on the disk. The deletion tests share AgedFiles, which fills
 * one folder when it is made and removes it when it goes, so a test finds nothing of the one
 * before. Copying needs a task manager on the stage and a few frames before its results can be
 * read.
 */
#include "data/files/AssetFiles.h"

#include "client/NetworkControl.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/text/Format.h"
#include "tests/support/Engine.h"

#include <doctest/doctest.h>

using namespace kestrava;

namespace {

/// Files named by their age in days.
struct AgedFiles {
    explicit AgedFiles(int count) {
        for (int days = 0; days < count; ++days) {
            Files::Write(Of(days), "12345");
            // The half day keeps the ages clear of whole numbers, so the time the test itself
            // takes cannot tip a file over a limit.
            AssetFiles::SetLastWriteTime(Of(days), DateTime::Now().AddDays(-days - 0.5));
        }
    }
    ~AgedFiles() { Files::DeleteFolder(folder); }

    Path Of(int days) const { return folder / std::to_string(days); }
    size_t Count() const { return Files::List(folder).size(); }

    // Shared by every AgedFiles, so two of them must not live at once.
    const Path folder = Folders::Home() / "aged";
};

}

TEST_CASE("news are kept for whole days") {
    const AgedFiles files(20);
    AssetFiles::DeleteFilePeriod(files.folder, 0);
    CHECK(AssetFiles::GetDirSize(files.folder) == 100);
    AssetFiles::DeleteFilePeriod(files.folder, 14);
    // File 14 is 14.5 days old and stays; 15 is the youngest to go, which leaves 0 to 14.
    CHECK(Files::Exists(files.Of(14)));
    CHECK(files.Count() == 15);
}

TEST_CASE("the oldest songs go in pairs, but not the very first") {
    const AgedFiles files(59);
    AssetFiles::DeleteFileOld(files.folder, 4, 60);
    // The 4 passes over the oldest, 58 to 55, so the next pair to go is 54 and 53.
    CHECK(AssetFiles::GetFileInfoOld(files.folder, 4, 54) == std::vector{files.Of(54), files.Of(53)});
    AssetFiles::DeleteFileOld(files.folder, 4, 50);
    // Ten files go, 54 down to 45; their neighbours 55 and 44 stay.
    CHECK(files.Count() == 49);
    for (const int days : {55, 44}) CHECK(Files::Exists(files.Of(days)));
}

TEST_CASE("songs are deleted only where they are streamed") {
    const AgedFiles files(2);
    NetworkControl::IsOpened = true;
    for (const bool isStreamed : {false, true}) {
        NetworkControl::CheckDownloadable = isStreamed;
        AssetFiles::DeleteMusicFile(files.folder);
        CHECK(files.Count() == (isStreamed ? 0 : 2));
    }
    // These are statics and would carry over into later tests.
    NetworkControl::IsOpened = NetworkControl::CheckDownloadable = false;
}

TEST_CASE("no deletion follows a link out of the cache") {
    const AgedFiles outside(2);
    const std::string song = AssetFiles::MakeSoundFilePath(7), link = AssetFiles::PATH_FOLDER_DOCUMENT + "link";
    Files::Write(song, "song");
    create_directory_symlink(outside.folder, link);

    AssetFiles::EmptyAllCaches();
    CHECK_FALSE(Files::Exists(song));
    // With a slash at its end the path names the folder behind the link, so a careless deletion
    // would reach the files outside.
    AssetFiles::DeleteFile(Path(link + "/"));
    AssetFiles::DeleteLiveThemeFolder(link + "/");
    AssetFiles::Uninstall();
    CHECK_FALSE(Files::FolderExists(AssetFiles::PATH_FOLDER_DOCUMENT));
    CHECK(outside.Count() == 2);
}

TEST_CASE("packed files are copied under their opaque names, also when one is missing") {
    const Stage stage;
    stage->Add<CoroutineTaskManager>();
    std::vector<AssetFiles::CopyResult> results;
    const char* const names[] = {"bgm/missing.a.bytes", "soundfx/easy.a.bytes"};
    AssetFiles::CopyToPersistentDataPathFromStreamingAsset(names, [&](const auto& copied) { results = copied; });
    Frames(3);
    // Results keep the order of the names, and the failure of the first does not stop the second.
    CHECK(results.at(0).error != "");
    CHECK(results.at(1).result == AssetFiles::CopyResult::RESULT::CREATE);
    CHECK(Files::Read(AssetFiles::PATH_BUILTIN_OBBPATH_SOUNDFX + "easy.a.bytes") ==
          Files::Read(AssetFiles::PATH_BUILTIN_SOUNDFX + "easy.a.bytes"));
}
