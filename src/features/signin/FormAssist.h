#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/signin/popups/FormPopup.h"

namespace kestrava {

/// A flow around one form, which stays open and hidden while the server looks at what was typed.
/// The caller learns whether it went through.
template <class Self>
class FormAssist : public PopupAssist<Self, bool> {
protected:
    /// OK hides the form and calls `submit`. Any other way out ends the flow.
    template <class Params>
    void OpenForm(const std::string& layout, Params params, void (Self::*submit)()) {
        const auto onConfirm = this->Answer([this, submit] {
            this->HideUntilShown(form_);
            (static_cast<Self*>(this)->*submit)();
        });
        params.tryConfirmCallback = [onConfirm](InputPopup&) { return onConfirm(), false; };
        form_ = this->template OpenPopup<InputPopup>(layout, std::move(params),
                                                     static_cast<void (Self::*)()>(&FormAssist::Decline));
    }

    /// Back to the form, with these fields emptied.
    void AskAgain(const std::vector<int>& emptied = {}) {
        this->Show(form_);
        form_->ClearResult();
        for (const int field : emptied) form_->SetInputString(field, "");
    }
    void Refuse(Popup::Params notice, std::vector<int> emptied = {}) {
        this->Own(
            ViewControl::OpenNoticePopup(std::move(notice), this->Answer([this, emptied] { AskAgain(emptied); })));
    }
    void Conclude(const PopupTexts& notice) {
        this->Own(ViewControl::OpenNoticePopup(notice.ToParams(), this->Answer(&FormAssist::Succeed)));
    }
    void Succeed() { this->Complete(true); }
    void Decline() { this->Complete(false); }

    std::string Typed(int field = 0) const { return form_->InputString(field); }

    Ref<InputPopup> form_;
};

}
