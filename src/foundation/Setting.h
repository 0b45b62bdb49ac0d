#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/files/Preferences.h"

namespace kestrava {

/// What the player has chosen for this device. Every reader sees a change at once.
class Setting {
public:
    static constexpr float CALI_MIN = -0.2f, CALI_MAX = 0.2f;

    static int NoteSync() { return DevicePreferences::GetInt("setting_sync"); }
    static void SetNoteSync(int sync) { DevicePreferences::SetInt("setting_sync", sync); }
    static float Calibration() { return DevicePreferences::GetFloat("setting_cali"); }
    static void SetCalibration(float seconds) { DevicePreferences::SetFloat("setting_cali", seconds); }
    static int Quality() { return DevicePreferences::GetInt("setting_quality", -1); }
    static void SetQuality(int quality) { DevicePreferences::SetInt("setting_quality", quality); }
    static bool IsLowQuality() { return Quality() == 0; }

    static bool LocalNotice() { return DevicePreferences::GetString("LOCALNOTICE_SWITCH") != "False"; }
    static void SetLocalNotice(bool on) { DevicePreferences::SetString("LOCALNOTICE_SWITCH", on ? "True" : "False"); }
    // These two are stored as 0 when they are on.
    static bool MusicInfo() { return DevicePreferences::GetInt("MUSCINFO_SWITCH") == 0; }
    static void SetMusicInfo(bool on) { DevicePreferences::SetInt("MUSCINFO_SWITCH", !on); }
    static bool InventorySort() { return DevicePreferences::GetInt("INVENTORY_SORT") == 0; }
    static void SetInventorySort(bool on) { DevicePreferences::SetInt("INVENTORY_SORT", !on); }

    static int ArtistVoice() { return DevicePreferences::GetInt("ARTIST_VOICE"); }
    static void SetArtistVoice(int choice) { DevicePreferences::SetInt("ARTIST_VOICE", choice); }
    static int ArtistLettering() { return DevicePreferences::GetInt("ARTIST_LETTERING"); }
    static void SetArtistLettering(int choice) { DevicePreferences::SetInt("ARTIST_LETTERING", choice); }
};

}
