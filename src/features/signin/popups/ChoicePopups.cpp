#include "features/signin/popups/ChoicePopups.h"

#include "features/signin/LoginControl.h"
#include "features/signin/PlatformSignIn.h"
#include "features/signin/SignInTuning.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<TitleLoginPopup> titleLoginPopup{
    "TitleLoginPopup",
    {{"OnValueChanged", &TitleLoginPopup::OnValueChanged}, {"OnAppleLoginHelp", &TitleLoginPopup::OnAppleLoginHelp}}};
static const Register<InfoLoginPopup> infoLoginPopup{"InfoLoginPopup",
                                                     {{"OnValueChanged", &InfoLoginPopup::OnValueChanged}}};
static const Register<FindTolvanAccountInfoPopup> findAccountPopup{
    "FindTolvanAccountInfoPopup", {{"OnValueChanged", &FindTolvanAccountInfoPopup::OnValueChanged}}};
static const Register<InfoLogoutPopup> infoLogoutPopup{"InfoLogoutPopup"};

namespace {

bool OffersApple() { return SignInTuning::AppleLoginValue && AppleLoginControl::mAppleAuthManager; }

/// The game's own accounts stand in where no platform is offered: or who logs out could never come back.
bool OffersOwnAccounts() {
    return !SignInTuning::GoogleLoginValue && !SignInTuning::FacebookLoginValue && !OffersApple();
}

}

void TilesPopup::OnValueChanged(Toggle& toggle) {
    for (size_t i = 0; i < toggles.size(); ++i)
        if (toggle.IsOn() && &*toggles.at(i) == &toggle) GetResult().selectedButtonIndex = int(i);
}

void TilesPopup::Choose(int index) {
    for (size_t i = 0; i < toggles.size(); ++i) toggles.at(i)->SetOnWithoutNotify(int(i) == index);
    GetResult().selectedButtonIndex = index;
}

void TitleLoginPopup::OnBuildContents() {
    using enum LOGIN_INDEX;
    Popup::OnBuildContents();
    Offer(int(Google), SignInTuning::GoogleLoginValue);
    Offer(int(Facebook), SignInTuning::FacebookLoginValue);
    Offer(int(Apple), OffersApple());
    Offer(int(Membership), OffersOwnAccounts() && LoginControl::KnowsMember());
    Offer(int(TolvanAccount), OffersOwnAccounts());
    const LOGIN_INDEX wanted = GetParam<Params>().index;
    Choose(int(wanted != None && toggles.at(size_t(wanted))->Object().IsActive() ? wanted : None));
}

bool InfoLoginPopup::OffersOneAccount() { return OffersOwnAccounts(); }

void InfoLoginPopup::OnBuildContents() {
    using enum ACCOUNT_TYPE;
    Popup::OnBuildContents();
    Offer(int(RegularTolvanAccount), OffersOwnAccounts());
    Offer(int(RegularGoogle), SignInTuning::GoogleLoginValue);
    Offer(int(RegularFacebook), SignInTuning::FacebookLoginValue);
    Offer(int(RegularApple), OffersApple());
    Choose(int(RegularTolvanAccount));
}

void FindTolvanAccountInfoPopup::OnBuildContents() {
    Popup::OnBuildContents();
    Choose(Id);
}

void InfoLogoutPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    for (size_t i = 0; i < signs.size(); ++i) signs.at(i)->SetActive(i == size_t(params.type));
    regularText->text = params.regularText;
    regularText->Object().SetActive(!params.regularText.empty());
}

}
