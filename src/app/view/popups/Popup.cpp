#include "app/view/popups/Popup.h"

#include "app/view/popups/PopupRoot.h"
#include "data/WWWFile.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "orrery/canvas/Animation.h"
#include "orrery/canvas/graphics/Backdrop.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<Popup> popup{
    "Popup",
    {
        {"OnClick", &Popup::OnClick},
        {"OnClickObject", &Popup::OnClickObject},
        {"OnEventAnimation", &Popup::OnEventAnimation},
    },
};

namespace {

constexpr float fadeOutTime = 0.14f;

/// Whatever its code and its opener's do, a popup must go: half closed, it would hide the scene for good.
void Try(const std::string& whose, const auto& step) try { step(); } catch (...) {
    Log::Caught(whose);
}

// Two frames later the popup's pictures are no longer held by anything that was about to go.
Task RemoveUnused() {
    co_yield EndOfFrame();
    co_yield EndOfFrame();
    WWWFile::RemoveUnusedRamCacheAll();
}

}

void Popup::Result::Clear() {
    isOk = isX = isUserAction = false;
    button = nullptr;
}

void Popup::OnBuild() {
    result_ = AllocResultType();
    if (contentsBase.rectTransform) contentsDefaultSize_ = contentsBase.rectTransform->Size();
    if (icon) defaultIcon_ = icon->sprite;
    OnAwake();
}

void Popup::OnStart() {
    isStart_ = true;
    if (isOpened_) Build();
}

void Popup::OnDestroy() {
    isOpened_ = false;
    UpdateSceneCover();
    Leave();
    Unregist();
    std::exchange(abortCallback_, nullptr)();
}

void Popup::Open(Ptr<Params> params, OnResultCallback resultCallback, OnLoadedCallback loadedCallback,
                 OnResultEndFrameCallback resultEndFrameCallback, bool forceRemoveUnusedAndGC) {
    if (isOpened_) EndOpening();
    Release();
    Enter(params->foremost);
    isOpened_ = true;
    ++openings_;
    paramBuffer_ = std::move(params);
    ResultCallback = std::move(resultCallback);
    loadedCallback_ = std::move(loadedCallback);
    resultEndFrameCallback_ = std::move(resultEndFrameCallback);
    removesUnused_ = forceRemoveUnusedAndGC;
    result_->Clear();
    Object().Show();  // its last opener may have left it hidden
    contentsBase.Show();
    Object().SetActive(true);
    popupBase.SetActive(true);
    if (isStart_) Build();
    else popupBase.Hide();  // until its first step builds it
}

void Popup::Build() {
    isBuilt_ = true;
    UpdateSceneCover();
    popupBase.Show();
    if (culler) culler->RestoreCulled();
    OnBuildContents();
    if (!isOpened_) return;
    if (paramBuffer_->contentsHeight > 0) SetContentsHeight(paramBuffer_->contentsHeight);
    OnRefresh();
    if (culler) culler->UpdateEnables();
    PlayOpening();
    std::exchange(loadedCallback_, nullptr)(this);
}

void Popup::Close() {
    if (!isOpened_) return;
    EndOpening();
    if (!owesOnClose_) return;  // its opener has opened it again
    Release();
    Leave();
    Object().SetActive(false);
    const Ref<PopupRoot> root = PopupRoot::Instance;
    if (paramBuffer_->recycle && root) recycling_ = AddTask(root, DestroyUnlessReused(this));
    else Destroy(Object());
    if (std::exchange(removesUnused_, false)) CoroutineTaskManager::AddTask(RemoveUnused());
}

void Popup::NoteSeen() {
    wasSeen_ = contentsBase.IsValid() && contentsBase.gameObject->IsSeen() && GetRectTransform().alpha > 0;
}

void Popup::EndOpening() {
    // One that another popup covers must not flash up as it goes, nor one that was shown again only for that.
    if (std::exchange(wasSeen_, false) && isBuilt_ && contentsBase.IsValid())
        FadeOutPicture(*contentsBase.gameObject, fadeOutTime);
    isOpened_ = isBuilt_ = false;
    owesOnClose_ = true;
    popupBase.Hide();
    loadedCallback_ = nullptr;
    abortCallback_ = nullptr;
    Try("the opener of " + Object().name, [this] { std::exchange(ResultCallback, nullptr)(this, *result_); });
}

// What is left to do of an opening after its opener has been told.
void Popup::Release() {
    if (!std::exchange(owesOnClose_, false)) return;
    if (resizing_) resizing_->Cancel();
    if (unlocking_) unlocking_->Cancel();
    if (isLocked_) SetLocked(false);
    Try(Object().name, [this] { OnClose(); });
    for (const auto& undo : std::exchange(undo_, {})) Try("the opener of " + Object().name, undo);
    UpdateSceneCover();

    // The next opening finds it as the layout has made it.
    if (title && title->Alpha() == 0) SetVisibleMessage(true);
    if (paramBuffer_->contentsHeight > 0 && contentsBase.rectTransform) {
        SetContentsHeight(contentsDefaultSize_.y);
        contentsBase.rectTransform->SetFits(Upright, contentsDefaultSize_.y == 0);
    }
}

void Popup::UpdateSceneCover() {
    const bool hides = isOpened_ && isBuilt_ && IsActive() && paramBuffer_->hideScene;
    if (std::exchange(hidesScene_, hides) != hides) OnPopupShowEvents(hides);
}

void Popup::OnOk() { CloseAs(true); }
void Popup::OnX() { CloseAs(false); }

void Popup::AnswerWith(bool isOk) {
    result_->isOk = isOk;
    result_->isX = !isOk;
    result_->isUserAction = false;
}

void Popup::CloseAs(bool isOk) {
    if (!isOpened_) return;
    AnswerWith(isOk);
    Close();
}

void Popup::Abort() {
    if (!isOpened_) return;
    ResultCallback = nullptr;
    removesUnused_ = false;
    const auto then = std::exchange(abortCallback_, nullptr);
    Close();
    then();
}

Delegate<void()> Popup::Aborter() {
    return {this, [this, opening = openings_] {
        if (opening == openings_) Abort();
    }};
}

void Popup::SetLocked(bool isLocked) {
    isLocked_ = isLocked;
    for (const ButtonCache* button : {&btnOk, &btnCancel, &btnX}) button->SetInteractable(!isLocked);
}

void Popup::LockWhilePlaying(const Ref<Animation>& animation, Delegate<void()> then) {
    if (unlocking_) unlocking_->Cancel();
    SetLocked(true);
    unlocking_ = AddTask(this, UnlockAfter(animation, std::move(then)));
}

Task Popup::UnlockAfter(Ref<Animation> animation, Delegate<void()> then) {
    do co_yield EndOfFrame();
    while (animation && animation->IsPlaying());
    unlocking_ = nullptr;
    SetLocked(false);
    then();
}

void Popup::PlayOpening() {
    contentsBase.ChangeAnim("open");
    contentsBase.AnimationPlayAndShow(true);
}

void Popup::Show() {
    if (contentsBase.IsValid() && contentsBase.gameObject->IsHidden()) PlayOpening();
    contentsBase.Show();
    result_->Clear();
}

void Popup::Hide() { contentsBase.Hide(); }

}
