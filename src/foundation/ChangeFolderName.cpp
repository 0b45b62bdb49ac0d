#include "foundation/ChangeFolderName.h"

#include "foundation/text/MakeFileUri.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/text/Strings.h"

namespace Ext {

namespace {

struct Names {
    std::string_view readable, opaque;
};

// The first are the roots. The blank after the opaque name of "profile" is part of it.
constexpr Names folders[] = {
    {"kv", "asiudgasg"},
    {"data", "sdisgkdc"},
    {"image", "asodhsg"},
    {"store", "wehgswoi"},
    {"intensify", "waeoihfskljc"},
    {"emblem", "aweoijs"},
    {"locale", "sdhsodcmxkdlsa"},
    {"seq", "aweid"},
    {"sound", "dslkjfsdalhh"},
    {"preview", "asdlkasdqoweirypqwier"},
    {"livetheme", "zxczvxcvewg"},
    {"video", "soidhskd"},
    {"livethemebg", "piouypioiu"},
    {"soundfx", "aweoihsg"},
    {"bgm", "yhiujhtghuhyth"},
    {"gem", "yhnhyhn"},
    {"gd", "tgbgtgb"},
    {"artistName", "vhydigygvd"},
    {"artistProfile", "xcvzbnsdosi"},
    {"artistEmpty", "sdhgauwehdnu"},
    {"profile", "halwuiefjs "},
    {"card", "wadceg"},
    {"icon", "bhfbfhbf"},
    {"hidden", "zxhbxzbh"},
    {"extraNews", "hjhewydsuhds"},
    {"news", "jcbcbxufa"},
    {"leagueTip", "pithhdusf"},
    {"help", "peacheeih"},
    {"helpFull", "rtrttyyuuio"},
    {"updateNotice", "pzoxicubyb"},
    {"extraResource", "qywuqhquh"},
    {"guide", "lkjoiulkj"},
    {"title", "kswoks"},
    {"member", "ygfrhugf"},
    {"selectcard", "plqaplqdkqpk"},
    {"special", "trfvgytrf"},
    {"recommend", "tyhjnvftyg"},
    {"diamond", "zjhxcvasd"},
    {"rhythmPoint", "ewsxvccewfd"},
    {"heaphone", "hnu"},
    {"cardpack", "ygfehccv"},
    {"cardInvenExpand", "mnmcnxmnmnjfh"},
    {"tolvanCoin", "uybhjsdhsvb"},
    {"themeName", "agewfcbxhaa"},
    {"message", "sdoshdijxzb"},
    {"album", "woeiurty"},
    {"music", "hcxjx"},
    {"cashPurchaseEvent", "iuhfdsxckjcxn"},
    {"themeType", "aoeiwhslc"},
    {"grade", "uhex"},
    {"bg", "ygcyxha"},
    {"bgAnim", "shdisd"},
    {"collectEvent", "ehhxhxhxhaha"},
    {"item", "dhxaz"},
    {"eventMission", "tgnbf"},
    {"detail", "yhgr"},
    {"lobbybgstore", "weoihxd"},
    {"bestGroupBg", "foewghkc"},
    {"startPassImage", "wehnshdk"},
    {"premiumPassRewardImage", "eoijsl"},
    {"sync", "ehdhxnm"},
    {"builtin", "ehfdkx"},
    {"font", "efsz"},
    {"voice", "uhtngvh"},
    {"prevoice", "hidhhz"},
    {"description", "iuygbcoq"},
    {"product", "yhntgb"},
    {"signature", "holkjb"},
    {"liveres", "uhvyxz"},
    {"newsbanner", "hufevcz"},
    {"storemenu", "oihweg"},
    {"cardstore", "jklfds"},
    {"purchaseevent", "uhtguhg"},
    {"carddata", "awegawe"},
    {"myStoreItemBg", "nvbcn"},
    {"prism", "uhg"},
    {"tutorial", "oiuio"},
};

std::string_view Counterpart(std::string_view name, bool toOpaque) {
    const auto found = std::ranges::find(folders, name, toOpaque ? &Names::readable : &Names::opaque);
    return found == std::end(folders) ? name : toOpaque ? found->opaque : found->readable;
}

}

bool ChangeFolderName::CheckRootFolderName(const Path& folder, bool forced) {
    return Files::FolderExists(folder / folders[0].readable) ||
           (forced && Files::FolderExists(folder / folders[0].opaque));
}

void ChangeFolderName::RecursiveChangeFolderName(const Path& folder, bool isChangeChaos) {
    for (const Path& child : Files::ListFolders(folder)) {
        if (std::filesystem::is_symlink(child)) continue;
        try {
            RecursiveChangeFolderName(child, isChangeChaos);
            const Path renamed = folder / Counterpart(child.filename().native(), isChangeChaos);
            if (renamed != child) Files::Move(child, renamed);
        } catch (const FileError& error) {
            Log::Info(error.what());  // the cache fetches again what it does not find
        }
    }
}

std::string ChangeFolderName::Conversion(std::string_view path, bool originToChaos) {
    std::string converted;
    for (const std::string& piece : Strings::Split(Strings::Replace(path, "\\", "/"), '/'))
        if (!piece.empty()) converted.append("/").append(Counterpart(piece, originToChaos));
    return converted;
}

std::string OrreryExtension::ToBuiltInPath(std::string_view filePath) {
    if (filePath.find(OrreryPath::BuiltInPath()) != filePath.npos) return std::string(filePath);
    for (const std::string& folder : {OrreryPath::DocumentPath(), OrreryPath::TempPath()})
        if (const size_t at = filePath.find(folder); at != filePath.npos)
            return OrreryPath::BuiltInPath() + ChangeFolderName::Conversion(filePath.substr(at + folder.size()), false);
    return "";
}

std::string OrreryExtension::ToBuiltInUrl(std::string_view filePath) {
    return MakeFileUri::Rebuild(ToBuiltInPath(filePath), true);
}

}
