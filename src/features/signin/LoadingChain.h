#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/Assist.h"

#include <span>

namespace kestrava {

/// After the server's yes: fetches, one call after the other, all that the lobby needs.
/// The caller learns whether all of it has come.
class LoadingChain : public Assist<LoadingChain, bool> {
public:
    using Done = const Delegate<void(int code)>&;

    struct Step {
        const char* name;
        void (*fetch)(Done done);
        int alsoGood = 0;  // a code beside 1000 with which it goes on
    };

    static void Open(Callback callback) { Start(std::move(callback), &LoadingChain::RunStep); }
    static std::span<const Step> Steps();  // wiring/LoadingSteps.cpp

    void OnUpdate() override;

private:
    void RunStep();
    void OnStepDone(size_t index, int code);

    size_t index_ = 0;
    float silentFor_ = 0;
};

}
