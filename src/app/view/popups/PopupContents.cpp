#include "app/view/parts/Price.h"
#include "app/view/popups/PopupRoot.h"

#include "native/SoundFx.h"

namespace kestrava {

namespace {

constexpr int narrowLines = 3;  // of a message, before a narrow frame grows wide

void ShowLabel(const ButtonCache& button, std::string text) {
    button.SetText(std::move(text));
    button.SetActive(!button.GetText().empty());
}

bool IsCramped(const ButtonCache& button) {
    return button.IsActive() && button.label && button.label->PreferredWidth() > button.label->GetRect().Width();
}

}

void Popup::OnBuildContents() {
    const Params& params = GetParam();
    ShowIcon(params.icon);
    SetTitleString(params.title);

    ClearMessages();
    if (params.messageList.empty()) SetMessageString(params.message);
    for (size_t i = 0; i < params.messageList.size(); ++i) SetMessageString(int(i), params.messageList[i]);
    messageBase.SetActive(!params.messageList.empty() || !MessageString().empty());

    SetImage(params.imageTexture, params.imageTextureScale);
    if (image && params.imageTexture && params.imageTextureNativeSize) image->SetNativeSize();

    if (params.btnOkIsImage) btnOk.SetActive(true);
    else SetBtnOkString(params.btnOkText);
    if (params.btnCancelIsImage) btnCancel.SetActive(true);
    else SetBtnCancelString(params.btnCancelText);
    ShowOkLook(params.okLook);
    btnX.SetActive(params.useBtnX);
    blindBase.SetActive(params.useBlind);

    FitWidth();
    resizing_ = AddTask(this, ResizeBackground());
}

// Some openers pass a text that is no icon at all; then the layout's own stays.
void Popup::ShowIcon(const std::string& name) {
    if (!icon) return;
    const Skin named = name.starts_with("ic-") ? Skin::Find(name) : Skin();
    icon->sprite = named ? named : defaultIcon_;
}

// What becomes of the button goes with this opening, also a price that the opener puts on it later.
void Popup::ShowOkLook(OkLook look) {
    if (!btnOk.IsValid()) return;
    GameObject& button = *btnOk.gameObject;
    UntilClose(LookOf(button));
    if (look == OkLook::Deletes) ShowLook(button, "danger");
    else if (look != OkLook::AsLaidOut) ShowAffordable(button, look == OkLook::Pays);
}

void Popup::FitWidth() {
    if (wideWidth <= contentsDefaultSize_.x || !contentsBase.rectTransform) return;
    SetContentsWidth(contentsDefaultSize_.x);
    contentsBase.rectTransform->Rebuild();
    const Ref<Text> message = GetMessageText(0);
    const bool isLong = message && message->PreferredHeight() > message->line * (narrowLines + 0.5f);
    if (isLong || IsCramped(btnOk) || IsCramped(btnCancel)) SetContentsWidth(wideWidth);
}

Task Popup::ResizeBackground() {
    if (fixedHeight <= 0 || !GetMessageText(0) || !scroller) co_return;
    co_yield EndOfFrame();
    std::exchange(resultEndFrameCallback_, nullptr)(this);
    scroller->SetNormalizedPosition(Upright, 1);
    scroller->SetEnabled(GetMessageText(0)->PreferredHeight() > fixedHeight || scroller->Range().y > 0);
}

void Popup::OnRefresh() {
    if (scroller) UpdateDragArea();
}

void Popup::UpdateDragArea() {
    if (!scroller || !contentsBase.rectTransform) return;
    contentsBase.rectTransform->Rebuild();
    Rect& content = scroller->Content();
    if (content.Fits(Across) || content.Fits(Upright)) return;  // it follows what it holds by itself
    const Vec2 padded{scroller->horizontal ? 1.f : 0.f, scroller->vertical ? 1.f : 0.f};
    content.SetSize(contentsBase.rectTransform->Size() + padded * scrollAreaEndPadding);
}

void Popup::OnClick(Button& button) {
    if (isOpened_) result_->button = button;
    OnClickObject(button.Object());
}

void Popup::OnClickObject(GameObject& object) {
    if (!isOpened_) return;
    result_->isOk = btnOk.Is(object);
    result_->isX = btnX.Is(object);
    result_->isUserAction = true;

    std::string sound;
    if (result_->isOk) sound = btnCancel.IsActive() ? DecideSound : SelectSound;
    else if (btnCancel.Is(object)) sound = CancelSound;
    else if (result_->isX) sound = CloseSound;
    if (!sound.empty()) SoundFx::Play(sound);

    if (OnClickOverride(object)) Close();
}

void Popup::OnBack() {
    if (!isBuilt_ || paramBuffer_->backBtnLock || isLocked_) return;
    const bool isOk = paramBuffer_->backBtnIsOk;
    const ButtonCache& button = isOk ? btnOk : btnX;
    AnswerWith(isOk);
    SoundFx::Play(isOk ? SelectSound : CloseSound);
    if (!button.IsValid() || OnClickOverride(*button.gameObject)) Close();
}

std::string Popup::TitleString() const { return title ? title->text.value : ""; }

void Popup::SetTitleString(std::string text) {
    if (!title) return;
    titleBase.SetActive(!text.empty());
    title->text = std::move(text);
}

Ref<Text> Popup::GetMessageText(int index) const {
    if (index < 0 || size_t(index) >= messageText.size()) return {};
    return messageText.at(size_t(index));
}

std::string Popup::MessageString(int index) const {
    const Ref<Text> slot = GetMessageText(index);
    return slot ? slot->text.value : "";
}

void Popup::SetMessageString(int index, std::string text) {
    const Ref<Text> slot = GetMessageText(index);
    if (!slot) return;
    slot->Object().SetActive(!text.empty());
    slot->text = std::move(text);
}

void Popup::ClearMessages() {
    for (const auto& slot : messageText)
        if (slot) slot->Object().SetActive(false);
}

void Popup::SetVisibleMessage(bool visible) {
    const Ref<Text> message = GetMessageText(0);
    if (!message || !title) return;
    message->SetAlpha(visible ? 1 : 0);
    title->SetAlpha(visible ? 1 : 0);
}

void Popup::SetImage(Ptr<Texture> texture, Vec2 scale) {
    imageBase.SetActive(image && texture);
    if (!image) return;
    image->texture = std::move(texture);
    image->GetRect().SetLocalScale({scale.x, scale.y, 1});
}

void Popup::SetBtnOkString(std::string text) { ShowLabel(btnOk, std::move(text)); }
void Popup::SetBtnCancelString(std::string text) { ShowLabel(btnCancel, std::move(text)); }

void Popup::SetContentsWidth(float width) {
    if (contentsBase.rectTransform) contentsBase.rectTransform->SetWidth(width);
}

void Popup::SetContentsHeight(float height) {
    if (contentsBase.rectTransform) contentsBase.rectTransform->SetHeight(height);
}

void Popup::HidePopupBase() { popupBase.Hide(); }

void Popup::ShowPopupBase() {
    if (isOpened_) popupBase.Show();
}

Skin Popup::GetCashSprite(int cashType) {
    return PopupRoot::Instance ? PopupRoot::Instance->cashSprites->GetSprite(cashType) : Skin();
}

}
