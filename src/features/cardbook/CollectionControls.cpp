#include "features/cardbook/CollectionControls.h"

#include "data/texts/LocaleControl.h"
#include "features/cardbook/CardBookControl.h"
#include "foundation/BusKeys.h"

namespace kestrava {

namespace {

void StandOn(CollectionAchievementDataControl::Track& track, int16_t code) {
    const auto& ladder = track.AchievementList;
    const auto rung = std::ranges::find(ladder, code, &CollectionAchievementEntry::Code);
    track.UserLevelCode = code;
    track.AllClear = rung == ladder.end();
    track.CurrentIndex = size_t(rung - ladder.begin()) - (track.AllClear && !ladder.empty());
}

}

std::string CollectionAchievementEntry::MissionLocale() const { return LocaleControl::GetString(model->missionLocale); }

void CollectionAchievementDataControl::Open() {
    Close();
    TableControl::Open();
    for (const auto& [code, rung] : Map()) {
        const auto type = size_t(rung->CollectionPointType());
        if (type < tracks_.size()) tracks_[type].AchievementList.push_back(rung);
        else Log::Error("collection TYPE ERROR");
    }
    for (Track& track : tracks_) std::ranges::stable_sort(track.AchievementList, {}, &Data::Level);
}

void CollectionAchievementDataControl::Close() {
    TableControl::Close();
    for (Track& track : tracks_) {
        track.AchievementList.clear();
        track.AllClear = false;
    }
}

Ptr<CollectionAchievementEntry> CollectionAchievementDataControl::CurrentLevel(TYPE type) {
    const Track& track = TrackOf(type);
    return track.CurrentIndex < track.AchievementList.size() ? track.AchievementList[track.CurrentIndex] : nullptr;
}

void CollectionAchievementDataControl::SetAchievement(int16_t cardCode, int16_t themeCode, int userBuff) {
    StandOn(tracks_[size_t(TYPE::CARD)], cardCode);
    StandOn(tracks_[size_t(TYPE::THEME)], themeCode);
    CardBookThemeBuffBonusScore = userBuff;
}

void CollectionAchievementDataControl::SetNextLevel(TYPE type) {
    Track& track = tracks_.at(size_t(type));
    if (track.CurrentIndex + 1 >= track.AchievementList.size()) track.AllClear = true;
    else track.UserLevelCode = track.AchievementList[++track.CurrentIndex]->Code();
    CardBookControl::CheckCollectionNewMark();
    CardBookBus::Notify(BusKey::CardBookCollection, true);
}

void CollectionPointDataControl::Open() {
    Close();
    TableControl::Open();
    for (const auto& [code, point] : Map()) {
        if (point->CollectionPointType() != int(CollectionAchievementDataControl::TYPE::THEME)) continue;
        BasicGradePoint[point->Grade()] = point->PointValue();
        ThemeTotalPoint += point->PointValue();
    }
}

void CollectionPointDataControl::Close() {
    TableControl::Close();
    BasicGradePoint.clear();
    ThemeTotalPoint = 0;
}

}
