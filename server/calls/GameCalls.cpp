// Playing, and what it leaves behind.

#include "server/Call.h"
#include "server/Goods.h"
#include "server/Notices.h"
#include "server/Records.h"
#include "server/Stages.h"

namespace serving {

namespace {

Json StageStart(Call& call) {
    const int64_t stage = Stages(call.Me()).Start(call.Param<int16_t>(0), call.Param<Difficult>(1));
    return Notices(call.content)
        .Set("musicID", stage)
        .Set("yearMonth", Records(call).YearMonth())
        .Set("startedAt", call.now);
}

Json StageComplete(Call& call) {
    const int stage = call.Param<int>(0);
    const StageResult result{.score = call.Param<int>(1),
                             .miss = call.Param<int16_t>(2),
                             .good = call.Param<int16_t>(3),
                             .perfect = call.Param<int16_t>(4),
                             .stellar = call.Param<int16_t>(5),
                             .combo = call.Param<int16_t>(6),
                             .leaderCard = call.Param<int64_t>(7)};
    return Json::Object({{"transactionID", stage}, {"reward", Stages(call.Me()).Complete(stage, result)}});
}

Json GetStageStatus(Call& call) {
    return Json::Object({{"musicList", Records(call).OfSongs(call.Me())}, {"yearMonth", Records(call).YearMonth()}});
}

/// Step 0 comes again at every start until step 1, the last, has been taken.
Json TutorialStepComplete(Call& call) {
    Player me = call.Me();
    const int step = call.Param<int16_t>(0);
    Require(!me.HasFinishedTutorial() && (step == 0 || step == me.Count("tutorialStep") + 1), Code::TutorialOutOfOrder);
    me.Set("tutorialStep", step);
    return me.HasFinishedTutorial() ? Goods(me, "tutorialNormalCardPack30").Draw("tutorial").Granted() : Json::Array();
}

Json GetUserInfo(Call& call) {
    return Json::Object(
        {{"leagueInfo", Records(call).OfWeek(Player::Find(call, call.Param<int64_t>(0)))}, {"arenaInfo", {}}});
}

Json GetCardList(Call& call) { return call.database.Rows(Goods::selectCards + "WHERE owner = ?", {call.Me().Id()}); }

const Calls gameCalls{
    {"Game.stageStart", StageStart},         {"Game.stageComplete", StageComplete},
    {"Game.getStageStatus", GetStageStatus}, {"Game.tutorialStepComplete", TutorialStepComplete},
    {"Game.getUserInfo", GetUserInfo},       {"CardInventory.getCardList", GetCardList},
};

}

}
