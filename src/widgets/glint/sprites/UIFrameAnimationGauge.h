#pragma once

#include "widgets/glint/sprites/UIDynamicSprite.h"

namespace glint {

/// A bar that shows a share of its picture, which may run through frames. Without frame names it draws nothing anew.
class UIFrameAnimationGauge : public Component {
public:
    Link<UIDynamicSprite> Sprite{this, "Sprite"};          // the fill, with its pivot on the left
    Link<GameObject> Tail{this, "Tail"};                   // rides on the fill's end
    Link<UIDynamicSprite> Decoration{this, "Decoration"};  // spans the fill
    Field<float> DecorationPaddingStart{this, "DecorationPaddingStart"};
    Field<float> DecorationPaddingLast{this, "DecorationPaddingLast"};  // only when it is full
    Field<std::string> FramePrefex{this, "FramePrefex"};
    Field<std::vector<std::string>> FrameNames{this, "FrameNames"};
    Field<bool> IsNameChange{this, "IsNameChange"};  // frames are set by name, missing ones too
    Field<float> FrameSec{this, "FrameSec", 1 / 60.f};
    Field<bool> IsAutoWidth{this, "IsAutoWidth", true};  // the full width is that of the first frame
    Field<float> WidthFull{this, "WidthFull", 100};

    float Value() const { return value_; }
    void SetValue(float value);  // 0 to 1
    float Width() const { return value_ * WidthFull; }
    void SetWidth(float width) { SetValue(width / WidthFull); }

    void Init();  // runs by itself, and again when the atlas has changed
    void Play(int startIndex);
    void Stop();
    bool IsPlaying() const { return playing_; }
    void Animate();  // its owner calls this once a frame
    void SetFrame(int index, bool force);
    int CurrentIndex() const { return current_; }

    void OnBuild() override { Init(); }
    void OnLateUpdate() override;

private:
    struct Frame {
        std::string name;
        Ptr<UIAtlas::Sprite> sprite;
    };

    unsigned AtlasRevision() const;
    void UpdateGauge();

    Field<float> value_{this, "Value", 1};
    std::vector<Frame> frames_;
    unsigned revision_ = 0;
    int current_ = 0;
    float deltaSum_ = 0;
    bool playing_ = false;
};

}
