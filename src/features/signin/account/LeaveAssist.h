#pragma once

#include "features/signin/FormAssist.h"

namespace kestrava {

/// Deletes the player for good, after a proof: a member's password, or else the nickname.
class LeaveAssist : public FormAssist<LeaveAssist> {
public:
    static void Open(bool isRegular, Callback callback) {
        Start(std::move(callback), isRegular ? &LeaveAssist::AskForPassword : &LeaveAssist::AskForNickname);
    }

private:
    void AskForPassword();
    void AskForNickname();
    void SendPassword();
    void SendNickname();
    void Leave(bool mayRenewToken);
    void OnAnswered(int code);

    bool isRegular_ = false;
};

/// First the warning, then the password twice.
class LeaveRegularPopup : public FormPopup {
public:
    Bound<GameObject> warringBase{this, "warringBase"};

    void ShowStep(int step);

protected:
    void OnBuildContents() override;
    bool OnClickOverride(GameObject& object) override;

private:
    int step_ = 1;
};

}
