#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/GameObject.h"

namespace Ext {

/// Opens the layouts below `assets/layouts/Scenes` at the top of the tree, each under its own name.
class SceneLoader {
public:
    enum class Mode { Replace, Additive };
    struct Progress {
        float progress = 0;  // from 0 to 1; a layout is opened in one step
        bool isDone = false;
        Ref<GameObject> scene;  // absent when its layout is broken: the log tells
    };

    /// The scene that the game begins with.
    static constexpr const char* first = "Game";
    /// Scenes have numbers too: 0 is the first, and the others follow by their names. Throws beyond the last.
    static std::string NameOf(int index);

    /// Before the next frame, since it is asked for from inside of what it may destroy.
    static Ptr<const Progress> Load(std::string name, Mode mode = Mode::Replace);

    static void CancelLoads();  // those that are still to come

    /// A new object at the top of the tree that goes with the open scenes.
    static GameObject& AddObject(std::string name);
    /// From now on this top object outlasts all loads.
    static void DontDestroyOnLoad(GameObject& object);
};

}
