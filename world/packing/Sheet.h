#pragma once

#include "orrery/base/data/Json.h"
#include "orrery/base/files/Folders.h"

#include <memory>
#include <unordered_map>

namespace packing {

using orrery::Json;
using orrery::Path;

/// Each is "file:line: what is wrong".
using Problems = std::vector<std::string>;

/// Something in the world's files that cannot be used; it says where.
struct WorldError : std::runtime_error {
    using runtime_error::runtime_error;
};

/// One row of a CSV file, read by the names of its columns. An empty cell and a missing column are the same.
class Line {
public:
    /// The rows below the header, which follows `skipped` rows. `name` is how messages call the file.
    static std::vector<Line> ReadAll(const Path& file, const std::string& name, size_t skipped = 0);

    const std::vector<std::string>& Columns() const { return header_->columns; }
    const std::vector<std::string>& Cells() const { return cells_; }
    /// "#" and "where" are for people.
    static bool IsRemark(std::string_view column) { return column == "#" || column == "where"; }

    const std::string& operator[](const std::string& column) const;
    bool Has(const std::string& column) const { return !(*this)[column].empty(); }
    bool Flag(const std::string& column) const { return (*this)[column] == "true"; }

    // These throw a WorldError for a cell that holds something else.
    int64_t Key() const;                               // in the column code, code32 or code64
    int64_t Integer(const std::string& column) const;  // 0 when it is empty
    double Number(const std::string& column) const;
    Json List(const std::string& column) const;  // [1,"two"] or 1;2 or one thing alone

    /// "world/tables/CardData.csv:12: `text`"
    std::string Problem(const std::string& text) const;
    [[noreturn]] void Refuse(const std::string& column, const std::string& wanted) const;

private:
    struct Header {
        std::string file;
        std::vector<std::string> columns;
        std::unordered_map<std::string, size_t> positions;
    };

    std::shared_ptr<const Header> header_;
    int number_ = 0;
    std::vector<std::string> cells_;
};

using Sheet = std::vector<Line>;

}
