#pragma once

#include "app/view/popups/PopupAssist.h"
#include "client/records/LobbyRecords.h"

namespace kestrava {

/// A clock, and a ring that closes as the pause of a free bonus runs out.
class AdTimePopup : public Popup {
public:
    Bound<Image> ring{this, "ring"};
};

/// Counts down to the next free bonus. It ends when that can be had, or the player has seen enough.
class AdTimeAssist : public PopupAssist<AdTimeAssist> {
public:
    static void Open(ADType type, Callback callback) { Start(std::move(callback), &AdTimeAssist::Begin, type); }
    static void Close();
    /// For the button of a bonus that can be had after so long: its name, or the hours or minutes that are left.
    static std::string ButtonText(TimeSpan wait);

    void OnUpdate() override;

private:
    void Begin(ADType type);
    void End() { Complete(); }
    std::string TimeText() const;

    ADType type_{};
    Ref<AdTimePopup> popup_;
};

}
