#pragma once

#include "app/view/ViewControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "data/AssetControl.h"
#include "orrery/scene/Assist.h"

namespace kestrava {

/// A flow that is made of popups and waits. It owns its popups: those still open when it ends go without an answer.
template <class Self, class... Result>
class PopupAssist : public Assist<Self, Result...> {
protected:
    /// Until the next answer.
    void ShowLoading() {
        LoadingIndicator::Active();
        this->UntilAnswer(&LoadingIndicator::Complete);
    }

    /// Under the loading indicator. It goes on also when some did not come.
    void LoadPictures(const AssetControl::PathList& paths, void (Self::*next)()) {
        ShowLoading();
        AssetControl::PreloadTexture(paths, this->Answer(next));
    }

    /// `popup_ = OpenPopup<InputPopup>("System/Popup_Input_2Btn", params, &NicknameAssist::OnInputClosed);`
    /// See OnClosed for what the method may take. A popup that can't be opened counts as closed, and is absent.
    template <class P = Popup, std::derived_from<Popup::Params> T, class... A>
    Ref<P> OpenPopup(const std::string& layout, T params, void (Self::*onClosed)(A...),
                     Popup::OnLoadedCallback onLoaded = {}) {
        return OpenPopup<P>(layout, New<T>(std::move(params)), onClosed, std::move(onLoaded));
    }
    /// The same for parameters that the flow changes later.
    template <class P = Popup, class... A>
    Ref<P> OpenPopup(const std::string& layout, Ptr<Popup::Params> params, void (Self::*onClosed)(A...),
                     Popup::OnLoadedCallback onLoaded = {}) {
        params->recycle = false;  // its events are bound to this flow
        const Ref<Popup> popup = Own(ViewControl::OpenPopup(layout, params, OnClosed(onClosed), std::move(onLoaded)));
        return popup ? &dynamic_cast<P&>(*popup) : nullptr;
    }

    /// For one that has an opener of its own: `Own(ViewControl::OpenLocalePopup(passIsOver, Answer(&Flow::Leave)));`
    Ref<Popup> Own(const Ref<Popup>& popup) {
        if (!popup) return popup;
        this->UntilEnd(popup->Aborter());
        popup->WhenAborted({this, [this] { this->Complete(Result()...); }});  // its answer will never come
        return popup;
    }
    /// Closes one of its popups without an answer, and goes on.
    void Discard(const Ref<Popup>& popup) {
        popup->WhenAborted({});
        popup->Abort();
    }

    /// The answer to a popup, by what the method takes: nothing, whether it was OK, the result, or popup and result.
    template <class... A>
    Popup::OnResultCallback OnClosed(void (Self::*method)(A...)) {
        return this->Answer(
            [self = static_cast<Self*>(this), method](const Ref<Popup>& popup, const Popup::Result& result) {
            Tell(*self, method, popup, result);
        });
    }

private:
    using Closed = const Ref<Popup>&;
    using How = const Popup::Result&;

    static void Tell(Self& flow, void (Self::*method)(), Closed, How) { (flow.*method)(); }
    static void Tell(Self& flow, void (Self::*method)(bool), Closed, How result) { (flow.*method)(result.isOk); }
    template <class R>
    static void Tell(Self& flow, void (Self::*method)(const R&), Closed popup, How result) {
        if (popup) (flow.*method)(dynamic_cast<const R&>(result));
        else (flow.*method)(R());
    }
    template <class P>
    static void Tell(Self& flow, void (Self::*method)(const Ref<P>&, How), Closed popup, How result) {
        (flow.*method)(dynamic_cast<P*>(popup.Get()), result);
    }
};

}
