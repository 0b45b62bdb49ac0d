#pragma once

#include "client/records/Reward.h"
#include "features/signin/FormAssist.h"

namespace kestrava {

/// Turns a guest into a member, with an e-mail address and a password, and shows the gift for it.
class SignUpAssist : public FormAssist<SignUpAssist> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &SignUpAssist::Ask); }
    static Ref<Popup> OpenServerErrorPopup(Delegate<void()> callback);

private:
    void Ask();
    void Convert();
    void OnConverted(int code, const Rewards& rewards);
    void OnRefused(int code);
    void OnRegistered();
    void ShowGift();

    Rewards gift_;
};

/// What signing up brings, the three fields, and a last look at the address.
class SignUpPopup : public FormPopup {
public:
    enum class STATE { Step1, Step2, Step3 };

    List<Bound<GameObject>> stepParts{this, "stepParts"};  // the contents of each step, and then its buttons
    Bound<Text> emailText{this, "emailText"};
    ButtonCache btnNext{this, "btnNext"};

    STATE State() const { return state_; }
    void SetState(STATE state);
    void OnSkip() { Close(); }
    void OnNext() { SetState(STATE::Step3); }
    void OnNo() { SetState(STATE::Step2); }
    void OnYes() { GetParam<Params>().tryConfirmCallback(*this); }

protected:
    void OnBuildContents() override;
    void OnCheckEmpty() override { btnNext.SetInteractable(false); }  // until the check that follows
    const ButtonCache& Gate() const override { return btnNext; }

private:
    STATE state_ = STATE::Step2;
};

}
