/*
 * Gives the rows of the popup help a view by page and gathers the pictures of a row for loading
 * ahead. Codes of pictures become paths once, when the entry is built, while texts are looked up
 * at each call.
 */
#include "features/services/PopupHelpControl.h"

#include "data/AssetControl.h"
#include "data/ExtraResourceControl.h"
#include "data/texts/LocaleControl.h"

namespace kestrava {

namespace {

AssetControl::PathList PathsOfResources(const std::vector<int16_t>& codes) {
    AssetControl::PathList paths;
    // A code of 0 leaves a null in its place instead of being skipped, so that the index stays the
    // page: in {5, 0, 7} the last picture still belongs to page 2.
    for (const int16_t code : codes) paths.push_back(code == 0 ? nullptr : ExtraResourceControl::FindPath(code));
    return paths;
}

template <class T>
T OfPage(const std::vector<T>& list, int page) {
    return page >= 0 && page < std::ssize(list) ? list[size_t(page)] : T();
}

}

PopupHelpEntry::PopupHelpEntry(Ptr<PopupHelpData> row)
    : TableEntry(std::move(row)), ImagePathLefts(PathsOfResources(model->Image1)),
      ImagePathRights(PathsOfResources(model->Image2)) {}

std::string PopupHelpEntry::Title() const { return LocaleControl::GetString(TitleLocale()); }
Ptr<DownloadPath> PopupHelpEntry::GetImagePathLeft(int page) const { return OfPage(ImagePathLefts, page); }
Ptr<DownloadPath> PopupHelpEntry::GetImagePathRight(int page) const { return OfPage(ImagePathRights, page); }

std::string PopupHelpEntry::GetDescription(int page) const {
    // 0 stands both for a page out of range and for one without a text.
    const int code = OfPage(model->description, page);
    return code == 0 ? "" : LocaleControl::GetString(code);
}

AssetControl::PathList PopupHelpControl::PreloadLoadPath(int16_t code) {
    AssetControl::PathList paths;
    const Ptr<Data> help = Find(code);
    if (!help) return paths;
    for (const auto* side : {&help->ImagePathLefts, &help->ImagePathRights})
        for (const Ptr<DownloadPath>& path : *side) AssetControl::AddPathSafe(paths, path);
    return paths;
}

}
