#pragma once

#include "app/view/ViewControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "orrery/scene/Assist.h"

namespace kestrava {

/// A flow that is made of popups and waits.
template <class Self, class... Result>
class PopupAssist : public Assist<Self, Result...> {
protected:
    /// Until the next answer.
    void ShowLoading() {
        LoadingIndicator::Active();
        this->UntilAnswer(&LoadingIndicator::Complete);
    }

    /// An answer for `ViewControl::OpenPopup`, by what the method takes: nothing, whether it was OK, or the result.
    Popup::OnResultCallback OnClosed(void (Self::*method)()) { return ViewControl::WhenClosed(this->Answer(method)); }
    Popup::OnResultCallback OnClosed(void (Self::*method)(bool)) {
        return ViewControl::WhenAnswered(this->Answer(method));
    }
    Popup::OnResultCallback OnClosed(void (Self::*method)(const Popup::Result&)) {
        return [answer = this->Answer(method)](const Ref<Popup>&, const Popup::Result& result) { answer(result); };
    }
};

}
