#pragma once

#include "app/frame/SceneType.h"
#include "foundation/Prelude.h"
#include "orrery/scene/Bound.h"

namespace orrery {
class Camera;
}

namespace kestrava {

/// Where the engine meets the game. It sits on the object "Game", which outlasts all scenes but not a restart.
class Startup : public Component {
public:
    static inline Ref<Startup> Instance;
    /// What the next start opens when the system is up; with None, nothing.
    static inline SCENE_TYPE StartSceneType = SCENE_TYPE::Entry;

    Bound<GameObject> MainUICamera{this, "MainUICamera"};                 // draws the scenes that are made of sprites
    Field<int> DragVal{this, "DragVal", 20};
    Field<int> SelectMusicDragVal{this, "SelectMusicDragVal", 5};

    /// The game begins with the next frame.
    static void Launch();
    /// Closes the system and destroys all objects: the last thing that a program does.
    static void ShutDown();

    static void OnApplicationPause(bool paused);
    /// From the host: "?onPause=true" suspends, any other value resumes.
    static void OnMessage(const std::string& message);
    void SetDragThreshold(bool isSelectMusicScene) const;

    void OnBuild() override;
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;

    static constexpr int updateOrder = -100;             // views show in the same frame what the tick has decided
};

}
