#include "features/music/select/RehearsalPopups.h"

#include "app/view/ViewControl.h"
#include "data/texts/LocaleControl.h"
#include "features/music/SelectMusicControl.h"
#include "features/signin/LoginControl.h"
#include "features/stage/GameControl.h"
#include "native/BgmPlayer.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<RehearsalOptionView> rehearsalOptionView{
    "RehearsalOptionView",
    {{"OnSwitch", &RehearsalOptionView::OnSwitch}, {"OnValueChanged", &RehearsalOptionView::OnValueChanged}}};
static const Register<RehearsalConfigPopup> rehearsalConfigPopup{"RehearsalConfigPopup"};
static const Register<RehearsalCautionPopup> rehearsalCautionPopup{"RehearsalCautionPopup",
                                                                   {{"OnToday", &RehearsalCautionPopup::OnToday}}};

template <class Choice>
static Delegate<void(int)> StoringWith(void (*set)(Choice)) {
    return [set](int value) { set(Choice(value)); };
}

void RehearsalOptionView::Offer(int value, Delegate<void(int value)> chosen) {
    if (onOff) onOff->SetOnWithoutNotify(value == 0);
    if (size_t(value) < toggles.size()) toggles.at(size_t(value))->SetOnWithoutNotify(true);
    chosen_ = std::move(chosen);
}

void RehearsalOptionView::OnValueChanged(int value) {
    if (toggles.at(size_t(value))->IsOn()) chosen_(value);
}

void RehearsalConfigPopup::Ask(Delegate<void()> closed) {
    auto params = PopupTexts{.title = 651200020, .ok = 651200021}.ToParams<Params>();
    params.onEventDeck = StoringWith(GameControl::SetSelectedRehearsalDeck);
    params.onEventRelease = StoringWith(GameControl::SetSelectedRehearsalRelease);
    params.onEventBirthday = StoringWith(GameControl::SetSelectedRehearsalBirthday);
    params.onEventHUD = StoringWith(GameControl::SetSelectedRehearsalHUD);
    params.onEventSoundEffect = [](int value) {
        GameControl::SetSelectedRehearsalSE(RehearsalSoundEffect(value));
        LoginControl::SetIsPlayEffectSound(RehearsalSoundEffect(value) == RehearsalSoundEffect::SE_ON);
        LoginControl::SetEffectSound();
    };
    ViewControl::OpenPopup("Custom/Popup_Rehearsal_Config", params, ViewControl::WhenClosed(std::move(closed)));
}

void RehearsalConfigPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    deck->Offer(int(GameControl::SelectedRehearsalDeck()), params.onEventDeck);
    release->Offer(int(GameControl::SelectedRehearsalRelease()), params.onEventRelease);
    birthday->Offer(int(GameControl::SelectedRehearsalBirthday()), params.onEventBirthday);
    soundEffect->Offer(!BgmPlayer::IsEffectSound, params.onEventSoundEffect);
    hud->Offer(int(GameControl::SelectedRehearsalHUD()), params.onEventHUD);
}

void RehearsalCautionPopup::Ask(Delegate<void(bool rehearses)> answer) {
    if (SelectMusicControl::RehearsalCautionSameTodayCheck()) return answer(true);
    Params params = PopupTexts{.title = 630400016, .ok = 651200024, .cancel = 651200025}.ToParams();
    params.messageList = {LocaleControl::GetString(651200022), LocaleControl::GetString(651200023)};
    ViewControl::OpenPopup("Custom/Popup_Rehearsal_Caution", params, ViewControl::WhenAnswered(std::move(answer)));
}

void RehearsalCautionPopup::OnBuildContents() {
    Popup::OnBuildContents();
    DayCheckText->text = GetParam().messageList.at(1);
    dayCheck->SetOnWithoutNotify(false);
}

void RehearsalCautionPopup::OnToday() { SelectMusicControl::RehearsalCautionTodayCheckSave(dayCheck->IsOn()); }

}
