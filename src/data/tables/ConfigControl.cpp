#include "data/tables/ConfigControl.h"

#include "data/AssetControl.h"
#include "foundation/DebugX.h"
#include "foundation/OrreryExtension.h"
#include "foundation/TypeUtility.h"
#include "foundation/containers/Storage.h"
#include "world/schema/AppRows.h"

namespace kestrava {

namespace {

using ConfigTable = Storage<int, GameConfigData>;
using Row = const GameConfigData&;

const std::string noInteger = "GameConfigData.integerValue.HasValue = false\n";
const std::string noFloat = "GameConfigData.floatValue.HasValue = false\n";
const std::string noString = "GameConfigData.stringValue = null or empty\n";
const std::string noBoolean = "GameConfigData.booleanValue.HasValue = false\n";

std::string NameOf(GameConfig key) {
    switch (key) {
#define CASE(name, number)                                                                                             \
    case GameConfig::name: return #name;
        GAME_CONFIG_KEYS(CASE)
#undef CASE
    }
    return std::to_string(int(key));
}

std::string ToText(const FormatArgument& value) { return FormatValue(value); }
std::string ToText(Color32 color) { return Color::Of(color).ToHex(); }

template <class T, class Take>
T Get(const T& defaultValue, GameConfig key, const std::string& lacking, Take take) {
    try {
        const Ptr<GameConfigData> row = ConfigTable::Find(int(key));
        if (const std::optional<T> value = row ? take(*row) : std::nullopt) return *value;
        DebugX::LogWarning("{0}key : {1}, defaultValue : {2}", row ? lacking : "GameConfigData = null\n", NameOf(key),
                           ToText(defaultValue));
    } catch (const std::exception& error) {
        DebugX::LogWarning(error.what());
    }
    return defaultValue;
}

template <class T>
T GetWhole(T defaultValue, GameConfig key) {
    return Get(defaultValue, key, noInteger + noFloat, [key](Row row) -> std::optional<T> {
        if (row.integerValue) return T(*row.integerValue);
        if (!row.floatValue) return std::nullopt;
        const double limit = sizeof(T) > sizeof(int) ? 0x1p63 : 0x1p31;
        if (std::abs(*row.floatValue) < limit) return T(int64_t(*row.floatValue));
        throw std::out_of_range(Format("wanted a whole number for {0}, found {1}", NameOf(key), *row.floatValue));
    });
}

template <class T>
T GetReal(T defaultValue, GameConfig key) {
    return Get(defaultValue, key, noFloat + noInteger, [](Row row) {
        return row.floatValue ? std::optional<T>(row.floatValue) : std::optional<T>(row.integerValue);
    });
}

}

void ConfigControl::Open() {
    using Column = TypeUtility::CsvToJsonParseInfo;
    static constexpr Column columns[] = {
        {"code"}, {"stringValue", Column::String}, {"integerValue"}, {"floatValue"}, {"booleanValue"}};
    AssetControl::OpenStorage<GameConfigData>(TypeUtility::BuiltInCsvToJson("Data/game_config_builtin", columns, 3, 1));
}

int ConfigControl::GetSafe(int defaultValue, GameConfig key) { return GetWhole(defaultValue, key); }
int64_t ConfigControl::GetSafe(int64_t defaultValue, GameConfig key) { return GetWhole(defaultValue, key); }
int16_t ConfigControl::GetSafe(int16_t defaultValue, GameConfig key) { return GetWhole(defaultValue, key); }
float ConfigControl::GetSafe(float defaultValue, GameConfig key) { return GetReal(defaultValue, key); }
double ConfigControl::GetSafe(double defaultValue, GameConfig key) { return GetReal(defaultValue, key); }

bool ConfigControl::GetSafe(bool defaultValue, GameConfig key) {
    return Get(defaultValue, key, noBoolean, [](Row row) { return row.booleanValue; });
}

Color32 ConfigControl::GetSafe(Color32 defaultValue, GameConfig key) {
    return Get(defaultValue, key, noInteger + noString, [](Row row) -> std::optional<Color32> {
        if (row.integerValue) return OrreryExtension::ToColor32(uint32_t(*row.integerValue));
        if (!row.stringValue.empty()) return OrreryExtension::ToColor32(row.stringValue);
        return std::nullopt;
    });
}

std::string ConfigControl::GetSafe(const std::string& defaultValue, GameConfig key) {
    return Get(defaultValue, key, noString,
               [](Row row) { return row.stringValue.empty() ? std::nullopt : std::optional(row.stringValue); });
}

std::string ConfigControl::GetSafe(const char* defaultValue, GameConfig key) {
    return GetSafe(std::string(defaultValue), key);
}

ConfigControl::Period ConfigControl::GetSafeEventAt(Period defaultValue, GameConfig startAtKey, GameConfig endAtKey) {
    try {
        const Ptr<GameConfigData> start = ConfigTable::Find(int(startAtKey)), end = ConfigTable::Find(int(endAtKey));
        if (start && end && !start->stringValue.empty() && !end->stringValue.empty())
            return {DateTime::Parse(start->stringValue), DateTime::Parse(end->stringValue)};
    } catch (const std::exception& error) {
        DebugX::LogWarning(error.what());
    }
    return defaultValue;
}

}
