#include "app/frame/Scene.h"

#include "app/frame/SceneControl.h"
#include "app/view/SceneView.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "data/texts/ServerNoticeControl.h"

namespace kestrava::based {

void Scene::Open(const Ref<MainView>& mainView, const Ref<SceneView>& sceneView) {
    mainView_ = mainView;
    sceneView_ = sceneView;
    if (mainView) {
        mainView->AddEvent(10001, Method<&Scene::OnBack>(this));
        mainView->AddEvent(10002, Method<&Scene::OnAppSuspend>(this));
        mainView->AddEvent(10003, Method<&Scene::OnAppResume>(this));
    }
    if (sceneView) {
        sceneView->BindEvent(SYSTEM_EVENT::Layout, Method<&Scene::OnLayout>(this));
        sceneView->BindEvent(SYSTEM_EVENT::Back, Method<&Scene::OnBack>(this));
        sceneView->BindEvent(SYSTEM_EVENT::AppSuspend, Method<&Scene::OnAppSuspend>(this));
        sceneView->BindEvent(SYSTEM_EVENT::AppResume, Method<&Scene::OnAppResume>(this));
    }
    OnOpen();
    if (GetLife().Lasts()) OnLayout();
}

void Scene::Close() {
    ServerNoticeControl::StopServerNotice();
    multipleTasks_ = {};
    try {
        EnterState(state_);
        OnClose();
    } catch (...) {
        Log::Caught("closing " + TypeName(typeid(*this)));
    }
    stateTasks_ = {};
    mainView_ = nullptr;
    sceneView_ = nullptr;
    EndLife();
}

void Scene::Update() {
    OnUpdate();
    stateTasks_();
    multipleTasks_();
}

void Scene::Inactive() {
    if (sceneView_) sceneView_->Inactive();
}

// The new state is set first: close events see it, and what they add belongs to it.
void Scene::EnterState(int state) {
    state_ = state;
    stateTasks_ = {};
    std::exchange(closeEvents_, {})();
}

void Scene::SetStateOpenScene(SCENE_TYPE sceneType, Callback callback, Callback changing) {
    if (IsLocked()) {
        if (LoadingIndicator::IsOne()) LoadingIndicator::Complete();
        return;
    }
    EnterState(-1);
    SceneControl::OpenScene(sceneType, std::move(callback), std::move(changing));
}

void Scene::RefreshScene() {
    if (const Ref<Scene> scene = SceneControl::SceneInstance()) scene->Refresh();
}

}
