#pragma once

#include "data/tables/TableControl.h"
#include "world/schema/AppRows.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

struct PopupHelpCodes {
    static constexpr int16_t PROFILE_HELP = 1, CARD_BOOK_HELP = 2, SELECT_DECK_HELP = 3;
};

/// A short explanation in pages, each with a text and up to two pictures.
class PopupHelpEntry : public TableEntry<PopupHelpData> {
public:
    explicit PopupHelpEntry(Ptr<PopupHelpData> row);

    int TitleLocale() const { return model->titleLocale; }
    std::string Title() const;
    int MaxCount() const { return int(model->description.size()); }
    // Absent or empty where the page has none.
    Ptr<DownloadPath> GetImagePathLeft(int page) const;
    Ptr<DownloadPath> GetImagePathRight(int page) const;
    std::string GetDescription(int page) const;

    std::vector<Ptr<DownloadPath>> ImagePathLefts, ImagePathRights;
};

/// The explanations behind the small help buttons.
class PopupHelpControl : public TableControl<PopupHelpEntry> {
public:
    static bool FindCode(int16_t code) { return bool(Find(code)); }
    static std::vector<Ptr<DownloadPath>> PreloadLoadPath(int16_t code);
};

}
