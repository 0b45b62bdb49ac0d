#pragma once

#include <string>

namespace kestrava {

/// The packed music and sound effects, by what they are played for.
struct AssetSounds {
    static constexpr const char* BGM_MAIN = "bgm_main.a.bytes";
    static constexpr const char* BGM_RESULT = "bgm_result.a.bytes";
    static constexpr const char* BGM_SHOP = "bgm_shop.a.bytes";
    static constexpr const char* BGM_INVENTORY = "bgm_cardlist.a.bytes";
    static constexpr const char* BGM_LIVETHEME = "bgm_livetheme.a.bytes";

    static constexpr const char* SOUND_SELECT = "easy.a.bytes";
    static constexpr const char* SOUND_CLOSE = "cancel.a.bytes";
    static constexpr const char* SOUND_DECIDE = "decide.a.bytes";
    static constexpr const char* SOUND_CANCEL = "cancel.a.bytes";
    static constexpr const char* SOUND_PAUSE = "cardselect.a.bytes";
    static constexpr const char* SOUND_RESUMEBEEP = "resumebeep.a.bytes";
    static constexpr const char* SOUND_RAVE1 = "rave1.a.bytes";
    static constexpr const char* SOUND_RAVE2 = "rave1.a.bytes";
    static constexpr const char* SOUND_RAVE3 = "rave1.a.bytes";
    static constexpr const char* SOUND_RAVE4 = "rave4.a.bytes";
    static constexpr const char* SOUND_RAVE5 = "rave4.a.bytes";
    static constexpr const char* SOUND_RAVEFAIL = "ravefail.a.bytes";
    static constexpr const char* SOUND_GAMEOVER = "gameover.a.bytes";
    static constexpr const char* SOUND_APRILFOOLSFAIL = "fool.a.bytes";
    static constexpr const char* SOUND_START = "start.a.bytes";
    static constexpr const char* SOUND_EASY = "easy.a.bytes";
    static constexpr const char* SOUND_NORMAL = "easy.a.bytes";
    static constexpr const char* SOUND_HARD = "easy.a.bytes";
    static constexpr const char* SOUND_MISSION = "cardselect.a.bytes";
    static constexpr const char* SOUND_LOADINGCHEER = "loadingcheer.a.bytes";
    static constexpr const char* SOUND_RESULTCHEER = "resultcheer.a.bytes";
    static constexpr const char* SOUND_RESULTSCORE2S = "resultscore2s.a.bytes";
    static constexpr const char* SOUND_EXCELLENT = "excellent.a.bytes";
    static constexpr const char* SOUND_MISSIONFAILED = "missionfailed.a.bytes";
    static constexpr const char* SOUND_NEWRECORD = "bonus.a.bytes";
    static constexpr const char* SOUND_EQUIP = "equip.a.bytes";
    static constexpr const char* SOUND_UNEQUIP = "cancel.a.bytes";
    static constexpr const char* SOUND_CARDSELECT = "cardselect.a.bytes";
    static constexpr const char* SOUND_SLIDEGROUPLIST = "slidegrouplist.a.bytes";
    static constexpr const char* SOUND_OPENNORMAL = "opennormal.a.bytes";
    static constexpr const char* SOUND_OPENPREMIUM = "openpremium.a.bytes";
    static constexpr const char* SOUND_RECIVEWIND = "recivewind.a.bytes";
    static constexpr const char* SOUND_CARDRECIEVE = "cardreceive.a.bytes";
    static constexpr const char* SOUND_POWERUP = "easy.a.bytes";
    static constexpr const char* SOUND_POWERUPSUCCESS = "powerupsuccess.a.bytes";
    static constexpr const char* SOUND_POWERUPFAIL = "powerupfail.a.bytes";
    static constexpr const char* SOUND_STAR = "cardreceive.a.bytes";
    static constexpr const char* SOUND_BOUNS = "bonus.a.bytes";
    static constexpr const char* SOUND_COLLECT_BOX_NORMAL = "normal_box.a.bytes";
    static constexpr const char* SOUND_COLLECT_BOX_PREMIUM = "premium_box.a.bytes";
    static constexpr const char* SOUND_CHANGE_THEME = "change_theme.a.bytes";
    static constexpr const char* SOUND_WEEKLY_LEAGUE_TOP = "weekly_league_top.a.bytes";
    static constexpr const char* SOUND_BLUETOOTH_SYNC = "bluetooth_sync.a.bytes";
    static constexpr const char* SOUND_HEART_ON = "heart_on.a.bytes";

    /// For `sound="…"` in a layout: "select", "close", or a file's own name, as "cardselect".
    static std::string Named(const std::string& name) {
        return name == "select" ? SOUND_SELECT : name == "close" ? SOUND_CLOSE : name + ".a.bytes";
    }
};

}
