#pragma once

#include "features/signin/FormAssist.h"

namespace kestrava {

/// Two fields and a link for those who have forgotten them. A member is signed in with them; the id and password of
/// a maker account go back to the caller.
class LoginAssist : public FormAssist<LoginAssist> {
public:
    using CompleteCallback = Delegate<void(bool isOk, std::string id, std::string password)>;

    /// With `isTolvanAccount` the address must pass the maker's rule, and no notice follows.
    static void OpenLogin(bool isTolvanAccount, Callback callback) {
        Start(std::move(callback), &LoginAssist::AskMember, isTolvanAccount);
    }
    /// The form begins with that id.
    static void OpenTolvanAccountLogin(CompleteCallback callback, std::string id = "");

private:
    struct Credentials {
        std::string id, password;
    };

    void AskMember(bool isTolvanAccount);
    void SignIn();
    void OnSignedIn(int code);
    void OpenHelpPage();

    void AskTolvanAccount(Ptr<Credentials> typed);
    void HandBack();
    void AskWhatIsForgotten();
    void AskForEmail(const Popup::Result& choice);
    void RequestMail(const Ref<InputPopup>& popup, const Popup::Result& result);

    bool isQuiet_ = false;
    bool findsId_ = false;
    Ptr<Credentials> typed_;
};

/// The form of both.
class LoginPopup : public FormPopup {
public:
    struct Params : FormPopup::Params {
        bool isTolvanAccountSet = false;
        Delegate<void()> onClickedForgotPwHandler;
    };

    void OnClickedForgotPw() { GetParam<Params>().onClickedForgotPwHandler(); }

protected:
    void OnBuildContents() override;
};

}
