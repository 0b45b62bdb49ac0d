#include "native/PermissionsManager.h"

#include "orrery/base/files/Folders.h"
#include "orrery/scene/Frame.h"

#include <unistd.h>

namespace kestrava {

static constexpr const char* storage = "android.permission.WRITE_EXTERNAL_STORAGE";

bool PermissionsManager::IsPermissionGranted(AndroidPermission) {
    std::error_code ignored;  // what can't be made can't be written to either
    std::filesystem::create_directories(Folders::Home(), ignored);
    return access(Folders::Home().c_str(), W_OK) == 0;
}

void PermissionsManager::RequestPermission(AndroidPermission permission,
                                           Delegate<void(std::string, Permission)> resultCallback) {
    const Permission answer = IsPermissionGranted(permission) ? Permission::Granted : Permission::Denied;
    Frame::Post([resultCallback, answer] { resultCallback(storage, answer); });
}

void PermissionsManager::RequestPermission(AndroidPermission permission, const PermissionCallback& callback) {
    if (IsPermissionGranted(permission)) callback.granted(storage);
    else (callback.deniedAndDontAskAgain ? callback.deniedAndDontAskAgain : callback.denied)(storage);
}

}
