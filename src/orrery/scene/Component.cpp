#include "orrery/scene/Component.h"

#include "orrery/base/Log.h"
#include "orrery/scene/GameObject.h"
#include "orrery/scene/Scene.h"

namespace orrery {

std::string Component::Describe() const {
    return (class_ ? class_->name : "a component") + " on " + (object_ ? object_->Path() : "nothing");
}

void Component::SetEnabled(bool enabled) {
    enabled_ = enabled;
    if (object_) Refresh();
}

// Hooks may change what led to them. So each step asks anew how things are, and nothing is called twice.
void Component::Refresh() {
    if (!built_ && object_->IsAwake()) {
        built_ = alive_ = true;
        Call(&Component::OnBuild, "OnBuild");
        if (class_->starts) Scene::Enlist(*this);
    }
    const bool running = built_ && enabled_ && object_->IsAwake();
    if (running == running_) return;
    running_ = running;
    if (running) Call(&Component::OnEnable, "OnEnable");
    else Call(&Component::OnDisable, "OnDisable");
}

void Component::Call(void (Component::*hook)(), const char* name) {
    try {
        (this->*hook)();
    } catch (...) {
        Log::Caught(std::string(name) + " of " + Describe());
    }
}

}
