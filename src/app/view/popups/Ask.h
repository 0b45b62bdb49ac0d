#pragma once

#include "app/view/ViewControl.h"

namespace kestrava {

/// Shows a problem to the player, and lets the task wait for the answer.
inline Task Ask(const StandardPopups::Problem& problem, bool& isOk) {
    const auto answer = New<std::optional<bool>>();
    problem(ViewControl::WhenAnswered([answer](bool given) { *answer = given; }));
    do co_yield NextFrame();
    while (!answer->has_value());
    isOk = **answer;
}

}
