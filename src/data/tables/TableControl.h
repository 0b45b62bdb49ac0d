#pragma once

#include "foundation/containers/Storage.h"

namespace kestrava {

/// The base of a controller over one table: it makes an `Entry` of each row, and finds it by its code.
///
///     class ProfileEntry : public TableEntry<ProfileData> { … };
///     class ProfileControl : public TableControl<ProfileEntry> {};
template <class Entry>
class TableControl {
public:
    using Data = Entry;
    using Key = typename Entry::Key;

    static void Open() {
        Close();
        isOpened_ = true;
        for (const auto& row : Storage<Key, typename Entry::Row>::Values())
            map_.try_emplace(row->Key(), New<Entry>(row));
    }
    static void Close() {
        isOpened_ = false;
        map_.clear();
    }
    static bool IsOpened() { return isOpened_; }

    /// Absent for an unknown code, and while it is closed.
    static Ptr<Entry> Find(int64_t code) { return std::in_range<Key>(code) ? map_.value_or(Key(code)) : nullptr; }
    static const OrderedMap<Key, Ptr<Entry>>& Map() { return map_; }  // in the table's order

private:
    static inline PerRun<bool> isOpened_;
    static inline PerRun<OrderedMap<Key, Ptr<Entry>>> map_;
};

/// A row with what the game makes of it.
template <class Model>
class TableEntry {
public:
    using Row = Model;
    using Key = std::remove_cvref_t<decltype(std::declval<Model>().Key())>;

    explicit TableEntry(Ptr<Model> row) : model(std::move(row)) {}

    Key Code() const { return model->Key(); }

    const Ptr<Model> model;
};

}
