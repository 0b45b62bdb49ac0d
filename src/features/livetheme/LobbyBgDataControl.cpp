#include "features/livetheme/LobbyBgDataControl.h"

#include "app/frame/LocaleControl.h"
#include "data/AssetPathControl.h"
#include "features/livetheme/LiveThemeTuning.h"

namespace kestrava {

std::string LobbyBgEntry::BgName() const { return LocaleControl::GetString(model->bgName); }

Ptr<DownloadPath> LobbyBgEntry::BgImageSmall() const {
    return AssetPathControl::ToImagePath(model->bgImageSmall, AssetPathControl::PATH_FOLDER_IMAGE_LOBBY_BG_STORE,
                                         std::to_string(Code()), "_s");
}

std::vector<Ptr<LobbyBgEntry>> LobbyBgDataControl::DefaultBGData() {
    std::vector<Ptr<Data>> backgrounds;
    if (LiveThemeTuning::DefaultBG.empty()) return backgrounds;
    for (const int code : FromJson<std::vector<int>>(Json::Parse(LiveThemeTuning::DefaultBG)))
        if (const Ptr<Data> background = Find(code)) backgrounds.push_back(background);
    return backgrounds;
}

}
