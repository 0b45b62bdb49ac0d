#include "features/livetheme/effects/ChangeBackgroundView.h"

#include "foundation/OrreryExtension.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<ChangeBackgroundView> changeBackgroundView{"ChangeBackgroundView"};

void ChangeBackgroundView::Play(std::vector<Ptr<Texture>> textures, int refreshTime) {
    if (textures.empty() || refreshTime <= 0) return;
    Stop();
    task_ = AddTask(this, TakeTurns(std::move(textures), refreshTime));
}

void ChangeBackgroundView::Stop() {
    if (task_) task_->Cancel();
    anim->Stop();
}

Task ChangeBackgroundView::TakeTurns(std::vector<Ptr<Texture>> textures, int refreshTime) {
    dissolve->SetTextures(textures.front(), nullptr);
    for (;;) {
        co_await Seconds(float(refreshTime));
        const size_t previous = index_ % textures.size();
        index_ = (previous + 1) % textures.size();
        dissolve->SetTextures(textures[previous], textures[index_]);
        OrreryExtension::ForcePlay(anim, true);
        do co_yield NextFrame();
        while (anim->IsPlaying());
    }
}

}
