#include "app/frame/SceneControl.h"
#include "app/view/SceneView.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/Fade.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/overlays/Toast.h"
#include "app/view/popups/PopupRoot.h"
#include "orrery/stage/Screen.h"
#include "tests/support/Engine.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;
using enum SCENE_TYPE;

namespace {

std::string told;

Delegate<void()> Tell(const char* word) {
    return [word] { told += word; };
}

struct Probe : based::Scene {
    using Scene::isLocked;

    void OnOpen() override { told += "open "; }
    void OnLayout() override { told += "layout "; }
    void OnUpdate() override { told += "update "; }
    void OnBack() override { told += "back "; }
    void OnAppSuspend() override { told += "suspend "; }
    void OnAppResume() override { told += "resume "; }
    void OnClose() override { told += "close "; }
};

/// A probe runs entry and title, and the first is open.
struct Probing : Session {
    Probing() : Session({.start = Start::System}) {
        for (const SCENE_TYPE type : {Entry, Title}) {
            real[type] = SceneControl::SetFactory(type, nullptr);
            RegisterScene<Probe>{type};
        }
        SceneControl::OpenScene(Entry);
        Switch();
    }
    ~Probing() {
        for (const auto& [type, factory] : real) SceneControl::SetFactory(type, factory);
    }

    static std::string Told() { return std::exchange(told, ""); }
    static Probe& Current() { return static_cast<Probe&>(*SceneControl::SceneInstance()); }
    /// Looks after each frame, also after those in which the clock stands still for a slow disk: they don't count.
    std::string Switch() {
        for (int frames = 0; SceneControl::IsSceneChanging(); frames += Time::UnscaledDelta() > 0) {
            REQUIRE(frames < 600);
            Frame::Run();
        }
        return Told();
    }
    std::string NextFrame() {
        Frame::Run();
        return Told();
    }

    std::map<SCENE_TYPE, SceneControl::FactoryFunc> real;
};

}

TEST_CASE_FIXTURE(Probing, "during a switch one request waits, and a second is dropped") {
    const LogLines log;
    const int generation = SceneControl::Generation;
    const Ref<GameObject> old = SceneControl::SceneObject;
    SceneControl::OpenScene(Title, Tell("done "), [&] { told += old ? "too early " : "changing "; });
    CHECK(Told() == "close ");
    SceneControl::OpenScene(Entry, Tell("done too "));
    SceneControl::OpenScene(Title, Tell("never "));

    CHECK(Switch() == "changing open layout done update close open layout done too update ");
    CHECK(SceneControl::SceneObject->name == "EntryScene");
    CHECK(SceneControl::Generation == generation + 4);  // the one that waited counts again when its turn comes
    CHECK(log.text.find("OPEN_SCENE_DUPLICATED_EXCEPTION#1:Title, WAIT:Entry, CURRENT:Title") != std::string::npos);
}

TEST_CASE_FIXTURE(Probing, "neither a failing callback nor a close during a load leaves the game without a scene") {
    const auto fail = [] { throw std::runtime_error("a mistake"); };
    SceneControl::OpenScene(Title, fail, fail);
    CHECK(Switch() == "close open layout update ");

    SceneControl::OpenScene(Entry);
    SceneControl::OpenScene(Title);
    SceneControl::Open();
    SceneControl::OpenScene(Entry);
    CHECK(Switch() == "close open layout update ");

    Current().AddStateTask(fail);
    Press(Key::Escape);
    CHECK(Told().find("update back update") != std::string::npos);
}

TEST_CASE_FIXTURE(Probing, "a state takes its tasks with it, and leaves the parallel ones") {
    Probe& scene = Current();
    scene.AddMultipleTask(Tell("always "));
    scene.AddStateCloseEvent([&] {
        told += "left for " + std::to_string(scene.State()) + " ";
        scene.AddStateCloseEvent(Tell("left again "));
    });
    scene.AddStateTask([&] {
        scene.SetState(7);
        scene.AddStateTask(Tell("new "));
    });
    scene.AddStateTask(Tell("old "));
    CHECK(NextFrame() == "update left for 7 old always ");
    CHECK(NextFrame() == "update new always ");

    scene.isLocked = true;
    LoadingIndicator::Active();
    scene.SetStateOpenScene(Title);
    CHECK(scene.State() == 7);
    CHECK_FALSE(LoadingIndicator::IsOne());

    scene.isLocked = false;
    scene.ResetStateTask([&] { scene.SetStateOpenScene(Title); });
    CHECK(NextFrame() == "update left again close ");
}

TEST_CASE_FIXTURE(Probing, "a suspended scene is built, but neither told so nor updated until it resumes") {
    SceneControl::AppSuspend();
    SceneControl::OpenScene(Title, Tell("done "));
    Frames(5);
    CHECK(Told() == "suspend close open layout ");
    SceneControl::AppResume();
    CHECK(NextFrame() == "resume done update ");
}

TEST_CASE_FIXTURE(Probing, "the back key goes to the popup, else to the scene, and nowhere behind an overlay") {
    const auto back = [] {
        SceneControl::Back();
        return Told();
    };
    ViewControl::OpenBuySucceedPopup(Tell("popup "));
    Frames(2);
    Told();
    LoadingIndicator::Active();
    CHECK(back() == "");
    LoadingIndicator::Complete();
    Advance(1);
    Told();
    CHECK(back() == "popup ");
    for (int press = 0; press < 3; ++press) {  // whoever closes popups in a hurry
        Advance(0.3f);
        Told();
        CHECK(back() == "");
    }
    Advance(1);
    Told();
    CHECK(back() == "back ");
    for (const auto cover :
         {+[] { LoadingIndicator::Active(); }, +[] { Toast::Active("Saved"); }, +[] { Fade::In(Fade::black, 0.2f); }}) {
        cover();
        CHECK(back() == "");
        LoadingIndicator::Complete();
        Toast::Fade();
        Advance(0.3f);
        Told();
        CHECK(back() == "back ");  // whoever cannot wait does mean the scene
    }
    SceneControl::IsEnableBackButton = false;
    CHECK(back() == "");
}

TEST_CASE_FIXTURE(Probing, "hiding nests, and holds for the next scene too") {
    SceneControl::ShowScene();
    SceneControl::HideScene();
    SceneControl::HideScene();
    SceneControl::ShowScene();
    SceneControl::OpenScene(Title);
    Switch();
    CHECK(SceneControl::SceneObject->IsHidden());
    SceneControl::ShowScene();
    CHECK(SceneControl::SceneObject->IsSeen());
}

TEST_CASE_FIXTURE(Probing, "a scene that waits for what it is to show stays unseen when a popup above it closes") {
    SceneView& view = *SceneControl::SceneObject->Get<SceneView>();
    view.Hide();
    SceneControl::HideScene();
    SceneControl::ShowScene();
    CHECK_FALSE(SceneControl::SceneObject->IsSeen());
    view.Show();
    CHECK(SceneControl::SceneObject->IsSeen());
}

TEST_CASE_FIXTURE(Probing, "a popup that outlasts its scene lies before a picture of the next one") {
    ViewControl::OpenPopup("System/Popup_Notice_1Btn", Popup::Params());
    Frames(2);
    Screen::Screenshot();
    REQUIRE(PopupRoot::Instance->backdrop->HidesScreen());
    SceneControl::OpenScene(Title);
    Switch();
    CHECK_FALSE(PopupRoot::Instance->backdrop->HidesScreen());  // until it is drawn
}

TEST_CASE("the way back never leads to the help, and from the books to the lobby") {
    const struct {
        std::vector<SCENE_TYPE> way;
        SCENE_TYPE back;
    } ways[] = {
        {{Lobby, Inventory, Inventory}, Lobby},           {{Lobby, SelectMusic, Help}, SelectMusic},
        {{Lobby, SelectMusic, Help, SelectMusic}, Lobby}, {{Result, Inventory, Help, CardBook}, Lobby},
        {{Result, Inventory, Help, SelectMusic}, Result},
    };
    for (const auto& [way, back] : ways) {
        for (const SCENE_TYPE scene : way) {
            SceneControl::SetPrevScene(scene);
            SceneControl::SceneId = scene;
        }
        CHECK(SceneControl::PrevSceneId == back);
    }
    SceneControl::SceneId = SceneControl::PrevSceneId = None;
}

TEST_CASE_FIXTURE(Probing, "a scene whose layout is broken says so, and leads back to the start") {
    const LogLines log;
    real[None] = SceneControl::SetFactory(None, real.at(Title));  // there is no layout for this one
    SceneControl::OpenScene(None);
    CHECK(Switch() == "close ");
    CHECK(log.text.find("Scenes/NoneScene") != std::string::npos);
    Tap("Frame/Foot/Ok");
    WaitUntil([] { return SceneControl::SceneInstance() && SceneControl::SceneId == Entry; }, "the new start");
}
