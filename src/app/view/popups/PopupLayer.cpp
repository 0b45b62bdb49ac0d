#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/popups/PopupRoot.h"
#include "foundation/BusKeys.h"
#include "orrery/canvas/Layout.h"

namespace kestrava {

namespace {

PerRun<std::vector<Ref<Popup>>> opened;    // the last lies in front
PerRun<std::vector<Ref<Popup>>> recycles;  // closed ones that wait to be opened again
PerRun<bool> layerActive{true};
PerRun<bool> screenLocked;

Ref<Popup> Create(const std::string& name, GameObject& parent) {
    try {
        GameObject& object = Layout::Open(name, parent);
        object.name = name;
        if (const Ref<Popup> popup = object.Get<Popup>()) return popup;
        DestroyImmediate(object);
        Log::Error("the layout '" + name + "' is no popup");
    } catch (...) {
        Log::Caught("opening the popup '" + name + "'");
    }
    return {};
}

}

Ref<Popup> Popup::Load(const std::string& popName, bool foremost) {
    if (!PopupRoot::Instance) return {};
    const auto waiting = std::ranges::find_if(
        recycles, [&](const Ref<Popup>& popup) { return popup && popup->Object().name == popName; });
    const Ref<Popup> popup = waiting != recycles.end() ? *waiting : Create(popName, PopupRoot::Instance->Object());
    if (popup) popup->Enter(foremost);
    return popup;
}

// New or not, it now lies in front of the others of its layer.
void Popup::Enter(bool foremost) {
    if (recycling_) recycling_->Cancel();
    Unregist();
    isForemost_ = foremost;
    const auto isBehind = [&](const Ref<Popup>& popup) { return foremost || !popup || !popup->isForemost_; };
    opened.insert(std::ranges::find_if_not(opened, isBehind), this);
    if (PopupRoot::Instance) PopupRoot::Instance->AddPopup(*this, foremost);
}

void Popup::Leave() {
    if (PopupRoot::Instance) PopupRoot::Instance->RemovePopup(*this);
}

void Popup::Unregist() {
    std::erase(opened, Ref(this));
    std::erase(recycles, Ref(this));
}

Task Popup::DestroyUnlessReused(Ref<Popup> popup) {
    recycles.push_back(popup);
    co_await Seconds(recycleTime);
    if (!popup) co_return;
    popup->Unregist();
    Destroy(popup->Object());
}

std::vector<Ref<Popup>> Popup::Opened() {
    std::erase(opened, nullptr);
    return opened;
}

Ref<Popup> Popup::Focused() {
    std::erase(opened, nullptr);
    return opened.empty() ? nullptr : opened.back();
}

bool Popup::IsInFront() const {
    const bool isSeen = contentsBase.IsValid() ? contentsBase.gameObject->IsSeen() : Object().IsSeen();
    return isOpened_ && isSeen && Focused().Get() == this && !LoadingIndicator::IsActive();
}

bool Popup::IsActive() { return layerActive; }

void Popup::SetActive(bool active) {
    if (std::exchange(layerActive, active) == active) return;
    if (const Ref<PopupRoot> root = PopupRoot::Instance) active ? root->Show() : root->Hide();
    UpdateScreenLock(active);
    for (const Ref<Popup>& popup : Opened())
        if (popup) popup->UpdateSceneCover();
}

bool Popup::ScreenLocked() { return screenLocked; }

void Popup::UpdateScreenLock(bool locked) {
    if (locked == screenLocked || locked != IsShown()) return;
    screenLocked = locked;
    ScreenLockBus::Notify(SCREEN_LOCK, locked);
}

void Popup::CloseAll(bool isAbort) {
    for (const Ref<Popup>& popup : Opened())
        if (popup) isAbort ? popup->Abort() : popup->Close();
    // What a callback has opened meanwhile keeps the back key.
    std::erase_if(opened, [](const Ref<Popup>& popup) { return !popup || !popup->isOpened_; });
}

void Popup::DoDestroyAllRecycles() {
    for (const Ref<Popup>& popup : std::exchange(recycles, {})) {
        if (!popup) continue;
        popup->Unregist();
        Destroy(popup->Object());
    }
}

void Popup::Purge() {
    CloseAll(true);
    DoDestroyAllRecycles();
    layerActive = true;
    if (PopupRoot::Instance) PopupRoot::Instance->Show();
    UpdateScreenLock(false);
}

}
