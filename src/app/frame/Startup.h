#pragma once

#include "foundation/Prelude.h"
#include "foundation/SceneType.h"
#include "orrery/scene/Bound.h"

namespace orrery {
class Camera;
}

namespace kestrava {

/// Where the engine meets the game. It sits on the object "Game", which outlasts all scenes but not a restart.
class Startup : public Component {
public:
    static inline Ref<Startup> Instance;

    Bound<GameObject> MainUICamera{this, "MainUICamera"};  // draws the scenes that are made of sprites
    Field<int> DragVal{this, "DragVal", 20};
    Field<int> SelectMusicDragVal{this, "SelectMusicDragVal", 5};

    /// The system opens in the next frame, and then this scene; with None, no scene at all.
    static void Launch(SCENE_TYPE startSceneType = SCENE_TYPE::Entry);
    /// Whether that has succeeded.
    static bool IsUp() { return Instance && Instance->isUp_; }
    /// Closes the system and destroys all objects: the last thing that a program does.
    static void ShutDown();
    /// Closes scene, tables, network and system, and leaves the objects.
    static void Close();

    static void OnApplicationPause(bool paused);
    /// From the host: "?onPause=true" suspends, any other value resumes.
    static void OnMessage(const std::string& message);
    void SetDragThreshold(bool isSelectMusicScene) const;

    void OnBuild() override;
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;

    static constexpr int updateOrder = -100;  // views show in the same frame what the tick has decided

private:
    static inline PerRun<SCENE_TYPE> startSceneType_{SCENE_TYPE::Entry};
    bool isUp_ = false;
};

}
