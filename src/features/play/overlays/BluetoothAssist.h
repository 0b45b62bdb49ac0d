#pragma once

#include "app/view/popups/PopupAssist.h"

namespace kestrava {

class BluetoothPopup;

/// Lets the player measure the delay of wireless earphones. The caller learns whether a new one was saved.
class BluetoothAssist : public PopupAssist<BluetoothAssist, bool> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &BluetoothAssist::Ask); }

private:
    void Ask();
    void OnAnswered(const Ref<BluetoothPopup>& popup, const Popup::Result& result);
};

}
