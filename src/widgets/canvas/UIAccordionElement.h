#pragma once

#include "foundation/Prelude.h"
#include "orrery/canvas/Groups.h"
#include "orrery/canvas/controls/Toggle.h"

namespace Ext {

/// Not used by this game. A section of an accordion: while it is on it is as high as its contents, else only as its
/// head.
class UIAccordionElement : public Toggle {
public:
    Field<float> minHeight{this, "minHeight", 18};
    Optional<Transform> childrenObject{this, "childrenObject"};  // the contents

    /// Looks for the accordion above it, unless it knows one: call it after moving the section into one.
    void SetAccordion();
    float GetExpandedHeight() const { return GetRect().PreferredSize(Upright); }

    void OnBuild() override;
    void OnUpdate() override;

private:
    struct Tween {
        float from, to;
        double start;
    };

    void OnValueChanged(bool state);

    Ref<Accordion> accordion_;
    std::optional<Tween> tween_;
    bool tweenState_ = false;
};

}
