#pragma once

#include "client/commands/Command.h"
#include "world/schema/AssetContext.h"

// The engine has a Platform too.
namespace kestrava::command {

/// What the server tells anybody, signed in or not.
class Platform : ICommand {
public:
    /// Answers true when it has stored the list: only then does the client hold that version.
    using OnInstallAsset = Delegate<bool(const NetworkHandler& handle, Ptr<AssetContext> bundle)>;

    static Call getTimestamp(OnReply<int64_t /*milliseconds*/> callback, bool isIgnoreAsset);
    /// -1 stands for the version that the client holds. No list comes when that is the current one.
    static Call checkAssetBundle(OnInstallAsset callback, int clientAssetBundleVersion = -1);
    static constexpr Command<Text()> getClientIP{"Platform", "getClientIP", Anonymous | AssetIgnore};
    static Call getRegion(OnReply<Text /*region*/, bool /*isStreaming*/> callback);
    static Call checkAuthData(OnReply<bool> callback, const Text& authData, const Text& userKey);
};

}
