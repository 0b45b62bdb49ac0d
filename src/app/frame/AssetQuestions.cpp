#include "app/view/ViewControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/popups/Ask.h"
#include "data/AssetControl.h"
#include "data/texts/LocaleControl.h"

namespace kestrava {

static constexpr int confirmPopup = 53;

void AssetControl::HideLoading() { LoadingIndicator::Complete(); }

Task AssetControl::SayThatNothingIsConnected() {
    bool isOk = false;
    co_await Ask(ViewControl::OpenNetworkNotConnectedPopup_OneBtn_Retry, isOk);
}

void AssetControl::OnDownloadConfirm() {
    IsConfirmedDownload = DownloadedSize <= 0;
    if (IsConfirmedDownload) return;
    if (LoadingIndicator::IsActive()) LoadingIndicator::Complete();
    const std::string message = LocaleControl::GetString(confirmPopup, LocaleType::Message);
    ViewControl::OpenLocalePopup(confirmPopup, FormatSize(message, DownloadedSize), [](bool isOk) {
        if (isOk) IsConfirmedDownload = true;
        else State = STATE::RejectDownload;
    });
}

}
