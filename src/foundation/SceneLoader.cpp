#include "foundation/SceneLoader.h"

#include "orrery/base/files/Files.h"
#include "orrery/canvas/Layout.h"
#include "orrery/scene/Frame.h"
#include "orrery/scene/Scene.h"

namespace Ext {

namespace {

PerProcess<std::vector<Ref<GameObject>>> passing;  // what the next replacing load destroys
PerProcess<std::vector<Ref<GameObject>>> lasting;
PerProcess<int> cancellations = 0;

GameObject& Open(const std::string& name, SceneLoader::Mode mode) {
    if (mode == SceneLoader::Mode::Replace)
        for (const Ref<GameObject>& object : std::exchange(passing, {}))
            if (std::ranges::find(lasting, object) == lasting.end()) DestroyImmediate(object);
    GameObject& scene = Layout::Open("Scenes/" + name, Scene::Root());
    scene.name = name;
    return *passing.emplace_back(scene);
}

}

std::string SceneLoader::NameOf(int index) {
    std::vector<std::string> names{first};
    for (const Path& layout : Files::List(Folders::Assets() / "layouts/Scenes", "*.xml"))
        if (layout.stem() != first) names.push_back(layout.stem());
    std::sort(names.begin() + 1, names.end());
    return names.at(size_t(index));
}

Ptr<const SceneLoader::Progress> SceneLoader::Load(std::string name, Mode mode) {
    const auto progress = New<Progress>();
    Frame::Post([progress, name = std::move(name), mode, asked = cancellations] {
        if (asked != cancellations) return;
        progress->progress = 1;
        progress->isDone = true;
        try {
            progress->scene = Open(name, mode);
        } catch (...) {
            Log::Caught("loading the scene " + name);
        }
    });
    return progress;
}

void SceneLoader::CancelLoads() { ++cancellations; }

GameObject& SceneLoader::AddObject(std::string name) {
    return *passing.emplace_back(Scene::Root().AddChild(std::move(name)));
}

void SceneLoader::DontDestroyOnLoad(GameObject& object) {
    std::erase(lasting, nullptr);
    lasting.emplace_back(object);
}

}
