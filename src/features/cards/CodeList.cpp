#include "features/cards/CodeList.h"

#include "orrery/base/Record.h"

namespace kestrava {

std::optional<CodeList> ReadCodeList(const std::string& text, const std::string& what) {
    try {
        return text.empty() ? CodeList() : FromJson<CodeList>(Json::Parse(text));
    } catch (...) {
        Log::Caught(what);
        return {};
    }
}

}
