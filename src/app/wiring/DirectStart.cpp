#include "app/frame/DirectStart.h"

#include "app/frame/LocaleControl.h"
#include "app/frame/VersionControl.h"
#include "client/ApiExceptControl.h"
#include "client/Client.h"
#include "client/NetworkControl.h"
#include "client/commands/Account.h"
#include "data/AssetControl.h"
#include "features/player/UserControl.h"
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

Task DirectStart::SignIn(std::string userID, std::string password) {
    const auto code = New<std::optional<int>>();
    const auto onLogin = [code](const NetworkHandler& handle, Ptr<Player> record, DateTime, std::optional<int64_t>) {
        if (handle.isSucceed()) UserControl::Open(std::move(record));
        *code = handle.code();
    };
    Account::login(onLogin, AuthProvider::GUEST, userID, password, VersionControl::TargetDevice(),
                   VersionControl::VersionString(), true)
        ->setExternalOption(ApiExceptControl::FLAG_IGNORE);
    while (!code->has_value() || Client::isWork()) co_yield NextFrame();
    if (*code != ResponseCode::OK) throw std::runtime_error("the sign-in was refused with " + std::to_string(**code));
}

}
