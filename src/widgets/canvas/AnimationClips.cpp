#include "widgets/canvas/AnimationClips.h"

#include "foundation/OrreryExtension.h"
#include "orrery/scene/Register.h"

namespace Ext {

static const Register<AnimationClips> animationClips{"AnimationClips", {{"OnEvent", &AnimationClips::OnEvent}}};

void AnimationClips::SetClip(int index) {
    selectedIndex_ = index;
    if (index >= 0 && Ani()) Ani()->SetClip(size_t(index));
}

void AnimationClips::Play(int index) {
    SetClip(index);
    OrreryExtension::ForcePlay(Ani(), true);
}

}
