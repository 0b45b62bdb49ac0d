#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/OrderedMap.h"
#include "orrery/base/data/Record.h"

namespace kestrava {

/// What a Storage is made of: keyed rows in the order of loading, whatever their type. It is compiled once for all.
class Table {
public:
    using Key = std::variant<int64_t, std::string>;
    using Row = std::shared_ptr<void>;
    using Entry = std::pair<Key, Row>;
    using Rows = OrderedMap<Key, Row>;

    class Cursor {
    public:
        Cursor() = default;
        Cursor(const Table& table, Rows::const_iterator place);

        explicit operator bool() const { return table_ != nullptr; }
        const Key& GetKey() const { return Place()->first; }
        const Row& GetRow() const { return Place()->second; }
        Cursor Next() const;
        Cursor Previous() const;

    private:
        Rows::const_iterator Place() const;

        const Table* table_ = nullptr;  // null beyond both ends
        Rows::const_iterator place_;
        unsigned changes_ = 0;
    };

    static constexpr const char* defaultTag = "Storage";

    static Table& Of(const std::type_info& key, const std::type_info& row);

    const std::string& Name() const { return name_; }
    bool IsOpened() const { return shape_ != nullptr; }
    int Count() const { return int(rows_.size()); }
    Cursor First() const { return {*this, rows_.begin()}; }
    Cursor Last() const { return rows_.empty() ? Cursor() : Cursor(*this, std::prev(rows_.end())); }

    void Open(const RecordShape& shape, std::string tag);
    void Close();
    void Clear();

    Row Find(const Key& key) const;
    bool Contains(const Key& key) const;
    void Add(const Key& key, Row row, const RecordShape& shape);
    void AddArray(size_t count, const std::function<Entry(size_t index)>& entryAt);
    bool Remove(const Key& key);

private:
    explicit Table(std::string name) : name_(std::move(name)) {}

    [[noreturn]] void Fail(const std::string& call, const std::string& reason = "NOT OPENED") const;
    static Json Write(const Row& row, const RecordShape& shape);

    std::string name_;
    std::string tag_;
    const RecordShape* shape_ = nullptr;  // while it is open
    Rows rows_;
    unsigned changes_ = 0;
};

/// Knows the open tables by their tags, so that a whole family is closed in one call: "Asset", "Account".
class DisposeMap {
public:
    static void AddObject(const std::string& tag, Table& table);
    static bool RemoveObject(const std::string& tag, Table& table);
    static bool DisposeAllByTag(const std::string& tag);  // false for an unknown tag
    static void DisposeAll();
    static void Reset();  // forgets them, and leaves them open
};

}
