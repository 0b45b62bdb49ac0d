#include "orrery/base/Culture.h"

#include <atomic>

namespace orrery {

namespace {

std::atomic<Culture> current = Culture::English;

}

Culture CurrentCulture() { return current; }
void SetCurrentCulture(Culture culture) { current = culture; }

Culture CultureNamed(std::string_view name) {
    if (name == "en-US") return Culture::English;
    if (name == "ko-KR") return Culture::Korean;
    if (name == "ja-JP") return Culture::Japanese;
    if (name == "zh-TW") return Culture::TraditionalChinese;
    return Culture::Invariant;
}

}
