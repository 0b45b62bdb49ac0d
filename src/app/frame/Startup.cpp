#include "app/frame/Startup.h"

#include "app/frame/Restart.h"
#include "app/frame/SceneControl.h"
#include "client/NetworkControl.h"
#include "data/AssetControl.h"
#include "data/VideoControl.h"
#include "foundation/ChangeFolderName.h"
#include "foundation/OrreryExtension.h"
#include "foundation/text/UriQuery.h"
#include "native/SystemControl.h"
#include "orrery/base/Background.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/canvas/Events.h"
#include "orrery/scene/Assist.h"
#include "orrery/scene/Register.h"
#include "orrery/scene/Scene.h"

namespace kestrava {

static const Register<Startup> startup{"Startup"};

void Startup::Launch(SCENE_TYPE startSceneType) {
    startSceneType_ = startSceneType;
    SceneLoader::Load(SceneLoader::first);
}

void Startup::ShutDown() {
    AnyAssist::AbandonAll();
    SystemControl::Close();
    Preferences::Save();
    Restart::Cancel();
    SceneLoader::CancelLoads();
    GameObject& root = Scene::Root();
    while (root.ChildCount() > 0) DestroyImmediate(root.Child(root.ChildCount() - 1));
    Scene::DestroyDoomed();
    Background::Finish();
    Run::BeginAnew();
}

void Startup::Close() {
    SceneControl::Close();
    AssetControl::Close();
    NetworkControl::Close();
    SystemControl::Close();
}

void Startup::OnApplicationPause(bool paused) {
    if (paused) SystemControl::AppSuspend();
    else SystemControl::AppResume();
}

void Startup::OnMessage(const std::string& message) {
    try {
        const UriQuery::KeyValues values = UriQuery::ExtractKeyValues(message);
        if (values.contains("onPause")) OnApplicationPause(values.at("onPause") == "true");
    } catch (const std::exception& error) {
        Log::Warning(std::string("STARTUP_ONMESSAGE_EXCEPT:") + error.what());
    }
}

void Startup::SetDragThreshold(bool isSelectMusicScene) const {
    Events::dragThreshold = float(isSelectMusicScene ? SelectMusicDragVal : DragVal);
}

void Startup::OnBuild() {
    SceneLoader::DontDestroyOnLoad(Object());
    if (!IsEnabled()) return;
    Instance = this;
    AssetControl::IsReturnTitle = false;
    OrreryExtension::ForceAwake(MainUICamera);
}

void Startup::OnStart() {
    if (ChangeFolderName::CheckRootFolderName(OrreryPath::DocumentPath(), true))
        ChangeFolderName::RecursiveChangeFolderName(OrreryPath::DocumentPath(), true);
    VideoControl::Instance()->StartVideoPlayer();
    SystemControl::Open();
    if (startSceneType_ != SCENE_TYPE::None) SystemControl::Start(startSceneType_);
    isUp_ = true;
}

void Startup::OnUpdate() {
    if (Instance == this) SystemControl::Update();
}

void Startup::OnDestroy() {
    if (Restart::IsRestarting() || Instance != this) return;
    Instance = nullptr;
    SystemControl::Close();
}

}
