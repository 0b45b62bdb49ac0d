#pragma once

#include "app/view/popups/Popup.h"
#include "orrery/scene/Assist.h"

namespace kestrava {

/// Lets the player measure the delay of wireless earphones. The caller learns whether a new one was saved.
class BluetoothAssist : public Assist<BluetoothAssist, bool> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &BluetoothAssist::Ask); }

private:
    void Ask();
    void OnClosed(const Ref<Popup>& popup, const Popup::Result& result);
};

}
