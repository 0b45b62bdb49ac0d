#include "features/events/LanguagePicture.h"

#include "app/frame/LocaleControl.h"

namespace kestrava {

LanguagePicture::LanguagePicture(const std::vector<std::string>& addresses, const AssetPath& folder, int code,
                                 const std::string& suffix) {
    constexpr const char* endings[] = {"_ko", "_en"};
    for (size_t i = 0; i < std::min(addresses.size(), paths_.size()); ++i)
        paths_[i] = AssetPathControl::ToImagePath(addresses[i], folder, std::to_string(code), suffix + endings[i]);
}

const Ptr<DownloadPath>& LanguagePicture::Get() const {
    return paths_[LocaleControl::LanguageBuiltInType() == Language::zhTW ? 0 : 1];
}

}
