#pragma once

#include "foundation/Prelude.h"
#include "foundation/SceneType.h"

#include <set>

namespace kestrava {

class MainView;
class SceneView;

/// What a canvas scene's root view may raise.
enum class SYSTEM_EVENT { Layout = 1001, Back = 1011, AppSuspend = 1021, AppResume = 1022 };

namespace based {

/// Base of the game's scenes: a state with its tasks for each frame, and the way to the next scene.
/// SceneControl makes one when its layout has loaded. A Ref to it, and a Method of it, end when it is closed.
class Scene : public Target {
public:
    using Callback = Delegate<void()>;

    ~Scene() override = default;

    std::set<std::string, std::less<>> Capabilities;  // "topView": the top bar comes and goes with it

    void Open(const Ref<MainView>& mainView, const Ref<SceneView>& sceneView);
    void Close();
    void Update();
    bool IsOpened() const { return mainView_ || sceneView_; }
    const Ref<MainView>& MainViewComponent() const { return mainView_; }
    const Ref<SceneView>& SceneViewComponent() const { return sceneView_; }
    void Inactive();

    int State() const { return state_; }
    /// Ends the present state, also when it is the same: its tasks are dropped, then its close events run.
    void SetState(auto state) { EnterState(int(state)); }
    /// Leaves for another scene, unless it is locked.
    void SetStateOpenScene(SCENE_TYPE sceneType, Callback callback = {}, Callback changing = {});

    // What runs in each frame of the present state, from the next frame on.
    void AddStateTask(Callback task) { stateTasks_.Add(std::move(task)); }
    void RemoveStateTask(const Callback& task) { stateTasks_.Remove(task); }
    void ResetStateTask(Callback task) {
        ClearStateTask();
        AddStateTask(std::move(task));
    }
    void ClearStateTask() { stateTasks_ = {}; }
    // What runs when the present state ends.
    void AddStateCloseEvent(Callback event) { closeEvents_.Add(std::move(event)); }
    void RemoveStateCloseEvent(const Callback& event) { closeEvents_.Remove(event); }
    void ResetStateCloseEvent(Callback event) {
        ClearStateCloseEvent();
        AddStateCloseEvent(std::move(event));
    }
    void ClearStateCloseEvent() { closeEvents_ = {}; }
    // What runs in each frame, whatever the state.
    void AddMultipleTask(Callback task) { multipleTasks_.Add(std::move(task)); }
    void RemoveMultipleTask(const Callback& task) { multipleTasks_.Remove(task); }

    void Layout() { OnLayout(); }
    void Back() { OnBack(); }
    void AppSuspend() { OnAppSuspend(); }
    void AppResume() { OnAppResume(); }
    static void RefreshScene();  // the current one, if there is one

    virtual bool IsLocked() const { return isLocked; }
    virtual void Refresh() {}

protected:
    virtual void OnOpen() {}
    virtual void OnClose() {}
    virtual void OnLayout() {}
    virtual void OnUpdate() {}
    virtual void OnBack() {}
    virtual void OnAppSuspend() {}
    virtual void OnAppResume() {}

    bool isLocked = false;

private:
    void EnterState(int state);

    Ref<MainView> mainView_;
    Ref<SceneView> sceneView_;
    int state_ = 0;
    Listeners<void()> stateTasks_, closeEvents_, multipleTasks_;
};

}

}
