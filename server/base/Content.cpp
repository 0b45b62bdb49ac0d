/*
 * Typed access to the game's content: settings are looked up by key, lists by name, charts by
 * address and tables by the type of their rows. What the content lacks is reported by throwing,
 * not by a default.
 */
#include "server/base/Content.h"

#include "orrery/base/files/Files.h"
#include "world/schema/AppRows.h"

namespace serving {

using packing::WorldError;

static const GameConfigData& Setting(const Content& content, GameConfig key) {
    if (const auto* const row = content.Find<GameConfigData>(int(key))) return *row;
    throw WorldError("wanted setting " + std::to_string(int(key)) + ", but GameConfigData lacks it");
}

// The row must hold a value of the kind asked for; value() throws if it is empty.
int Content::Integer(GameConfig key) const { return Setting(*this, key).integerValue.value(); }

bool Content::IsOn(GameConfig key) const { return Setting(*this, key).booleanValue.value(); }

double Content::Number(GameConfig key) const {
    const GameConfigData& row = Setting(*this, key);
    // A setting written as a whole number serves here too, so 3 is read as 3.0.
    return row.floatValue ? double(*row.floatValue) : double(row.integerValue.value());
}

std::vector<int> Content::List(GameConfig key) const {
    return FromJson<std::vector<int>>(Json::Parse(Setting(*this, key).stringValue));
}

const Json& Content::List(const std::string& name) const {
    Json& rows = lists_[name];
    // A list is fetched at its first use and kept; a null entry means that it has not been fetched
    // yet.
    if (rows.IsNull()) rows = edition_.List(name);
    return rows;
}

Chart Content::ChartAt(const std::string& address) const {
    const packing::MediaFile* const chart = edition_.MediaAt(address);
    if (!chart) throw WorldError("wanted a chart at '" + address + "', found none");
    return Chart::Unpack(Files::Read(chart->file));
}

bool Content::IsOpen(const ITiming& period, int64_t now) {
    // The end counts in whole seconds: one at 10'000 is still open at 10'999 and closed at 11'000.
    // A missing bound is replaced by now and so sets no limit.
    return period.timeStartAt.value_or(now) <= now && now / 1000 <= period.timeEndAt.value_or(now) / 1000;
}

const Json& Content::TableOf(const std::type_info& rowType) const {
    for (const TableKind& kind : TableKind::All())
        if (kind.rowType == rowType) return edition_.Table(kind.name);
    throw WorldError(std::string("no table has rows of ") + rowType.name());
}

}
