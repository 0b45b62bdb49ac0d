#pragma once

#include "features/goods/ads/RewardAdScript.h"

#include <thread>

namespace kestrava {

/// A video that always loads and is always watched to its end. Like a real one, it speaks from a thread of its own.
class SimulatedVideo : public RewardedVideo {
public:
    explicit SimulatedVideo(Listener listener) : listener_(std::move(listener)) {}

    void Load() override { Raise({Event::Loaded}); }
    void Show() override { Raise({Event::Opening, Event::EarnedReward, Event::Closed}); }

private:
    void Raise(std::vector<Event> events) {
        speaker_ = std::jthread([this, events] {
            for (const Event event : events) listener_(event, "");
        });
    }

    const Listener listener_;
    std::jthread speaker_;
};

}
