/*
 * Lets tests plan failures and look back at what was asked. Receive records a request, uses up one
 * turn of the first mishap that fits, and sits out its delay; Befall then shapes the response from
 * that mishap. The lists are shared between threads under one mutex.
 */
#include "server/Script.h"

namespace serving {

void Script::Add(const std::string& name, Mishap mishap) {
    const std::lock_guard lock(mutex_);
    // Receive counts down to exactly zero, so an entry that began at zero would never be removed.
    if (mishap.times > 0) mishaps_.emplace_back(name, std::move(mishap));
}

/// A call has its whole name, so that Account.login is not Account.loginSNS; of a path any piece will do.
static bool Names(const std::string& name, const Received& request) {
    // The star stands for any call, but not for any path.
    return request.name.starts_with('/') ? request.name.find(name) != name.npos : request.name == name || name == "*";
}

std::vector<Received> Script::Requests(const std::string& piece) const {
    const std::lock_guard lock(mutex_);
    std::vector<Received> found;
    for (const Received& request : requests_)
        if (request.name.find(piece) != piece.npos) found.push_back(request);
    return found;
}

bool Script::HasMishaps() const {
    const std::lock_guard lock(mutex_);
    return !mishaps_.empty();
}

void Script::Clear() {
    const std::lock_guard lock(mutex_);
    mishaps_.clear();
    requests_.clear();
    ++clearings_;
    cleared_.notify_all();
}

Mishap Script::Receive(Received request) {
    static constexpr size_t remembered = 10'000, longest = 4096;  // a server in use remembers them too
    // Bounds the memory: 10,000 requests of two texts of 4096 bytes come to about 82 MB.
    for (std::string* const text : {&request.name, &request.params}) *text = text->substr(0, longest);
    std::unique_lock lock(mutex_);
    // Looked up before the request is moved from, while its name is still there.
    const auto next = std::ranges::find_if(mishaps_, [&](const auto& entry) { return Names(entry.first, request); });
    requests_.push_back(std::move(request));
    if (requests_.size() > remembered) requests_.pop_front();
    if (next == mishaps_.end()) return {};

    // A copy, because the entry may be erased here, or by another thread while the wait has
    // released the lock.
    const Mishap mishap = next->second;
    if (--next->second.times == 0) mishaps_.erase(next);
    // Comparing the count of clearings tells a real Clear from a spurious wake-up.
    cleared_.wait_for(lock, std::chrono::milliseconds(mishap.delayMs),
                      [&, before = clearings_] { return clearings_ != before; });
    return mishap;
}

HttpResponse Script::Befall(const Mishap& mishap, const std::function<HttpResponse()>& answer) {
    if (mishap.drop) return {.body = "never sent", .breaksAfter = 0};
    if (mishap.httpStatus != 0) return {mishap.httpStatus, mishap.body.value_or("Something went wrong."), "text/plain"};

    // A mishap with its own body never runs the answer, so the request has no effect; a cut or
    // damaged one has run it.
    HttpResponse response = mishap.body ? HttpResponse{.body = *mishap.body} : answer();
    if (mishap.cut) response.breaksAfter = response.body.size() / 2;
    if (mishap.damage)
        for (size_t i = 0; i < response.body.size(); i += 3) response.body[i] ^= 0x55;
    return response;
}

}
