/*
 * Fetches the tables and then the media, watched by the same polling function, UpdateLoading. Both
 * rounds report through AssetControl::State, and loadingState_ keeps the last value seen, so that
 * a change is answered once and not at every poll. The first "done" starts the round for the
 * media, the second ends the loading and begins the login.
 */
#include "wiring/TitleScene.h"

#include "app/frame/TitleView.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "data/VersionControl.h"
#include "data/texts/LocaleControl.h"
#include "foundation/BusKeys.h"
#include "native/NetworkStatusCheck.h"
#include "native/SystemControl.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/files/Preferences.h"

namespace kestrava {

using Asset = AssetControl::STATE;

static bool IsOnWifi() { return NetworkStatusCheck::GetNetworkType() == NETWORK_STATUS_TYPE::WIFI; }

void TitleScene::SetStateLoading() {
    SetState(STATE::Loading);
    view_->ShowVersion(VersionControl::VersionStringDistribution());
    view_->ShowLoading(TitleView::LOADING_TYPE::LoadingAsset);
    view_->StartLoadingGauge();
    ShowTips();
    loadingState_ = Asset::None;
    isOpenTryDownloadPopup_ = false;

    // The flag is used up here, so that a later loading opens the tables again.
    if (!std::exchange(AssetControl::IsReturnTitle, false)) AssetControl::Open(!IsOnWifi());
    else if (AssetControl::State == Asset::None) AssetControl::State = Asset::Done;  // the tables are still open
    AddStateTask(Method<&TitleScene::UpdateLoading>(this));
}

void TitleScene::ShowTips() { view_->tip->Setup(0, ViewControl::LoadingTipTerm(), ViewControl::GetLoadingTip); }

void TitleScene::UpdateLoading() {
    // Full progress shows as 0.99; the last hundredth is left to OnLoadingDone.
    view_->UpdateLoadingGauge(AssetControl::Progress() * 0.99f);
    // Before the comparison, because the question of mobile data can arise while the state stays
    // the same.
    CheckTryDownload();
    if (AssetControl::State == std::exchange(loadingState_, AssetControl::State)) return;

    switch (loadingState_) {
    case Asset::RejectDownload:
        view_->HideLoading();
        view_->ShowWaiting();
        break;
    case Asset::Download: OnDownloadBegun(); break;
    case Asset::Done: OnLoadingDone(); break;
    case Asset::Except: OnLoadingFailed(); break;
    case Asset::UpdatedClientVersion: ViewControl::OpenClientUpdatedPopup(); break;
    default: break;
    }
}

void TitleScene::CheckTryDownload() {
    // This is polled, so without the flag the popup would open again at every call while the
    // player is still thinking. Consent clears it, and a later need can ask anew.
    if (isOpenTryDownloadPopup_ || !AssetControl::IsRequireTryDownload || !AssetControl::IsDownloading) return;
    if (IsOnWifi()) return AssetControl::TryDownload();
    isOpenTryDownloadPopup_ = true;
    const auto consent = [this] {
        isOpenTryDownloadPopup_ = false;
        AssetControl::TryDownload();
    };
    ViewControl::OpenDownloadByDataWarningPopup_WithSetupWifi(
        ViewControl::WhenAnswered(Either(consent, SystemControl::Quit)));
}

void TitleScene::OnDownloadBegun() {
    using enum TitleView::LOADING_TYPE;
    view_->HideMain();
    view_->HideWaiting();
    view_->ShowLoading(AssetControl::InstalledAssetVersion() == 0 ? Download
                       : AssetControl::IsUpdating()               ? Updating
                                                                  : Loading);
    view_->StartLoadingGauge();
    ShowTips();
}

void TitleScene::OnLoadingDone() {
    view_->UpdateLoadingGauge(1);
    view_->HideLoading();
    view_->HideWaiting();
    view_->tip->Stop();
    if (IsIn(STATE::Loading)) SetResourceDownload();
    else SetStateLoadingDone();
}

void TitleScene::OnLoadingFailed() {
    // A failure of the media also goes back to the tables. SetStateLoading puts loadingState_ back
    // to None, so a second failure is again a change and is answered too.
    const auto retry = [this] {
        LoadingIndicator::Complete();
        SetStateLoading();
        LocaleControl::Open();  // the downloaded texts have gone with the tables
    };
    const Popup::OnResultCallback answer = ViewControl::WhenAnswered(Either(retry, SystemControl::Reset));
    if (Files::IsDiskFull(Folders::Home())) ViewControl::OpenClientStorageErrorPopup(ENOSPC, answer);
    else ViewControl::OpenDownloadFailedPopup(answer);
}

void TitleScene::SetResourceDownload() {
    // When the state is already set its task is running, and a second one would poll twice; only
    // the fetch is started again.
    if (!IsIn(STATE::ResourceDownload)) {
        SetState(STATE::ResourceDownload);
        AddStateTask(Method<&TitleScene::UpdateLoading>(this));
    }
    AssetControl::State = loadingState_ = Asset::None;  // so that the next "done" is a change
    AssetControl::StartResourceDownload();
}

void TitleScene::SetStateLoadingDone() {
    SetState(STATE::LoadingDone);
    MainBus::Notify(BusKey::TopViewText);
    Preferences::Save();
    ExcuteLogin();
}

}
