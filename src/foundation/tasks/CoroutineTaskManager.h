#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/Tasks.h"

namespace Ext {

/// Runs the tasks that must outlive the view or scene that started them. They end with a soft restart.
class CoroutineTaskManager : public Component {
public:
    enum class STATE { Sleep, Wait, Run };  // of a worker that such a task drives

    static inline Ref<CoroutineTaskManager> Singleton;

    /// Takes the first step before it returns. Absent when the task has ended in it, or when there is no manager.
    static Ref<RunningTask> AddTask(Task task);
    /// Also from inside the task, and also when it has ended.
    static void RemoveTask(const Ref<RunningTask>& task);
    static void ClearTasks();

    void OnBuild() override;

private:
    Ref<GameObject> owner_;  // of all tasks: they go with it
};

}
