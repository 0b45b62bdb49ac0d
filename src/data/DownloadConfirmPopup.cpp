#include "data/DownloadConfirmPopup.h"

#include "app/frame/URLsControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<DownloadConfirmPopup> downloadConfirmPopup{"DownloadConfirmPopup"};

void DownloadConfirmPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    musicGroup->SetActive(params.type == TYPE::Music);
    artistPackGroup->SetActive(params.type == TYPE::ArtistPack);
    if (params.type == TYPE::Music) ShowMusic(params);
    else ShowArtistPack(params);
}

void DownloadConfirmPopup::ShowMusic(const Params& params) {
    URLsControl::SetCdnTexture(albumImage, params.albumPath);
    groupName->text = params.groupName;
    musicName->text = params.musicName;
    musicSize->text = params.downloadSize;
    tip->Setup(params.tipDelayTime, params.tipDisplayTerm, params.delegateTipMessage);
}

void DownloadConfirmPopup::ShowArtistPack(const Params& params) {
    URLsControl::SetCdnTexture(artistPackImage, params.artistPackIconPath);
    voiceIcon->SetActive(params.isOnVoice);
    signIcon->SetActive(params.isOnSign);
    artistPackName->text = params.artistPackName;
    artistPackSize->text = params.downloadSize;
}

void DownloadConfirmPopup::OnClose() {
    for (RawImage* picture : {&*albumImage, &*artistPackImage}) {
        WWWManaged::Cancel(*picture);
        picture->texture = nullptr;
    }
    tip->Stop();
}

}
