#pragma once

#include "orrery/base/files/Folders.h"

#include <string>
#include <string_view>

namespace orrery {

/// A short text that must not be lost. It lies in a file and in a copy beside it, each with its fingerprint, so that
/// damage to one of them is noticed and does no harm.
class KeptFile {
public:
    enum class State {
        Missing,
        Whole,
        Restored,  // from the copy
        Damaged,   // and so is the copy; what there is of them was put aside as ".damaged"
    };
    struct Content {
        std::string text;
        State state = State::Missing;
    };

    static Content Read(const Path& file);
    /// On disk when it returns. Throws FileError, and then the file is as it was.
    static void Write(const Path& file, std::string_view text);
};

}
