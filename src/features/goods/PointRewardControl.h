#pragma once

#include "foundation/Prelude.h"
#include "world/schema/Enumerations.h"

#include <map>

namespace kestrava {

/// The reward for card pack points that waits to be claimed.
class PointRewardControl {
public:
    using Points = std::map<int16_t, int>;
    using Themes = std::vector<std::vector<std::string>>;

    static inline Points CurrentPoint;
    static inline Themes CurrentTheme;         // of each choice of a card,
    static inline std::vector<int> CardGrade;  // and its grade
    static inline bool rewardState = false, messageState = false, messageLimited = false;
    static inline int rewardIndex = 0, rewardThemeIndex = 0;
    static inline PaymentCategory rewardCategory{};
    static inline int64_t messageID = 0;

    static void SetPointRewardInfo(Points point, Themes theme, std::vector<int> grade) {
        CurrentPoint = std::move(point);
        CurrentTheme = std::move(theme);
        CardGrade = std::move(grade);
    }
    static void SetPointRewardState(bool state, int index, int themeIndex, PaymentCategory category) {
        rewardState = state;
        rewardIndex = index;
        rewardThemeIndex = themeIndex;
        rewardCategory = category;
    }
    static void SetPointRewardMessage(bool state, int64_t id, bool isLimited) {
        messageState = state;
        messageID = id;
        messageLimited = isLimited;
    }
};

}
