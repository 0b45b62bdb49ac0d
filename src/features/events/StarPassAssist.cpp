#include "features/events/StarPassAssist.h"

#include "app/view/overlays/Toast.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/events/ClaimAssist.h"
#include "features/events/StarPassControl.h"
#include "features/events/pass/StarPassPopup.h"
#include "features/events/pass/StarPassTierBuyAssist.h"
#include "foundation/BusKeys.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

/// From midnight on, which is some seconds before the time itself.
static bool ArePassMissionsDue() {
    return StarPassControl::IsMissionRefreshTime() &&
           StarPassControl::MissionRefreshTime.Date() <= TimeControl::CurrentTime().Date();
}

bool StarPassAssist::IsOpenStarPass() { return StarPassControl::IsStarPassOpen(); }

bool StarPassAssist::IsRefreshStarPassInfo() {
    return StarPassControl::IsRefreshTime() && TimeControl::CurrentTime() >= StarPassControl::RefreshTime;
}

bool StarPassAssist::IsMissionChanged(DateTime now) {
    return IsOpenStarPass() && StarPassControl::IsMissionRefreshTime() && now >= StarPassControl::MissionRefreshTime;
}

void StarPassAssist::GetStarPassState(Delegate<void(int)> callback) {
    LoadingIndicator::Active();
    StarPassControl::GetStarPassState([callback](int code) {
        LoadingIndicator::Complete();
        callback(code);
    });
}

void StarPassAssist::GetMissionList(Delegate<void()> callback) {
    if (!ArePassMissionsDue()) return callback();
    LoadingIndicator::Active();
    StarPassControl::GetMissionList([callback](int) {
        LoadingIndicator::Complete();
        callback();
    });
}

void StarPassAssist::OpenPass(OPEN_TYPE type, Delegate<void(bool)> opened) {
    if (!StarPassControl::GetMissionData(0)) {
        opened(false);
        return Complete(StarPassEnd::EVENT_NULL);
    }
    StarPassPopup::Params params;
    params.title = LocaleControl::GetString(181412004);
    params.openTabType = StarPassPopup::TAB_TYPE(type);
    params.onTake = Answer(&StarPassAssist::OnTake);
    params.onTakeAll = Answer(&StarPassAssist::OnTakeAll);
    params.onBuyTiers = Answer(&StarPassAssist::OnBuyTiers);
    params.onMission = Answer(&StarPassAssist::OnMission);
    UntilEnd([] { MainBus::Notify(BusKey::EventNewMarkRefresh); });
    popup_ = OpenPopup("Custom/Popup_StarPass", params, &StarPassAssist::OnPassClosed, Answer([this, opened] {
        opened(true);
        AddTask(WatchClock());
    }));
}

void StarPassAssist::OnPassClosed(const Popup::Result& result) {
    Complete(result.isX ? StarPassEnd::ON_BTN_X : StarPassEnd::CLOSE);
}

void StarPassAssist::Refresh() {
    if (!StarPassControl::GetMissionData(0)) return Complete(StarPassEnd::EVENT_NULL);
    StarPassControl::DisplayData->MissionListSorting();
    popup_->Refresh();
}

// It rests while anything else is going on, so that the player is told one thing at a time.
Task StarPassAssist::WatchClock() {
    constexpr int newDailyMissions = 103;
    for (;; co_yield NextFrame()) {
        if (!popup_->IsInFront()) continue;
        if (!IsOpenStarPass() || IsRefreshStarPassInfo()) {
            Hide(popup_);
            GetStarPassState(Answer(&StarPassAssist::SayItIsOver));
        } else if (ArePassMissionsDue()) {
            Hide(popup_);
            Own(ViewControl::OpenLocalePopup(newDailyMissions, Answer(&StarPassAssist::FetchNewMissions)));
        }
    }
}

void StarPassAssist::SayItIsOver() {
    Hide(popup_);
    Own(ViewControl::OpenLocalePopup(passIsOver, Answer(&StarPassAssist::Leave)));
}

// When they cannot be had the pass closes, or the same notice would come for ever.
void StarPassAssist::FetchNewMissions() {
    ShowLoading();
    StarPassControl::GetMissionList(Answer([this](int code) { code == ResponseCode::OK ? Refresh() : Leave(); }));
}

void StarPassAssist::OnTake(int tier, bool premium) {
    if (StarPassControl::GetRewardState(tier, premium)) return;
    ClaimAssist::Open(popup_, [=](auto onReply) { StarPassControl::GetTierReward(onReply, tier, premium); }, "starPass",
                      Answer(&StarPassAssist::OnClaimed));
}

void StarPassAssist::OnTakeAll() {
    if (!StarPassControl::StarPassRewardNewMark()) return Toast::Active(LocaleControl::GetString(181450040));
    ClaimAssist::Open(popup_, &StarPassControl::GetTierRewardAll, "starPass", Answer(&StarPassAssist::OnClaimed));
}

void StarPassAssist::OnMission(Ptr<PassMissionControl::MissionInfoData> mission) {
    if (mission->IsClaimable()) {
        const auto request = [id = mission->info.progressId](auto onReply) {
            StarPassControl::GetMissionReward(id, onReply);
        };
        return ClaimAssist::Open(popup_, request, "", Answer(&StarPassAssist::OnClaimed));
    }
    if (mission->assetData->UriString().empty()) return;
    Leave();
    LeaveForLink(mission->assetData->UriString());
}

void StarPassAssist::OnClaimed(int code) {
    if (code == ResponseCode::NOT_STARPASS_PERIOD) SayItIsOver();
    else if (code == ResponseCode::NOT_EXISTS_MISSION) FetchNewMissions();
    else Refresh();
}

void StarPassAssist::OnBuyTiers() {
    const StarPassState& pass = *StarPassControl::DisplayData;
    if (pass.CurrentStarPassTier() >= pass.PassMaxTier) return Toast::Active(LocaleControl::GetString(181450041));
    Hide(popup_);
    StarPassTierBuyAssist::Open(Answer(&StarPassAssist::OnTiersBought));
}

void StarPassAssist::OnTiersBought(TierBuyOutcome outcome) {
    outcome == TierBuyOutcome::BackToPass ? Refresh() : Leave();
}

}
