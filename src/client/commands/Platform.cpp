#include "client/commands/Platform.h"

namespace kestrava::command {

namespace {

struct Region {
    std::string region = "KR";
    bool isStreaming = false;
    RECORD(region, isStreaming)
};

}

Call Platform::getTimestamp(OnReply<int64_t> callback, bool isIgnoreAsset) {
    return Wire("Platform", "getTimestamp", Anonymous | (isIgnoreAsset ? AssetIgnore : Plain)).Ask(callback);
}

Call Platform::checkAssetBundle(OnInstallAsset callback, int clientAssetBundleVersion) {
    const auto onReply = [callback](const NetworkHandler& handle, const Ptr<AssetContext>& bundle) {
        if (callback(handle, bundle) && bundle) Client::SetAssetVersion(bundle->version);
    };
    const int version = clientAssetBundleVersion == -1 ? Client::assetVersion() : clientAssetBundleVersion;
    return Wire("Platform", "checkAssetBundle", Anonymous | AssetIgnore).Ask<Ptr<AssetContext>>(onReply, version);
}

Call Platform::getRegion(OnReply<Text, bool> callback) {
    const auto onReply = [callback](const NetworkHandler& handle, const Region& reply) {
        callback(handle, reply.region, reply.isStreaming);
    };
    return Wire("Platform", "getRegion", Anonymous | AssetIgnore).Ask<Region>(onReply);
}

Call Platform::checkAuthData(OnReply<bool> callback, const Text& authData, const Text& userKey) {
    const auto onReply = [callback](const NetworkHandler& handle, int result) {
        const std::string shown = handle.result().IsNull() ? "" : handle.result().ToString();
        Log::Info((handle.isSucceed() ? "Success: " : "Fail: ") + shown);
        callback(handle, result == 200);
    };
    return Wire("Platform", "checkAuthData", Anonymous | AssetIgnore).Ask<int>(onReply, userKey, authData);
}

}
