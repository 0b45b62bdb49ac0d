#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/files/Folders.h"

namespace kestrava {

/// A fixed place among the game's files. It turns into a text or a path when it is used, as the home may change.
class AssetPath {
public:
    enum class Root { Document, Temp, BuiltIn };

    constexpr AssetPath(Root root, const char* name) : root_(root), name_(name) {}
    constexpr AssetPath(const AssetPath& parent, const char* name) : parent_(&parent), name_(name) {}

    std::string Text() const;  // that of a folder ends in "/"
    operator std::string() const { return Text(); }
    operator Path() const { return Text(); }
    std::string operator+(std::string_view name) const { return Text().append(name); }

private:
    const AssetPath* parent_ = nullptr;
    Root root_ = Root::Document;
    const char* name_;
};

/// Where everything that is downloaded or packed lies.
struct AssetFolders {
    /// For what has no address: no such host can exist.
    static constexpr const char* nowhere = "http://nowhere.invalid/";

    static constexpr AssetPath PATH_FOLDER_DOCUMENT{AssetPath::Root::Document, "/asiudgasg/"},
        PATH_FOLDER_TEMP{AssetPath::Root::Temp, "/asiudgasg/"}, PATH_FOLDER_BUILTIN{AssetPath::Root::BuiltIn, "/"},
        PATH_FOLDER_DATA{PATH_FOLDER_DOCUMENT, "sdisgkdc/"}, PATH_FOLDER_IMAGE{PATH_FOLDER_DOCUMENT, "asodhsg/"},
        PATH_FOLDER_VIDEO{PATH_FOLDER_DOCUMENT, "soidhskd/"}, PATH_FOLDER_SOUND{PATH_FOLDER_DOCUMENT, "dslkjfsdalhh/"},
        PATH_FOLDER_SEQ{PATH_FOLDER_DOCUMENT, "aweid/"}, PATH_FOLDER_TEMP_DATA{PATH_FOLDER_TEMP, "sdisgkdc/"},
        PATH_FOLDER_TEMP_IMAGE{PATH_FOLDER_TEMP, "asodhsg/"}, PATH_FOLDER_DATA_STORE{PATH_FOLDER_DATA, "wehgswoi/"},
        PATH_FILE_ASSETCONTEXT{PATH_FOLDER_DATA, "a.json"};

    // Pictures. "tgnbf/yhgr" is no folder but the beginning of file names.
    static constexpr AssetPath PATH_FOLDER_IMAGE_ARTIST_NAME{PATH_FOLDER_IMAGE, "vhydigygvd/"},
        PATH_FOLDER_IMAGE_ARTIST_PROFILE{PATH_FOLDER_IMAGE, "xcvzbnsdosi/"},
        PATH_FOLDER_IMAGE_ARTIST_EMPTY{PATH_FOLDER_IMAGE, "sdhgauwehdnu/"},
        PATH_FOLDER_IMAGE_PROFILE{PATH_FOLDER_IMAGE, "halwuiefjs/"},
        PATH_FOLDER_IMAGE_CARD{PATH_FOLDER_IMAGE, "wadceg/"}, PATH_FOLDER_IMAGE_ICON{PATH_FOLDER_IMAGE, "bhfbfhbf/"},
        PATH_FOLDER_IMAGE_EMBLEM{PATH_FOLDER_IMAGE, "aweoijs/"},
        PATH_FOLDER_IMAGE_HIDDEN{PATH_FOLDER_IMAGE, "zxhbxzbh/"},
        PATH_FOLDER_IMAGE_EXTRA_NEWS{PATH_FOLDER_IMAGE, "hjhewydsuhds/"},
        PATH_FOLDER_IMAGE_NEWS{PATH_FOLDER_IMAGE, "jcbcbxufa/"},
        PATH_FOLDER_IMAGE_LEAGUE_TIP{PATH_FOLDER_IMAGE, "pithhdusf/"},
        PATH_FOLDER_IMAGE_HELP{PATH_FOLDER_IMAGE, "peacheeih/"},
        PATH_FOLDER_IMAGE_HELP_FULL{PATH_FOLDER_IMAGE, "rtrttyyuuio/"},
        PATH_FOLDER_IMAGE_UPDATE_NOTICE{PATH_FOLDER_IMAGE, "pzoxicubyb/"},
        PATH_FOLDER_IMAGE_EXTRA_RESOURCE{PATH_FOLDER_IMAGE, "qywuqhquh/"},
        PATH_FOLDER_IMAGE_GUIDE{PATH_FOLDER_IMAGE, "lkjoiulkj/"},
        PATH_FOLDER_IMAGE_PRODUCT{PATH_FOLDER_IMAGE, "yhntgb/"}, PATH_FOLDER_IMAGE_DESC{PATH_FOLDER_IMAGE, "iuygbcoq/"},
        PATH_FOLDER_IMAGE_SIGNATURE{PATH_FOLDER_IMAGE, "holkjb/"},
        PATH_FOLDER_IMAGE_SELECT_CARD{PATH_FOLDER_IMAGE, "plqaplqdkqpk/"},
        PATH_FOLDER_IMAGE_STORE{PATH_FOLDER_IMAGE, "wehgswoi/"},
        PATH_FOLDER_IMAGE_THEME_NAME{PATH_FOLDER_IMAGE, "agewfcbxhaa/"},
        PATH_FOLDER_IMAGE_MESSAGE{PATH_FOLDER_IMAGE, "sdoshdijxzb/"},
        PATH_FOLDER_IMAGE_ALBUM{PATH_FOLDER_IMAGE, "woeiurty/"}, PATH_FOLDER_IMAGE_MUSIC{PATH_FOLDER_IMAGE, "hcxjx/"},
        PATH_FOLDER_IMAGE_CASH_PURCHASE_EVENT{PATH_FOLDER_IMAGE, "iuhfdsxckjcxn/"},
        PATH_FOLDER_IMAGE_THEME_TYPE_GRADE{PATH_FOLDER_IMAGE, "aoeiwhslc/uhex/"},
        PATH_FOLDER_IMAGE_THEME_TYPE_BG{PATH_FOLDER_IMAGE, "aoeiwhslc/ygcyxha/"},
        PATH_FOLDER_IMAGE_THEME_TYPE_BG_ANIM{PATH_FOLDER_IMAGE, "aoeiwhslc/shdisd/"},
        PATH_FOLDER_IMAGE_COLLECT_EVENT_ITEM{PATH_FOLDER_IMAGE, "ehhxhxhxhaha/dhxaz/"},
        PATH_FOLDER_IMAGE_COLLECT_EVENT_BG{PATH_FOLDER_IMAGE, "ehhxhxhxhaha/ygcyxha/"},
        PATH_FOLDER_IMAGE_EVENT_MISSION{PATH_FOLDER_IMAGE, "tgnbf/"},
        PATH_FOLDER_IMAGE_EVENT_MISSION_DETAIL{PATH_FOLDER_IMAGE, "tgnbf/yhgr"},
        PATH_FOLDER_IMAGE_LIVETHEME_CARD{PATH_FOLDER_IMAGE, "zxczvxcvewg/awegawe/"},
        PATH_FOLDER_IMAGE_LOBBY_BG_STORE{PATH_FOLDER_IMAGE, "weoihxd/"},
        PATH_FOLDER_IMAGE_BESTCARD_BG{PATH_FOLDER_IMAGE, "foewghkc/"},
        PATH_FOLDER_IMAGE_STARPASS_IMAGE{PATH_FOLDER_IMAGE, "wehnshdk/"},
        PATH_FOLDER_IMAGE_PREMIUMPASS_REWARD_IMAGE{PATH_FOLDER_IMAGE, "eoijsl/"},
        PATH_FOLDER_IMAGE_SYNC{PATH_FOLDER_IMAGE, "ehdhxnm/"},
        PATH_FOLDER_IMAGE_INTENSIFY{PATH_FOLDER_IMAGE, "waeoihfskljc/"},
        PATH_FOLDER_IMAGE_LOCALE{PATH_FOLDER_IMAGE, "sdhsodcmxkdlsa/"}, PATH_FOLDER_GEM{PATH_FOLDER_IMAGE, "gem/"},
        PATH_FILE_GEM_JSON{PATH_FOLDER_GEM, "gd"}, PATH_FOLDER_AUTO_SYNC{PATH_FOLDER_IMAGE_SYNC, "auto_sync.i.bytes"},
        PATH_FILE_EMBLEM_TITLE{PATH_FOLDER_IMAGE_EMBLEM, "title.i.bytes"},
        PATH_FILE_EMBLEM_LOADING{PATH_FOLDER_IMAGE_EMBLEM, "loading.csv"};

    // Pictures of the store.
    static constexpr AssetPath PATH_FOLDER_IMAGE_STORE_SPECIAL{PATH_FOLDER_IMAGE_STORE, "trfvgytrf/"},
        PATH_FOLDER_IMAGE_STORE_RECOMMNEND{PATH_FOLDER_IMAGE_STORE, "tyhjnvftyg/"},
        PATH_FOLDER_IMAGE_STORE_DIAMOND{PATH_FOLDER_IMAGE_STORE, "zjhxcvasd/"},
        PATH_FOLDER_IMAGE_STORE_RHYTHM_POINT{PATH_FOLDER_IMAGE_STORE, "ewsxvccewfd/"},
        PATH_FOLDER_IMAGE_STORE_HEADPHONE{PATH_FOLDER_IMAGE_STORE, "hnu/"},
        PATH_FOLDER_IMAGE_STORE_CARD{PATH_FOLDER_IMAGE_STORE, "wadceg/"},
        PATH_FOLDER_IMAGE_STORE_CARD_PACK{PATH_FOLDER_IMAGE_STORE, "ygfehccv/"},
        PATH_FOLDER_IMAGE_STORE_CARD_INVEN_EXPAND{PATH_FOLDER_IMAGE_STORE, "mnmcnxmnmnjfh/"},
        PATH_FOLDER_IMAGE_STORE_TOLVAN_COIN{PATH_FOLDER_IMAGE_STORE, "uybhjsdhsvb/"},
        PATH_FOLDER_IMAGE_STORE_BANNER_KR{PATH_FOLDER_IMAGE_STORE, "hufevcz/kr/"},
        PATH_FOLDER_IMAGE_STORE_BANNER_US{PATH_FOLDER_IMAGE_STORE, "hufevcz/us/"},
        PATH_FOLDER_IMAGE_STORE_MENU_US{PATH_FOLDER_IMAGE_STORE, "oihweg/us/"},
        PATH_FOLDER_IMAGE_STORE_MENU_KR{PATH_FOLDER_IMAGE_STORE, "oihweg/kr/"},
        PATH_FOLDER_IMAGE_STORE_CARDSTORE{PATH_FOLDER_IMAGE_STORE, "jklfds/"},
        PATH_FOLDER_IMAGE_PURCHASE_EVENT{PATH_FOLDER_IMAGE_STORE, "uhtguhg/"},
        PATH_FOLDER_IMAGE_MYSTORE_ITEM_BG{PATH_FOLDER_IMAGE_STORE, "nvbcn/"};

    // Sounds and videos.
    static constexpr AssetPath PATH_FOLDER_SOUND_PREVOICE{PATH_FOLDER_SOUND, "hidhhz/"},
        PATH_FOLDER_SOUND_VOICE{PATH_FOLDER_SOUND, "uhtngvh/"},
        PATH_FOLDER_SOUND_PREVIEW{PATH_FOLDER_SOUND, "asdlkasdqoweirypqwier/"},
        PATH_FOLDER_LIVETHEME_SOUND{PATH_FOLDER_SOUND, "uhvyxz/"},
        PATH_FOLDER_LIVETHEME_VIDEO{PATH_FOLDER_VIDEO, "uhvyxz/"},
        PATH_FOLDER_LIVETHEME_BACKGROUND_VIDEO{PATH_FOLDER_VIDEO, "piouypioiu/"},
        VIDEO_MAIN{PATH_FOLDER_VIDEO, "main.webm"}, VIDEO_EASY{PATH_FOLDER_VIDEO, "easy.webm"},
        VIDEO_NORMAL{PATH_FOLDER_VIDEO, "normal.webm"}, VIDEO_HARD{PATH_FOLDER_VIDEO, "hard.webm"},
        VIDEO_STAR_LOBBY{PATH_FOLDER_VIDEO, "star_league_lobby.webm"},
        VIDEO_STAR_MUSIC{PATH_FOLDER_VIDEO, "star_league_music.webm"},
        VIDEO_ARENA_LOBBY{PATH_FOLDER_VIDEO, "arena_league_lobby.webm"}, VIDEO_TITLE{PATH_FOLDER_VIDEO, "title.webm"};

    /// By the code of the video; null for a code that has none.
    static constexpr const AssetPath* VIDEO_PATHS[12] = {
        nullptr,           &VIDEO_MAIN, &VIDEO_EASY, &VIDEO_NORMAL, &VIDEO_HARD,        &VIDEO_STAR_LOBBY,
        &VIDEO_STAR_MUSIC, nullptr,     nullptr,     nullptr,       &VIDEO_ARENA_LOBBY, &VIDEO_TITLE};

    // Where earlier versions kept live themes.
    static constexpr AssetPath PATH_FOLDER_LIVETHEME_SOUND_OLD{PATH_FOLDER_SOUND, "zxczvxcvewg/"},
        PATH_FOLDER_LIVETHEME_VIDEO_OLD{PATH_FOLDER_VIDEO, "zxczvxcvewg/"},
        PATH_FOLDER_IMAGE_LIVETHEME_CARD_PREV_REMOVE{PATH_FOLDER_IMAGE, "zxczvxcvewg/wadceg/"};

    // What is packed with the game, and its copies on a platform where it lies in an expansion file.
    static constexpr AssetPath PATH_BUILTIN_SOUNDFX{PATH_FOLDER_BUILTIN, "soundfx/"},
        PATH_BUILTIN_BGM{PATH_FOLDER_BUILTIN, "bgm/"}, VIDEO_BUILTIN{PATH_FOLDER_BUILTIN, "video/main_24.webm"},
        VIDEO_BUILTIN_TITLE{PATH_FOLDER_BUILTIN, "video/title_24.webm"},
        PATH_BUILTIN_OBBPATH_SOUNDFX{AssetPath::Root::Document, "/aweoihsg/"},
        PATH_BUILTIN_OBBPATH_BGM{AssetPath::Root::Document, "/yhiujhtghuhyth/"},
        PATH_BUILTIN_OBBPATH_EMBLEM_CSV{PATH_FOLDER_IMAGE_EMBLEM, "loading.csv"},
        VIDEO_BUILTIN_OBB{PATH_FOLDER_VIDEO, "main_24.webm"},
        VIDEO_BUILTIN_TITLE_OBB{PATH_FOLDER_VIDEO, "title_24.webm"};
};

}
