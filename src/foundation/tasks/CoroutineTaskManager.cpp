#include "foundation/tasks/CoroutineTaskManager.h"

#include "orrery/scene/Register.h"

namespace Ext {

static const Register<CoroutineTaskManager> coroutineTaskManager{"CoroutineTaskManager"};

Ref<RunningTask> CoroutineTaskManager::AddTask(Task task) {
    if (!Singleton || !Singleton->Object().IsAwake()) return {};
    return orrery::AddTask(Singleton->owner_, std::move(task));
}

void CoroutineTaskManager::RemoveTask(const Ref<RunningTask>& task) {
    if (task) task->Cancel();
}

void CoroutineTaskManager::ClearTasks() {
    if (!Singleton) return;
    DestroyImmediate(std::exchange(Singleton->owner_, Singleton->Object().AddChild("Tasks")));
}

void CoroutineTaskManager::OnBuild() {
    Singleton = this;
    ClearTasks();
}

}
