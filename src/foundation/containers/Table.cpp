#include "foundation/containers/Table.h"

#include "foundation/DebugX.h"
#include "orrery/base/text/Utf.h"

#include <typeindex>

namespace kestrava {

namespace {

using Tags = OrderedMap<std::string, std::vector<Table*>>;

Tags& Registered() {
    static PerProcess<Tags> tags;
    return tags;
}

std::string KeyTypeName(const std::type_info& key) {
    if (key == typeid(int16_t)) return "Int16";
    if (key == typeid(int32_t)) return "Int32";
    return key == typeid(int64_t) ? "Int64" : "String";
}

std::string ToText(const Table::Key& key) {
    const int64_t* number = std::get_if<int64_t>(&key);
    return number ? std::to_string(*number) : std::get<std::string>(key);
}

std::string ToText(const Json& json) { return json.ToString(Json::Style::Indented); }

}

Table::Cursor::Cursor(const Table& table, Rows::const_iterator place)
    : table_(place == table.rows_.end() ? nullptr : &table), place_(place), changes_(table.changes_) {}

Table::Rows::const_iterator Table::Cursor::Place() const {
    if (!table_) ThrowMissing(typeid(Cursor), "the table has no row there");
    if (changes_ != table_->changes_) throw std::logic_error(table_->name_ + " has changed while it was walked");
    return place_;
}

Table::Cursor Table::Cursor::Next() const {
    const auto place = Place();
    return {*table_, std::next(place)};
}

Table::Cursor Table::Cursor::Previous() const {
    const auto place = Place();
    return place == table_->rows_.begin() ? Cursor() : Cursor(*table_, std::prev(place));
}

Table& Table::Of(const std::type_info& key, const std::type_info& row) {
    // Never destroyed: other statics still ask for their tables while the program ends.
    static auto& tables = *new std::map<std::pair<std::type_index, std::type_index>, Table*>;
    Table*& table = tables[{key, row}];
    if (!table) table = new Table(Format("Storage<{0}, {1}>", KeyTypeName(key), TypeName(row)));
    return *table;
}

void Table::Open(const RecordShape& shape, std::string tag) {
    Close();
    shape_ = &shape;
    tag_ = std::move(tag);
    DisposeMap::AddObject(tag_, *this);
}

void Table::Close() {
    if (!IsOpened()) return;
    DisposeMap::RemoveObject(tag_, *this);
    Clear();
    shape_ = nullptr;
}

void Table::Clear() {
    rows_.clear();
    ++changes_;
}

Table::Row Table::Find(const Key& key) const {
    if (!IsOpened()) Fail("Find(" + ToText(key) + ")");
    return rows_.value_or(key);
}

bool Table::Contains(const Key& key) const {
    if (!IsOpened()) Fail("Contains(" + ToText(key) + ")");
    return rows_.contains(key);
}

void Table::Add(const Key& key, Row row, const RecordShape& shape) {
    const auto call = [&] { return Format("Add({0}, {1})", ToText(key), ToText(Write(row, shape))); };
    if (!IsOpened()) Fail(call());
    if (rows_.contains(key)) {
        const Json keyValue = std::visit([](const auto& value) { return Json(value); }, key);
        Fail(call(), "DUPLICATE:" + ToText(Json::Object({{"Key", keyValue}, {"Value", Write(rows_.at(key), shape)}})));
    }
    rows_.try_emplace(key, std::move(row));
    ++changes_;
}

void Table::AddArray(size_t count, const std::function<Entry(size_t index)>& entryAt) {
    if (!IsOpened()) Fail("AddArray(rows, getKey)");
    ++changes_;
    constexpr int shownLength = 400;
    size_t leftOut = 0;
    std::string firstReason;
    for (size_t index = 0; index < count; ++index) try {
            const auto [key, row] = entryAt(index);
            if (key != Key(std::string()) && rows_.try_emplace(key, row).second) continue;
            if (leftOut++ == 0)
                firstReason = Format("IDX:{0}: wanted a key that no other row has, found '{1}' in {2}", index,
                                     ToText(key), Utf::Left16(Write(row, *shape_).ToString(), shownLength));
        } catch (const std::exception& error) {
            if (leftOut++ == 0) firstReason = Format("IDX:{0}: {1}", index, error.what());
        }
    if (leftOut > 0)
        DebugX::LogError("{0}.AddArray(rows, getKey) FAILED: EXCEPTION, {1} of {2} rows left out, the first at {3}",
                         name_, leftOut, count, firstReason);
}

bool Table::Remove(const Key& key) {
    if (!IsOpened()) Fail("Remove(" + ToText(key) + ")");
    if (!rows_.erase(key)) return false;
    ++changes_;
    return true;
}

void Table::Fail(const std::string& call, const std::string& reason) const {
    throw std::logic_error(name_ + "." + call + " FAILED: " + reason);
}

Json Table::Write(const Row& row, const RecordShape& shape) { return row ? shape.Write(row.get()) : Json(); }

void DisposeMap::AddObject(const std::string& tag, Table& table) { Registered()[tag].push_back(&table); }

bool DisposeMap::RemoveObject(const std::string& tag, Table& table) {
    return Registered().contains(tag) && std::erase(Registered().at(tag), &table) > 0;
}

bool DisposeMap::DisposeAllByTag(const std::string& tag) {
    if (!Registered().contains(tag)) return false;
    const std::vector<Table*> tables = std::move(Registered().at(tag));
    Registered().erase(tag);
    for (Table* table : tables) table->Close();
    return true;
}

void DisposeMap::DisposeAll() {
    for (const auto& [tag, tables] : std::exchange(Registered(), {}))
        for (Table* table : tables) table->Close();
}

void DisposeMap::Reset() { Registered().clear(); }

}
