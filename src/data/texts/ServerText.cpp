#include "data/texts/ServerText.h"

#include "data/texts/LocaleControl.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

ServerText::ServerText(std::string text) : text_(std::move(text)) {
    constexpr std::string_view prefix = "Locale@";
    if (text_.starts_with(prefix) && text_.find_first_not_of("0123456789", prefix.size()) == text_.npos)
        code_ = TryParseNumber<int>(text_.substr(prefix.size()));
}

std::string ServerText::Shown() const { return code_ ? LocaleControl::GetString(*code_) : text_; }

}
