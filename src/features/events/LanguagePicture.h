#pragma once

#include "data/AssetPathControl.h"

namespace kestrava {

/// A picture with words in it. Its row has an address for Traditional Chinese, one for all other languages, and where
/// it likes a third for Japanese.
class LanguagePicture {
public:
    LanguagePicture(const std::vector<std::string>& addresses, const AssetPath& folder, int code,
                    const std::string& suffix = "");

    /// That of the player's language; absent where the row has none.
    const Ptr<DownloadPath>& Get() const;

private:
    std::array<Ptr<DownloadPath>, 3> paths_;
};

}
