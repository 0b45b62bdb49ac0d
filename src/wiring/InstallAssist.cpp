#include "app/view/popups/InstallAssist.h"

#include "app/view/overlays/Wait.h"
#include "app/view/popups/DownloadConfirmPopup.h"
#include "client/NetworkControl.h"
#include "data/URLsControl.h"
#include "data/texts/LocaleControl.h"
#include "data/texts/LocalePopupControl.h"
#include "features/cardbook/ArtistPackDataControl.h"
#include "features/goods/store/ArtistStoreDataControl.h"
#include "features/livetheme/LiveThemeControl.h"
#include "features/music/MusicEntry.h"
#include "features/stage/GameControl.h"
#include "native/NetworkStatusCheck.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

constexpr int confirmPopup = 54;
constexpr float tipDelay = 0.1f, fullGaugeDelay = 0.6f;
constexpr PopupTexts gaugeTexts{.icon = 120701001, .title = 120702001, .ok = 120804001, .cancel = 120704001};
constexpr PopupTexts doneTexts{.icon = 120801001, .title = 120802001};
constexpr PopupTexts failedTexts{
    .icon = 120901001, .title = 120902001, .message = 120903001, .ok = 120904001, .cancel = 120904002};

bool AreInstalled(const AssetControl::PathList& files) {
    return std::ranges::all_of(files, [](const Ptr<DownloadPath>& file) { return file->IsInstalled(); });
}

/// Those that were used last are the last to be tidied away.
void MarkAsUsed(const MusicEntry& song) {
    try {
        for (const Ptr<DownloadPath>& path : {song.ImagePath, song.SoundDownloadPath})
            for (const std::string& file : {path->FilePath(), WWWFile::MakeVersionPath(path->FilePath())})
                AssetControl::SetLastWriteTime(file, DateTime::Now());
    } catch (const FileError&) {  // it is in the log, and the song plays all the same
    }
}

auto ConfirmWith(DownloadConfirmPopup::Params details) {
    return [details](Popup::Params texts, Popup::OnResultCallback callback) mutable {
        details.downloadSize = std::exchange(texts.message, "");
        static_cast<Popup::Params&>(details) = std::move(texts);
        return ViewControl::OpenPopup("Custom/Popup_Download_Confirm", details, std::move(callback));
    };
}

}

void InstallAssist::Begin(const Item& item) {
    item_ = item;
    CheckNetwork();
}

void InstallAssist::CheckNetwork() {
    switch (NetworkStatusCheck::GetNetworkType()) {
    case NETWORK_STATUS_TYPE::WIFI: return Confirm();
    case NETWORK_STATUS_TYPE::MOBILE:
        return CloseWithAnswer(ViewControl::OpenDownloadByDataWarningPopup(IfOk(&InstallAssist::Confirm)));
    case NETWORK_STATUS_TYPE::NOT_CONNECT:
        return CloseWithAnswer(ViewControl::OpenNetworkNotConnectedPopup(IfOk(&InstallAssist::CheckNetwork)));
    }
}

void InstallAssist::Confirm() {
    if (item_.isStreamed) return Complete(true);
    const Ptr<LocalePopupControl::Data> row = LocalePopupControl::Find(confirmPopup);
    Popup::Params texts;
    texts.icon = row->Icon();
    texts.title = row->Title();
    texts.message = AssetControl::FormatSize(row->GetMessage(0), double(URLsControl::GetFileSize(item_.files)));
    texts.btnCancelText = row->GetButton(0);
    texts.btnOkText = row->GetButton(1);
    CloseWithAnswer(item_.confirm(texts, IfOk(&InstallAssist::Download)));
}

void InstallAssist::Download() {
    if (!NetworkStatusCheck::CheckStatus())
        return CloseWithAnswer(ViewControl::OpenNetworkNotConnectedPopup(IfOk(&InstallAssist::Download)));

    progress_ = 0;
    gauge_ = New<GaugePopup::Params>();
    static_cast<Popup::Params&>(*gauge_) = gaugeTexts.ToParams();
    gauge_->message = FormatValue(progress_, "P", Culture::Invariant);
    gauge_->progressCallback = Method<&InstallAssist::ShowProgress>(this);
    gauge_->delayTime = tipDelay;
    gauge_->displayTerm = ViewControl::LoadingTipTerm();
    gauge_->goOnDelay = fullGaugeDelay;
    gauge_->delegateTipMessage = &ViewControl::GetLoadingTip;
    CloseWithAnswer(ViewControl::OpenPopup("System/Popup_Gauge", gauge_, IfOk(&InstallAssist::Finish)));

    const AssetControl::Signal signal = item_.download(item_.files, Method<&InstallAssist::OnProgress>(this));
    UntilAnswer([signal] { CancellableSignal::Cancel(signal); });
}

void InstallAssist::OnProgress(float progress, bool isDone, bool isFailed) {
    if (isFailed) return Answer(&InstallAssist::OfferRetry)();  // which takes the gauge away
    progress_ = progress;
    if (!isDone) return;
    gauge_->icon = LocaleControl::GetString(doneTexts.icon);
    gauge_->title = LocaleControl::GetString(doneTexts.title);
    gauge_->message = FormatValue(1, "P0", Culture::Invariant);
    gauge_->backBtnIsOk = true;
}

float InstallAssist::ShowProgress(GaugePopup& popup) {
    popup.SetMessageString(FormatValue(progress_, "P", Culture::Invariant));
    return progress_;
}

void InstallAssist::OfferRetry() {
    constexpr int needsRoom = 121903001;
    PopupTexts texts = failedTexts;
    if (Files::IsDiskFull(Folders::Home())) texts.message = needsRoom;
    const Popup::OnResultCallback answer = IfOk(&InstallAssist::Retry);
    CloseWithAnswer(ViewControl::OpenPopup("System/Popup_Gauge_Failed", texts.ToParams(), answer));
}

Popup::OnResultCallback InstallAssist::IfOk(Step next) {
    return ViewControl::WhenAnswered(
        [goOn = Answer(next), end = Answer(&InstallAssist::Decline)](bool isOk) { (isOk ? goOn : end)(); });
}

void InstallAssist::CloseWithAnswer(const Ref<Popup>& popup) {
    if (popup) UntilAnswer(popup->Aborter());
}

void InstallAssist::PauseThen(Step next) {
    ShowLoading();
    Wait::Active(1, true, Answer(next));
}

void InstallMusicAssist::Open(InstallAssist::Callback callback) {
    const MusicEntry& song = *GameControl::SelectedMusic();
    if (AreInstalled(song.InstallPaths())) {
        MarkAsUsed(song);
        return callback(true);
    }
    DownloadConfirmPopup::Params details;
    details.albumPath = song.AlbumImagePath;
    details.groupName = song.DisplayGroupName();
    details.musicName = song.MusicName();
    details.tipDelayTime = tipDelay;
    details.tipDisplayTerm = ViewControl::LoadingTipTerm();
    details.delegateTipMessage = &ViewControl::GetLoadingTip;
    InstallAssist::Open(
        {song.InstallPaths(), AssetControl::DownloadMusic, ConfirmWith(details), NetworkControl::CheckDownloadable},
        std::move(callback));
}

void InstallLiveThemeAssist::Open(InstallAssist::Callback callback) {
    Open(LiveThemeControl::GetNeedResourceList(), std::move(callback));
}

void InstallLiveThemeAssist::Open(AssetControl::PathList files, InstallAssist::Callback callback) {
    if (files.empty()) return callback(true);
    const auto confirm = [](Popup::Params texts, Popup::OnResultCallback answer) {
        return ViewControl::OpenPopup("System/Popup_Notice_2Btn", std::move(texts), std::move(answer));
    };
    InstallAssist::Open({std::move(files), AssetControl::DownloadLiveTheme, confirm}, std::move(callback));
}

void InstallArtistPackAssist::Open(int16_t code, InstallAssist::Callback callback) {
    const Ptr<ArtistPackEntry> pack = ArtistPackDataControl::Find(code);
    if (!pack || AreInstalled(pack->InstallPaths())) return callback(true);

    DownloadConfirmPopup::Params details;
    details.type = DownloadConfirmPopup::TYPE::ArtistPack;
    details.isOnVoice = pack->VoiceUse();
    details.isOnSign = pack->SignatureUse();
    if (const Ptr<ArtistStoreEntry> product = ArtistStoreDataControl::ArtistCodeFindData(code)) {
        details.artistPackIconPath = product->ProductImagePath();
        details.artistPackName = LocaleControl::GetString(product->ProductName());
    }
    InstallAssist::Open({pack->InstallPaths(), AssetControl::DownloadArtistPack, ConfirmWith(details)},
                        std::move(callback));
}

}
