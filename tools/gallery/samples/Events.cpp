#include "data/ExtraResourceControl.h"
#include "data/TimeControl.h"
#include "features/events/CollectEventControl.h"
#include "features/events/EventManagementControl.h"
#include "features/events/MissionItem.h"
#include "features/events/StarPassAssist.h"
#include "features/events/missions/MissionEventItem.h"
#include "features/music/select/CollectEventButton.h"
#include "orrery/base/text/Format.h"
#include "tools/gallery/Sample.h"
#include "tools/session/Session.h"

namespace kestrava {

namespace {

void ShowLongMission(Easel& easel) {
    const auto icon = ExtraResourceControl::FindPath(222);
    MissionItem::Params params{.title = "A mission whose title goes on for longer than its row is wide, and then some",
                               .detail = "Clear Lantern Thirteen by Thirteen Lanterns on Hard without missing a note.",
                               .progress = 12'345,
                               .max = 20'000};
    params.iconPath = params.missionIcon = icon;
    params.itemName = "Grade S card tickets";
    params.itemValue = 1'234'567;
    params.status = MissionItem::STATUS::ActiveReward;
    easel.OpenCentred<MissionItem>("Widgets/MissionItem", 620).Refresh(params);
}

void ShowBanner(Easel& easel) {
    EventManagementControl::UpdateDisplayList();
    easel.OpenCentred<MissionEventItem>("Widgets/MissionEventItem", 272, 416)
        .ShowEvent(EventManagementControl::DisplayList.front(), {});
}

void ShowCollectButton(Easel& easel) {
    easel.OpenCentred<CollectEventButton>("Widgets/CollectEventButton", 300)
        .Refresh(CollectEventControl::IconPath(), "Event", "+ 1,234,567", TimeControl::CurrentTime().AddDays(30));
}

/// Half-way, on the premium track, and with all states of a reward in view.
void ShowPremiumPass(Easel& easel) {
    std::string tiers;
    for (int tier = 1; tier <= 30; ++tier)
        tiers += Format(R"({0}{{"tier":{1},"freePassReward":{2},"premiumPassReward":{2}}})", tier > 1 ? "," : "", tier,
                        tier <= 13 ? "true" : "false");
    Session::Server().Next(
        "StarPass.getPassStatus",
        {.result = R"({"starPassID":1,"tier":15,"experience":1460,"premium":true,"tierRewards":[)" + tiers + "]}"});
    StarPassAssist::GetStarPassState([](int) { StarPassAssist::Open({}); });
    easel.pilot.WaitFor("BuyTiers");
}

const Sample eventSamples[]{
    {"Widgets/MissionItem", ShowLongMission},
    {"Widgets/MissionEventItem", ShowBanner},
    {"Widgets/CollectEventButton", ShowCollectButton},
    {"Custom/Popup_StarPass#premium", ShowPremiumPass},
};

}

}
