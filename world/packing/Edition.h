#pragma once

#include "world/packing/Media.h"
#include "world/packing/Rows.h"

namespace packing {

/// The world as one server offers it on one day: all tables with their periods and addresses, and their manifest.
/// Versions are fingerprints, so a client fetches only the tables that differ from those it has.
class Edition {
public:
    struct Terms {
        std::string address;  // tables lie below ADDRESS/tables/, media below ADDRESS/media/
        int64_t day = 0;      // its first millisecond

        bool operator==(const Terms&) const = default;
    };

    /// A row that cannot be packed is left out and named among the problems. World and media must outlast it.
    Edition(const World& world, const Media& media, Terms terms);

    const World& GetWorld() const { return world_; }
    const Terms& GetTerms() const { return terms_; }
    const Problems& GetProblems() const { return problems_; }

    int Version() const { return version_; }
    Json Manifest() const;

    /// The array of rows of a table, by the name of its row type.
    const Json& Table(std::string_view name) const;
    /// As the client stores it: gzip of Base64 of AES of JSON. Nothing for a name that no table has.
    std::optional<std::string> File(std::string_view fileName, std::string_view key) const;
    /// The text with an address for each `media:NAME` in it.
    std::string WithAddresses(std::string_view text) const;
    /// The file behind an address that the tables hold. Null for any other.
    const MediaFile* MediaAt(std::string_view address) const;
    /// The array of rows of one of the server's own lists, "news".
    Json List(const std::string& name) const;

private:
    struct Packed {
        const kestrava::TableKind* kind;
        Json rows = Json::Array();
        std::string text;
        int version = 0;
        Problems problems;
    };

    void Pack(Packed& table) const;
    void AddMediaRows(Json& rows) const;
    Rows::AddressOf Addresses() const;
    std::string AddressOf(const MediaFile& file) const;

    const World& world_;
    const Media& media_;
    Terms terms_;
    std::vector<Packed> tables_;
    int version_ = 0;
    Problems problems_;
};

}
