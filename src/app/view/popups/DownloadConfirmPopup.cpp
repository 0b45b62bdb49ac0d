#include "app/view/popups/DownloadConfirmPopup.h"

#include "app/view/Pictures.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<DownloadConfirmPopup> downloadConfirmPopup{"DownloadConfirmPopup"};

void DownloadConfirmPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    const bool isMusic = params.type == TYPE::Music;
    ShowOrStandIn(*picture, isMusic ? params.albumPath : params.artistPackIconPath);
    itemName->text = isMusic ? params.musicName : params.artistPackName;
    downloadSize->text = params.downloadSize;

    groupName->Object().SetActive(isMusic);
    groupName->text = params.groupName;
    tip->Object().SetActive(isMusic);
    if (isMusic) tip->Setup(params.tipDelayTime, params.tipDisplayTerm, params.delegateTipMessage);

    packParts->SetActive(!isMusic);
    voiceIcon->SetActive(params.isOnVoice);
    signIcon->SetActive(params.isOnSign);
}

void DownloadConfirmPopup::OnClose() {
    ShowOrStandIn(*picture, nullptr);
    tip->Stop();
}

}
