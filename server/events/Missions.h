#pragma once

#include "server/player/Player.h"

namespace serving {

enum class MissionCategory { Daily, Weekly, Event, PassDaily, PassWeekly };

/// A mission as it is set today, for everyone alike.
struct MissionOffer {
    MissionCategory category;
    int code;
    int64_t period;  // the start of its day, week, event or pass: what was counted before that is gone
    MissionType type;
    Json condition;  // of the song, where it asks for songs: group, music, and the least difficult
    int64_t target;
    int rewardIcon, rewardQuantity;
    int eventCode = 0, groupCode = 0, starPassID = 0;

    static std::vector<MissionOffer> All(const Context& context);
};

/// A player's missions of the day, the week, the events and the pass. Every change is pushed to the client.
class Missions {
public:
    explicit Missions(Player player);

    Json List(std::initializer_list<MissionCategory> categories);
    /// Adds to those that `counts` picks. One that is completed by it counts in turn for those that ask for missions.
    void Count(int amount, const std::function<bool(const MissionOffer&)>& counts);
    /// The goods, once, of one that is completed and in one of these categories.
    Json TakeReward(int64_t progressId, std::initializer_list<MissionCategory> categories);

private:
    Json StateOf(const MissionOffer& offer);
    void CountCompleted(const MissionOffer& completed);
    void Push(const MissionOffer& offer);

    Player player_;
    Context& context_;
    const std::vector<MissionOffer> offers_;
};

}
