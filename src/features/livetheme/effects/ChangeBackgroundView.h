#pragma once

#include "orrery/scene/Tasks.h"
#include "widgets/canvas/GraphicAnimations.h"

namespace kestrava {

/// Pictures that take turns, each melting into the next. Its layout is "Widgets/ChangeBackgroundView".
class ChangeBackgroundView : public ManagedComponent {
public:
    Bound<DissolveComponent> dissolve{this, "dissolve"};
    Bound<Animation> anim{this, "anim"};

    /// Each stands for so many seconds. Without pictures or time nothing changes.
    void Play(std::vector<Ptr<Texture>> textures, int refreshTime);
    void Stop();
    void ResetIndex() { index_ = 0; }
    size_t Index() const { return index_; }

private:
    Task TakeTurns(std::vector<Ptr<Texture>> textures, int refreshTime);

    size_t index_ = 0;
    Ref<RunningTask> task_;
};

}
