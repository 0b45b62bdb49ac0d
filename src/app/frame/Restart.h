#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/GameObject.h"

namespace kestrava {

/// Takes the game down and starts it again, within the running process.
class Restart : public Component {
public:
    /// One that is asked for when the new system is already up follows when this one is complete.
    static void Open();
    static void Cancel();  // the program ends
    static bool IsRestarting() { return isRestarting_; }
    static int Generation() { return generation_; }  // how many are complete

    void OnBuild() override;
    void OnStart() override;
    void OnUpdate() override;

private:
    static inline PerProcess<bool> isRestarting_ = false;
    static inline PerProcess<bool> isAskedAgain_ = false;
    static inline PerProcess<int> generation_ = 0;
    static inline Ref<Restart> running_;
    int frameCount_ = 0;
};

}
