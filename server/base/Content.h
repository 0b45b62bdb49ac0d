#pragma once

#include "world/packing/Edition.h"
#include "world/schema/Asset.h"
#include "world/schema/Chart.h"
#include "world/schema/GameConfig.h"

#include <typeindex>

namespace serving {

using namespace orrery;
using namespace kestrava;

/// The rows that the server decides by: the very ones that it hands to its clients today. For one thread at a time,
/// but for `Packed`.
class Content {
public:
    Content(const packing::World& world, const packing::Media& media, packing::Edition::Terms terms)
        : edition_(world, media, std::move(terms)) {}

    const packing::Edition& Packed() const { return edition_; }

    template <class Row>
    const std::vector<Row>& All() const {
        std::shared_ptr<void>& rows = tables_[typeid(Row)];
        if (!rows) rows = std::make_shared<std::vector<Row>>(FromJson<std::vector<Row>>(TableOf(typeid(Row))));
        return *static_cast<const std::vector<Row>*>(rows.get());
    }

    /// Null when there is none.
    template <class Row>
    const Row* Find(int64_t key) const {
        for (const Row& row : All<Row>())
            if (row.Key() == key) return &row;
        return nullptr;
    }

    // A setting that the world lacks throws.
    int Integer(GameConfig key) const;
    bool IsOn(GameConfig key) const;
    double Number(GameConfig key) const;  // whole or not
    std::vector<int> List(GameConfig key) const;

    /// The rows of one of world/lists.
    const Json& List(const std::string& name) const;
    /// The notes at this address.
    Chart ChartAt(const std::string& address) const;

    /// Whether `now` lies in the period; its last second counts whole.
    static bool IsOpen(const ITiming& period, int64_t now);

private:
    const Json& TableOf(const std::type_info& rowType) const;

    packing::Edition edition_;
    mutable std::map<std::type_index, std::shared_ptr<void>> tables_;
    mutable std::map<std::string, Json> lists_;
};

}
