#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/Transform.h"

namespace orrery {
class Rect;
}

namespace Ext {

/// Base of every view and widget, with two ways to disappear: an inactive one sleeps, a hidden one goes on unseen.
class ManagedComponent : public Component {
public:
    virtual void Active() { Object().SetActive(true); }
    virtual void Inactive() { Object().SetActive(false); }
    virtual void Show() { Object().Show(); }
    virtual void Hide() { Object().Hide(); }

    bool IsActivate() const { return Object().IsActive(); }  // its own flag, not that of those above
    bool IsShown() const { return !Object().IsHidden(); }

    Transform& CachedTransform() const { return Object().GetTransform(); }
    Rect& GetRectTransform() const;  // or it throws
};

/// Base of what shows one of several pictures after the other.
class SequentialComponent : public ManagedComponent {};

}
