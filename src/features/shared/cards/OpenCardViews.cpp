#include "features/shared/cards/OpenCardViews.h"

#include "native/SoundFx.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<OpenCardOneView> openCardOneView{"OpenCardOneView", {{"OnTouch", &OpenCardOneView::OnTouch}}};
static const Register<OpenCardPackView> openCardPackView{"OpenCardPackView"};

void OpenCardOneView::Open(Delegate<void()> nextCallback, std::string touchText, std::string openSound, STATE state) {
    Active();
    nextCallback_ = std::move(nextCallback);
    openSound_ = std::move(openSound);
    touch->text = std::move(touchText);
    Enter(state);
}

void OpenCardOneView::Close() {
    nextCallback_ = nullptr;
    Inactive();
}

void OpenCardOneView::Enter(STATE state) {
    state_ = state;
    button->interactable = state == STATE::Loop;
    if (state == STATE::Complete || state == STATE::Select) return std::exchange(nextCallback_, nullptr)();
    anim->SetClip("open");  // its first moment puts back what the last opening has moved
    anim->Rewind();
    anim->Sample();
    anim->Play(state == STATE::Loop ? "loop" : "open");
}

void OpenCardOneView::OnTouch() {
    if (state_ != STATE::Loop) return;
    SoundFx::Play(openSound_);
    Enter(STATE::Open);
}

void OpenCardOneView::OnUpdate() {
    if (state_ == STATE::Open && !anim->IsPlaying()) Enter(STATE::Complete);
}

void OpenCardPackView::ShowPack(const Ptr<DownloadPath>& path, size_t cardCount) {
    for (const auto& card : others) card->SetActive(cardCount > 1);
    packCutting->texture = nullptr;
    pack->Refresh(isPremium ? CardPackView::TYPE::Premium : CardPackView::TYPE::Normal, isPremium);
    pack->UpdateImage(path, {this, [this](bool) { packCutting->texture = pack->image->texture; }});
}

}
