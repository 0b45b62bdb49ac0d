/*
 * Looks up addresses, versions and sizes in the address table, and puts them in place of codes
 * before a load goes on to WWWFile or WWWManaged. Open builds two indexes over the same records,
 * one by code and one by address. Text that parses as a number is taken for a code, and other text
 * for an address. Open must come first, since until then no code is found.
 */
#include "data/URLsControl.h"

#include "foundation/containers/Storage.h"
#include "orrery/base/text/Format.h"
#include "world/schema/AppRows.h"

namespace kestrava {

namespace {

PerRun<bool> areAddressesRead;
PerRun<std::unordered_map<int64_t, Ptr<URLsControl::Data>>> byCode;
// Close leaves this index filled and the next Open empties it, so WWWFile::SizeOf goes on
// answering in between.
PerRun<std::unordered_map<std::string, Ptr<URLsControl::Data>>> byUrl;

Ptr<URLsControl::Data> FindByCodeOrUrl(const std::string& address) {
    if (const auto code = TryParseNumber<int64_t>(address)) return URLsControl::Find(*code);
    // Just addresses with "http" in them are matched here; other text has no record, and so adds
    // nothing to GetFileSize.
    const auto found = byUrl.find(address);
    return found == byUrl.end() || address.find("http") == address.npos ? nullptr : found->second;
}

}

int64_t URLsControl::Data::Code() const { return model_->code64; }
const std::string& URLsControl::Data::Url() const { return model_->url; }
const std::string& URLsControl::Data::Version() const { return model_->version; }
int64_t URLsControl::Data::Size() const { return IsExist() ? model_->size : 0; }
bool URLsControl::Data::IsExist() const { return model_->isExist; }

void URLsControl::Open() {
    Close();
    byUrl.clear();
    for (const Ptr<URLs>& row : Storage<int64_t, URLs>::Values()) {
        const auto record = New<Data>(row);
        // In both indexes the first row wins: emplace ignores a later one with the same code or
        // address.
        byCode.emplace(row->code64, record);
        if (row->url.empty()) Log::Warning(Format("row {0} of the address table has no address", row->code64));
        else byUrl.emplace(row->url, record);
    }
    areAddressesRead = true;
    // Lets WWWFile ask for sizes without knowing this class; an unknown address has size 0.
    WWWFile::SizeOf = [](const std::string& url) {
        const auto found = byUrl.find(url);
        return found == byUrl.end() ? 0 : found->second->Size();
    };
}

void URLsControl::Close() {
    areAddressesRead = false;
    byCode.clear();
}

bool URLsControl::IsOpened() { return areAddressesRead; }

Ptr<URLsControl::Data> URLsControl::Find(int64_t code) {
    const auto found = byCode.find(code);
    return found == byCode.end() ? nullptr : found->second;
}

Ptr<URLsControl::Data> URLsControl::FindExisting(std::string_view code) {
    const auto number = TryParseNumber<int64_t>(code);
    const Ptr<Data> record = number ? Find(*number) : nullptr;
    return record && record->IsExist() ? record : nullptr;
}

std::string URLsControl::FindUrl(const std::string& codeOrUrl) {
    const auto code = TryParseNumber<int64_t>(codeOrUrl);
    if (!code) return codeOrUrl;
    const Ptr<Data> record = Find(*code);
    return record ? record->Url() : "";
}

int64_t URLsControl::GetFileSize(const std::vector<Ptr<DownloadPath>>& paths) {
    std::unordered_set<int64_t> counted;
    int64_t size = 0;
    for (const Ptr<DownloadPath>& path : paths) {
        const Ptr<Data> record = path ? FindByCodeOrUrl(path->Url()) : nullptr;
        // The code tells files apart: a path with code 7 and another with the address of row 7 add
        // that size once. Null paths and unknown addresses are passed over.
        if (record && counted.insert(record->Code()).second) size += record->Size();
    }
    return size;
}

void URLsControl::AddFile(const std::string& url, const std::string& version) {
    const auto row = New<URLs>();
    row->url = url;
    row->version = version;
    // Enters the index by address alone, so Find does not see it, and the next Open drops it. When
    // it throws, the earlier record is still in place.
    if (!byUrl.emplace(url, New<Data>(row)).second) throw std::logic_error("this address is already known");
}

Ptr<WWWFile::Result> URLsControl::LoadFrom_Location(WWWFile::TYPE type, WWWFile::LocationList locations,
                                                    unsigned options, WWWFile::ORDER order,
                                                    WWWFile::OnResultCallback callback) {
    // The first location alone may hold a code; the others are passed on as they are. A code that
    // no row has becomes an empty address here.
    if (!locations.empty()) locations.front().url = FindUrl(locations.front().url);
    return WWWFile::LoadFrom_Location(type, std::move(locations), options, order, std::move(callback));
}

Ptr<WWWFile::Result> URLsControl::LoadFrom_Ram_or_File_or_Location(WWWFile::TYPE type, std::string ramKey,
                                                                   std::string filePath, std::string version,
                                                                   WWWFile::LocationList locations, unsigned options,
                                                                   WWWFile::ORDER order,
                                                                   WWWFile::OnResultCallback callback) {
    // For an existing file the table overrules the caller: its version replaces the one passed in,
    // and all locations are made anew from its address. Otherwise version and locations go on
    // unchanged.
    if (const Ptr<Data> record = locations.empty() ? nullptr : FindExisting(locations.front().url)) {
        version = record->Version();
        locations = WWWFile::Location::CreateAuto(filePath, record->Url(), version);
    }
    return WWWFile::Load(type, std::move(ramKey), std::move(filePath), std::move(version), std::move(locations),
                         options, order, std::move(callback));
}

Ptr<WWWFile::Result> URLsControl::SetCdnTexture(const Ref<RawImage>& target, const Ptr<DownloadPath>& path,
                                                Ptr<Texture> emptyTexture, WWWManaged::OnTextureCallback handleResult,
                                                bool autoSize, bool autoEnabled, WWWManaged::OnPostProcess processing) {
    // Changes the path object itself, so every holder of it sees the real address and version from
    // now on. This has to happen before WWWManaged gets the path.
    if (const Ptr<Data> record = path ? FindExisting(path->Url()) : nullptr)
        path->SetUrl(record->Url(), record->Version());
    return WWWManaged::SetCdnTexture(target, path, std::move(emptyTexture), std::move(handleResult), autoSize,
                                     autoEnabled, std::move(processing));
}

}
