#pragma once

#include "data/DownloadPath.h"
#include "data/files/AssetFolders.h"

#include <span>

namespace kestrava {

/// Turns the address in a table row into the path by which its file is fetched and kept.
///
///     AssetPathControl::ToImagePath(row->album, AssetPathControl::PATH_FOLDER_IMAGE_ALBUM, std::to_string(row->code))
class AssetPathControl : public AssetFolders {
public:
    /// Builds the paths of one kind of media. The file is folder + filename + suffix + ending.
    struct Builder {
        WWWFile::TYPE type;
        const char* ending;

        Ptr<DownloadPath> operator()(const std::string& url, const AssetPath& folder, const std::string& filename,
                                     const std::string& suffix = "") const {
            return ToPath(type, url, folder, filename, suffix, ending);
        }
    };

    static constexpr Builder ToImagePath{WWWFile::TYPE::Texture, ".i.bytes"},
        ToImageReversePath{WWWFile::TYPE::ReverseTexture, ".i.bytes"}, ToVideoPath{WWWFile::TYPE::Bytes, "v.mp4"},
        ToVideoReversePath{WWWFile::TYPE::ReverseVideo, ".v.bytes"}, ToSoundPath{WWWFile::TYPE::Bytes, ".a.bytes"},
        ToBinaryPath{WWWFile::TYPE::Bytes, ".b.bytes"}, ToSeqPath{WWWFile::TYPE::Bytes, ".seq"};

    /// `url` may be a code of the address table; what follows its "?" is the version. Without a name nothing is kept.
    static Ptr<DownloadPath> ToPath(WWWFile::TYPE type, const std::string& url, const AssetPath& folder,
                                    const std::string& filename, const std::string& suffix, const std::string& ending);
    /// The same for a file that has its name already.
    static Ptr<DownloadPath> ToFilePath(WWWFile::TYPE type, const std::string& url, std::string filePath);
    /// A variant of a picture: "…/banner.png?v=3" becomes "…/banner_enUS.png?v=3".
    static std::string ConvertImageURL(const std::string& imageURL, const std::string& suffix);

    /// Where the downloaded table of a row type is kept: `TableFile("GroupData")`.
    static std::string TableFile(std::string_view rowType);
    /// The packed sounds, charts and videos, from the packed folder.
    static std::span<const char* const> STREAMING_ASSET_RESOURCE();
};

}
