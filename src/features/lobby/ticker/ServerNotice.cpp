#include "features/lobby/ticker/ServerNotice.h"

#include "app/frame/SceneControl.h"
#include "app/frame/web/WebviewManager.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/popups/PopupRoot.h"
#include "data/texts/ServerNoticeControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<ServerNotice> serverNotice{"ServerNotice"};

namespace {

// The store is a place to stay in, like a scene.
bool IsBlockedByPopup() {
    const Ref<PopupRoot>& popups = PopupRoot::Instance;
    return popups && popups->IsPopup() && (!popups->ExistStore() || Popup::OpenCount() > 1);
}

bool HasPlayersEye() {
    using enum SCENE_TYPE;
    const SCENE_TYPE scene = SceneControl::SceneId;
    return ServerNoticeControl::IsOn && scene != None && scene != Entry && scene != Title && scene != IngameLoading &&
           scene != Ingame && !IsBlockedByPopup() && !WebviewManager::IsShow();
}

}

void ServerNotice::ShowNotice(std::string text) {
    label->text = std::move(text);
    noticeObj->SetActive(true);
    anim->Stop();
    anim->Play();
}

void ServerNotice::OnUpdate() {
    const bool isWelcome = HasPlayersEye();
    if (IsShowing() && isWelcome) return;
    noticeObj->SetActive(false);
    if (!isWelcome || LoadingIndicator::IsActive()) return;
    if (std::string text = ServerNoticeControl::GetServerNotice(); !text.empty()) ShowNotice(std::move(text));
}

}
