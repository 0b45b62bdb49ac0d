// A newcomer's first steps, and the first cards.

#include "server/base/Deeds.h"
#include "server/calls/Call.h"
#include "server/goods/Goods.h"
#include "server/player/Tutorial.h"

namespace serving {

namespace {

const Database::Step tutorialTables{"tutorial", R"(
    CREATE TABLE firstCards (player INTEGER PRIMARY KEY REFERENCES players ON DELETE CASCADE, cards TEXT NOT NULL);
)"};

std::string CardsOf(Call& call) {
    return call.database
        .Rows("SELECT objectID, cardID, grade, level FROM cards WHERE owner = ? ORDER BY objectID", {call.Me().Id()})
        .ToString();
}

Json GiveFirstCards(Call& call) {
    Json granted = Goods(call.Me(), "tutorialNormalCardPack30").Draw("tutorial").Granted();
    call.database.Run("INSERT OR REPLACE INTO firstCards VALUES (?, ?)", {call.Me().Id(), CardsOf(call)});
    return granted;
}

/// Only for one who has done nothing with the first cards yet, or they would be a spring of points.
void StartOver(Call& call) {
    Player me = call.Me();
    Require(call.database.Finds("SELECT 1 FROM firstCards WHERE player = ? AND cards = ?", {me.Id(), CardsOf(call)}) &&
                !call.database.Finds("SELECT 1 FROM stages WHERE owner = ?", {me.Id()}),
            Code::TUTORIAL_NOT_FAST_FORWARD);
    call.database.Run("DELETE FROM cards WHERE owner = ?", {me.Id()});
    me.Set("tutorialStep", -1);
    me.Set("profileImage", {});
    me.Set("nicknameChanger", std::max(me.Count("nicknameChanger"), 1));
    Announce(me, StartedOver{});
}

/// Step 0 comes again at every start until step 1, the last, has been taken. Step 1 once more takes it all back.
Json TutorialStepComplete(Call& call) {
    Player me = call.Me();
    const int step = call.Param<int16_t>(0);
    if (me.HasFinishedTutorial() && step == 1) {
        StartOver(call);
        return Json::Array();
    }
    Require(!me.HasFinishedTutorial() && (step == 0 || step == me.Count("tutorialStep") + 1),
            Code::TUTORIAL_NOT_FAST_FORWARD);
    me.Set("tutorialStep", step);
    return me.HasFinishedTutorial() ? GiveFirstCards(call) : Json::Array();
}

const Calls tutorialCalls{{"Game.tutorialStepComplete", TutorialStepComplete}};

}

}
