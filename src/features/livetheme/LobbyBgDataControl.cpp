#include "features/livetheme/LobbyBgDataControl.h"

#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "data/tables/ListInCell.h"
#include "data/texts/LocaleControl.h"
#include "features/livetheme/LiveThemeTuning.h"
#include "foundation/OrreryExtension.h"

namespace kestrava {

static Color ColorInCell(const std::string& text, const char* otherwise) {
    try {
        return Color::Of(OrreryExtension::ToColor32(text));
    } catch (...) {
        Log::Caught("the colour of a backdrop");
        return Palette::Named(otherwise);
    }
}

LobbyBgEntry::LobbyBgEntry(Ptr<LobbyBgData> row) : TableEntry(std::move(row)) {
    const AssetPath& folder = AssetPathControl::PATH_FOLDER_IMAGE_LOBBY_BG_STORE;
    bgImageSmall_ = AssetPathControl::ToImagePath(model->bgImageSmall, folder, std::to_string(Code()), "_s");
    bgImageLarge_ = AssetPathControl::ToImagePath(model->bgImageLarge, folder, std::to_string(Code()), "_l");
    AssetControl::AddDownloadPath(bgImageSmall_);
}

std::string LobbyBgEntry::BgName() const { return LocaleControl::GetString(model->bgName); }

Color LobbyBgEntry::ProductBgColor() const { return ColorInCell(model->productBgColor, "dusk"); }
Color LobbyBgEntry::ProductFontColor() const { return ColorInCell(model->productFontColor, "text"); }

Ptr<LobbyBgEntry> LobbyBgDataControl::SceneryOf(int groupCode) {
    for (const auto& [code, background] : Map())
        if (background->GroupID() == groupCode) return background;
    return nullptr;
}

std::vector<int16_t> LobbyBgDataControl::DefaultBGList() { return ListInCell<int16_t>(LiveThemeTuning::DefaultBG); }

std::vector<Ptr<LobbyBgEntry>> LobbyBgDataControl::DefaultBGData() {
    std::vector<Ptr<Data>> backgrounds;
    for (const int code : DefaultBGList())
        if (const Ptr<Data> background = Find(code)) backgrounds.push_back(background);
    return backgrounds;
}

}
