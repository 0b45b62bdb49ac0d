#include "orrery/base/Culture.h"

#include <atomic>

namespace orrery {

namespace {

std::atomic<Culture> current = Culture::English;

}

Culture CurrentCulture() { return current; }
void SetCurrentCulture(Culture culture) { current = culture; }

Culture CultureNamed(std::string_view name) {
    if (name.starts_with("en")) return Culture::English;
    if (name.starts_with("ko")) return Culture::Korean;
    if (name.starts_with("ja")) return Culture::Japanese;
    if (name == "zh-TW") return Culture::TraditionalChinese;
    return Culture::Invariant;
}

}
