#include "features/store/gifts/StoreSendPopup.h"

#include "app/view/Pictures.h"
#include "app/view/parts/Price.h"
#include "data/texts/LocaleControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<StoreSendPopup> storeSendPopup{"StoreSendPopup"};

void StoreSendPopup::OnBuildContents() {
    InputPopup::OnBuildContents();
    const auto& params = GetParam<Params>();
    ShowOrStandIn(*itemImage, params.productPath);
    itemImage->Object().SetActive(!params.packPath);
    cardPack->Object().SetActive(bool(params.packPath));
    cardPack->UpdateImage(params.packPath,
                          [pack = &*cardPack](bool isLoaded) { pack->Refresh(CardPackView::TYPE::Premium, isLoaded); });
    goods->text = params.goods;
    price->text = Format("{0:N0}", params.price);
    RefreshInput();
}

void StoreSendPopup::RefreshInput() { SetState(STATE::Input, 61704001, 61704002, ""); }

void StoreSendPopup::RefreshConfirm(const Ptr<DownloadPath>& profilePath, const std::string& name,
                                    const std::string& message) {
    SetState(STATE::Confirm, 61904001, 61904002, message);
    profile->UpdateFace(profilePath);
    nickname->text = name;
}

void StoreSendPopup::RefreshResult(const std::string& detailed, const std::string& message) {
    SetState(STATE::Result, 62004001, 0, message);
    resultDetailed->text = detailed;
}

void StoreSendPopup::SetState(STATE state, int okText, int cancelText, const std::string& message) {
    state_ = state;
    inputBase.SetActive(state == STATE::Input);
    confirmBase->SetActive(state == STATE::Confirm);
    resultBase->SetActive(state == STATE::Result);
    words->Object().SetActive(!message.empty());
    words->text = message;
    if (state != STATE::Input) btnOk.SetInteractable(true);
    ShowLabel(*btnOk.gameObject, LocaleControl::GetString(okText), state == STATE::Confirm ? "gold" : "primary");
    SetBtnCancelString(cancelText != 0 ? LocaleControl::GetString(cancelText) : "");
}

bool StoreSendPopup::OnClickOverride(GameObject& object) {
    if (state_ == STATE::Input) return InputPopup::OnClickOverride(object);
    if (state_ == STATE::Result) return true;
    if (IsOK()) GetParam<Params>().onSendClicked();
    else RefreshInput();
    return false;
}

}
