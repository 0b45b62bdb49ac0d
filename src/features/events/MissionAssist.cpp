#include "features/events/MissionAssist.h"

#include "app/view/popups/PopupHead.h"
#include "data/ExtraResourceControl.h"
#include "data/TimeControl.h"
#include "features/cardbook/packs/VoiceControl.h"
#include "features/events/ClaimAssist.h"
#include "features/events/CollectEventControl.h"
#include "features/events/EventManagementAssist.h"
#include "features/events/StarPassControl.h"
#include "features/services/GuideAssist.h"
#include "features/services/HelpControl.h"
#include "foundation/BusKeys.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

namespace {

using MissionList = MissionControl::EVENT_TYPE;

/// Some missions have no place to go to: a popup explains them.
std::optional<int> ExplanationOf(MissionType type) {
    switch (type) {
    case MissionType::DAILY_MISSION_CLEAR: return 34;
    case MissionType::DAILY_MISSION_CLEAR_FOR_WEEKLY: return 35;
    case MissionType::AD_WATCH: return 36;
    case MissionType::WEEKLY_MISSION_CLEAR: return 37;
    default: return std::nullopt;
    }
}

bool HasEventNews() {
    const auto hasNews = [](const Ptr<EventEntry>& event) { return MissionEventItem::HasNews(*event); };
    return EventManagementControl::IsEvent() &&
           (CollectEventControl::GetPremiumBoxOpenAvailable() || StarPassControl::IsTotalNewMark() ||
            std::ranges::any_of(EventManagementControl::DisplayList, hasNews));
}

}

void MissionAssist::GetMissionList(Delegate<void()> callback) {
    LoadingIndicator::Active();
    MissionControl::GetMissionList([callback](int) {
        LoadingIndicator::Complete();
        callback();
    });
}

void MissionAssist::Prepare(TAB tab) {
    if (!MissionControl::GetDisplayList(MissionList::Daily)) return Complete(false);
    tab_ = tab;
    LoadPictures(EventManagementAssist::BannerPaths(), &MissionAssist::OpenMissions);
}

void MissionAssist::OpenMissions() {
    auto params = HeadOf<MissionPopup::Params>(33);
    params.toggleIndex = tab_;
    params.isHelpActive = HelpControl::IsEnableHelp;
    params.clickedMenuCallback = Answer(&MissionAssist::OnTab);
    params.onHelp = Answer(&MissionAssist::OnHelp);
    popup_ = OpenPopup<MissionPopup>("Custom/Popup_Mission", params, &MissionAssist::OnPopupClosed,
                                     Answer(&MissionAssist::OnLoaded));
}

void MissionAssist::OnLoaded() {
    constexpr auto cheer = VoiceControl::VoiceType::WeeklyMissionClear;
    const auto& weekly = *MissionControl::GetDisplayList(MissionList::Weekly);
    if (!weekly.empty() && weekly.back()->IsClaimable() && VoiceControl::IsVoiceUse(cheer))
        VoiceControl::PlayVoice(cheer);
    MainBus::Add(BusKey::EventNewMarkRefresh, Method<&MissionAssist::RefreshNewMarks>(this));
    AddTask(WatchReset());
}

void MissionAssist::OnTab(TAB tab) {
    tab_ = tab;
    Refresh();
}

void MissionAssist::Refresh() {
    const MissionControl::Data::List* const missions = MissionControl::GetDisplayList(MissionList(tab_));
    if (!missions) return Complete(false);
    EventManagementControl::UpdateDisplayList();
    std::vector<MissionItem::Params> rows;
    for (const Mission& mission : *missions) {
        rows.push_back(MissionItem::ParamsOf(*mission, Answer([this, mission] { OnMission(mission); })));
        rows.back().detail = mission->assetData->GetCheckRandomDescription();
        rows.back().missionIcon = ExtraResourceControl::FindPath(mission->assetData->model->conditionIcon);
    }
    if (tab_ != TAB::Event) popup_->ShowMissions(rows, MissionControl::GetEndTime(MissionList(tab_)));
    else if (!rows.empty()) popup_->ShowMissions(rows, std::nullopt);
    else
        popup_->ShowEvents(EventManagementControl::DisplayList,
                           {Answer(&MissionAssist::OnBanner), Answer(&MissionAssist::OnBannerDetail)});
    RefreshNewMarks();
}

void MissionAssist::RefreshNewMarks() {
    constexpr auto ready = MISSION_RESULT_TPYE::ActiveReward;
    if (!popup_) return;
    popup_->ShowNewMarks({MissionControl::IsCompleted(MissionList::Daily, ready),
                          MissionControl::IsCompleted(MissionList::Weekly, ready), HasEventNews()});
}

// One request at a time, only while the player looks at the list, and after a failure not at once again.
Task MissionAssist::WatchReset() {
    constexpr double secondsToRetry = 5;
    for (DateTime notBefore;; co_yield NextFrame()) {
        const DateTime now = TimeControl::CurrentTime();
        if (!popup_->IsInFront()) continue;
        const auto hasEnded = [now](const Ptr<EventEntry>& event) { return event->DisplayTerm.IsOld(now); };
        if (tab_ == TAB::Event && std::ranges::any_of(EventManagementControl::DisplayList, hasEnded)) Refresh();
        if (now < std::max(notBefore, MissionControl::GetEndTime(MissionList::Daily))) continue;
        GetMissionList(Answer(&MissionAssist::Refresh));
        do co_yield NextFrame();
        while (LoadingIndicator::IsActive());
        notBefore = TimeControl::CurrentTime().AddSeconds(secondsToRetry);
    }
}

void MissionAssist::OnMission(const Mission& mission) {
    constexpr const char* places[] = {"dailyMission", "weeklyMission", ""};
    if (!mission->IsClaimable()) return GoMission(*mission->assetData);
    const auto request = [id = mission->info.progressId](auto onReply) {
        MissionControl::GetMissionReward(id, onReply);
    };
    ClaimAssist::Open(popup_, request, places[int(tab_)], Answer(&MissionAssist::OnClaimed));
}

void MissionAssist::GoMission(const MissionEntry& mission) {
    if (const std::optional<int> explanation = ExplanationOf(mission.Type())) {
        Hide(popup_);
        Own(ViewControl::OpenLocalePopupMessageFormat(*explanation, std::to_string(mission.CompleteCount()),
                                                      Answer(&MissionAssist::Refresh)));
    } else if (const std::string link = mission.Link(); !link.empty()) {
        Complete(false);
        UriExecuteControl::OpenUri(link);
    }
}

void MissionAssist::OnClaimed(int code) {
    if (code == ResponseCode::NOT_EXISTS_MISSION) return GetMissionList(Answer(&MissionAssist::Refresh));
    IsNewMark = MissionControl::IsNew();
    MissionControl::Sort();
    Refresh();
}

void MissionAssist::OnBanner(Ptr<EventEntry> event) {
    Hide(popup_);
    EventBannerAssist::Open(event, Answer(&MissionAssist::ComeBack));
}

void MissionAssist::OnBannerDetail(Ptr<EventEntry> event) {
    Hide(popup_);
    EventBannerAssist::OpenDetail(event, Answer(&MissionAssist::ComeBack));
}

void MissionAssist::OnHelp() {
    Hide(popup_);
    GuideAssist::Open(GuideType::Mission, Answer(&MissionAssist::ComeBack));
}

void MissionAssist::ComeBack(bool hasLeft) {
    if (hasLeft) Complete(false);
    else Refresh();
}

}
