#include "app/view/InputControl.h"

#include "foundation/containers/Storage.h"
#include "orrery/base/text/Format.h"
#include "world/schema/AppRows.h"

#include <charconv>

namespace kestrava {

static std::optional<char32_t> ReadHex(std::string_view text) {
    if (text.starts_with("0x") || text.starts_with("0X")) text.remove_prefix(2);
    uint32_t value = 0;
    const auto [end, error] = std::from_chars(text.begin(), text.end(), value, 16);
    if (error != std::errc() || end != text.end()) return {};
    return value;
}

void InputControl::Open() {
    Close();
    isOpened_ = true;
    for (const Ptr<InputCharRangeData>& row : Storage<int16_t, InputCharRangeData>::Values()) {
        const std::optional<char32_t> min = ReadHex(row->min), max = ReadHex(row->max);
        if (min && max) ranges_.push_back({*min, *max});
        else
            Log::Warning(
                Format("InputCharRangeData {0}: '{1}' to '{2}' is not hexadecimal", row->code, row->min, row->max));
    }
}

void InputControl::Close() {
    isOpened_ = false;
    ranges_.clear();
}

bool InputControl::IsVaild(char32_t character) {
    return std::ranges::any_of(ranges_, [&](Range range) { return range.min <= character && character <= range.max; });
}

}
