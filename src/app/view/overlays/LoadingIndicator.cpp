#include "app/view/overlays/LoadingIndicator.h"

#include "app/view/parts/EmblemInfo.h"
#include "data/URLsControl.h"
#include "foundation/BusKeys.h"
#include "foundation/Setting.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "orrery/base/time/Time.h"
#include "orrery/canvas/Animation.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LoadingIndicator> loadingIndicator{"LoadingIndicator"};

namespace {

constexpr float shadowAlpha = 0.392f;

std::string EmblemName(size_t index) { return "lic_" + std::to_string(index); }

}

static Task CompleteAfter(Ref<Animation> animation) {
    do co_yield EndOfFrame();
    while (animation && animation->IsPlaying());
    LoadingIndicator::Complete();
}

void LoadingIndicator::LockWhilePlaying(const Ref<Animation>& animation) {
    ActiveWithSmooth();
    CoroutineTaskManager::AddTask(CompleteAfter(animation));
}

void LoadingIndicator::OnBuild() {
    instance_ = this;
    isOne_ = isTwo_ = false;
    Overlay::Sleep();
}

void LoadingIndicator::Request(bool& flag, bool isSmooth) {
    if (!instance_) return;
    flag = true;
    const bool appears = !IsActive();
    instance_->Wake();
    if (appears) instance_->FireShowIndicator(isSmooth);
}

void LoadingIndicator::Release(bool& flag) {
    if (instance_ && std::exchange(flag, false)) instance_->SleepSoon();
}

void LoadingIndicator::FireShowIndicator(bool isSmooth) {
    rotate_ = 0;
    loading->SetRotationZ(0);
    startTime_ = Time::Now();
    isSmooth_ = isSmooth;
    UpdateAlpha();
    PlayEmblem();
    ScreenLockBus::Notify(SCREEN_LOCK, true);
}

void LoadingIndicator::Sleep() {
    if (isOne_ || isTwo_) return;
    Overlay::Sleep();
    StopEmblem();
    ScreenLockBus::Notify(SCREEN_LOCK, false);
}

void LoadingIndicator::OnUpdate() {
    rotate_ = std::fmod(rotate_ + rotateSpeed, 360.f);
    loading->SetRotationZ(rotate_);
    if (emblemIndex_ >= emblems_.size() || Setting::IsLowQuality()) return;
    if (const Ref<Animation> playing = emblems_[emblemIndex_].animation; playing && playing->IsPlaying()) return;
    StopEmblem();
    PlayEmblem();
}

void LoadingIndicator::OnLateUpdate() {
    Overlay::OnLateUpdate();
    UpdateAlpha();
}

void LoadingIndicator::UpdateAlpha() {
    const float seenFor = float(Time::Now() - startTime_) - std::max(waitTime.value, 0.f);
    const bool waits = isSmooth_ && seenFor < 0;
    const float share = isSmooth_ && fadeInTime > 0 ? Clamp01(seenFor / fadeInTime) : 1;
    circleCanvasGroup->alpha = waits ? 0 : Lerp(fadeStartAplha.value, 1.f, share);
    shadowCanvasGroup->alpha = circleCanvasGroup->alpha * shadowAlpha;
    for (const UICache& emblem : emblems_) emblem.rectTransform->alpha = waits ? 0 : share;
}

void LoadingIndicator::PlayEmblem() {
    if (emblemIndex_ < emblems_.size() && !Setting::IsLowQuality()) emblems_[emblemIndex_].AnimationPlayAndShow(true);
}

void LoadingIndicator::StopEmblem() {
    if (emblemIndex_ >= emblems_.size()) return;
    emblems_[emblemIndex_].SetActive(false);
    emblemIndex_ = (emblemIndex_ + 1) % emblems_.size();
}

Task LoadingIndicator::OnLoadEmblems(std::vector<Ptr<EmblemInfo>> orderList) {
    const Ref<LoadingIndicator> self = instance_;
    if (!self) co_return;
    std::vector<Ptr<WWWFile::Result>> loads;
    for (size_t i = 0; i < orderList.size(); ++i) {
        const Ref<RawImage> image = self->OpenEmblem(i).Find("Image")->Get<RawImage>();
        loads.push_back(URLsControl::SetCdnTexture(image, orderList[i]->GetDownloadPath(), {}, {}, false, true));
    }
    for (const Ptr<WWWFile::Result>& load : loads)
        while (self && load && !load->Value()->IsDone && load->IsNotCanceled()) co_yield NextFrame();
    if (self) self->SetupEmblems();
}

GameObject& LoadingIndicator::OpenEmblem(size_t index) {
    if (const Ref<GameObject> known = cacheBase->Parent()->Find(EmblemName(index))) return *known;
    GameObject& emblem = cacheBase->Copy(*cacheBase->Parent());
    emblem.name = EmblemName(index);
    emblem.SetActive(false);
    return emblem;
}

void LoadingIndicator::SetupEmblems() {
    emblems_.clear();
    while (const Ref<GameObject> emblem = cacheBase->Parent()->Find(EmblemName(emblems_.size())))
        emblems_.emplace_back(emblem);
}

}
