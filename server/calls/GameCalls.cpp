// Playing, and what it leaves behind.

#include "server/Call.h"
#include "server/Goods.h"

namespace serving {

namespace {

/// Step 0 comes again at every start until step 1, the last, has been taken.
Json TutorialStepComplete(Call& call) {
    Player me = call.Me();
    const int step = call.Param<int16_t>(0);
    Require(!me.HasFinishedTutorial() && (step == 0 || step == me.Count("tutorialStep") + 1), Code::TutorialOutOfOrder);
    me.Set("tutorialStep", step);
    return me.HasFinishedTutorial() ? Goods(me, "tutorialNormalCardPack30").Draw("tutorial").Granted() : Json::Array();
}

const Calls gameCalls{
    {"Game.tutorialStepComplete", TutorialStepComplete},

};

}

}
