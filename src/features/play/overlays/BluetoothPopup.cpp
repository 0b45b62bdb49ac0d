#include "features/play/overlays/BluetoothPopup.h"

#include "app/view/ViewControl.h"
#include "data/AssetSounds.h"
#include "native/SoundFx.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<BluetoothSyncView> bluetoothSyncView{"BluetoothSyncView"};
static const Register<BluetoothPopup> bluetoothPopup{
    "BluetoothPopup",
    {
        {"OnClick", &BluetoothPopup::OnClick},
        {"OnMinus", &BluetoothPopup::OnMinus},
        {"OnPlus", &BluetoothPopup::OnPlus},
    },
};

namespace {

constexpr float INTERVAL_MIN = 0, INTERVAL_MAX = 1, INTERVAL_VALUE = 0.05f;
constexpr float markStep = 9;  // as far as the notes come in one interval
constexpr int INIT_COUNT = 15;
constexpr float NOTE_START_TRANSFORM_X = -27, NOTE_PADDING = 194;
constexpr float MOVE_SPEED = 0.065f, stripLength = 3000;
constexpr float START_STAY_UPDATE = 1;
constexpr float LOOP_LIMIT_MOVE = 13.29f, LOOP_START_MOVE = 3.34f;  // ten notes apart: the loop has no seam
constexpr int leaveUnsavedPopup = 62;

}

void BluetoothSyncView::OnBuild() {
    markOrigin_ = mark->AnchoredPosition().x;
    for (int index = 0; index < INIT_COUNT; ++index)
        Rect::Of(note->Copy(contents->Object())).SetX(NOTE_START_TRANSFORM_X + NOTE_PADDING * float(index));
}

void BluetoothSyncView::Init() {
    move_ = 0;
    contents->SetX(0);
    IsBluetoothSettingSound = true;
}

void BluetoothSyncView::SetDelay(float seconds) {
    mark->SetX(markOrigin_ + markStep * std::round(seconds / INTERVAL_VALUE));
}

void BluetoothSyncView::OnUpdate() {
    if (!IsBluetoothSettingSound) return;
    const int before = NotesPastMark();
    move_ += Time::SmoothDelta();
    contents->SetX(-stripLength * Clamp01((move_ - START_STAY_UPDATE) * MOVE_SPEED));
    if (NotesPastMark() > before) SoundFx::playBluetoothSync(AssetSounds::SOUND_BLUETOOTH_SYNC, 0.7f);
    if (move_ >= LOOP_LIMIT_MOVE) move_ -= LOOP_LIMIT_MOVE - LOOP_START_MOVE;
}

int BluetoothSyncView::NotesPastMark() const {
    const float first = NOTE_START_TRANSFORM_X - stripLength * Clamp01((move_ - START_STAY_UPDATE) * MOVE_SPEED);
    return std::max(0, int(std::floor((mark->AnchoredPosition().x - first) / NOTE_PADDING)) + 1);
}

void BluetoothPopup::OnBuildContents() {
    Popup::OnBuildContents();
    syncNoteView->Init();
    SetTime(GetParam<Params>().bluetoothTime);
}

void BluetoothPopup::Step(int direction) {
    SoundFx::Play(AssetSounds::SOUND_SELECT);
    SetTime(std::round((bluetoothTime_ + float(direction) * INTERVAL_VALUE) * 100) / 100);
}

void BluetoothPopup::SetTime(float seconds) {
    bluetoothTime_ = std::clamp(seconds, INTERVAL_MIN, INTERVAL_MAX);
    timeLabel->text = Format("{0:0.00}", bluetoothTime_);
    syncNoteView->SetDelay(bluetoothTime_);
}

bool BluetoothPopup::OnClickOverride(GameObject& clicked) {
    if (!btnX.Is(clicked)) return true;
    Hide();
    syncNoteView->IsBluetoothSettingSound = false;
    ViewControl::OpenLocalePopup(leaveUnsavedPopup, Method<&BluetoothPopup::OnExitAnswered>(this));
    return false;
}

void BluetoothPopup::OnExitAnswered(bool leaves) {
    if (leaves) return OnX();
    Show();
    syncNoteView->IsBluetoothSettingSound = true;
}

}
