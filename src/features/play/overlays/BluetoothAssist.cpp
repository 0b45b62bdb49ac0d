#include "features/play/overlays/BluetoothAssist.h"

#include "app/view/overlays/Toast.h"
#include "data/texts/LocaleControl.h"
#include "features/play/overlays/BluetoothPopup.h"
#include "features/stage/GameControl.h"
#include "native/BgmPlayer.h"

namespace kestrava {

void BluetoothAssist::Ask() {
    BluetoothPopup::Params params;
    params.icon = LocaleControl::GetString(21700300);
    params.title = LocaleControl::GetString(40404102);
    params.message = LocaleControl::GetString(40404104);
    params.btnOkText = LocaleControl::GetString(40404106);
    params.btnCancelText = LocaleControl::GetString(40404105);
    params.bluetoothTime = GameControl::BluetoothEarphonesDelayTime();

    BgmPlayer::IsBluetoothSync = true;
    UntilEnd([] { BgmPlayer::IsBluetoothSync = false; });
    OpenPopup("Custom/Popup_BluetoothTiming", params, &BluetoothAssist::OnAnswered);
}

void BluetoothAssist::OnAnswered(const Ref<BluetoothPopup>& popup, const Popup::Result& result) {
    if (!result.isOk) return Complete(false);
    GameControl::SetBluetoothEarphonesDelayTime(popup->BluetoothTime());
    Toast::Active(LocaleControl::GetString(40404103), true);
    Complete(true);
}

}
