#include "app/view/popups/PopupRoot.h"

#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"

#include <ranges>

namespace kestrava {

static const Register<PopupRoot> popupRoot{"PopupRoot"};

static constexpr float dimTime = 0.18f, clearTime = 0.16f;

void PopupRoot::OnBuild() {
    Instance = this;
    ink_ = backdrop->Alpha();
}

void PopupRoot::AddPopup(Popup& popup, bool foremost) {
    RemovePopup(popup);
    popupList_.push_back(popup);
    popup.Object().SetParent(foremost ? foremostCanvas->Object() : Object());
}

void PopupRoot::ClosePopupsBut(const Delegate<bool(Popup&)>& stays) {
    for (const Ref<Popup>& popup : std::vector(popupList_.rbegin(), popupList_.rend()))
        if (popup && !stays(*popup)) popup->Close();
}

void PopupRoot::HideAllPopup() {
    for (const Ref<Popup>& popup : std::vector(popupList_))
        if (popup) popup->Hide();
}

void PopupRoot::ShowAllPopup() {
    for (const Ref<Popup>& popup : std::vector(popupList_))
        if (popup) popup->Show();
}

void PopupRoot::OnKeyDown(int keyCode) {
    for (const Ref<Popup>& popup : std::vector(popupList_))
        if (popup && popup->IsActivate()) popup->OnKeyDown(keyCode);
}

void PopupRoot::ChangeDepthPopup(const Popup& popup) {
    const auto isSame = [&](const Ref<Popup>& other) { return &other->GetClass() == &popup.GetClass(); };
    if (std::ranges::any_of(popupList_, isSame)) Object().SetParent(*Object().Parent());
}

void PopupRoot::OnLateUpdate() {
    CoverLowerPopups();
    FadeBackdrop();
}

// A popup that hides the scene hides the popups behind it as well: two frames over each other are hard to read.
void PopupRoot::CoverLowerPopups() {
    bool covered = false;
    for (const GameObject* layer : {&foremostCanvas->Object(), &Object()}) {
        for (const Ref<Popup>& popup : popupList_ | std::views::reverse) {
            if (popup->Object().Parent() != layer) continue;
            Rect& rect = popup->GetRectTransform();
            rect.alpha = MoveTowards(rect.alpha, covered ? 0 : 1, Time::UnscaledDelta() / clearTime);
            popup->NoteSeen();
            rect.touchable = !covered;
            covered |= popup->HidesScene() && popup->contentsBase.IsValid() && popup->contentsBase.gameObject->IsSeen();
        }
    }
}

// The picture stands in for the scene at once, and darkens; when the scene is back, it fades away over it.
void PopupRoot::FadeBackdrop() {
    const bool wanted = std::ranges::any_of(popupList_, [](const Ref<Popup>& popup) { return popup->HidesScene(); });
    Rect& rect = backdrop->GetRect();
    if (wanted && !backdrop->IsRunning()) backdrop->SetAlpha(0);
    if (wanted) backdrop->SetAlpha(MoveTowards(backdrop->Alpha(), ink_, ink_ * Time::UnscaledDelta() / dimTime));
    rect.alpha = wanted ? 1 : MoveTowards(rect.alpha, 0, Time::UnscaledDelta() / clearTime);
    backdrop->Object().SetActive(wanted || (backdrop->IsRunning() && rect.alpha > 0));
}

}
