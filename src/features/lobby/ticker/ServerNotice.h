#pragma once

#include "app/view/View.h"
#include "orrery/canvas/Animation.h"
#include "orrery/canvas/graphics/Text.h"

namespace kestrava {

/// The ticker: one line from the server that passes along the lower edge while the player is not busy.
class ServerNotice : public View {
public:
    static inline Ref<ServerNotice> instance;

    Bound<GameObject> noticeObj{this, "noticeObj"};
    Bound<Animation> anim{this, "anim"};
    Bound<Text> label{this, "label"};

    void ShowNotice(std::string text);
    bool IsShowing() const { return anim->IsPlaying(); }

    void OnBuild() override { instance = this; }
    void OnUpdate() override;
};

}
