#include "features/cards/CardControl.h"

#include "app/frame/LocaleControl.h"
#include "data/AssetPathControl.h"
#include "orrery/base/Format.h"

namespace kestrava {

namespace {

using Paths = AssetPathControl;

// Files of these names are on players' disks: four have no underscore in front.
constexpr const char* frameSuffixes[5][3]{
    {"c_l", "_c_s", "_c_c"},  {"b_l", "b_s", "b_c"},    {"_a_l", "_a_s", "_a_c"},
    {"_s_l", "_s_s", "_s_c"}, {"_r_l", "_r_s", "_r_c"},
};

Ptr<DownloadPath> CardImagePath(const std::string& url, int code, const char* suffix) {
    return Paths::ToImagePath(url, Paths::PATH_FOLDER_IMAGE_CARD, std::to_string(code), suffix);
}

Vec2 ReadPosition(const std::string& text, int themeType) {
    if (text.empty()) return {};
    try {
        const Json position = Json::Parse(text);
        return {float(position["x"].AsDouble()), float(position["y"].AsDouble())};
    } catch (...) {
        Log::Caught(Format("a position of the theme type {0}", themeType));
        return {};
    }
}

}

ThemeEntry::ThemeEntry(Ptr<ThemeData> row)
    : TableEntry(std::move(row)),
      SmallNameImagePath(Paths::ToImagePath(model->nameImageSmall, Paths::PATH_FOLDER_IMAGE_THEME_NAME,
                                            std::to_string(Code()), "_s")) {}

std::string ThemeEntry::Name() const { return LocaleControl::GetString(model->localeName); }

ThemeTypeEntry::ThemeTypeEntry(Ptr<ThemeTypeData> row) : TableEntry(std::move(row)) {
    const std::string name = std::to_string(Code());
    const std::array grades{&model->gradeC, &model->gradeB, &model->gradeA, &model->gradeS, &model->gradeR};
    for (size_t grade = 0; grade < grades.size(); ++grade)
        for (size_t size = 0; size < std::min(grades[grade]->size(), frames_[grade].size()); ++size)
            frames_[grade][size] = Paths::ToImagePath(
                grades[grade]->at(size), Paths::PATH_FOLDER_IMAGE_THEME_TYPE_GRADE, name, frameSuffixes[grade][size]);

    if (!model->backgroundImage.empty())
        BackgroundImagePath = Paths::ToImagePath(model->backgroundImage, Paths::PATH_FOLDER_IMAGE_THEME_TYPE_BG, name);
    const int count = std::min<int>(model->animationCount.value_or(0), int(model->backgroundAnimation.size()));
    for (int i = 0; i < count; ++i)
        BackgroundAnimImagePath.push_back(Paths::ToImagePath(model->backgroundAnimation[size_t(i)],
                                                             Paths::PATH_FOLDER_IMAGE_THEME_TYPE_BG_ANIM, name,
                                                             Format("_{0}", i)));

    EmblemPosition = ReadPosition(model->emblemPosition, Code());
    NamePosition = ReadPosition(model->namePosition, Code());
    ThemePosition = ReadPosition(model->themePosition, Code());
}

Ptr<DownloadPath> ThemeTypeEntry::GetGradeImagePath(CardGrade grade, TYPE type) const {
    return grade >= CardGrade::C && grade <= CardGrade::R ? frames_[size_t(grade)][size_t(type)] : nullptr;
}

CardEntry::CardEntry(Ptr<CardData> row)
    : TableEntry(std::move(row)), SmallImagePath(CardImagePath(model->cardImageSmall, Code(), "_s")),
      LargeImagePath(CardImagePath(model->cardImageLarge, Code(), "_l")) {
    if (IsMaterial()) return;
    Group = GroupControl::Find(model->group);
    Artist = ArtistControl::Find(model->artist);
    Theme = ThemeControl::Find(model->theme);
    if (Theme) ThemeType = ThemeTypeControl::Find(Theme->model->themeTypeCode);
}

}
