#include "app/frame/SceneControl.h"
#include "client/records/PlayerRecords.h"
#include "data/TimeControl.h"
#include "features/player/UserControl.h"
#include "foundation/BusKeys.h"
#include "world/schema/TimeExtension.h"

namespace kestrava {

namespace {

bool RestsIn(SCENE_TYPE scene) {
    using enum SCENE_TYPE;
    return scene == Entry || scene == Title || scene == IngameLoading || scene == Ingame;
}

}

void UserControl::UpdateHeadphone(bool forced) {
    if (!Me || (!forced && RestsIn(SceneControl::SceneId))) return;
    const int missing = MaxRechagableHeadphone - Headphone();
    if (missing <= 0 || HeadphoneChargeTermMs <= 0 || !TimeControl::IsSynced()) return;

    const int64_t now = TimeControl::CurrentTimeMs();
    if (LastHeadphoneChargeMs() > now) SetLastHeadphoneChargeMs(now);  // a clock that ran ahead was set right
    const int64_t elapsed = now - LastHeadphoneChargeMs();
    headphoneRemainingTimeMs_ = HeadphoneChargeTermMs - elapsed;
    MainBus::Notify(BusKey::UserRemainingTime);

    const int64_t due = elapsed / HeadphoneChargeTermMs;
    if (due <= 0) return;
    SetFreeHeadphone(FreeHeadphone() + int(std::min<int64_t>(due, missing)));
    SetLastHeadphoneChargeMs(due < missing ? now - elapsed % HeadphoneChargeTermMs : now);
}

void UserControl::UseHeadphone(int headphoneCount) {
    const int held = Headphone();
    if (held <= 0) throw std::logic_error("BAD LOGIC: UserControl.UseMyTicket = " + std::to_string(held));
    if (held >= MaxRechagableHeadphone && held - headphoneCount < MaxRechagableHeadphone)
        SetLastHeadphoneChargeMs(TimeControl::IsSynced() ? TimeControl::CurrentTimeMs()
                                                         : DateTime::UtcNow().ToUnixMilliseconds());
    DecreaseHeadphone(headphoneCount);
}

int64_t UserControl::LastHeadphoneChargeMs() { return Me ? Me->lastHeadphoneCharge : 0; }

void UserControl::SetLastHeadphoneChargeMs(int64_t time) {
    if (Me) Me->lastHeadphoneCharge = time;
}

DateTime UserControl::HeadphoneRemainingTime() {
    return Me ? TimeExtension::MsToDateTime(std::max<int64_t>(headphoneRemainingTimeMs_, 0)) : DateTime();
}

}
