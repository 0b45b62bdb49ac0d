#include "foundation/containers/CollectionErrors.h"

namespace Ext {

std::string CollectionError(std::string_view type, std::string_view operation, std::string_view cause,
                            std::initializer_list<int64_t> numbers) {
    std::string text = "ERROR: " + std::string(type) + std::string(operation) + " failed. " + std::string(cause);
    int index = 0;
    for (const int64_t number : numbers) {
        const std::string item = "{" + std::to_string(index++) + "}";
        if (const size_t at = text.find(item); at != text.npos) text.replace(at, item.size(), std::to_string(number));
    }
    return text;
}

}
