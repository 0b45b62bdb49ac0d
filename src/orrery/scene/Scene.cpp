#include "orrery/scene/Scene.h"

#include <algorithm>

namespace orrery {

namespace {

using Components = std::vector<Ref<Component>>;

Components fresh;  // built, but not started
Components updated;
Components updatedLate;
std::vector<Ref<GameObject>> doomed;
std::vector<std::unique_ptr<GameObject>> dead;  // kept for the frame: one of their methods may be running

void Insert(Components& list, Component& component) {
    if (!dead.empty()) std::erase(list, nullptr);
    const auto before = [](int order, const Ref<Component>& other) { return order < other->GetClass().updateOrder; };
    list.insert(std::upper_bound(list.begin(), list.end(), component.GetClass().updateOrder, before), component);
}

}

GameObject& Scene::Root() {
    static GameObject& root = *[] {
        auto* made = new GameObject("Root");  // lives as long as the program
        made->awake_ = true;
        return made;
    }();
    return root;
}

void Scene::Enlist(Component& component) { fresh.push_back(component); }

void Scene::StartNew() {
    size_t waiting = 0;                          // those that sleep since they were built
    for (size_t i = 0; i < fresh.size(); ++i) {  // a first step may build more
        const Ref<Component> component = fresh[i];
        if (!component) continue;
        if (!component->IsRunning()) {
            fresh[waiting++] = component;
            continue;
        }
        component->Call(&Component::OnStart, "OnStart");
        if (!component) continue;
        if (component->GetClass().updates) Insert(updated, *component);
        if (component->GetClass().updatesLate) Insert(updatedLate, *component);
    }
    fresh.resize(waiting);
}

void Scene::Update() {
    for (const Ref<Component>& component : updated)
        if (component && component->IsRunning()) component->Call(&Component::OnUpdate, "OnUpdate");
}

void Scene::LateUpdate() {
    for (const Ref<Component>& component : updatedLate)
        if (component && component->IsRunning()) component->Call(&Component::OnLateUpdate, "OnLateUpdate");
}

void Scene::DestroyDoomed() {
    if (doomed.empty() && dead.empty()) return;
    for (size_t i = 0; i < doomed.size(); ++i)  // OnDestroy may destroy more
        DestroyImmediate(Ref(doomed[i]));
    doomed.clear();
    dead.clear();
    for (Components* list : {&fresh, &updated, &updatedLate}) std::erase(*list, nullptr);
}

void Destroy(const Ref<GameObject>& object) {
    if (!object || !object->Parent() || object->doomed_) return;
    object->doomed_ = true;
    doomed.push_back(object);
}

void DestroyImmediate(const Ref<GameObject>& object) {
    if (!object || !object->Parent() || std::exchange(object->dying_, true)) return;
    object->doomed_ = true;
    std::unique_ptr<GameObject> remains = object->Die();
    dead.push_back(std::move(remains));
}

}
