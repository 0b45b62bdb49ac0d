#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/Bound.h"

namespace kestrava {

/// Something in front of every screen that sleeps while nobody needs it. It stays for one more frame after its last
/// use, so that uses which follow each other never flicker.
class Overlay : public Component {
public:
    void OnLateUpdate() override;

protected:
    void Wake();
    void SleepSoon() { willHide_ = true; }
    virtual void Sleep() { Object().SetActive(false); }

private:
    bool willHide_ = false;
    int hideFrame_ = 0;
};

}
