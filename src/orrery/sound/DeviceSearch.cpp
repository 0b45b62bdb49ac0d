#include "orrery/sound/DeviceSearch.h"

#include "orrery/base/Log.h"
#include "orrery/base/time/Time.h"

#include <algorithm>

namespace orrery {

void DeviceSearch::Open(const std::string& name, int block) {
    name_ = name;
    block_ = block;
    isOpen_ = true;
    Look();
}

void DeviceSearch::Close() {
    isOpen_ = false;
    GiveUp();
}

void DeviceSearch::Look() {
    lookAt_.reset();
    traces_ = SoundDevice::Traces();
    if (!isOpen_ || device_ || Time::IsStepped()) return;
    device_ = std::make_unique<SoundDevice>(name_, rate_, block_, source_);
}

bool DeviceSearch::FindsDevice() {
    const bool hadDevice = hasDevice_;
    Watch();
    return hasDevice_ && !hadDevice;
}

bool DeviceSearch::TakesBlocks() const { return device_ && !device_->IsStalled() && (hasDevice_ || !hasHung_); }

void DeviceSearch::EnlargeBlocks() {
    constexpr int bearableGaps = 3, mostFrames = 4096;
    if (device_->TakeGaps() <= bearableGaps || block_ >= mostFrames || !device_->CanGrow()) return;
    block_ *= 2;
    GiveUp();
    patience_ = 1;
    Look();
    Log::Info("the sound had gaps, so its blocks are larger now: " + std::to_string(block_));
}

// A lost device goes on calling, but too fast to keep a clock by.
void DeviceSearch::Watch() {
    if (Time::IsStepped()) return GiveUp();
    if (lookAt_ && Time::Unscaled() >= *lookAt_) Look();
    if (!device_) return isOpen_ ? LookForTraces() : void();
    switch (device_->GetState()) {
    case SoundDevice::State::Opening: return;
    case SoundDevice::State::Open: return hasDevice_ ? Follow() : Take();
    default: Lose();
    }
}

void DeviceSearch::Take() {
    hasDevice_ = true;
    takenAt_ = heardAt_ = Time::Now();
}

// Some devices stay open when their server has ended, and are never heard again. Only frames count: a game that hung
// itself has missed nothing. A device that is silent from the start has taken some blocks, too.
void DeviceSearch::Follow() {
    constexpr double longestSilence = 1, trial = 4;
    if (!device_->IsStalled() && device_->HasOutput()) heardAt_ = Time::Now();
    if (Time::Now() - heardAt_ > longestSilence) return Lose();
    if (heardAt_ - takenAt_ > trial) hasHung_ = false, patience_ = 0;
}

// Patience begins anew with what is new: a device is gone, or a server hangs.
void DeviceSearch::Lose() {
    const bool isGone = device_->GetState() == SoundDevice::State::Lost;
    const bool hangs = !isGone && (hasDevice_ || device_->IsStalled());
    if (isGone || (hangs && !std::exchange(hasHung_, true))) patience_ = 1;
    if (isGone) Log::Info("the sound device is gone");
    else if (hasDevice_) Log::Info("the sound device is silent, so it is opened again");
    else Log::Info("there is no sound device, so the game is silent: " + device_->WhyRefused());
    GiveUp();
    LookLater();
}

void DeviceSearch::GiveUp() {
    device_.reset();
    hasDevice_ = false;
}

// The system needs a moment to choose another device, or the player to plug one in. The attempts become rarer, and end,
// unless there is a server that may go on at any time.
void DeviceSearch::LookLater() {
    constexpr double longest = 16;
    if (patience_ == 0 || (patience_ > longest && !hasHung_)) return;
    lookAt_ = Time::Unscaled() + std::min(patience_, longest);
    patience_ *= 2;
}

// What a new device leaves behind in the system can be looked for again and again.
void DeviceSearch::LookForTraces() {
    constexpr double pause = 1;
    if (Time::Unscaled() - tracedAt_ < pause) return;
    tracedAt_ = Time::Unscaled();
    if (SoundDevice::Traces() == traces_) return;
    patience_ = pause;
    Look();
}

}
