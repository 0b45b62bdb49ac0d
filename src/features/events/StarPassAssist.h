#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/events/MissionTables.h"

namespace kestrava {

enum class TierBuyOutcome;

/// How the pass was left: it could not be opened; the player has gone on to something else; or by its X.
enum class StarPassEnd { EVENT_NULL, CLOSE, ON_BTN_X };

/// Shows the season's pass, takes its rewards, sells its tiers and leads to its missions.
class StarPassAssist : public PopupAssist<StarPassAssist, StarPassEnd> {
public:
    using POPUP_EVENT_TYPE = StarPassEnd;
    enum class OPEN_TYPE { TIER_REWARD_VIEW, MISSION_VIEW };

    static constexpr int passIsOver = 101;  // the popup that says so

    /// `opened` learns whether the popup has come.
    static void Open(Callback callback, OPEN_TYPE type = OPEN_TYPE::TIER_REWARD_VIEW,
                     Delegate<void(bool)> opened = {}) {
        Start(std::move(callback), &StarPassAssist::OpenPass, type, std::move(opened));
    }

    static bool IsOpenStarPass();
    static bool IsRefreshStarPassInfo();         // a pass has ended or begun
    static bool IsMissionChanged(DateTime now);  // a new day has brought new ones

    // Under the loading indicator. The missions are fetched only on the day for which that is due.
    static void GetStarPassState(Delegate<void(int code)> callback = {});
    static void GetMissionList(Delegate<void()> callback = {});

private:
    void OpenPass(OPEN_TYPE type, Delegate<void(bool)> opened);
    void OnPassClosed(const Popup::Result& result);
    void Refresh();
    Task WatchClock();
    void SayItIsOver();
    void FetchNewMissions();
    void Leave() { Complete(StarPassEnd::CLOSE); }

    void OnTake(int tier, bool premium);
    void OnTakeAll();
    void OnMission(Ptr<PassMissionControl::MissionInfoData> mission);
    void OnClaimed(int code);
    void OnBuyTiers();
    void OnTiersBought(TierBuyOutcome outcome);

    Ref<Popup> popup_;
};

}
