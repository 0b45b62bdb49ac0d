#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/files/Folders.h"

namespace kestrava {

/// While it exists the game lives in a home of its own, so that a test play, with its sample player and its own
/// server, leaves the player's account and downloads alone. The settings file and the timing are shared.
class TestPlayHome {
public:
    TestPlayHome();
    TestPlayHome(const TestPlayHome&) = delete;
    ~TestPlayHome();

private:
    /// What belongs to the device and not to the player.
    struct Device {
        static Device Read();
        void Write() const;
        bool operator==(const Device&) const = default;

        int noteSync, quality;
        float calibration, bluetoothDelay;
        bool isBluetooth;
    };

    const Path playersHome_ = Folders::Home();
    const Device taken_ = Device::Read();
};

}
