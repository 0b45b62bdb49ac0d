#include "features/stage/HiddenGameControl.h"

#include "app/frame/SceneControl.h"
#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "data/TimeControl.h"
#include "features/cards/CardItem.h"
#include "features/music/MusicControl.h"
#include "features/shared/songs/Difficulties.h"
#include "features/stage/StageResults.h"
#include "orrery/base/Random.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"

#include <map>
#include <set>

namespace kestrava {

namespace {

using ConditionTest = Delegate<bool()>;
using ConditionMaker = ConditionTest (*)(const std::string& value);  // throws for a value that it can't read

struct MinMax {
    explicit MinMax(const std::string& text) {
        const std::vector<std::string> ends = Strings::Split(text, ',');
        if (ends.size() < 2) throw FormatError("wanted two numbers, found '" + text + "'");
        min = ParseNumber<int>(ends[0]);
        max = ParseNumber<int>(ends[1]);
    }
    bool Contains(int value) const { return value >= min && value <= max; }

    int min, max;
};

template <int StageCounts::* count>
ConditionTest CountWithin(const std::string& value) {
    return [range = MinMax(value)] { return range.Contains((*GameControl::ResultsInstance).*count); };
}

ConditionTest TriesWithin(const std::string& value) {
    return [range = MinMax(value)] { return range.Contains(GameControl::ChallengeMission::BeforeCount); };
}

ConditionTest SomeGradeWithin(const std::string& value) {
    return [range = MinMax(value)] {
        return std::ranges::any_of(GameControl::ResultsInstance->CardScoresWithExistsCard,
                                   [&](const CardScore& member) { return range.Contains(int(member.Card->Grade())); });
    };
}

ConditionTest WasChallenge(const std::string& value) {
    const std::string word = Strings::ToLower(Strings::Trim(value));
    if (word != "true" && word != "false") throw FormatError("wanted True or False, found '" + value + "'");
    return [wanted = word == "true"] { return GameControl::ResultsInstance->IsChallengeMode == wanted; };
}

ConditionTest HasComposer(const std::string& name) {
    return [name] { return GameControl::SelectedMusic()->IsContainsComposer(name); };
}

ConditionTest HasComposers(const std::string& names) {
    return [names] { return GameControl::SelectedMusic()->Composer() == names; };
}

template <int16_t (*codeOf)()>
ConditionTest OneOf(const std::string& value) {
    std::set<int16_t> codes;
    for (const std::string& code : Strings::Split(value, ',')) codes.insert(ParseNumber<int16_t>(code));
    return [codes] { return codes.contains(codeOf()); };
}

int16_t PlayedGroup() { return GameControl::SelectedMusic()->GroupCode(); }

const std::map<std::string, ConditionMaker> conditionFactory{
    {"ComposerContains", HasComposer},
    {"ComposerEqual", HasComposers},
    {"ChallengeMission", WasChallenge},
    {"ChallengeCountMinMax", TriesWithin},
    {"CardGradeMinMax", SomeGradeWithin},
    {"JudgementMissMinMax", CountWithin<&StageCounts::MissCount>},
    {"JudgementGoodMinMax", CountWithin<&StageCounts::GoodCount>},
    {"JudgementPerfectMinMax", CountWithin<&StageCounts::PerfectCount>},
    {"JudgementSPerfectMinMax", CountWithin<&StageCounts::SPerfectCount>},
    {"ScoreMinMax", CountWithin<&StageCounts::TotalScore>},
    {"MaxComboMinMax", CountWithin<&StageCounts::MaxCombo>},
    {"Groups", OneOf<PlayedGroup>},
    {"Musics", OneOf<GameControl::SelectedMusicCode>},
};

std::vector<HiddenGameEntry::Condition> ParseConditions(const HiddenGameData& row) {
    std::vector<HiddenGameEntry::Condition> conditions;
    for (const std::string& line : Strings::Split(row.conditionScript, '\n')) {
        const size_t sign = line.find('=');
        if (sign == std::string::npos) continue;
        try {
            const auto maker = conditionFactory.find(line.substr(0, sign));
            if (maker == conditionFactory.end())
                throw FormatError("HIDDENGAME_NOT_FOUND_CONDITION:" + line.substr(0, sign));
            conditions.push_back({line, maker->second(line.substr(sign + 1))});
        } catch (const FormatError& error) {
            Log::Warning(Format("hidden stage {0} goes without '{1}': {2}", row.code, line, error.what()));
        }
    }
    return conditions;
}

bool IsOffered(const HiddenGameEntry& stage) {
    if (stage.Rate() <= 0 || stage.Rate() < Random::Shared().Value()) return false;
    return stage.ValidDate.Contains(TimeControl::RealTime()) &&
           std::ranges::all_of(stage.Conditions, [](const auto& condition) { return condition.Test(); });
}

}

HiddenGameEntry::HiddenGameEntry(Ptr<HiddenGameData> row)
    : TableEntry(std::move(row)),
      LoadingImagePath(AssetPathControl::ToImagePath(model->loadingImage, AssetPathControl::PATH_FOLDER_IMAGE_HIDDEN,
                                                     std::to_string(Code()))),
      ValidDate(model->timeStartAt, model->timeEndAt, 5, -5), Conditions(ParseConditions(*model)) {}

void HiddenGameControl::Open() {
    TableControl::Open();
    IsEnabled = true;
    for (const auto& [code, stage] : Map()) {
        AssetControl::AddDownloadPath(stage->LoadingImagePath);
        const Ptr<MusicEntry> music = MusicControl::Find(stage->MusicCode());
        if (!music) continue;
        AssetControl::AddDownloadPath(music->ImagePath);
        AssetControl::AddDownloadPath(music->SoundDownloadPath);
        for (const Difficult difficult : allDifficulties)
            if (stage->ForceDifficult().value_or(difficult) == difficult)
                AssetControl::AddDownloadPath(music->SeqDownloadPath(difficult));
    }
}

Ptr<HiddenGameEntry> HiddenGameControl::GetHiddenGame() {
    if (!IsEnabled || SceneControl::SceneId != SCENE_TYPE::Result) return nullptr;
    if (!GameControl::ResultsInstance || !GameControl::SelectedMusic()) return nullptr;
    for (const auto& [code, stage] : Map())
        if (stage != GameControl::SelectedHiddenGame && MusicControl::Find(stage->MusicCode()) && IsOffered(*stage))
            return stage;
    return nullptr;
}

}
