#pragma once

#include "orrery/sound/SoundDevice.h"

#include <optional>

namespace orrery {

/// Finds the device that the mixer plays on, and another one when it is lost or falls silent. For the main thread only.
class DeviceSearch {
public:
    DeviceSearch(int rate, SoundDevice::Source source) : rate_(rate), source_(source) {}

    void Open(const std::string& name, int block);
    void Close();
    void Look();  // at once, unless there is a device or the search is closed
    bool IsOpen() const { return isOpen_; }

    /// Follows the device, once a frame. True when one has opened: it is held until it is told otherwise.
    bool FindsDevice();
    SoundDevice* Device() const { return hasDevice_ ? device_.get() : nullptr; }  // none until it has opened
    bool TakesBlocks() const;  // a device asks for them, or soon will

    /// Larger blocks hold better on a busy machine. They wait for silence, as there is a moment of it before each song.
    bool HadGaps() const { return hasDevice_ && device_->Gaps() > 0; }
    void EnlargeBlocks();

private:
    void Watch();
    void Take();
    void Follow();
    void Lose();
    void GiveUp();
    void LookLater();
    void LookForTraces();

    int rate_;
    SoundDevice::Source source_;
    std::string name_;
    int block_ = 0;  // what the device is asked for
    bool isOpen_ = false;

    std::unique_ptr<SoundDevice> device_;  // also while it opens
    bool hasDevice_ = false;               // one that has opened
    double takenAt_ = 0;                   // when the device was opened,
    double heardAt_ = 0;                   // and when it was at work last

    std::optional<double> lookAt_;  // after the device was lost
    double patience_ = 0;           // until the attempt after that; 0 while there is nothing to look for
    bool hasHung_ = false;          // a server was there, and did not answer
    std::string traces_;            // of a device, when one was looked for last
    double tracedAt_ = 0;           // when they were compared last
};

}
