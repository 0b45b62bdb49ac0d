#pragma once

#include "data/AssetPathControl.h"

namespace kestrava {

/// A picture with words in it. Its row has two addresses: the first for Traditional Chinese, the second for all others.
class LanguagePicture {
public:
    LanguagePicture(const std::vector<std::string>& addresses, const AssetPath& folder, int code,
                    const std::string& suffix = "");

    /// That of the player's language; absent where the row has none.
    const Ptr<DownloadPath>& Get() const;

private:
    std::array<Ptr<DownloadPath>, 2> paths_;
};

}
