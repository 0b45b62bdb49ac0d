#include "features/goods/store/Catalogue.h"

#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "data/TimeControl.h"
#include "data/VersionControl.h"
#include "data/texts/LocaleControl.h"

namespace kestrava {

StorePicture::StorePicture(const std::vector<std::string>& names, const AssetPath& folder, int code,
                           const std::string& suffix) {
    if (names.empty()) return;
    if (names.size() < branches_.size())
        throw std::invalid_argument("wanted two pictures, found only " + names.front());
    branches_[0] = {names[0], &folder, std::to_string(code) + "_ko" + suffix};
    branches_[1] = {names[1], &folder, std::to_string(code) + "_en" + suffix};
}

StorePicture::StorePicture(std::array<std::string, 2> names, const AssetPath& folderKR, const AssetPath& folderUS,
                           int code)
    : branches_{Branch{names[0], &folderKR, std::to_string(code)}, Branch{names[1], &folderUS, std::to_string(code)}} {}

Ptr<DownloadPath> StorePicture::Path() const {
    const Branch& branch = branches_[LocaleControl::LanguageBuiltInType() == Language::zhTW ? 0 : 1];
    if (!branch.path && !branch.name.empty())
        branch.path = AssetPathControl::ToImagePath(branch.name, *branch.folder, branch.file);
    return branch.path;
}

void StorePicture::Register() const { AssetControl::AddDownloadPath(Path()); }

DateTime StoreRules::Now() { return TimeControl::CurrentTime(); }

bool StoreRules::IsForThisDevice(std::optional<Channel> target) {
    return target == VersionControl::TargetDevice() || target == Channel::COMMON;
}

DateTime StoreRules::ToDate(std::optional<int64_t> unixMs) { return TimeExtension::MsToDateTime(unixMs.value_or(0)); }

std::vector<int16_t> StoreRules::ToCodes(const std::string& cell) {
    return cell.empty() ? std::vector<int16_t>() : FromJson<std::vector<int16_t>>(Json::Parse(cell), Reading::Strict);
}

bool StoreRules::BeganSince(DateTime start, const std::string& checktime) {
    std::string digits = checktime;
    std::ranges::replace(digits, '/', '-');
    return start <= Now() && start > DateTime::TryParse(digits).value_or(DateTime::MinValue());
}

}
