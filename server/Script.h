#pragma once

#include "server/LocalServer.h"
#include "server/web/Http.h"

#include <condition_variable>
#include <deque>
#include <mutex>

namespace serving {

/// What tests have told the server to get wrong, and what it has been asked. For any thread.
class Script {
public:
    void Add(const std::string& name, Mishap mishap);
    std::vector<Received> Requests(const std::string& piece) const;
    bool HasMishaps() const;
    /// Also ends all delays.
    void Clear();

    /// Notes the request, and returns what is to befall it, after its delay.
    Mishap Receive(Received request);
    /// The response of `answer`, or what the mishap makes of it.
    static HttpResponse Befall(const Mishap& mishap, const std::function<HttpResponse()>& answer);

private:
    mutable std::mutex mutex_;
    std::condition_variable cleared_;
    int clearings_ = 0;
    std::vector<std::pair<std::string, Mishap>> mishaps_;
    std::deque<Received> requests_;
};

}
