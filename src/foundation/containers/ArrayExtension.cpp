#include "foundation/containers/ArrayExtension.h"

#include "orrery/base/text/Format.h"

namespace Ext {

std::vector<int> ArrayExtension::ToIndexArrayAdvanced(int countMin, int countMax, int start, int end) {
    const auto refuse = [&](const std::string& why) {
        throw std::invalid_argument(
            Format("GENERATE_UNIQUE_RANDOM_INDEXES_FAILED:{0}C_MIN:{1}, C_MAX:{2}, S:{3}, E:{4}", why, countMin,
                   countMax, start, end));
    };
    if (end < start || countMax < countMin || countMin < 0 || start < 0) refuse("INVALID_ARGS:");
    if (end - start < countMax) refuse(Format("CANT_GENERATE:RANDOM_RANGE:{0}, ", end - start));

    std::vector<int> indexes = ToIndexArrayWithRandom(end - start);
    indexes.resize(size_t(std::nearbyint(SystemExtension::RandomValue() * (countMax - countMin) + countMin)));
    for (int& index : indexes) index += start;
    return indexes;
}

void ArrayExtension::CheckStart(int start, int end) {
    if (start < 0) throw std::invalid_argument(Format("INDEXOF_INVALID_ARGS! START:{0}, END:{1}", start, end));
}

}
