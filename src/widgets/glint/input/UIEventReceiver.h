#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/GameObject.h"
#include "orrery/stage/Key.h"

namespace glint {

/// For a component that is to hear what the event camera sends to its object.
class UIEventReceiver {
public:
    virtual void OnPress(bool /*pressed*/) {}
    virtual void OnClick() {}
    virtual void OnDrag(Vec2 /*pixels*/) {}
    virtual void OnDrop(GameObject& /*dragged*/) {}
    virtual void OnSelect(bool /*selected*/) {}
    virtual void OnKey(Key) {}
    virtual void OnInput(const std::string& /*text*/) {}
    virtual void OnSubmit() {}  // only other code sends this

protected:
    ~UIEventReceiver() = default;
};

/// The same as callbacks, for code that has no component on that object.
class UIEventListener : public Component, public UIEventReceiver {
public:
    static UIEventListener& Get(GameObject& object) { return object.GetOrAdd<UIEventListener>(); }

    Listeners<void(GameObject&)> onClick, onSubmit;
    Listeners<void(GameObject&, bool)> onPress, onSelect;
    Listeners<void(GameObject&, Vec2)> onDrag;
    Listeners<void(GameObject&, GameObject&)> onDrop;
    Listeners<void(GameObject&, Key)> onKey;
    Listeners<void(GameObject&, const std::string&)> onInput;

    void OnPress(bool pressed) override { onPress(Object(), pressed); }
    void OnClick() override { onClick(Object()); }
    void OnDrag(Vec2 pixels) override { onDrag(Object(), pixels); }
    void OnDrop(GameObject& dragged) override { onDrop(Object(), dragged); }
    void OnSelect(bool selected) override { onSelect(Object(), selected); }
    void OnKey(Key key) override { onKey(Object(), key); }
    void OnInput(const std::string& text) override { onInput(Object(), text); }
    void OnSubmit() override { onSubmit(Object()); }
};

}
