#pragma once

#include "app/view/popups/Popup.h"
#include "orrery/canvas/graphics/Backdrop.h"
#include "widgets/canvas/SpritesComponent.h"

namespace kestrava {

/// Where all popups live. While one hides the scene, the player sees a dimmed, softened picture of it instead.
class PopupRoot : public View {
public:
    static inline Ref<PopupRoot> Instance;

    Bound<Rect> foremostCanvas{this, "foremostCanvas"};
    Bound<Backdrop> backdrop{this, "backdrop"};
    Bound<SpritesComponent> iconSprites{this, "iconSprites"};  // that popups share
    Bound<SpritesComponent> cashSprites{this, "cashSprites"};

    /// Puts it in front of the others.
    void AddPopup(Popup& popup, bool foremost);
    void RemovePopup(Popup& popup) { std::erase(popupList_, Ref(popup)); }

    bool IsPopup() const { return !popupList_.empty(); }
    bool ExistStore() const;
    bool IsShowEventBannerPopup() const;

    /// The latest first; each calls its opener back.
    void ClosePopupForce() { ClosePopupsBut({}); }
    template <class T>
    void ClosePopupForce_Except() {
        ClosePopupsBut([](Popup& popup) { return bool(popup.Object().Get<T>()); });
    }
    void HideAllPopup();
    void ShowAllPopup();
    void OnKeyDown(int keyCode);
    /// Comes to the front itself when a popup of that class is open.
    void ChangeDepthPopup(const Popup& popup);

    void OnBuild() override;
    void OnLateUpdate() override;

private:
    void ClosePopupsBut(const Delegate<bool(Popup&)>& stays);
    void CoverLowerPopups();
    void FadeBackdrop();

    std::vector<Ref<Popup>> popupList_;
    float ink_ = 0;  // how dark the layout makes the backdrop
};

}
