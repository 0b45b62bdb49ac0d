#include "features/services/TutorialControl.h"

#include "app/frame/SceneControl.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/Fade.h"
#include "client/commands/Game.h"
#include "features/cardbook/CardBookControl.h"
#include "features/goods/ProvideControl.h"
#include "features/signin/StoredLogins.h"
#include "features/stage/GameControl.h"
#include "foundation/Setting.h"

namespace kestrava {

static void BeginLesson(GameControl::PLAYMODE_TYPE mode) {
    SceneControl::IsTutorialBackbuttonLock = true;
    Fade::Out(Fade::black, 1, [mode] {
        ViewControl::IsEscapeTitle = true;
        GameControl::PlayMode = mode;
        Setting::SetArtistLettering(0);  // the first choice, which is "on"
        Setting::SetArtistVoice(0);
        SceneControl::OpenScene(SCENE_TYPE::IngameLoading);
    });
}

void TutorialControl::TutorialStepComplete(TutorialStep step, Delegate<void(int, const Rewards&)> callback) {
    const auto onAnswer = [callback](const NetworkHandler& handle, const Rewards& granted) {
        if (!handle.isSucceed()) return callback(handle.code(), {});
        const Rewards rewards = ProvideControl::CreateList(granted);
        CardBookControl::RegistWithProvideList(rewards, [=](int code) { callback(code, rewards); });
    };
    Game::tutorialStepComplete(onAnswer, int16_t(step));
}

bool TutorialControl::PlayInGameTutorial() {
    if (!SceneControl::SceneInstance()) throw std::logic_error("PlayInGameTutorial:BAD_LOGIC");
    if (InGameTutorialDone() || StoredLogins::Get().KnowsPlayer()) return false;
    BeginLesson(GameControl::PLAYMODE_TYPE::Tutorial);
    return true;
}

bool TutorialControl::PlayTutorialAutoSync() {
    if (!SceneControl::SceneInstance()) throw std::logic_error("PlayTutorialAutoSync:BAD_LOGIC");
    if (Step() >= 0) return false;
    BeginLesson(GameControl::PLAYMODE_TYPE::AutoSync);
    return true;
}

}
