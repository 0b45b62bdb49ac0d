#include "orrery/base/text/Culture.h"

#include <atomic>
#include <string>
#include <unicode/ucol.h>

namespace orrery {

namespace {

std::atomic<Culture> current = Culture::English;

const UCollator* OpenCollator(const char* locale) {
    UErrorCode error = U_ZERO_ERROR;
    const UCollator* const collator = ucol_open(locale, &error);
    if (U_SUCCESS(error)) return collator;
    throw std::runtime_error(std::string("wanted the alphabet of '") + locale + "', found " + u_errorName(error));
}

const UCollator* CollatorOf(Culture culture) {
    static const UCollator* const collators[] = {OpenCollator(""), OpenCollator("en_US"), OpenCollator("ko_KR"),
                                                 OpenCollator("ja_JP"), OpenCollator("zh_TW")};
    return collators[int(culture)];
}

}

Culture CurrentCulture() { return current; }
void SetCurrentCulture(Culture culture) { current = culture; }

std::weak_ordering AlphabeticalOrder::Compare(std::string_view a, std::string_view b) const {
    UErrorCode error = U_ZERO_ERROR;  // broken UTF-8 is none: it counts as U+FFFD
    return int(ucol_strcollUTF8(CollatorOf(culture), a.data(), int(a.size()), b.data(), int(b.size()), &error)) <=> 0;
}

}
