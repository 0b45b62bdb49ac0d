#include "data/AssetPathControl.h"

#include "data/URLsControl.h"
#include "foundation/DebugX.h"
#include "foundation/text/UriQuery.h"
#include "orrery/base/text/Strings.h"
#include "world/schema/Catalogue.h"

namespace kestrava {

Ptr<DownloadPath> AssetPathControl::ToPath(WWWFile::TYPE type, const std::string& url, const AssetPath& folder,
                                           const std::string& filename, const std::string& suffix,
                                           const std::string& ending) {
    std::string address = URLsControl::FindUrl(url);
    if (address.empty()) address = Format("{0}unknwon/data{1}", nowhere, ending);
    if (filename.empty()) return New<DownloadPath>(type, address);

    const std::string name = filename + suffix + ending;
    if (name.find_first_of("/\\") != name.npos)
        throw std::invalid_argument("wanted a file's name, found the path " + name);
    return ToFilePath(type, address, folder + name);
}

Ptr<DownloadPath> AssetPathControl::ToFilePath(WWWFile::TYPE type, const std::string& url, std::string filePath) {
    const std::string address = URLsControl::FindUrl(url);
    const std::string version = UriQuery::ExtractQueryText(address).value_or("");
    return New<DownloadPath>(type, address, std::move(filePath), version, true);
}

std::string AssetPathControl::ConvertImageURL(const std::string& imageURL, const std::string& suffix) {
    std::string url = Strings::Replace(URLsControl::FindUrl(imageURL), "\\", "/");
    size_t extension = url.find_last_of("./", url.find('?'));
    if (extension == url.npos || url[extension] != '.') extension = std::min(url.find('?'), url.size());
    if (url.find("png", extension) == url.npos) DebugX::LogError("ImgaeURL extension is not contain png ( {0} )", url);
    return url.insert(extension, "_" + suffix);
}

std::string AssetPathControl::TableFile(std::string_view rowType) {
    const TableKind* const table = TableKind::Find(rowType);
    if (!table) throw std::invalid_argument(Format("wanted the row type of a table, found {0}", rowType));
    return PATH_FOLDER_DATA + table->fileName;
}

std::span<const char* const> AssetPathControl::STREAMING_ASSET_RESOURCE() {
    static constexpr const char* names[] = {
        "bgm/bgm_cardlist.a.bytes",
        "bgm/bgm_main.a.bytes",
        "bgm/bgm_result.a.bytes",
        "bgm/bgm_shop.a.bytes",
        "bgm/bgm_livetheme.a.bytes",
        "soundfx/bluetooth_sync.a.bytes",
        "soundfx/bonus.a.bytes",
        "soundfx/cancel.a.bytes",
        "soundfx/cardreceive.a.bytes",
        "soundfx/cardselect.a.bytes",
        "soundfx/change_theme.a.bytes",
        "soundfx/decide.a.bytes",
        "soundfx/easy.a.bytes",
        "soundfx/equip.a.bytes",
        "soundfx/excellent.a.bytes",
        "soundfx/fool.a.bytes",
        "soundfx/gameover.a.bytes",
        "soundfx/heart_on.a.bytes",
        "soundfx/loadingcheer.a.bytes",
        "soundfx/missionfailed.a.bytes",
        "soundfx/normal_box.a.bytes",
        "soundfx/opennormal.a.bytes",
        "soundfx/openpremium.a.bytes",
        "soundfx/powerupfail.a.bytes",
        "soundfx/powerupsuccess.a.bytes",
        "soundfx/premium_box.a.bytes",
        "soundfx/rave1.a.bytes",
        "soundfx/rave4.a.bytes",
        "soundfx/ravefail.a.bytes",
        "soundfx/recivewind.a.bytes",
        "soundfx/resultcheer.a.bytes",
        "soundfx/resultscore2s.a.bytes",
        "soundfx/resumebeep.a.bytes",
        "soundfx/slidegrouplist.a.bytes",
        "soundfx/start.a.bytes",
        "soundfx/weekly_league_top.a.bytes",
        "sync/sync.a.bytes",
        "sync/sync.seq",
        "tutorial/tutorial.a.bytes",
        "tutorial/tutorial.seq",
        "video/main_24.webm",
        "video/title_24.webm",
        "kv/image/emblem/loading.csv",
    };
    return names;
}

}
