#pragma once

#include <cstdint>
#include <initializer_list>
#include <stdexcept>
#include <string>
#include <string_view>

namespace Ext {

/// "ERROR: FastArray.Trim() failed. " and the cause, with the numbers in place of {0}, {1} and so on.
std::string CollectionError(std::string_view type, std::string_view operation, std::string_view cause,
                            std::initializer_list<int64_t> numbers = {});

}
