#pragma once

#include "app/view/View.h"
#include "orrery/canvas/graphics/Text.h"
#include "orrery/scene/Tasks.h"
#include "widgets/canvas/AnimationClips.h"

namespace kestrava {

/// One completed mission.
class LocalNoticeItemView : public View {
public:
    Bound<Text> title{this, "title"};
    Bound<Text> subTitle{this, "subTitle"};
};

/// Drops up to three completed missions in below the top bar of whatever screen is up, outside a song. They wait for
/// popups to close, and lie behind those that open meanwhile.
class LocalNotice : public View {
public:
    static inline Ref<LocalNotice> instance;

    Bound<GameObject> noticeObj{this, "noticeObj"};
    Bound<AnimationClips> animClips{this, "animClips"};  // one for each number of notices
    List<Bound<LocalNoticeItemView>> items{this, "items"};

    Field<float> besideStars{this, "besideStars"};

    bool isSetNotice = true;

    void OnBuild() override { instance = this; }
    void OnUpdate() override;

private:
    bool MayShow() const;
    bool MayBegin() const;
    Task Play();

    Ref<RunningTask> playing_;
};

}
