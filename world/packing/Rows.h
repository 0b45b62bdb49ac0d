#pragma once

#include "world/packing/World.h"
#include "world/schema/Catalogue.h"

namespace packing {

/// Turns lines into the JSON objects that are sent: cells get their kinds, relative times their day, media addresses.
/// A cell that is not what its column wants throws a WorldError.
class Rows {
public:
    using AddressOf = std::function<std::string(const std::string& mediaName)>;

    Rows(int64_t now, AddressOf addressOf) : now_(now), addressOf_(std::move(addressOf)) {}

    /// By the columns of its row type. Empty cells are left out.
    Json OfTable(const Line& line, const kestrava::TableKind& kind) const;
    /// Lists have no row type: a cell is what it looks like, and a column that ends in "At" holds a time.
    Json OfList(const Line& line) const;

private:
    Json Cell(const Line& line, const std::string& column, const std::string& cell, Json::Kind kind) const;
    Json Whole(const Line& line, const std::string& column, const std::string& cell) const;
    Json Text(const Line& line, const std::string& column, const std::string& cell) const;

    int64_t now_;
    AddressOf addressOf_;
};

}
