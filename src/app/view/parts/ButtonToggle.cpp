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
    Arrive(this);  // what is under way belongs to what was shown before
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

void ButtonToggle::Begin(Slide slide) {
    const Item& start = slide.isOn ? offItem : onItem;
    slide.from = start.target->LocalPosition().x;
    slide.to = (slide.isOn ? onItem : offItem).target->LocalPosition().x;
    start.button->interactable = false;
    slide_ = New<Slide>(slide);
    if (slide.tellsAtOnce) onValueChanged(slide.isOn);
    CoroutineTaskManager::AddTask(Glide(this, slide_));
}

void ButtonToggle::Switch(Slide& slide) {
    if (std::exchange(slide.isTold, true)) return;
    if (slide.swapsTexts) ShowTexts(offItem, onItem);
    if (!slide.tellsAtOnce) onValueChanged(slide.isOn);
}

// It may outlive the switch, whose listener may also put it to sleep on the way.
Task ButtonToggle::Glide(Ref<ButtonToggle> self, Ptr<Slide> slide) {
    for (float passed = 0; self && self->slide_ == slide && passed < self->totalTime;) {
        const float share = passed / self->totalTime, x = Mix(slide->from, slide->to, share * (2 - share));
        SetLocalPositionX(*self->follower, x);
        SetLocalPositionX(*(slide->isOn ? self->offItem : self->onItem).target, x);
        passed += Time::UnscaledDelta();
        if (passed >= self->switchTime) self->Switch(*slide);
        co_yield EndOfFrame();
    }
    if (!self) EndLoading(*slide);
    else if (self->slide_ == slide) Arrive(self);
}

void ButtonToggle::Arrive(const Ref<ButtonToggle>& self) {
    const Ptr<Slide> slide = std::exchange(self->slide_, nullptr);
    if (!slide) return;
    const Item& start = slide->isOn ? self->offItem : self->onItem;
    SetLocalPositionX(*self->follower, slide->to);
    SetLocalPositionX(*start.target, slide->from);
    start.button->interactable = true;
    self->Switch(*slide);
    if (self) {
        self->ShowTexts(self->onItem, self->offItem);
        self->SetSwitch(slide->isOn);
    }
    EndLoading(*slide);
}

void ButtonToggle::EndLoading(Slide& slide) {
    if (std::exchange(slide.endsLoading, false)) kestrava::LoadingIndicator::Complete();
}

}
