#pragma once

#include "app/view/ViewControl.h"
#include "foundation/BusKeys.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

namespace kestrava {

inline Popup::Params Question() {
    Popup::Params params;
    params.title = "Sell?";
    params.message = "It is gone for good.";
    params.btnOkText = "Sell";
    params.btnCancelText = "Keep";
    return params;
}

/// How popups were closed, a word for each: "ok", "x" or "other", with "!" when it was by a click.
struct Closings {
    Popup::OnResultCallback Callback(const std::string& name = "") {
        return [this, name](const Ref<Popup>&, const Popup::Result& result) {
            heard += name + (result.isOk ? "ok" : result.isX ? "x" : "other") + (result.isUserAction ? "! " : " ");
        };
    }

    std::string heard;
};

/// What is announced under one key of the screen locks: "+" for locked, "-" for free.
struct Locks : Target {
    explicit Locks(int key) {
        ScreenLockBus::Add(key, {this, [this](bool locked) { heard += locked ? "+" : "-"; }});
    }

    std::string heard;
};

}
