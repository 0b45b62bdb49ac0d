#include "app/frame/DirectStart.h"

#include "app/frame/SceneControl.h"
#include "app/view/ViewControl.h"
#include "client/Client.h"
#include "client/NetworkControl.h"
#include "data/AssetControl.h"
#include "data/texts/LocaleControl.h"
#include "features/signin/LoginControl.h"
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
    LoginControl::Login(AuthProvider::GUEST, SNSPlatformType::NONE, userID, password, false,
                        [code](int result, const Rewards&) { *code = result; });
    while (!code->has_value() || Client::isWork()) co_yield NextFrame();
    if (*code != ResponseCode::OK) throw std::runtime_error("the sign-in was refused with " + std::to_string(**code));
}

Task DirectStart::OpenLobby(bool isQuiet) {
    IsQuietLobby = isQuiet;
    ViewControl::IsEscapeTitle = true;
    AssetControl::IsResourceDownloadComplete = true;  // what is missing comes when it is asked for
    SceneControl::OpenScene(SCENE_TYPE::Lobby);
    while (SceneControl::IsSceneChanging()) co_yield NextFrame();
}

}
