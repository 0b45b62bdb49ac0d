#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/Task.h"

#include <string>

namespace Ext::OrreryExtension {

enum class HeaderType { Normal, SequentialLogin, FCM, TolvanAccount };

struct ResponseData {
    std::string url;
    int64_t responseCode = 0;
    bool isSuccess = false;  // an answer came, with a status below 400
    bool isTimeOut = false;
    bool isNetworkError = false;  // no answer came; also after a time-out
    std::string response_byte;
};

struct RequestData {
    /// A time-out below 1 is 10 seconds.
    RequestData(std::string url, std::string json, Delegate<void(const ResponseData&)> callBack, int timeOut = 0);

    std::string url;
    std::string jsonToBytes;  // only a POST sends it
    Delegate<void(const ResponseData&)> callBack;
    int timeOut;
};

/// One request to a plain JSON service, without retry: `CoroutineTaskManager::AddTask(OrreryWebRequestFromJson(…))`.
Task OrreryWebRequestFromJson(RequestData data, HeaderType headerType, bool isGet = false);

}
