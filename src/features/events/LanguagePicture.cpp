#include "features/events/LanguagePicture.h"

#include "data/texts/LocaleControl.h"

namespace kestrava {

LanguagePicture::LanguagePicture(const std::vector<std::string>& addresses, const AssetPath& folder, int code,
                                 const std::string& suffix) {
    constexpr const char* endings[] = {"_ko", "_en", "_ja"};
    for (size_t i = 0; i < std::min(addresses.size(), paths_.size()); ++i)
        paths_[i] = AssetPathControl::ToImagePath(addresses[i], folder, std::to_string(code), suffix + endings[i]);
}

const Ptr<DownloadPath>& LanguagePicture::Get() const {
    const Language language = LocaleControl::TextLanguage();
    if (language == Language::jaJP && paths_[2]) return paths_[2];
    return paths_[language == Language::zhTW ? 0 : 1];
}

}
