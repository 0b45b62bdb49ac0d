#pragma once

#include <string>

/// Not used by this game. Makes a text stand out on a developer's screen.
namespace Ext::DebugTintColor {

inline std::string TintOrange(const std::string& text) { return "<color=orange>" + text + "</color>"; }
inline std::string TintYellow(const std::string& text) { return "<color=yellow>" + text + "</color>"; }

}
