#pragma once

#include "server/LocalServer.h"
#include "server/base/Context.h"
#include "server/web/Http.h"

namespace serving {

/// One request to /api: its envelope is opened, its call carried out in one transaction, and the answer sealed.
class ApiRequest {
public:
    ApiRequest(const HttpRequest& request, const std::string& key);

    /// "Account.login"; "/api" for what could not be opened.
    const std::string& Name() const { return name_; }
    const Json& Params() const { return params_; }

    HttpResponse Answer(Context& context, const Mishap& mishap) const;

private:
    void CheckVersions(const Content& content) const;
    std::string CarryOut(Context& context, const Mishap& mishap) const;
    std::string Seal(int code, const Json& result, Json pushes, const Mishap& mishap) const;

    const HttpRequest& request_;
    const std::string& key_;
    std::string iv_;
    std::string name_ = "/api";
    Json params_;
};

}
