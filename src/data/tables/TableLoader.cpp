#include "data/tables/TableLoader.h"

#include "data/AssetControl.h"
#include "data/FrameSlice.h"
#include "data/URLsControl.h"
#include "data/VersionControl.h"
#include "foundation/DebugX.h"
#include "orrery/base/files/Files.h"
#include "world/schema/StoreRows.h"

namespace kestrava {

namespace {

std::string CopyFileOf(const TableKind& kind) {
    static constexpr std::array channelNames{"ORRERY3D", "IOS", "ANDROID", "COMMON"};
    if (kind.rowType != typeid(DiamondStoreData)) return "";
    const char* const device = channelNames.at(size_t(VersionControl::TargetDevice()));
    return AssetControl::PATH_FOLDER_DATA_STORE + Format("{0}/{1}", device, kind.fileName);
}

bool IsForAnotherDevice(const Table::Row& row) {
    return static_cast<const DiamondStoreData*>(row.get())->targetDevice != VersionControl::TargetDevice();
}

}

TableLoader::TableLoader(const AssetContext& manifest) : count_(manifest.context.size()) {
    for (const auto& [name, entry] : manifest.context)
        if (const TableKind* const kind = TableKind::Find(name))
            tables_.push_back({*kind, entry.file, AssetControl::PATH_FOLDER_DATA + kind->fileName,
                               std::to_string(entry.version), CopyFileOf(*kind)});
}

TableLoader::~TableLoader() {
    for (const Entry& table : tables_)
        if (table.download) table.download->Cancel(true);
}

Task TableLoader::Run() {
    FrameSlice slice;
    for (size_t index = 0; index < tables_.size(); ++index) {
        while (slice.IsOver()) co_yield NextFrame();
        co_await Load(index);
        ShowProgress(float(index + 1));
    }
}

void TableLoader::ShowProgress(float done) const { AssetControl::SetSubProgress(done / float(count_)); }

Task TableLoader::Load(size_t index) {
    Entry& table = tables_.at(index);
    if (table.IsCurrent()) {
        if (OpenCopy(table)) co_return;
        if (const auto bytes = Files::TryRead(table.file); bytes && Open(table, *bytes)) co_return;
    }
    co_await Fetch(index);
    const Ptr<WWWFile::Data> data = std::exchange(table.download, nullptr)->Value();
    if (data->IsSucceed && Open(table, data->Bytes.value())) co_return;
    if (!data->IsSucceed)
        DebugX::LogWarning("LOAD_ASSET_DATA_FAILED:EXCEPT:{0}, ERR:{1}, URL:{2}, FILE:{3}", data->Except, data->Error,
                           table.url, table.file);
    if (table.copyFile.empty()) hasFailed_ = true;  // the game can do without selling diamonds
}

Task TableLoader::Fetch(size_t index) {
    if (!tables_.at(index).download) {
        AssetControl::IsDownloading = true;
        while (AssetControl::IsRequireTryDownload) co_yield NextFrame();

        // All that are missing are asked for now: one after the other, each would cost several frames.
        FrameSlice slice;
        for (Entry& table : std::span(tables_).subspan(index)) {
            while (slice.IsOver()) co_yield NextFrame();
            if (table.download || (table.IsCurrent() && &table != &tables_.at(index))) continue;
            WWWFile::RemoveFile(table.copyFile);  // the new version file would vouch for the old copy
            table.download = URLsControl::LoadFrom_File_or_Location(
                WWWFile::TYPE::Bytes, table.file, table.version, WWWFile::Location::CreateNet(table.url, false),
                WWWFile::OPTION_AUTO_DELETE | WWWFile::OPTION_PROGRESS, WWWFile::ORDER::Default, nullptr);
        }
    }
    for (const WWWFile::Data& data = *tables_.at(index).download->Value(); !data.IsDone;) {
        ShowProgress(float(index) + data.Progress / 2);
        co_yield NextFrame();
    }
}

bool TableLoader::OpenCopy(const Entry& table) {
    if (!Files::Exists(table.copyFile)) return false;
    int stage = 1;
    try {
        std::string text = Files::Read(table.copyFile);
        if (text.starts_with("\x1F\x8B")) text = TableFile::Unpack(text);
        ++stage;
        if (const auto rows = TableFile::Parse(table.kind, TableFile::Decrypt(text), "OPEN_ASSET_FROM_CACHE_EXCEPT")) {
            TableFile::Open(table.kind, *rows);
            return true;
        }
    } catch (const std::exception& error) {
        DebugX::LogWarning("{0}_LOAD_FROM_CACHE_EXCEPT#{1}:{2}", table.kind.name, stage, error.what());
    }
    WWWFile::RemoveFile(table.copyFile);
    return false;
}

/// A file that can't be read is deleted, to be fetched again.
bool TableLoader::Open(const Entry& table, std::string_view bytes) {
    const bool isFiltered = !table.copyFile.empty();
    std::optional<TableFile::Rows> rows;
    try {
        rows = TableFile::Parse(table.kind, TableFile::Decrypt(TableFile::Unpack(bytes)),
                                isFiltered ? "OPEN_ASSET_FROM_NEW_CACHE_EXCEPT" : "OPEN_ASSET_EXCEPT");
        if (rows && isFiltered) std::erase_if(*rows, IsForAnotherDevice);
        TableFile::Open(table.kind, rows.value_or(TableFile::Rows()));
        if (rows && isFiltered) Files::Write(table.copyFile, TableFile::Encrypt(table.kind, *rows));
    } catch (const FileError& error) {
        DebugX::LogWarning(error.what());  // without its copy, the table is filtered again next time
    } catch (const std::exception& error) {
        DebugX::LogWarning(isFiltered ? "{0}_LOAD_FROM_WWW_EXCEPT:{1}" : "{0}_DECRIPT_EXCEPT:{1}", table.kind.name,
                           error.what());
    }
    if (!rows) WWWFile::RemoveFile(table.file);
    return rows.has_value();
}

}
