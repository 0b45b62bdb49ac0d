#pragma once

#include "app/view/View.h"
#include "orrery/canvas/Rect.h"

namespace kestrava {

/// Builds all views below it at once, those that the layout leaves inactive too.
class ForceAwakeView : public Component {
public:
    void OnBuild() final;

protected:
    virtual void OnAwake() {}
};

/// Puts copies of templates where its layout says: `bind="infos[0].parent"`, `bind="infos[0].prefab"`.
class SetupPrefab : public View {
public:
    struct Info : Members {
        Bound<GameObject> parent{this, "parent"};
        Bound<GameObject> prefab{this, "prefab"};

        /// It replaces an earlier one of that name. Without a name it has that of the template.
        GameObject& Setup(Vec2 position, std::string name = {}) const;
    };

    List<Info> infos{this, "infos"};

    const Info* Item() const { return infos.empty() ? nullptr : &infos.at(0); }
};

// These only mark a part of a layout as a view.
class TouchScreen : public View {};
class BackgroundImage : public View {};

/// Moves one thing sideways as another turns: a shine on a card.
class MoveFromRotate : public View {
public:
    Optional<Transform> targetA{this, "targetA"};  // turns
    Optional<Rect> targetB{this, "targetB"};       // moves
    Field<float> minValue{this, "minValue", -50};
    Field<float> maxValue{this, "maxValue", 50};

    void OnUpdate() override;
};

/// Leaves its object's picture out while the player prefers the lower picture quality.
class Decoration : public Component {
public:
    void OnEnable() override;
};

/// Lets the camera on its object see as wide on any screen as on that of the design.
class CameraFOV : public Component {
public:
    Field<float> designTimeVerticalFieldOfView{this, "designTimeVerticalFieldOfView", 26};
    Field<Vec2> designTimeSize{this, "designTimeSize", {1136, 640}};

    void OnStart() override;
};

}
