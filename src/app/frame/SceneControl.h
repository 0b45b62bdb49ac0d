#pragma once

#include "app/frame/Scene.h"

namespace orrery {
class GameObject;
}

namespace kestrava {

/// Keeps exactly one scene current, remembers the way back, and routes the back key.
class SceneControl {
public:
    using SCENE_TYPE = kestrava::SCENE_TYPE;
    using OnOpenComplete = Delegate<void()>;
    using OnOpenChanging = Delegate<void()>;
    using FactoryFunc = std::unique_ptr<based::Scene> (*)();

    static constexpr int SCREEN_LOCK = 7775;

    static inline PerRun<SCENE_TYPE> SceneId{SCENE_TYPE::None};         // the current one, or the one that loads
    static inline PerRun<SCENE_TYPE> PrevSceneId{SCENE_TYPE::None};     // where "back" leads
    static inline PerRun<SCENE_TYPE> TmpPrevSceneId{SCENE_TYPE::None};  // the same before the help was opened
    static inline PerProcess<int> Generation = 0;  // grows with every request: a late answer compares it
    static inline Ref<GameObject> SceneObject;
    static inline PerRun<bool> IsEnableBackButton;
    static inline PerRun<bool> IsTutorialBackbuttonLock;
    static inline PerRun<bool> IsUpdateGC;
    static inline PerRun<Delegate<void()>> ChangingListener;  // at every switch, between the two scenes
    static inline PerRun<Delegate<void()>> CompleteListener;

    static void Open();
    static void Close();
    static bool IsOpened();
    static void Update();

    /// Closes the current scene at once. `changing` runs when nothing of it is left, `callback` when the new one is
    /// open. While a switch loads, one request waits and further ones are dropped.
    static void OpenScene(SCENE_TYPE sceneId, OnOpenComplete callback = {}, OnOpenChanging changing = {});
    static void SetPrevScene(SCENE_TYPE next);
    static bool IsSceneChanging();
    static Ref<based::Scene> SceneInstance();

    static void Back();

    // They nest: the scene is seen when each Hide has had its Show.
    static void HideScene();
    static void ShowScene();
    static bool IsHideScene();

    static void AppSuspend();
    static void AppResume();  // the scene learns it in the next Update
    static bool IsSuspended();

    /// Says which class runs a scene, and gives the one that did. Its layout is "Scenes/" and its name and "Scene".
    static FactoryFunc SetFactory(SCENE_TYPE type, FactoryFunc factory);
};

/// One line beside a scene's definition: `static const RegisterScene<TitleScene> titleScene{SCENE_TYPE::Title};`
template <class T>
struct RegisterScene {
    explicit RegisterScene(SCENE_TYPE type) {
        SceneControl::SetFactory(type, []() -> std::unique_ptr<based::Scene> { return std::make_unique<T>(); });
    }
};

}
