#pragma once

#include "foundation/Prelude.h"

#include <optional>

namespace kestrava {

/// What the server writes to players: the words themselves, or "Locale@" and the code of one of the game's texts.
class ServerText {
public:
    explicit ServerText(std::string text);

    bool IsLocale() const { return code_.has_value(); }
    bool Is(int code) const { return code_ == code; }
    std::string Shown() const;

private:
    std::string text_;
    std::optional<int> code_;
};

}
