/*
 * Packs each table kind of the catalogue at construction into JSON rows, their text and a version,
 * and answers from that store afterwards. Rows does the conversion, counting relative times from
 * the day in the terms and turning media names into addresses through Addresses(). A table's
 * version comes from its text, and the edition's own from the manifest that lists those.
 * Compressing and encrypting wait for File(), which is handed the key, and List() converts its
 * lines anew on each call.
 */
#include "world/packing/Edition.h"

#include "orrery/base/data/Cipher.h"
#include "orrery/base/data/Gzip.h"
#include "world/packing/Fingerprint.h"
#include "world/packing/Parallel.h"
#include "world/schema/AssetContext.h"
#include "world/schema/GameConfig.h"

namespace packing {

using namespace orrery;
using namespace kestrava;

/// Above 0, which the client takes for "none".
static int VersionOf(std::string_view text) { return int(Fingerprint(text) >> 2) + 1; }

Edition::Edition(const World& world, const Media& media, Terms terms)
    : world_(world), media_(media), terms_(std::move(terms)) {
    // The list has its full length before the work starts: each worker holds a reference to its
    // own element, and growth would move them.
    for (const TableKind& kind : TableKind::All()) tables_.push_back({&kind});
    problems_ = OnAllCores(tables_.size(), [this](size_t i) { Pack(tables_[i]); });
    for (const Packed& table : tables_) problems_.insert(problems_.end(), table.problems.begin(), table.problems.end());
    // Manifest() still holds version 0 here, so the number depends on the tables and addresses
    // alone; later calls carry the result.
    version_ = VersionOf(Manifest().ToString());
}

void Edition::Pack(Packed& table) const {
    const std::string name = table.kind->name;
    const Rows rows(terms_.day, Addresses());
    table.rows.Items().reserve(world_[name].size());
    for (const Line& line : world_[name]) {
        try {
            table.rows.Add(rows.OfTable(line, *table.kind));
        } catch (const WorldError& error) {
            table.problems.push_back(error.what());
        }
    }
    // These rows must be in before the text is made, or neither File() nor the version would
    // reflect them.
    if (name == "URLs") AddMediaRows(table.rows);
    table.text = table.rows.ToString();
    table.version = VersionOf(table.text);
}

void Edition::AddMediaRows(Json& rows) const {
    int64_t code = 10'000'000'000;  // beyond all that people number
    for (const auto& [name, file] : media_.All()) {
        // Counted up before use, so the first is 10'000'000'001. Codes follow the order of names,
        // so a new name moves those after it.
        rows.Add(Json::Object({{"code64", ++code},
                               {"url", AddressOf(file)},
                               {"version", "v=" + file.version},
                               {"size", file.size},
                               {"isExist", true}}));
    }
}

Rows::AddressOf Edition::Addresses() const {
    return [this](const std::string& name) {
        const auto found = media_.All().find(name);  // the row stays: the client shows a missing picture as such
        return found == media_.All().end() ? "" : AddressOf(found->second);
    };
}

std::string Edition::WithAddresses(std::string_view text) const { return World::ReplaceMedia(text, Addresses()); }

std::string Edition::AddressOf(const MediaFile& file) const {
    return terms_.address + "/media/" + file.path + "?v=" + file.version;
}

Json Edition::Manifest() const {
    AssetContext manifest{version_};
    for (const Packed& table : tables_)
        manifest.context[table.kind->name] = {terms_.address + "/tables/" + table.kind->fileName, table.version};
    manifest.context[AssetContext::cdnEntry] = {terms_.address + "/media/", 0};
    return ToJson(manifest);
}

const Json& Edition::Table(std::string_view name) const {
    for (const Packed& table : tables_)
        if (table.kind->name == name) return table.rows;
    throw WorldError("wanted the table " + std::string(name) + ", but the catalogue has none of that name");
}

std::optional<std::string> Edition::File(std::string_view fileName, std::string_view key) const {
    for (const Packed& table : tables_)
        if (table.kind->fileName == fileName) return Gzip::Compress(Base64::Encode(Aes::EncryptEcb(key, table.text)));
    return {};
}

const MediaFile* Edition::MediaAt(std::string_view address) const {
    const std::string folder = terms_.address + "/media/";
    if (!address.starts_with(folder)) return nullptr;
    address.remove_prefix(folder.size());
    // The version behind '?' is dropped, so an address with an older one still leads to the
    // present file. Without '?' the whole rest is the path.
    return media_.AtPath(std::string(address.substr(0, address.find('?'))));
}

Json Edition::List(const std::string& name) const {
    const Rows rows(terms_.day, Addresses());
    Json list = Json::Array();
    for (const Line& line : world_[name]) list.Add(rows.OfList(line));
    return list;
}

}
