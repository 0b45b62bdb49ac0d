#include "client/commands/Command.h"

namespace kestrava {

Call Wire::SendList(OnReply<> callback, std::initializer_list<Json> parameters) const {
    Client::Request request{std::move(callback), clazz, method, {}, bool(traits & AssetIgnore)};
    if (!(traits & Anonymous))
        request.paramz = {Client::userObjectID(), Client::accessToken.empty() ? Json() : Json(Client::accessToken)};
    request.paramz.insert(request.paramz.end(), parameters);
    return traits & Front ? Client::requestFront(std::move(request)) : Client::request(std::move(request));
}

const Json& Wire::ResultOf(const NetworkHandler& handle) const {
    static const Json none;
    const Json& result = handle.isSucceed() || traits & AnyCode ? handle.result() : none;
    if (!key || result.IsNull()) return result;
    if (!result.IsObject()) throw UnreadableReply(std::string("expected an object with the key ") + key);
    return result[key];
}

}
