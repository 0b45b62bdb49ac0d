#pragma once

#include "widgets/glint/sprites/UISprite.h"

namespace glint {

/// Not used by this game. Lets a clip run the sprite on its object through the frames of its atlas, in the order of
/// their names.
class UISpriteFrame : public Component {
public:
    Field<std::string> FramePrefix{this, "FramePrefix"};
    Field<float> Current{this, "Current"};
    Field<bool> IsAutoResize{this, "IsAutoResize"};

    void Init();
    bool IsInited() const { return initialised_; }
    void RebuildSpriteList();

    void OnStart() override;
    void OnLateUpdate() override;

private:
    Ref<UISprite> sprite_;
    std::vector<std::string> frames_;
    unsigned revision_ = 0;  // of the atlas that they come from
    int last_ = -1;
    bool initialised_ = false;
};

}
