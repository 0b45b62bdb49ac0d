#pragma once

#include <string>
#include <string_view>

namespace kestrava {

/// `text` with stars in the place of the word, wherever it stands and whatever its letter case. The client masks
/// messages with it; the server refuses what it would still change.
std::string MaskWord(std::string text, std::string_view word);

}
