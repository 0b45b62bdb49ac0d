#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/Preferences.h"

namespace kestrava {

/// The switches of help and analytics. The game's configuration table overwrites them.
struct ServiceTuning {
    static inline bool IsEnableHelp = true;

    static bool IsDebugEventOn() { return Preferences::GetInt("iOS_DebugEvent_On") == 1; }
    static void SetDebugEventOn(bool on) { Preferences::SetInt("iOS_DebugEvent_On", on); }
};

}
