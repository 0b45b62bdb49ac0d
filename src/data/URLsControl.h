#pragma once

#include "data/files/WWWManaged.h"

namespace kestrava {

struct URLs;

/// An address in a table may be a number: a code of the address table, which also knows version and size.
/// Loads that come through here have a code in their first location replaced.
class URLsControl {
public:
    class Data {
    public:
        explicit Data(Ptr<URLs> model) : model_(std::move(model)) {}

        int64_t Code() const;
        const std::string& Url() const;
        const std::string& Version() const;
        int64_t Size() const;  // 0 for a file that does not exist
        bool IsExist() const;

    private:
        Ptr<URLs> model_;
    };

    static void Open();
    static void Close();
    static bool IsOpened();

    static Ptr<Data> Find(int64_t code);  // absent while it is closed
    /// The record that a text names by its code, if that file exists.
    static Ptr<Data> FindExisting(std::string_view code);
    /// What is no number stays as it is; an unknown code is the empty address.
    static std::string FindUrl(const std::string& codeOrUrl);
    /// In bytes. A file that is named twice, by code or by address, counts once.
    static int64_t GetFileSize(const std::vector<Ptr<DownloadPath>>& paths);
    /// Not used by this game. Adds an address that no row has; one that is known throws.
    static void AddFile(const std::string& url, const std::string& version);

    static Ptr<WWWFile::Result> LoadFrom_Location(WWWFile::TYPE type, WWWFile::LocationList locations, unsigned options,
                                                  WWWFile::ORDER order, WWWFile::OnResultCallback callback);
    // These leave a code alone whose file does not exist.
    static Ptr<WWWFile::Result> LoadFrom_File_or_Location(WWWFile::TYPE type, std::string filePath, std::string version,
                                                          WWWFile::LocationList locations, unsigned options,
                                                          WWWFile::ORDER order, WWWFile::OnResultCallback callback) {
        return LoadFrom_Ram_or_File_or_Location(type, "", filePath, version, locations, options, order, callback);
    }
    static Ptr<WWWFile::Result> LoadFrom_Ram_or_File_or_Location(WWWFile::TYPE type, std::string ramKey,
                                                                 std::string filePath, std::string version,
                                                                 WWWFile::LocationList locations, unsigned options,
                                                                 WWWFile::ORDER order,
                                                                 WWWFile::OnResultCallback callback);
    static Ptr<WWWFile::Result> SetCdnTexture(const Ref<RawImage>& target, const Ptr<DownloadPath>& path,
                                              Ptr<Texture> emptyTexture = {},
                                              WWWManaged::OnTextureCallback handleResult = {}, bool autoSize = false,
                                              bool autoEnabled = false, WWWManaged::OnPostProcess processing = {});
};

}
