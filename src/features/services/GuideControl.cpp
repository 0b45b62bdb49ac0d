#include "features/services/GuideControl.h"

#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "data/texts/LocaleControl.h"
#include "features/livetheme/LiveThemeTuning.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

GuideEntry::GuideEntry(Ptr<HelpData> row)
    : TableEntry(std::move(row)), chinese_(Read(model->contentsKR, "kr")), others_(Read(model->contentsUS, "us")) {
    for (const Ptr<DownloadPath>& path : ContentsImagePath()) AssetControl::AddDownloadPath(path);
}

GuideEntry::Slot GuideEntry::Read(const std::string& text, const char* suffix) const {
    Slot slot;
    try {
        slot.contents = FromJson<std::vector<Contents>>(Json::Parse(text));
    } catch (const JsonError& error) {
        Log::Warning(Format("the paragraphs of the guide's entry {0}: {1}", Code(), error.what()));
    }
    for (const Contents& paragraph : slot.contents)
        slot.paths.push_back(AssetPathControl::ToImagePath(paragraph.image, AssetFolders::PATH_FOLDER_IMAGE_GUIDE,
                                                           std::to_string(Code()),
                                                           Format("_{0}_{1}", slot.paths.size(), suffix)));
    return slot;
}

const GuideEntry::Slot& GuideEntry::InUse() const {
    return LocaleControl::LanguageBuiltInType() == Language::zhTW ? chinese_ : others_;
}

std::string GuideEntry::GroupName() const { return LocaleControl::GetString(int(model->groupName)); }
std::string GuideEntry::TabTitle() const { return LocaleControl::GetString(int(model->tabTitle)); }
std::string GuideEntry::ContentTitle() const { return LocaleControl::GetString(int(model->contentTitle)); }

void GuideControl::Open() {
    Close();
    isOpened_ = true;
    for (const Ptr<HelpData>& row : Storage<int16_t, HelpData>::Values()) {
        if (GuideType(row->code) == GuideType::LiveTheme && !LiveThemeTuning::IsLiveThemeOpen) continue;
        Map.try_emplace(row->code, New<Data>(row));
        if (std::ranges::count(MenuList, row->group) == 0) MenuList.push_back(row->group);
    }
}

void GuideControl::Close() {
    isOpened_ = false;
    Map.clear();
    MenuList.clear();
    DisplayList.clear();
}

void GuideControl::UpdateDisplayList(int group) {
    DisplayList.clear();
    for (const auto& [code, entry] : Map)
        if (entry->Group() == group) DisplayList.push_back(entry);
    std::ranges::stable_sort(DisplayList, {}, [](const Ptr<Data>& entry) { return entry->Index(); });
}

}
