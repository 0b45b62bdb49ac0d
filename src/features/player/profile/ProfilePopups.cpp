#include "features/player/profile/ProfilePopups.h"

#include "app/view/parts/Price.h"
#include "data/texts/LocaleControl.h"
#include "foundation/text/StringExtension.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<ProfilePurchaseNonePopup> nonePopup{"ProfilePurchaseNonePopup"};
static const Register<ProfilePurchaseCompletePopup> completePopup{"ProfilePurchaseCompletePopup"};
static const Register<ProfilePurchasePopup> purchasePopup{"ProfilePurchasePopup"};
static const Register<ProfileEquipmentPopup> equipmentPopup{"ProfileEquipmentPopup"};

void ProfilePurchaseNonePopup::OnBuildContents() {
    Popup::OnBuildContents();
    profile->UpdateFace(GetParam<Params>().profilePath);
    profile->UpdateProfileName(GetParam<Params>().artistName);
}

void ProfilePurchasePopup::OnBuildContents() {
    ProfilePurchaseNonePopup::OnBuildContents();
    const Params& params = GetParam<Params>();
    groupName->text = params.groupName;
    balanceText->text = StringExtension::ToCommaSeparatedStringI(params.balance);
    cashTypeImage->sprite = cashTypeSprites.value.at(params.inRhythmPoints);
    const bool canPay = params.balance >= params.price;
    if (!canPay) SetMessageString(LocaleControl::GetString(631610030));
    ShowPrice(*btnOk.gameObject, {params.inRhythmPoints, params.price, canPay});
}

void ProfileEquipmentPopup::OnBuildContents() {
    ProfilePurchaseNonePopup::OnBuildContents();
    const Params& params = GetParam<Params>();
    btnX.SetActive(!params.isTutorial);
    bg->Object().SetActive(params.isTutorial);
    bgSelectText->Object().SetActive(params.isTutorial);
    if (!params.isTutorial) return;
    SetTitleString(params.bgTitle);
    bg->UpdateBG(params.bgPath);
    bg->bgName->text = params.bgName;
    bgSelectText->text = params.bgSelectText;
}

}
