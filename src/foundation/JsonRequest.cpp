#include "foundation/JsonRequest.h"

#include "foundation/DebugX.h"
#include "foundation/ProjectInfo.h"
#include "orrery/web/WebRequest.h"

namespace Ext::OrreryExtension {

static WebRequest::Options OptionsOf(const RequestData& data, HeaderType type, bool isGet) {
    WebRequest::Options options{.url = data.url, .method = isGet ? "GET" : "POST", .sizeLimit = 1 << 20};
    options.body = isGet ? "" : data.jsonToBytes;
    options.timeout = data.timeOut >= 1 ? data.timeOut : 10;
    options.headers.emplace_back("Content-Type", "application/json");
    if (type == HeaderType::SequentialLogin)
        options.headers.emplace_back("Accept", ProjectInfo::ETCInfo::SEQUENTIAL_REQUEST_HEADER);
    if (type == HeaderType::FCM) options.headers.emplace_back("Accept", "application/cloudmessaging.v1");
    if (type == HeaderType::TolvanAccount)
        options.headers.emplace_back("Authorization", ProjectInfo::TolvanAccountAPI::API_HEADER());
    return options;
}

RequestData::RequestData(std::string url, std::string json, Delegate<void(const ResponseData&)> callBack, int timeOut)
    : url(std::move(url)), jsonToBytes(std::move(json)), callBack(std::move(callBack)), timeOut(timeOut) {
    if (!this->callBack || this->url.empty()) DebugX::LogError("RequestData data is null");
}

Task OrreryWebRequestFromJson(RequestData data, HeaderType headerType, bool isGet) {
    WebRequest request(OptionsOf(data, headerType, isGet));
    while (!request.IsDone()) co_yield NextFrame();
    data.callBack({data.url, request.Status(), request.IsSucceeded(), request.IsTimeout(), request.IsNetworkError(),
                   request.Body()});
}

}
