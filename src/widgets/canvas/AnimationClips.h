#pragma once

#include "foundation/ManagedComponent.h"
#include "orrery/canvas/Animation.h"

namespace Ext {

/// Chooses among the clips of its object by number, and passes their events on: `<event call="OnEvent(2)"/>`.
class AnimationClips : public ManagedComponent {
public:
    Listeners<void(int index)> EventListener;

    Ref<Animation> Ani() const { return Object().Get<Animation>(); }
    int SelectedIndex() const { return selectedIndex_; }
    /// Without starting it. A number without a clip leaves the current one.
    void SetClip(int index);
    void Play(int index);  // from its start
    bool IsPlaying() const { return Ani() && Ani()->IsPlaying(); }

    void OnEvent(int index) { EventListener(index); }
    void RemoveAllEvents() { EventListener = {}; }

private:
    int selectedIndex_ = -1;
};

}
