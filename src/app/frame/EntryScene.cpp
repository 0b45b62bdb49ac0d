#include "app/frame/EntryView.h"
#include "app/frame/SceneControl.h"
#include "app/frame/web/WebviewManager.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/parts/EmblemInfo.h"
#include "client/NetworkControl.h"
#include "foundation/ScreenHelper.h"
#include "orrery/base/time/Time.h"

namespace kestrava {

/// Shows the logos while the game finds its server, and then opens the title.
class EntryScene : public based::Scene {
public:
    enum class STATE { None, Ready, Play, Wait, Complete };

protected:
    void OnOpen() override;
    void OnClose() override { SceneControl::IsUpdateGC = true; }

private:
    static constexpr float readyWaitDelay = 0.3f;
    static constexpr float timeOutDelay = 7;  // for both logos

    void Enter(STATE state, Callback task);
    void BuildEmblems();
    void UpdateReady();
    void UpdatePlay();
    void UpdateWait();

    Ref<EntryView> view_;
    double stateStart_ = 0;
    NetworkControl::STATE keepNetCtrlState_ = NetworkControl::STATE::None;
};

static const RegisterScene<EntryScene> entryScene{SCENE_TYPE::Entry};

void EntryScene::OnOpen() {
    SleepTimeoutWrapper::SetNeverSleep();
    SceneControl::IsEnableBackButton = false;
    view_ = SceneViewComponent()->Object().Get<EntryView>();
    view_->BindEvent(EntryView::EVENT::DoneTolvan, Method<&EntryScene::BuildEmblems>(this));
    Enter(STATE::Ready, Method<&EntryScene::UpdateReady>(this));
}

void EntryScene::Enter(STATE state, Callback task) {
    SetState(state);
    stateStart_ = Time::Now();
    AddStateTask(std::move(task));
}

void EntryScene::BuildEmblems() {
    EmblemInfo::BuildEmblemsRuntime(New<CancellableSignal>([scene = Ref(this)] { return !scene; }));
}

void EntryScene::UpdateReady() {
    if (Time::Now() - stateStart_ < readyWaitDelay) return;
    Enter(STATE::Play, Method<&EntryScene::UpdatePlay>(this));
    view_->SetPlaying(true);
}

void EntryScene::UpdatePlay() {
    if (view_->IsPlaying() && Time::Now() - stateStart_ < timeOutDelay) return;
    Enter(STATE::Wait, Method<&EntryScene::UpdateWait>(this));
    view_->background->SetEnabled(false);
}

// Whatever the game still waits for, it does so in sight, unless the player is asked or told something.
void EntryScene::UpdateWait() {
    Popup::IsShown() || WebviewManager::IsShow() ? LoadingIndicator::Complete() : LoadingIndicator::ActiveWithSmooth();
    if (!NetworkControl::IsMaintenanceChecked) return;
    if (const auto state = NetworkControl::State; state != std::exchange(keepNetCtrlState_, state)) {
        if (state == NetworkControl::STATE::MaintenanceWebview) NetworkControl::OpenMaintenanceNoticeURL();
        if (state == NetworkControl::STATE::NeedsAppUpdate) ViewControl::OpenClientUpdatedPopup();
    } else if (EmblemInfo::IsLoaded() && NetworkControl::IsDone) {
        SetState(STATE::Complete);
        NetworkControl::GetRegionInfo({this, [this] {
            LoadingIndicator::Complete();
            SetStateOpenScene(SCENE_TYPE::Title);
        }});
    }
}

}
