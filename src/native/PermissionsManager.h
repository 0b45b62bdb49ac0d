#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// Whether the game may keep its downloads. A desktop asks nobody: it may when its folder can be written to.
class PermissionsManager {
public:
    enum class AndroidPermission { WRITE_EXTERNAL_STORAGE, MAX };
    enum class Permission { Denied, Granted, ShouldAsk };

    /// Who is told of each answer. Without a listener for a refusal for good, the one for any refusal hears of it.
    struct PermissionCallback {
        Delegate<void(std::string permissionName)> granted, denied, deniedAndDontAskAgain;
    };

    static bool IsPermissionGranted(AndroidPermission permission);
    /// Answers in the next frame, with the permission's name.
    static void RequestPermission(AndroidPermission permission, Delegate<void(std::string, Permission)> resultCallback);
    /// Answers at once.
    static void RequestPermission(AndroidPermission permission, const PermissionCallback& callback);
};

}
