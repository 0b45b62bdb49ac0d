// Rhythm points on top of those that a stage pays: in the burning hours, and for whoever has come back.

#include "server/attendance/Comebacks.h"
#include "server/base/Deeds.h"
#include "server/goods/Goods.h"
#include "server/stage/Stages.h"

namespace serving {

namespace {

bool IsBurningTime(const Context& context) {
    return std::ranges::any_of(context.content.List("burning-times").Items(), [&](const Json& row) {
        return Content::IsOpen({row["timeStartAt"].AsLong(), row["timeEndAt"].AsLong()}, context.now);
    });
}

/// Each of the two doubles what there is, so that both together make it four times as much.
void AddPointBonuses(Player player, const StageCleared& stage) {
    int points = stage.rhythmPoints;
    const auto doubleThem = [&](const char* tag) {
        stage.reward.Add(Goods(player, tag).Grant(PaymentCategory::FREE_RHYTHM_POINT, points).Granted()[size_t(0)]);
        points *= 2;
    };
    if (IsBurningTime(player.GetContext())) doubleThem("burningTime");
    if (HasComeBack(player)) doubleThem("combackBonus");
}

const Listener<StageCleared> pointBonuses{"point bonuses", AddPointBonuses};

}

}
