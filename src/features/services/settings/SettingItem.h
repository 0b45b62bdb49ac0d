#pragma once

#include <string_view>

namespace kestrava {

/// The lines of the settings.
enum class SettingItem {
    MusicInfo,
    SimpleNotice,
    InventorySort,
    Language,
    ClearData,
    Bgm,
    Effect,
    BluetoothEarphones,
    BgmSync,
    Graphic,
    LiveTheme,
    ArtistVoice,
    ArtistLettering,
    NoteScale,
    TouchSync,
    Support,
    TermsAndConditions
};

void FromText(std::string_view text, SettingItem& item);

/// What the player has chosen for each line that offers a choice, as the number of that choice. A switch is 0 when it
/// is on, and 1 when it is off.
struct SettingChoices {
    static int Of(SettingItem item);  // 0 for a line that has only a button
    /// Stores it, and lets it take effect at once.
    static void Choose(SettingItem item, int choice);
};

}
