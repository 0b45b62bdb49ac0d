#pragma once

#include "foundation/containers/Table.h"

#include <vector>

namespace kestrava {

/// The one table of rows of this type, reached by naming it: `Storage<int16_t, MusicData>::Find(code)`.
/// Rows are shared, and outlive their table. Only a closed table throws; a missing row is just absent.
template <class K, class V>
class Storage {
public:
    using GetKeyCallback = K (*)(const V& row);

    /// A place in the order of loading. It throws when it is used after the table has changed.
    class Node {
    public:
        explicit Node(Table::Cursor cursor = {}) : cursor_(cursor) {}

        explicit operator bool() const { return bool(cursor_); }
        K Key() const { return K(std::get<StoredKey>(cursor_.GetKey())); }
        Ptr<V> Value() const { return std::static_pointer_cast<V>(cursor_.GetRow()); }
        std::pair<K, Ptr<V>> KeyValue() const { return {Key(), Value()}; }
        Node Next() const { return Node(cursor_.Next()); }
        Node Previous() const { return Node(cursor_.Previous()); }

    private:
        Table::Cursor cursor_;
    };

    /// For a range-for. It copies nothing, and is empty while the table is closed.
    template <auto read>
    struct Sequence {
        struct Iterator {
            auto operator*() const { return (node.*read)(); }
            void operator++() { node = node.Next(); }
            bool operator!=(std::nullptr_t) const { return bool(node); }

            Node node;
        };

        Iterator begin() const { return {First()}; }
        std::nullptr_t end() const { return nullptr; }
    };

    static std::string CLASSNAME() { return Instance().Name(); }
    static bool IsOpened() { return Instance().IsOpened(); }
    static int Count() { return Instance().Count(); }
    static Node First() { return Node(Instance().First()); }
    static Node Last() { return Node(Instance().Last()); }
    static auto Values() { return Sequence<&Node::Value>(); }
    static auto Keys() { return Sequence<&Node::Key>(); }
    static auto KeyValues() { return Sequence<&Node::KeyValue>(); }

    /// Replaces what the table held. Of rows with equal keys the first stays; the others are logged.
    static void Open(const std::vector<Ptr<V>>& rows, GetKeyCallback getKey, std::string tag = Table::defaultTag) {
        Instance().Open(RecordShape::Of<V>(), std::move(tag));
        AddArray(rows, getKey);
    }
    static void Close() { Instance().Close(); }
    static void Clear() { Instance().Clear(); }

    static Ptr<V> Find(const K& key) { return std::static_pointer_cast<V>(Instance().Find(StoredKey(key))); }
    static bool Contains(const K& key) { return Instance().Contains(StoredKey(key)); }
    static void Add(const K& key, const Ptr<V>& row) {
        Instance().Add(StoredKey(key), row.Share(), RecordShape::Of<V>());
    }
    static bool Remove(const K& key) { return Instance().Remove(StoredKey(key)); }
    static void AddArray(const std::vector<Ptr<V>>& rows, GetKeyCallback getKey) {
        Instance().AddArray(rows.size(), [&](size_t index) {
            return Table::Entry(StoredKey(getKey(*rows[index])), rows[index].Share());
        });
    }

private:
    using StoredKey = std::conditional_t<std::is_integral_v<K>, int64_t, std::string>;

    static Table& Instance() {
        static Table& table = Table::Of(typeid(K), typeid(V));
        return table;
    }
};

}
