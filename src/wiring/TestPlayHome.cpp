/*
 * Gives a test play a home folder of its own beneath the player's, so that the two are kept apart.
 * The device settings go in with the constructor, and come back with the destructor if they were
 * changed meanwhile.
 */
#include "app/frame/TestPlayHome.h"

#include "features/stage/GameControl.h"
#include "foundation/Setting.h"

namespace kestrava {

TestPlayHome::TestPlayHome() {
    const Path home = playersHome_ / "test-play";
    create_directories(home);
    // A copy left by an earlier test play must go even when the player has no file to replace it.
    remove(home / "settings.ini");
    if (exists(playersHome_ / "settings.ini")) copy_file(playersHome_ / "settings.ini", home / "settings.ini");
    Folders::SetHome(home);
    taken_.Write();
}

TestPlayHome::~TestPlayHome() {
    // Read while the test home is still set, and written only once the player's is back.
    const Device left = Device::Read();
    Folders::SetHome(playersHome_);
    if (left != taken_) left.Write();
}

TestPlayHome::Device TestPlayHome::Device::Read() {
    return {Setting::NoteSync(), Setting::Quality(), Setting::Calibration(), GameControl::BluetoothEarphonesDelayTime(),
            GameControl::IsBluetooth()};
}

void TestPlayHome::Device::Write() const {
    Setting::SetNoteSync(noteSync);
    Setting::SetQuality(quality);
    Setting::SetCalibration(calibration);
    GameControl::SetBluetoothEarphonesDelayTime(bluetoothDelay);
    GameControl::SetIsBluetooth(isBluetooth);
    Preferences::Save();
}

}
