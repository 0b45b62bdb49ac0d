#include "features/lobby/ticker/LocalNotice.h"

#include "app/frame/SceneControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/overlays/TopViewControl.h"
#include "app/view/popups/Popup.h"
#include "features/lobby/LocalNoticeControl.h"
#include "features/services/TutorialControl.h"
#include "foundation/Setting.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LocalNoticeItemView> localNoticeItemView{"LocalNoticeItemView"};
static const Register<LocalNotice> localNotice{"LocalNotice"};

void LocalNoticeControl::SwitchNotice() {
    if (LocalNotice::instance) LocalNotice::instance->isSetNotice = Setting::LocalNotice();
}

bool LocalNotice::MayShow() const {
    using enum SCENE_TYPE;
    const SCENE_TYPE scene = SceneControl::SceneId;
    return isSetNotice && scene != None && scene != Entry && scene != Title && scene != Ingame &&
           TutorialControl::IsCompleted();
}

// What the scene itself has to show comes first, like the stars of a result: until then the top bar is locked.
bool LocalNotice::MayBegin() const {
    const Ref<TopViewControl> topBar = TopViewControl::Instance();
    return MayShow() && !Popup::IsShown() && !(topBar && topBar->IsTouchLocked());
}

void LocalNotice::OnUpdate() {
    if (!playing_ && LocalNoticeControl::IsLocalNotice() && MayBegin() && !LoadingIndicator::IsActive())
        playing_ = AddTask(this, Play());
}

Task LocalNotice::Play() {
    co_await Seconds(1);  // those that the same answer completes come together
    const auto notices = LocalNoticeControl::GetNotice();
    if (notices.empty() || !MayBegin()) co_return;

    for (size_t index = 0; index < items.size(); ++index) {
        LocalNoticeItemView& item = *items.at(index);
        item.Object().SetActive(index < notices.size());
        if (index >= notices.size()) continue;
        item.title->text = notices[index].title;
        item.subTitle->text = notices[index].content;
        LocalNoticeControl::DeleteLocalNotice();
    }
    Rect::Of(*noticeObj).SetX(SceneControl::SceneId == SCENE_TYPE::Result ? besideStars : 0);
    noticeObj->SetActive(true);
    animClips->Play(int(notices.size()) - 1);
    while (animClips->IsPlaying() && MayShow()) co_yield NextFrame();
    noticeObj->SetActive(false);
}

}
