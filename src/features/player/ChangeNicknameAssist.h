#pragma once

#include "app/view/popups/InputPopup.h"
#include "app/view/popups/PopupAssist.h"

namespace kestrava {

/// Asks for a new nickname until the server takes one, and has it paid with a changer or with diamonds.
/// The caller learns whether it was changed, and the name that holds now.
class ChangeNicknameAssist : public PopupAssist<ChangeNicknameAssist, bool, std::string> {
public:
    static void Open(std::string nickname, Callback callback) {
        Start(std::move(callback), &ChangeNicknameAssist::Ask, std::move(nickname));
    }

private:
    void Ask(std::string nickname);
    bool TryConfirm(InputPopup& popup);
    void RequestValidNickname();
    void OnChecked(int code);
    void OnConfirmed(bool isOk);
    void OnChanged(int code);
    void OnRefused(int code);
    void AskAgain();
    void OnInputClosed();

    Ref<InputPopup> popup_;
    std::string nickname_;
    std::string wanted_;
    bool changed_ = false;
};

}
