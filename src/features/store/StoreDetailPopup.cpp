#include "features/store/StoreDetailPopup.h"

#include "app/view/Pictures.h"
#include "app/view/popups/StandardPopups.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<StoreDetailPopup> storeDetailPopup{"StoreDetailPopup",
                                                         {{"OnPreviewListen", &StoreDetailPopup::OnPreviewListen}}};

StoreDetailPopup::Params StoreDetailPopup::ParamsOf(std::string description, Ptr<DownloadPath> picture) {
    auto params = PopupTexts{.icon = 63201001, .title = 63202001, .ok = 63204001}.ToParams<Params>();
    params.message = std::move(description);
    params.imagePath = std::move(picture);
    return params;
}

void StoreDetailPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    ShowOrStandIn(*picture, params.imagePath);
    previewBtn.SetActive(!params.voicePreviewText.empty());
    previewBtn.SetText(params.voicePreviewText);
    previewBtn.SetInteractable(true);
}

}
