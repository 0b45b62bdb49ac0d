#pragma once

#include "data/WWWFile.h"
#include "data/tables/TableFile.h"
#include "orrery/scene/Task.h"
#include "world/schema/AssetContext.h"

namespace kestrava {

/// Opens the tables of a manifest in its order: from disk those that are current and whole, from the network the
/// others.
class TableLoader {
public:
    explicit TableLoader(const AssetContext& manifest);
    ~TableLoader();  // stops what is still being fetched

    Task Run();
    bool HasFailed() const { return hasFailed_; }  // a table could not be had, or not be read

private:
    struct Entry {
        const TableKind& kind;
        std::string url, file, version;
        std::string copyFile;  // of the table of which only this device's rows are kept
        Ptr<WWWFile::Result> download;

        bool IsCurrent() const { return !download && WWWFile::FileExists(file, version); }
    };

    Task Load(size_t index);
    Task Fetch(size_t index);
    static bool OpenCopy(const Entry& table);
    static bool Open(const Entry& table, std::string_view bytes);

    void ShowProgress(float done) const;

    std::vector<Entry> tables_;
    const size_t count_;  // with those that this version of the game does not know
    bool hasFailed_ = false;
};

}
