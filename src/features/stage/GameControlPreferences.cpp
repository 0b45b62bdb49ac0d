#include "features/stage/GameControl.h"

#include "features/player/UserPrefs.h"
#include "foundation/BusKeys.h"
#include "orrery/base/Preferences.h"

namespace kestrava {

bool GameControl::RehearsalModeState() { return UserPrefs::GetInt("flgjtjf_ahem") == 1; }

bool GameControl::IsBluetooth() { return Preferences::GetString("BLUETOOTHEARPHONES_SWITCH") == "True"; }

void GameControl::SetIsBluetooth(bool on) {
    Preferences::SetString("BLUETOOTHEARPHONES_SWITCH", on ? "True" : "False");
    MainBus::Notify(BusKey::UpdateBluetooth);
}

float GameControl::BluetoothEarphonesDelayTime() { return Preferences::GetFloat("BluetoothEarphones_time"); }

void GameControl::SetBluetoothEarphonesDelayTime(float seconds) {
    Preferences::SetFloat("BluetoothEarphones_time", std::max(seconds, 0.f));
}

}
