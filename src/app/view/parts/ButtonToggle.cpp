#include "app/view/parts/ButtonToggle.h"

#include "app/view/overlays/LoadingIndicator.h"
#include "foundation/OrreryExtension.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"

namespace Ext {

static const Register<ButtonToggle> buttonToggle{"ButtonToggle", {{"OnClick", &ButtonToggle::OnClick}}};
static const Register<RehearsalToggle> rehearsalToggle{"RehearsalToggle"};

using OrreryExtension::FindComponent, OrreryExtension::SetLocalPositionX;

static void ShowOn(const ButtonToggle::Item& item, const std::string& text) {
    if (const Ref<Text> label = FindComponent<Text>(item.text)) label->text = text;
}

static void ShowOn(const ButtonToggle::Item& item, const Skin& sprite) {
    const Ref<Image> image = FindComponent<Image>(item.text);
    if (!image) return;
    image->sprite = sprite;
    image->SetNativeSize();
}

void ButtonToggle::Setup(bool isOn, const std::string& onText, const std::string& offText) {
    if (!onText.empty()) onItem.textString = onText;
    if (!offText.empty()) offItem.textString = offText;
    SetLocalPositionX(*follower, (isOn ? onItem : offItem).target->LocalPosition().x);
    SetSwitch(isOn);
}

void ButtonToggle::SetSwitch(bool isOn) {
    isOn_ = isOn;
    onItem.button->Object().SetActive(isOn);
    offItem.button->Object().SetActive(!isOn);
    background->color = (isOn ? onItem : offItem).backgroundColor;
}

void ButtonToggle::SetText(const std::string& onText, const std::string& offText) {
    ShowOn(onItem, onText);
    ShowOn(offItem, offText);
}

void ButtonToggle::SetText(const Skin& onSprite, const Skin& offSprite) {
    ShowOn(onItem, onSprite);
    ShowOn(offItem, offSprite);
}

void ButtonToggle::ShowTexts(const Item& on, const Item& off) {
    SetText(on.textString.value, off.textString.value);
    SetText(on.textSprite.value, off.textSprite.value);
}

void ButtonToggle::SetFollowerText(const std::string& onText, const std::string& offText) {
    followerOn->text = onText;
    followerOff->text = offText;
}

void ButtonToggle::SetButton(bool enabled) {
    onItem.button->SetEnabled(enabled);
    offItem.button->SetEnabled(enabled);
}

void ButtonToggle::OnClick(bool isOn) {
    const Slide slide{isOn, !isAfterChangeText, isCallOnChangeEventImmediately, bool(onPopupOpenEvent)};
    if (onPopupOpenEvent) onPopupOpenEvent({this, [this, slide] { Begin(slide); }});
    else Begin(slide);
}

void RehearsalToggle::OnClick(bool isOn) {
    const Delegate<void(bool)> answer{this, [this, isOn](bool next) {
        if (next) Begin({.isOn = isOn, .swapsTexts = true});
    }};
    if (onValueChangedStart) onValueChangedStart(isOn, answer);
    else answer(true);
}

// The slide is not ours to end: its listener may put this switch to sleep on the way.
void ButtonToggle::Begin(Slide slide) {
    isMoving_ = true;
    if (slide.tellsAtOnce) onValueChanged(slide.isOn);
    CoroutineTaskManager::AddTask(TweenPosition(this, slide));
}

void ButtonToggle::Switch(const Slide& slide) {
    if (slide.swapsTexts) ShowTexts(offItem, onItem);
    if (!slide.tellsAtOnce) onValueChanged(slide.isOn);
}

Task ButtonToggle::TweenPosition(Ref<ButtonToggle> self, Slide slide) {
    if (!self) co_return;
    const Item& start = slide.isOn ? self->offItem : self->onItem;
    const float from = start.target->LocalPosition().x;
    const float to = (slide.isOn ? self->onItem : self->offItem).target->LocalPosition().x;
    start.button->interactable = false;

    bool switched = false;
    for (float passed = 0; self && passed < self->totalTime;) {
        const float share = passed / self->totalTime;
        const float x = Mix(from, to, share * (2 - share));
        SetLocalPositionX(*self->follower, x);
        SetLocalPositionX(*start.target, x);
        passed += Time::UnscaledDelta();
        if (passed >= self->switchTime && !std::exchange(switched, true)) self->Switch(slide);
        co_yield EndOfFrame();
    }

    if (self) {
        SetLocalPositionX(*self->follower, to);
        SetLocalPositionX(*start.target, from);
        start.button->interactable = true;
        if (!switched) self->Switch(slide);
    }
    if (self) {
        self->ShowTexts(self->onItem, self->offItem);
        self->SetSwitch(slide.isOn);
        self->isMoving_ = false;
    }
    if (slide.endsLoading) kestrava::LoadingIndicator::Complete();
}

}
