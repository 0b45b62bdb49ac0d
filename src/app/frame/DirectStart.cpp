#include "app/frame/DirectStart.h"

#include "app/frame/LocaleControl.h"
#include "client/NetworkControl.h"
#include "data/AssetControl.h"
#include "foundation/BusKeys.h"

namespace kestrava {

Task DirectStart::Connect() {
    LocaleControl::IsReCheckedLanguage = true;
    LocaleControl::UseDeviceLanguage();
    while (!NetworkControl::IsDone && !NetworkControl::IsMaintenanceChecked) co_yield NextFrame();
    if (!NetworkControl::IsValid()) throw std::runtime_error("the game server is not there, or not ready");
}

Task DirectStart::LoadTables() {
    using enum AssetControl::STATE;
    AssetControl::Open(false);
    while (AssetControl::State < Done) co_yield NextFrame();
    if (AssetControl::State != Done) throw std::runtime_error("the tables could not be loaded");
    MainBus::Notify(BusKey::TopViewText);
}

}
