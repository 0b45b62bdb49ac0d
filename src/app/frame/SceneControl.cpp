/*
 * Leads the game from one scene to the next in steps spread over several calls of Update, which
 * has to run on every tick. OpenScene closes the old scene at once and starts loading an empty
 * one; later Updates run the changing callbacks, load the target's layout, build it with the
 * registered factory and run the complete callbacks. The steps share one state that holds the
 * running switch and one waiting request, beside the counters for hiding, suspending and the back
 * key. Close resets that state as a whole, so code that has called a callback must expect the
 * running switch to be gone.
 */
#include "app/frame/SceneControl.h"

#include "app/frame/Startup.h"
#include "app/frame/web/WebviewManager.h"
#include "app/view/SceneView.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/Fade.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/overlays/Toast.h"
#include "app/view/overlays/TopViewControl.h"
#include "app/view/overlays/Wait.h"
#include "app/view/popups/PopupRoot.h"
#include "data/TimeControl.h"
#include "data/WWWFile.h"
#include "foundation/BusKeys.h"
#include "foundation/DebugX.h"
#include "foundation/OrreryExtension.h"
#include "foundation/ScreenHelper.h"
#include "foundation/_2DSystem.h"
#include "native/SystemControl.h"
#include "orrery/base/Background.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/time/Time.h"
#include "orrery/canvas/Events.h"
#include "orrery/draw/Camera.h"

namespace kestrava {

namespace {

struct Request {
    SCENE_TYPE sceneId;
    Delegate<void()> callback, changing;
};

/// From the request until the new scene is open: first the empty scene loads, then the target.
struct Switch {
    Request request;
    // `transition` is null once the empty scene is in, and `target` is null until Transition has
    // started the real load.
    Ptr<const SceneLoader::Progress> transition, target;
    bool isBuilt = false;
};

struct State {
    bool isOpened = false;
    std::optional<Switch> running;
    std::optional<Request> waiting;
    int hideCount = 0;
    bool isSuspended = false;
    bool isResumeStart = false;
    double wentBackInFront = -1;  // when the back key was last for something in front of the scene
};

PerRun<State> state;
PerRun<std::unique_ptr<based::Scene>> current;
PerRun<std::vector<std::unique_ptr<based::Scene>>> closed;  // until the next tick: one of their methods may be running

auto& Factories() {
    // Built on the first call, so that the static RegisterScene objects of other source files can
    // register before main, in whatever order they are initialised.
    static PerProcess<std::map<SCENE_TYPE, SceneControl::FactoryFunc>> factories;
    return factories;
}

// One step that fails must not leave the game between two scenes.
void Guarded(const char* step, const Delegate<void()>& action) {
    try {
        action();
    } catch (...) {
        Log::Caught(Format("{0} of the switch to {1}", step, NameOf(SceneControl::SceneId)));
    }
}

enum class BackFor { Nobody, Front, Scene };

/// Gives the back key to what lies in front of the scene. A lock takes it from all but a web page.
BackFor BackInFront() {
    const Ref<Popup> popup = Popup::Focused();
    const bool isForemost = popup && popup->IsOpened() && popup->GetParam().foremost;
    // The web page stands before the lock tests, so it can be left even while the back button is
    // switched off. A foremost popup lies above the page and goes through the tests below.
    if (WebviewManager::IsShow() && !isForemost) return WebviewManager::Back(), BackFor::Front;
    if (!SceneControl::IsEnableBackButton || SceneControl::IsTutorialBackbuttonLock) return BackFor::Nobody;
    if (isForemost) return popup->OnBack(), BackFor::Front;
    if (Wait::IsActive() || Fade::IsActive() || LoadingIndicator::IsActive()) return BackFor::Nobody;
    if (Toast::IsActive()) return BackFor::Nobody;
    if (popup && popup->Object().IsHidden()) return BackFor::Nobody;  // its flow is busy
    if (popup) return popup->OnBack(), BackFor::Front;
    if (TopViewControl::Instance() && TopViewControl::Instance()->CloseMenu()) return BackFor::Front;
    return BackFor::Scene;
}

void CloseCurrent() {
    // `current` is already empty when Close runs, so a close event that asks for SceneInstance
    // gets nothing, and one that closes again finds nothing to close.
    if (current) closed.emplace_back(std::move(current))->Close();
}

void Transition() {
    // Taken out of the state before it runs: the callback may call SceneControl::Close, which
    // destroys the running Switch and would destroy the callback with it.
    Guarded("the changing callback", std::exchange(state.running->request.changing, nullptr));
    Guarded("the changing listener", SceneControl::ChangingListener);
    Background::Do(&PreferencesFile::Save);  // the scene does not wait for the disk
    WWWFile::RemoveUnusedRamCacheAll();
    if (Startup::Instance) Startup::Instance->SetDragThreshold(IsSelectMusic(SceneControl::SceneId));
    // Asked again because the callbacks above may have closed SceneControl. A callback that opens
    // a scene leaves the switch running and fills `waiting`.
    if (state.running) state.running->target = SceneLoader::Load(Format("{0}Scene", NameOf(SceneControl::SceneId)));
}

void UseSpriteCamera(bool sprites) {
    if (const Ref<Camera> camera = _2DSystem::Camera()) camera->SetEnabled(!sprites);
    if (Startup::Instance) Startup::Instance->MainUICamera->Get<Camera>()->SetEnabled(sprites);
}

// Its layout is broken, and the log says where. A new start helps only with the scenes that come after the title.
void OfferWayOut(SCENE_TYPE type) {
    const bool isOnTheWayIn = type == SCENE_TYPE::Entry || type == SCENE_TYPE::Title;
    LoadingIndicator::Complete();
    ViewControl::OpenUnknownPopup(Format("Scenes/{0}Scene", NameOf(type)),
                                  isOnTheWayIn ? SystemControl::Quit : SystemControl::Reset,
                                  StandardPopups::Refusal::ByButton);
}

void Build() {
    const SCENE_TYPE type = SceneControl::SceneId;
    const Ref<GameObject> root = SceneControl::SceneObject = state.running->target->scene;
    if (!root) return OfferWayOut(type);
    // The layout's own cameras go, together with the objects that hold them, since UseSpriteCamera
    // picks one of the two shared cameras.
    for (const Ref<Camera>& camera : root->GetAllBelow<Camera>()) Destroy(camera->Object());
    if (SceneControl::IsHideScene()) root->Hide();
    UseSpriteCamera(bool(root->Get<MainView>()));

    // Stored before Open, so that the scene can already be found through SceneInstance while it
    // opens. A type without a factory makes `at` throw; Guarded logs it and `current` stays empty.
    current = Factories().at(type)();
    current->Open(root->Get<MainView>(), root->Get<SceneView>());
    TopViewControl::Instance()->UpdateScene(type);
    PopupRoot::Instance->backdrop->Renew();  // it may still show the last scene, in another language even
}

/// False while there is nothing else to do.
bool Load() {
    Switch& running = *state.running;
    if (running.transition) {
        if (!running.transition->isDone) return false;
        running.transition = nullptr;
        // `running` must not be used after this call, as a callback may have emptied the state.
        Transition();
        return false;
    }
    // Marked as built before Build runs, so a build that throws or finds no layout is not repeated
    // on every tick, and the switch still comes to its end.
    if (running.target->isDone && !std::exchange(running.isBuilt, true)) Guarded("building the scene", Build);
    return true;
}

void Complete() {
    // The switch still counts as running here, so a callback that opens another scene puts it into
    // `waiting` instead of starting it inside this call.
    Guarded("the callback", std::exchange(state.running->request.callback, nullptr));
    Guarded("the complete listener", SceneControl::CompleteListener);
    state.running.reset();
    // It can take some frames' time, which nobody misses while a song is loading.
    if (SceneControl::SceneId == SCENE_TYPE::IngameLoading)
        OrreryExtension::UnloadUnusedAndGC(TimeControl::CurrentTime());
}

void Begin(Request request) {
    // Has to come before SceneId changes, because it takes the scene being left from there.
    SceneControl::SetPrevScene(request.sceneId);
    SceneControl::SceneId = request.sceneId;
    SceneControl::SceneObject = nullptr;
    state.running = Switch{std::move(request), SceneLoader::Load("NextScene")};
    // Comes after `running` is set: a scene that opens another one while it closes then gets a
    // waiting request, not a second switch inside this one.
    CloseCurrent();
}

}

std::string_view NameOf(SCENE_TYPE type) {
    static constexpr std::array names{"None",     "Entry",  "Title",        "Lobby",           "Inventory",
                                      "CardBook", "Help",   "SelectMusic",  "SelectMusicStar", "IngameLoading",
                                      "Ingame",   "Result", "LiveThemeBook"};
    // The names stand in the order of the enum's values. They also form the layout's name, so
    // Lobby loads "LobbyScene", and a value past the end throws.
    return names.at(size_t(type));
}

void SceneControl::Open() {
    Close();
    state.isOpened = true;
    IsEnableBackButton = true;
}

void SceneControl::Close() {
    ++Generation;
    if (!state.isOpened) return;
    Destroy(std::exchange(SceneObject, nullptr));
    SceneId = PrevSceneId = SCENE_TYPE::None;
    CloseCurrent();
    state = {};  // with a waiting request: it would block the next start
    ChangingListener = CompleteListener = nullptr;
    IsUpdateGC = false;
}

bool SceneControl::IsOpened() { return state.isOpened; }
bool SceneControl::IsSceneChanging() { return state.running.has_value(); }
Ref<based::Scene> SceneControl::SceneInstance() { return current.get(); }
bool SceneControl::IsHideScene() { return state.hideCount > 0; }
bool SceneControl::IsSuspended() { return state.isSuspended; }

void SceneControl::OpenScene(SCENE_TYPE sceneId, OnOpenComplete callback, OnOpenChanging changing) {
    // Counts dropped requests too. A request that had to wait counts twice, once when it is made
    // and again when Update starts it.
    ++Generation;
    Request request{sceneId, std::move(callback), std::move(changing)};
    if (state.waiting) {
        // The first number is 1 while a switch runs, and 2 when it has ended but the waiting
        // request has not begun, as during the scene's only update.
        DebugX::LogError("OPEN_SCENE_DUPLICATED_EXCEPTION#{0}:{1}, WAIT:{2}, CURRENT:{3}", state.running ? 1 : 2,
                         NameOf(sceneId), NameOf(state.waiting->sceneId), NameOf(SceneId));
    } else if (state.running) {
        state.waiting = std::move(request);
    } else {
        Begin(std::move(request));
    }
}

// Example: SelectMusic was entered from Lobby, so "back" is Lobby. Opening Help saves Lobby in
// TmpPrevSceneId and sets "back" to SelectMusic. Returning to SelectMusic would make it Help, so
// the saved Lobby is put back. Opening the current scene again keeps the old value.
void SceneControl::SetPrevScene(SCENE_TYPE next) {
    using enum SCENE_TYPE;
    if (next == Help) TmpPrevSceneId = PrevSceneId;
    if (next == CardBook || next == LiveThemeBook) PrevSceneId = Lobby;
    else if (next != SceneId) PrevSceneId = SceneId;
    if (PrevSceneId == Help) PrevSceneId = std::exchange(TmpPrevSceneId, Lobby);  // nobody goes back to the help
}

void SceneControl::Update() {
    closed.clear();
    if (SceneId != SCENE_TYPE::Ingame && SceneId != SCENE_TYPE::IngameLoading) SleepTimeoutWrapper::SetSystemSetting();
    SleepTimeoutWrapper::UpdateSystemSetting();
    // While the empty scene loads, the tick ends here and a pending resume stays pending. Once the
    // target loads, the tick goes on, though there is no current scene to update yet.
    if (state.running && !Load()) return;

    if (std::exchange(state.isResumeStart, false)) {
        state.isSuspended = false;
        if (current) current->AppResume();
    }
    // Loading and building go on while the app is suspended, but the complete callbacks and the
    // scene's updates wait for the resume. A scene built in that time gets AppResume without an
    // AppSuspend before it.
    if (state.isSuspended) return;

    if (state.running && state.running->isBuilt) Complete();
    if (state.running || !state.waiting) {
        if (current) current->Update();
        return;
    }
    // With a request already waiting, the scene gets a single update before it is closed, and a
    // failure in it must not hold up the next switch.
    if (current) Guarded("the only update", Method<&based::Scene::Update>(current.get()));
    // Emptied before OpenScene is called, which would otherwise take the request for a duplicate
    // and drop it.
    if (std::optional<Request> next = std::exchange(state.waiting, std::nullopt))
        OpenScene(next->sceneId, std::move(next->callback), std::move(next->changing));
}

// Whoever closes one popup after the other does not mean the scene that comes to light.
void SceneControl::Back() {
    const double now = Time::Now();
    // A press within the time renews it, whoever it would have gone to. If the limit were 0.5
    // seconds, a popup closed at 10.0 and presses at 10.3 and 10.7 would keep the scene from
    // hearing "back" until 11.2.
    const bool isRun = now - state.wentBackInFront < Events::doubleClickSeconds;
    const BackFor taker = BackInFront();
    if (taker == BackFor::Front || isRun) state.wentBackInFront = now;
    else if (taker == BackFor::Scene && current) current->Back();
}

void SceneControl::HideScene() {
    if (++state.hideCount > 1) return;
    OrreryExtension::HideTransform(SceneObject);
    TopViewControl::Instance()->HideSceneLayout();
}

void SceneControl::ShowScene() {
    // From 2 the first call leaves 1 and returns, and the second reaches 0 and shows the scene. At
    // 0 nothing is subtracted, and the scene is shown all the same.
    if (state.hideCount > 0 && --state.hideCount > 0) return;
    if (SceneObject) {
        const Ref<SceneView> view = SceneObject->Get<SceneView>();
        if (!view || !view->IsWaiting()) SceneObject->Show();
        ScreenLockBus::Notify(SCREEN_LOCK, false);
    }
    TopViewControl::Instance()->ShowSceneLayout();
}

void SceneControl::AppSuspend() {
    state.isResumeStart = false;  // or it would wake up while the player is away again
    if (!std::exchange(state.isSuspended, true) && current) current->AppSuspend();
}

void SceneControl::AppResume() { state.isResumeStart = state.isSuspended; }

SceneControl::FactoryFunc SceneControl::SetFactory(SCENE_TYPE type, FactoryFunc factory) {
    return std::exchange(Factories()[type], factory);
}

}
