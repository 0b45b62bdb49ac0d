#pragma once

#include "orrery/scene/Members.h"

namespace orrery {

class Class;

/// Everything that the game shows or steps. A constructor only makes it valid; the work begins in OnBuild.
class Component : public Target, public Members {
public:
    ~Component() override = default;

    // The hooks, public and in the order of a life. What one of them throws is logged, and the game goes on.
    virtual void OnBuild() {}   // once, when first awake: everything below is built
    virtual void OnEnable() {}  // each time it begins to run
    virtual void OnStart() {}   // once, before its first update and before it is drawn
    virtual void OnUpdate() {}
    virtual void OnLateUpdate() {}  // after all updates, tasks and animations
    virtual void OnDisable() {}
    virtual void OnDestroy() {}

    /// Lower ones are updated first. A class that must come earlier or later declares its own.
    static constexpr int updateOrder = 0;

    GameObject& Object() const;  // not yet in a constructor
    Class& GetClass() const { return *class_; }
    std::string Describe() const;  // "StorePopup on Game/Popups/Store", for messages

    void SetEnabled(bool enabled);
    bool IsEnabled() const { return enabled_; }
    bool IsRunning() const { return running_; }  // enabled, and its object awake

private:
    friend class GameObject;
    friend class Scene;

    void Refresh();
    void Call(void (Component::*hook)(), const char* name);

    Class* class_ = nullptr;
    GameObject* object_ = nullptr;
    bool enabled_ = true;
    bool built_ = false;
    bool alive_ = false;  // built, and not yet told of its end
    bool running_ = false;
};

}
