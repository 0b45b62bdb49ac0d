#include "features/services/settings/ClearDataAssist.h"

#include "data/files/FileJob.h"
#include "features/services/settings/ClearDataPopup.h"
#include "orrery/base/files/Files.h"

namespace kestrava {

// Tables, the stage's films, voices, previews and the notes' pictures are in use, and are fetched only by the title.
// Signatures belong to a pack that the player has chosen.
AssetControl::FileList ClearDataAssist::CachedFiles() {
    using Folders = AssetFolders;
    AssetControl::FileList files = Files::List(Folders::PATH_FOLDER_IMAGE, "*.i.bytes", Files::Depth::Tree);
    std::erase_if(files, [](const Path& file) {
        return file.native().starts_with(Folders::PATH_FOLDER_GEM.Text()) ||
               file.native().starts_with(Folders::PATH_FOLDER_IMAGE_EMBLEM.Text()) ||
               file.native().starts_with(Folders::PATH_FOLDER_IMAGE_SIGNATURE.Text());
    });
    for (const AssetPath& folder : {Folders::PATH_FOLDER_SOUND, Folders::PATH_FOLDER_SEQ,
                                    Folders::PATH_FOLDER_LIVETHEME_SOUND, Folders::PATH_FOLDER_LIVETHEME_VIDEO})
        std::ranges::move(Files::List(folder), std::back_inserter(files));
    return files;
}

// A slow disk takes long for so many files.
void ClearDataAssist::WaitFor(std::function<void()> work, Delegate<void()> then) {
    const auto run = [](std::function<void()> work, Delegate<void()> then) -> Task {
        FileJob job(std::move(work));
        co_await job.Await();
        then();
    };
    LoadingIndicator::ActiveWithSmooth();
    UntilAnswer(&LoadingIndicator::Complete);
    AddTask(run(std::move(work), std::move(then)));
}

void ClearDataAssist::Measure() {
    const auto size = std::make_shared<int64_t>();
    WaitFor([size] { *size = AssetControl::GetFileSize(CachedFiles()); }, Answer([this, size] { Ask(*size); }));
}

void ClearDataAssist::Ask(int64_t size) {
    constexpr PopupTexts texts{.title = 21700025, .message = 21700026, .ok = 21700027};
    auto params = texts.ToParams<ClearDataPopup::Params>();
    params.clearMemorySize = size;
    params.okLook = Popup::OkLook::Deletes;
    OpenPopup("Custom/Popup_CacheClear", params, &ClearDataAssist::OnAnswered);
}

void ClearDataAssist::OnAnswered(bool clears) {
    if (!clears) return Complete(false);
    WaitFor([] { AssetControl::DeleteFile(CachedFiles()); }, Answer([this] { Complete(true); }));
}

}
