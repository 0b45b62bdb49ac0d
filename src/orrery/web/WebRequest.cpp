#include "orrery/web/WebRequest.h"

#include "orrery/web/Transfers.h"

namespace orrery {

WebRequest::WebRequest(Options options) : transfer_(std::make_shared<Transfer>(std::move(options))) {
    Transfers::Start(transfer_);
}

WebRequest::~WebRequest() {
    if (transfer_) Abort();
}

void WebRequest::Abort() {
    if (!IsDone()) Transfers::Abandon(*transfer_);
}

bool WebRequest::IsDone() const { return transfer_->isDone; }
uint64_t WebRequest::DownloadedBytes() const { return transfer_->receivedBytes; }

float WebRequest::Progress() const {
    if (IsDone()) return 1;
    const uint64_t expected = transfer_->expectedBytes;
    return expected == 0 ? 0 : std::min(float(DownloadedBytes()) / float(expected), 1.f);
}

bool WebRequest::IsNetworkError() const { return transfer_->result.isNetworkError; }
bool WebRequest::IsTimeout() const { return transfer_->result.isTimeout; }
int64_t WebRequest::Status() const { return transfer_->result.status; }
const std::string& WebRequest::Url() const { return transfer_->result.url; }
const std::string& WebRequest::Error() const { return transfer_->result.error; }
const std::string& WebRequest::Body() const { return transfer_->result.body; }
std::string WebRequest::TakeBody() { return std::exchange(transfer_->result.body, {}); }

}
