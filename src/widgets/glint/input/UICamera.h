#pragma once

#include "orrery/draw/Camera.h"
#include "widgets/glint/input/UIEventReceiver.h"

namespace glint {

class UIPanel;

/// Beside a camera: finds the collider under each touch, and tells its object of presses, drags, clicks and keys.
/// Of several, the one with the highest depth reads the input for all. The mouse is a finger like any other.
class UICamera : public Component {
public:
    using Needs = Camera;
    static constexpr int updateOrder = -50;  // what is touched can answer in the same frame

    enum class ClickNotification { None, Always, BasedOnDelta };

    struct MouseOrTouch {
        int id = 0;
        bool use = false;
        Vec2 pos, delta, totalDelta;  // pixels
        Ref<Camera> pressedCam;
        Ref<GameObject> current, pressed;  // what is under it now, and what was when it went down
        double clickTime = 0;
        ClickNotification clickNotification = ClickNotification::Always;
        bool dragStarted = false;
    };

    struct RaycastHit {
        Ref<GameObject> object;
        Vec3 point;
    };

    Field<bool> useTouch{this, "useTouch", true};
    Field<bool> allowMultiTouch{this, "allowMultiTouch", true};
    Field<bool> useKeyboard{this, "useKeyboard", true};
    Field<int> eventReceiverMask{this, "eventReceiverMask", -1};      // layers, besides those of the camera
    Field<float> touchDragThreshold{this, "touchDragThreshold", 40};  // pixels
    Field<float> touchClickThreshold{this, "touchClickThreshold", 40};
    Field<float> rangeDistance{this, "rangeDistance", -1};  // below 0: as far as the camera sees
    // With both set, and an automatic UIRoot, the camera always shows at least this many units.
    Field<int> ManualWidth{this, "ManualWidth"};
    Field<int> ManualHeight{this, "ManualHeight"};

    static inline PerRun<bool> EnableProcessTouch{true};
    static inline PerRun<bool> EnableProcessOthers{true};  // keys and text, for the selected object
    static inline Ref<GameObject> genericEventHandler;     // hears every event too
    static inline Ref<GameObject> fallThrough;             // stands in when nothing is hit

    // While an event is being sent.
    static inline Ref<UICamera> current;
    static inline Ref<Camera> currentCamera;
    static inline PerProcess<MouseOrTouch*> currentTouch = nullptr;
    static inline PerProcess<int> currentTouchID = -1;
    static inline PerProcess<Vec2> lastTouchPosition;
    static inline PerProcess<RaycastHit> lastHit;

    Camera& CachedCamera() const { return *Object().Get<Camera>(); }
    static Ref<UICamera> EventHandler();
    static Ref<UICamera> FindCameraForLayer(int layer);
    /// The foremost collider at this pixel that no panel clips away.
    static bool Raycast(Vec2 position, RaycastHit& hit);
    static Ref<GameObject> HoveredObject();
    static Ref<GameObject> SelectedObject();
    static void SetSelectedObject(const Ref<GameObject>& object);

    /// `Notify(object, &UIEventReceiver::OnPress, true)`
    template <class... Parameters, class... Arguments>
    static void Notify(Ref<GameObject> object, void (UIEventReceiver::*event)(Parameters...),
                       Arguments&&... arguments) {
        if (!object) return;
        const bool twice = genericEventHandler != object;
        Send(object, event, arguments...);
        if (twice) Send(genericEventHandler, event, arguments...);
    }
    /// The same to that object alone.
    template <class... Parameters, class... Arguments>
    static void Send(Ref<GameObject> object, void (UIEventReceiver::*event)(Parameters...), Arguments&&... arguments) {
        for (size_t i = 0; object && object->IsAwake() && i < object->Components().size(); ++i)
            if (auto* receiver = dynamic_cast<UIEventReceiver*>(object->Components()[i].get()))
                (receiver->*event)(arguments...);
    }

    /// Presses by script, and lets go so many frames later.
    static void SetCustomInput(GameObject& object, int frames);
    static void SetCustomInput(int frames, Vec2 position);

    static void AddRaycastingPanel(UIPanel& panel);
    static void RemoveRaycastingPanel(UIPanel& panel);

    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;

private:
    void FitScreen();
    bool RaycastOwn(Vec2 position, RaycastHit& hit) const;
    void ProcessTouches();
    void ProcessOthers();
    void ProcessCustomInput();
    void ProcessPointer(MouseOrTouch& pointer, Vec2 position, bool pressed, bool released);
    void ProcessTouch(MouseOrTouch& pointer, bool pressed, bool released);
    void Drag(MouseOrTouch& pointer);
    void Release(MouseOrTouch& pointer);
};

}
