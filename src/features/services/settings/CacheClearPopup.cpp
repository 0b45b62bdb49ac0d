#include "features/services/settings/CacheClearPopup.h"

#include "app/view/ViewControl.h"
#include "client/Client.h"
#include "data/AssetControl.h"
#include "native/SystemControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<CacheClearPopup> cacheClearPopup{"CacheClearPopup"};

Ref<Popup> CacheClearPopup::OpenStandard(OnResultCallback callback) {
    constexpr PopupTexts texts{.title = 21700025, .message = 21700026, .ok = 21700027};
    Params params = texts.ToParams();
    params.okLook = OkLook::Deletes;
    return ViewControl::OpenPopup("Custom/Popup_CacheClear", params, std::move(callback));
}

bool CacheClearPopup::OnClickOverride(GameObject& clicked) {
    if (!btnOk.Is(clicked)) return true;
    AssetControl::EmptyAllCaches();
    Client::SetAssetVersion(0);
    SystemControl::Reset();
    return false;
}

}
