#pragma once

#include <algorithm>
#include <string>

namespace kestrava {

/// A folder as it stands before a sound's name: with forward slashes, and one at its end unless it is empty.
inline std::string ToSoundFolder(std::string folder) {
    std::ranges::replace(folder, '\\', '/');
    return folder.empty() || folder.ends_with('/') ? folder : folder + '/';
}

}
