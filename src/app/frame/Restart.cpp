#include "app/frame/Restart.h"

#include "app/frame/Startup.h"
#include "foundation/OrreryExtension.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "native/SystemControl.h"
#include "orrery/scene/Assist.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<Restart> restart{"Restart"};

// Frames, counted from the one in which the old system closes.
static constexpr int reloadFrame = 9, lastFrame = 29;

void Restart::Open() {
    if (running_ && running_->frameCount_ > reloadFrame) isAskedAgain_ = true;
    if (!std::exchange(isRestarting_, true)) SceneLoader::Load("Restart");
}

void Restart::OnBuild() {
    running_ = this;
    SceneLoader::DontDestroyOnLoad(Object());
}

void Restart::OnStart() {
    AnyAssist::AbandonAll();
    CoroutineTaskManager::ClearTasks();  // no answer may reach a game that is closed
    SystemControl::Close();
    OrreryExtension::Destroy(Startup::Instance);
}

void Restart::OnUpdate() {
    const int frame = frameCount_++;
    if (frame == reloadFrame) {
        Run::BeginAnew();
        Startup::Launch();
    }
    if (frame % 10 == reloadFrame) OrreryExtension::UnloadUnused();
    if (frame < lastFrame) return;

    ++generation_;
    const bool again = isAskedAgain_;
    Cancel();
    if (again) Open();
}

void Restart::Cancel() {
    OrreryExtension::Destroy(std::exchange(running_, nullptr));
    isRestarting_ = isAskedAgain_ = false;
}

}
