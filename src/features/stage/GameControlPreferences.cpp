#include "features/stage/GameControl.h"

#include "features/events/StarPassControl.h"
#include "features/livetheme/LiveThemeControl.h"
#include "features/player/UserPrefs.h"
#include "foundation/BusKeys.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

/// A choice that each player of this device has for themselves.
template <class Choice>
struct PlayerOption {
    Choice Get() const { return Choice(UserPrefs::GetInt(key, byDefault)); }
    void Set(Choice choice) const { UserPrefs::SetInt(key, int(choice)); }

    const char* key;
    int byDefault = 0;
};

constexpr PlayerOption<Rehearsal> rehearsalMode{"flgjtjf_ahem"};
constexpr PlayerOption<RehearsalDeck> rehearsalDeck{"rlgjtjf_epr"};
constexpr PlayerOption<RehearsalRelease> rehearsalRelease{"flgjtjf_flfflwm"};
constexpr PlayerOption<RehearsalBirthday> rehearsalBirthday{"flgjtjf_toddlf"};
constexpr PlayerOption<RehearsalSoundEffect> rehearsalSE{"flgjtjf_tkdnsem"};
constexpr PlayerOption<RehearsalHUD> rehearsalHUD{"flgjtjf_gusghkd"};
constexpr PlayerOption<int> myLobbyType{"akdlfhqlrhwjd", 1}, myLobbyLiveTheme{"fkdlqmxpakwjrdyd"};
constexpr PlayerOption<int> myLobbyEmblem{"akdlfhqldpaqmffja", 1};

}

Rehearsal GameControl::SelectedRehearsal() { return rehearsalMode.Get(); }
void GameControl::SetSelectedRehearsal(Rehearsal choice) { rehearsalMode.Set(choice); }

RehearsalDeck GameControl::SelectedRehearsalDeck() { return rehearsalDeck.Get(); }
void GameControl::SetSelectedRehearsalDeck(RehearsalDeck choice) { rehearsalDeck.Set(choice); }

RehearsalRelease GameControl::SelectedRehearsalRelease() { return rehearsalRelease.Get(); }
void GameControl::SetSelectedRehearsalRelease(RehearsalRelease choice) { rehearsalRelease.Set(choice); }

RehearsalBirthday GameControl::SelectedRehearsalBirthday() { return rehearsalBirthday.Get(); }
void GameControl::SetSelectedRehearsalBirthday(RehearsalBirthday choice) { rehearsalBirthday.Set(choice); }

RehearsalSoundEffect GameControl::SelectedRehearsalSE() { return rehearsalSE.Get(); }
void GameControl::SetSelectedRehearsalSE(RehearsalSoundEffect choice) { rehearsalSE.Set(choice); }

RehearsalHUD GameControl::SelectedRehearsalHUD() { return rehearsalHUD.Get(); }
void GameControl::SetSelectedRehearsalHUD(RehearsalHUD choice) { rehearsalHUD.Set(choice); }

int GameControl::MyLobbyTypeState() { return myLobbyType.Get(); }
void GameControl::SetMyLobbyTypeState(int state) { myLobbyType.Set(state); }

int GameControl::MyLobbyLiveThemeState() { return myLobbyLiveTheme.Get(); }
void GameControl::SetMyLobbyLiveThemeState(int state) { myLobbyLiveTheme.Set(state); }

int GameControl::MyLobbyEmblemState() { return myLobbyEmblem.Get(); }
void GameControl::SetMyLobbyEmblemState(int state) { myLobbyEmblem.Set(state); }

bool GameControl::MyLobbyNewMarkCheck() {
    return MyLobbyNewMark || LiveThemeControl::IsNew || StarPassControl::IsTotalNewMark();
}

int GameControl::NoteScaleIndex() { return DevicePreferences::GetInt("setting_note_scale_index"); }
void GameControl::SetNoteScaleIndex(int index) { DevicePreferences::SetInt("setting_note_scale_index", index); }

float GameControl::NoteScale() { return DevicePreferences::GetFloat("setting_note_scale", 1); }
void GameControl::SetNoteScale(float scale) { DevicePreferences::SetFloat("setting_note_scale", scale); }

int GameControl::PlayCount() { return Preferences::GetInt("Once_PlayCount"); }
void GameControl::SetPlayCount(int count) { Preferences::SetInt("Once_PlayCount", count); }

int64_t GameControl::PlayTime() { return TryParseNumber<int64_t>(Preferences::GetString("Once_PlayTime")).value_or(0); }

bool GameControl::IsBluetooth() { return DevicePreferences::GetString("BLUETOOTHEARPHONES_SWITCH") == "True"; }

void GameControl::SetIsBluetooth(bool on) {
    DevicePreferences::SetString("BLUETOOTHEARPHONES_SWITCH", on ? "True" : "False");
    MainBus::Notify(BusKey::UpdateBluetooth);
}

float GameControl::BluetoothEarphonesDelayTime() { return DevicePreferences::GetFloat("BluetoothEarphones_time"); }

void GameControl::SetBluetoothEarphonesDelayTime(float seconds) {
    DevicePreferences::SetFloat("BluetoothEarphones_time", std::max(seconds, 0.f));
}

}
