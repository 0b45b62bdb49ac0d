#include "features/signin/LoadingChain.h"

#include "app/view/popups/Popup.h"
#include "client/Client.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/time/Time.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

void LoadingChain::RunStep() {
    if (index_ == Steps().size()) return Complete(true);
    silentFor_ = 0;
    Steps()[index_].fetch(Answer([this, index = index_](int code) { OnStepDone(index, code); }));
}

void LoadingChain::OnStepDone(size_t index, int code) {
    if (index != index_) return;
    const Step& step = Steps()[index_++];
    if (code == ResponseCode::OK || (step.alsoGood != 0 && code == step.alsoGood)) return RunStep();
    Log::Warning(Format("signing in: {0} answered {1}", step.name, code));
    Complete(false);
}

// A step that has choked on its answer never calls back, and nothing else would take the indicator away.
void LoadingChain::OnUpdate() {
    constexpr float patience = 15;  // seconds; longer than a request to the account service may take
    const bool isWaiting = Client::isWork() || Popup::IsShown();
    silentFor_ = isWaiting ? 0 : silentFor_ + Time::UnscaledDelta();
    if (silentFor_ > patience && index_ < Steps().size()) OnStepDone(index_, ResponseCode::EXCEPT);
}

}
