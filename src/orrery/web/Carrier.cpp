#include "orrery/web/Carrier.h"

#include "orrery/base/files/Files.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"

#include <curl/curl.h>

#include <cmath>

namespace orrery {

namespace {

using Transfer = WebRequest::Transfer;

constexpr std::string_view filePrefix = "file://";
constexpr long patienceSeconds = 30;  // without a connection, or without a byte
constexpr char tooLong[] = "The answer is longer than its limit";

void Fail(Transfer& transfer, std::string error) {
    transfer.carried = {.status = transfer.carried.status, .error = std::move(error), .isNetworkError = true};
}

void ReadFile(Transfer& transfer) {
    const Path file = transfer.options.url.substr(filePrefix.size());
    try {
        if (!Files::Exists(file)) return Fail(transfer, "There is no such file");
        if (Files::Size(file) > transfer.options.sizeLimit) return Fail(transfer, tooLong);
        transfer.carried = {.status = 200, .body = Files::Read(file)};
        transfer.receivedBytes = transfer.carried.body.size();
    } catch (const FileError&) {
        Fail(transfer, "The file cannot be read");
    }
}

}

/// One transfer in the hands of the library.
class Carrier::Job {
public:
    Job(CURLM* multi, std::shared_ptr<Transfer> transfer) : multi_(multi), transfer_(std::move(transfer)) {
        Set(CURLOPT_URL, transfer_->options.url.c_str());
        Set(CURLOPT_PRIVATE, this);
        Set(CURLOPT_WRITEDATA, this);
        Set(CURLOPT_WRITEFUNCTION, &Job::OnBytes);
        SetLimits();
        SetHeaders();
        SetMethod();
        curl_multi_add_handle(multi_, easy_);
    }
    Job(const Job&) = delete;

    ~Job() {
        curl_multi_remove_handle(multi_, easy_);
        curl_easy_cleanup(easy_);
        curl_slist_free_all(headers_);
    }

    bool IsOver() const { return transfer_->isCarried || transfer_->isDone; }

    void End(CURLcode code) {
        Transfer::Result& result = transfer_->carried;
        curl_easy_getinfo(easy_, CURLINFO_RESPONSE_CODE, &result.status);
        if (code != CURLE_OK) Fail(*transfer_, code == CURLE_WRITE_ERROR ? tooLong : curl_easy_strerror(code));
        else if (result.status >= 400) result.error = Format("HTTP status {0}", result.status);
        result.isTimeout = code == CURLE_OPERATION_TIMEDOUT;
        const char* url = nullptr;
        curl_easy_getinfo(easy_, CURLINFO_EFFECTIVE_URL, &url);
        if (url) result.url = url;
        transfer_->isCarried = true;
    }

private:
    template <class Value>
    void Set(CURLoption option, Value value) {
        curl_easy_setopt(easy_, option, value);
    }

    void SetLimits() {
        Set(CURLOPT_NOSIGNAL, 1L);
        Set(CURLOPT_PROTOCOLS_STR, "http,https");
        Set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
        Set(CURLOPT_FOLLOWLOCATION, 1L);
        Set(CURLOPT_MAXREDIRS, 8L);
        Set(CURLOPT_NOPROXY, NotByProxy().c_str());
        Set(CURLOPT_TIMEOUT_MS, long(std::ceil(transfer_->options.timeout * 1000)));
        Set(CURLOPT_CONNECTTIMEOUT, patienceSeconds);
        if (transfer_->options.timeout > 0) return;
        Set(CURLOPT_LOW_SPEED_LIMIT, 1L);
        Set(CURLOPT_LOW_SPEED_TIME, patienceSeconds);
    }

    static std::string NotByProxy() {
        const char* const named = std::getenv("no_proxy");
        return Format("localhost,127.0.0.1,::1,{0}", named ? named : "");
    }

    void SetHeaders() {
        headers_ = curl_slist_append(headers_, "Expect:");  // or a long body waits for a go-ahead
        for (const auto& [name, value] : transfer_->options.headers) {
            std::string line = value.empty() ? name + ';' : name + ": " + value;
            std::erase_if(line, [](char letter) { return letter == '\r' || letter == '\n'; });
            headers_ = curl_slist_append(headers_, line.c_str());
        }
        Set(CURLOPT_HTTPHEADER, headers_);
    }

    void SetMethod() {
        const WebRequest::Options& options = transfer_->options;
        if (options.method == "GET") return;
        Set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(options.body.size()));
        Set(CURLOPT_POSTFIELDS, options.body.data());
        if (options.method != "POST") Set(CURLOPT_CUSTOMREQUEST, options.method.c_str());
    }

    static size_t OnBytes(char* bytes, size_t, size_t count, void* self) {
        return static_cast<Job*>(self)->Receive({bytes, count}) ? count : 0;
    }

    bool Receive(std::string_view bytes) {
        std::string& body = transfer_->carried.body;
        if (body.empty()) {
            curl_off_t announced = 0;
            curl_easy_getinfo(easy_, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &announced);
            transfer_->expectedBytes = uint64_t(std::max<curl_off_t>(announced, 0));
        }
        const size_t size = std::max<size_t>(body.size() + bytes.size(), transfer_->expectedBytes);
        if (size > transfer_->options.sizeLimit) return false;
        if (body.empty()) body.reserve(size);
        transfer_->receivedBytes = body.append(bytes).size();
        return true;
    }

    CURLM* multi_;
    std::shared_ptr<Transfer> transfer_;
    CURL* easy_ = curl_easy_init();
    curl_slist* headers_ = nullptr;
};

Carrier::Carrier() {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    multi_ = curl_multi_init();
    curl_multi_setopt(multi_, CURLMOPT_MAX_HOST_CONNECTIONS, 4L);  // each one occupies a thread of a server
}

Carrier::~Carrier() {
    jobs_.clear();
    curl_multi_cleanup(multi_);
}

void Carrier::Add(std::shared_ptr<Transfer> transfer) {
    const std::lock_guard lock(mutex_);
    added_.push_back(std::move(transfer));
}

void Carrier::Wake() { curl_multi_wakeup(multi_); }
void Carrier::Wait(int milliseconds) { curl_multi_poll(multi_, nullptr, 0, milliseconds, nullptr); }

void Carrier::Begin(std::shared_ptr<Transfer> transfer) {
    const std::string url = Strings::ToLower(transfer->options.url);
    if (url.starts_with("http://") || url.starts_with("https://")) {
        jobs_.emplace_back(multi_, std::move(transfer));
        return;
    }
    if (url.starts_with(filePrefix)) ReadFile(*transfer);
    else Fail(*transfer, "Expected an http, https or file address");  // the library would guess a host
    transfer->isCarried = true;
}

bool Carrier::Pump() {
    std::unique_lock lock(mutex_);
    const auto added = std::exchange(added_, {});
    lock.unlock();
    const size_t count = jobs_.size() + added.size();
    if (count == 0) return false;
    for (const auto& transfer : added) Begin(transfer);

    int remaining = 0;
    curl_multi_perform(multi_, &remaining);
    while (const CURLMsg* const message = curl_multi_info_read(multi_, &remaining)) {
        Job* job = nullptr;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &job);
        job->End(message->data.result);
    }
    jobs_.remove_if([](const Job& job) { return job.IsOver(); });
    return jobs_.size() < count;
}

}
