#pragma once

#include "features/goods/store/Catalogue.h"
#include "orrery/base/Color.h"

#include <map>

namespace kestrava {

struct PointRewardSelectContext;

class PointRewardEntry : public TimedEntry<PointRewardData> {
public:
    explicit PointRewardEntry(Ptr<PointRewardData> row);

    Color32 PointColor;

    int PointMaximum() const { return model->pointMaximum; }
    int Quantity() const { return model->quantity; }
    int Description() const { return model->description; }  // text codes
    int RewardName() const { return model->rewardName; }
};

/// What the panel of gauges shows: one entry of each list for a gauge.
struct PointRewardGauges {
    std::string title, rewardTitle;
    std::vector<std::string> rewardDec, timeText;
    std::vector<Color32> gagueColor;
    std::vector<int> currentPoint, maxPoint;
};

/// The gauges that purchases fill, and the reward that waits to be claimed.
class PointRewardControl : public Catalogue<PointRewardEntry> {
public:
    using Points = std::map<int16_t, int>;
    using Themes = std::vector<std::vector<std::string>>;

    static inline PerRun<List> DisplayList, HideList;  // running, and still to come
    static inline PerRun<List> DisplayList_CurrentMenu;

    static inline PerRun<Points> CurrentPoint;
    static inline PerRun<Themes> CurrentTheme;         // of each choice of a card,
    static inline PerRun<std::vector<int>> CardGrade;  // and its grade

    // The reward that can be claimed: its places in `DisplayList` and `CurrentTheme`.
    static inline PerRun<bool> rewardState;
    static inline PerRun<int> rewardIndex{-1}, rewardThemeIndex{-1};
    static inline PerRun<PaymentCategory> rewardCategory;
    // A choice of a card may come with a message instead.
    static inline PerRun<bool> messageState, messageLimited;
    static inline PerRun<int64_t> messageID{-1};

    static void Open();
    static void Close();

    static void UpdateDisplayList();
    static void UpdateDisplayList(int storemenucode);
    static bool IsUpdateDisplayList();  // a gauge has begun or ended
    static Ptr<Data> FindDisplayCode(int code, int storemenucode);
    static Ptr<Data> FindDisplayIndex(int index);  // in the current menu
    static bool CheckDataCode(int code);

    static void SetPointRewardInfo(Points point, Themes theme, std::vector<int> grade);
    static void SetPointRewardState(bool state, int index, int themeIndex, PaymentCategory category);
    static void SetPointRewardMessage(bool state, int64_t id, bool isLimited);
    /// A choice that belongs to no gauge.
    static void OfferChoice(const PointRewardSelectContext& offer);
    static void ClearInfo();

    /// For the menu that `UpdateDisplayList` was last given.
    static PointRewardGauges PointRewardGagueParamsSetting(int storemenucode);
    static std::string PointRewardGagueTimeSetting(int index);  // empty once it has ended
};

}
