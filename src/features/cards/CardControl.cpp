#include "features/cards/CardControl.h"

#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "data/ExtraResourceControl.h"
#include "data/TimeControl.h"
#include "data/tables/ListInCell.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/CardBookTuning.h"
#include "orrery/base/text/Format.h"
#include "world/schema/Term.h"

namespace kestrava {

namespace {

using Paths = AssetPathControl;

// Files of these names are on players' disks: four have no underscore in front.
constexpr const char* frameSuffixes[5][3]{
    {"c_l", "_c_s", "_c_c"},  {"b_l", "b_s", "b_c"},    {"_a_l", "_a_s", "_a_c"},
    {"_s_l", "_s_s", "_s_c"}, {"_r_l", "_r_s", "_r_c"},
};

/// The path of one of a row's pictures, which the title then downloads.
Ptr<DownloadPath> WantedImage(const std::string& url, const AssetPath& folder, int code,
                              const std::string& suffix = "") {
    const Ptr<DownloadPath> path = Paths::ToImagePath(url, folder, std::to_string(code), suffix);
    AssetControl::AddDownloadPath(path);
    return path;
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

ThemeEntry::ThemeEntry(Ptr<ThemeData> row) : TableEntry(std::move(row)) {
    const auto leadToStore = ListInCell<int16_t>(CardBookTuning::BadgeGo);
    for (const int16_t mark : ListInCell<int16_t>(model->cardbookMarkCode)) {
        CardBookMarkList.push_back(ExtraResourceControl::FindPath(mark));
        CardBookGoList.push_back(std::ranges::count(leadToStore, mark) > 0);
    }
}

std::string ThemeEntry::Name() const { return LocaleControl::GetString(model->localeName); }

ThemeTypeEntry::ThemeTypeEntry(Ptr<ThemeTypeData> row) : TableEntry(std::move(row)) {
    const std::array grades{&model->gradeC, &model->gradeB, &model->gradeA, &model->gradeS, &model->gradeR};
    for (size_t grade = 0; grade < grades.size(); ++grade)
        for (size_t size = 0; size < std::min(grades[grade]->size(), frames_[grade].size()); ++size)
            frames_[grade][size] = WantedImage(grades[grade]->at(size), Paths::PATH_FOLDER_IMAGE_THEME_TYPE_GRADE,
                                               Code(), frameSuffixes[grade][size]);

    if (!model->backgroundImage.empty())
        BackgroundImagePath = WantedImage(model->backgroundImage, Paths::PATH_FOLDER_IMAGE_THEME_TYPE_BG, Code());
    for (int i = 0; i < std::min(AnimationCount(), int(model->backgroundAnimation.size())); ++i)
        BackgroundAnimImagePath.push_back(WantedImage(model->backgroundAnimation[size_t(i)],
                                                      Paths::PATH_FOLDER_IMAGE_THEME_TYPE_BG_ANIM, Code(),
                                                      Format("_{0}", i)));

    EmblemPosition = ReadPosition(model->emblemPosition, Code());
    NamePosition = ReadPosition(model->namePosition, Code());
    ThemePosition = ReadPosition(model->themePosition, Code());
}

Ptr<DownloadPath> ThemeTypeEntry::GetGradeImagePath(CardGrade grade, TYPE type) const {
    return grade >= CardGrade::C && grade <= CardGrade::R ? frames_[size_t(grade)][size_t(type)] : nullptr;
}

CardEntry::CardEntry(Ptr<CardData> row)
    : TableEntry(std::move(row)),
      SmallImagePath(WantedImage(model->cardImageSmall, Paths::PATH_FOLDER_IMAGE_CARD, Code(), "_s")),
      LargeImagePath(WantedImage(model->cardImageLarge, Paths::PATH_FOLDER_IMAGE_CARD, Code(), "_l")) {
    if (IsMaterial()) return;
    for (const auto& [grade, images] : {std::pair{CardGrade::S, &model->gradeS}, {CardGrade::R, &model->gradeR}})
        for (size_t size = 0; size < images->size(); ++size)
            ownPhotos_[{grade, size == 0}] =
                Paths::ToImagePath(images->at(size), Paths::PATH_FOLDER_IMAGE_CARD, std::to_string(Code()),
                                   frameSuffixes[size_t(grade)][size]);
    for (const std::string& image : model->closeUps)
        closeUps_.push_back(Paths::ToImagePath(image, Paths::PATH_FOLDER_IMAGE_CARD, std::to_string(Code()),
                                               Format("_full_{0}", closeUps_.size())));
    Group = GroupControl::Find(GroupCode());
    if (Group) GroupIndex = Group->Index();
    Artist = ArtistControl::Find(ArtistCode());
    Theme = ThemeControl::Find(ThemeCode());
    if (Theme) ThemeType = ThemeTypeControl::Find(Theme->ThemeTypeCode());
}

Ptr<DownloadPath> CardEntry::PhotoPath(CardGrade grade, ThemeTypeEntry::TYPE size) const {
    const bool isLarge = size == ThemeTypeEntry::TYPE::Large;
    const auto own = ownPhotos_.find({grade, isLarge});
    if (own != ownPhotos_.end()) return own->second;
    return isLarge ? LargeImagePath : SmallImagePath;
}

Ptr<DownloadPath> CardEntry::CloseUpPath(CardGrade grade) const {
    const size_t index = grade == CardGrade::R ? 2 : grade == CardGrade::S ? 1 : 0;
    return index < closeUps_.size() ? closeUps_[index] : nullptr;
}

Ptr<Term> CardEntry::DisplayTerm() const { return TypeUtility::ToTerm(*model, 5, -5); }

bool CardEntry::WithinPeriod() const {
    TimeSpan remaining;
    return TimeControl::WithinPeriod(StartAt(), EndAt(), remaining);
}

int CardEntry::CompareTo(const Ptr<CardEntry>& other) const {
    return other ? (ArtistIndex() - other->ArtistIndex()) * 10'000 + ThemeCode() - other->ThemeCode() : 1;
}

CardControl::CardList CardControl::FindAll(const Delegate<bool(const CardEntry&)>& isWanted) {
    CardList found;
    for (const auto& [code, card] : Map())
        if (isWanted(*card)) found.push_back(card);
    return found;
}

CardControl::CardList CardControl::FindToCardList(int groupCode) {
    return FindAll([=](const CardEntry& card) { return card.GroupCode() == groupCode; });
}

CardControl::CardList CardControl::FindThemeToCardList(int themeCode) {
    return FindAll([=](const CardEntry& card) { return card.ThemeCode() == themeCode; });
}

CardControl::CardList CardControl::FindRehearsalCardList(int groupCode) {
    return FindAll([=](const CardEntry& card) {
        return card.GroupCode() == groupCode && card.Theme && card.Theme->RehearsalTheme();
    });
}

}
