#include "features/play/TestStage.h"

#include "app/frame/URLsControl.h"
#include "app/frame/VersionControl.h"
#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "data/ExtraResourceControl.h"
#include "features/cardbook/ArtistControl.h"
#include "features/music/MusicControl.h"
#include "features/play/IngameView.h"
#include "features/player/UserControl.h"
#include "features/stage/GameControl.h"
#include "native/MiniAudioCS.h"
#include "native/SeqSequencer.h"
#include "orrery/base/Format.h"
#include "world/schema/CardRows.h"

namespace kestrava {

namespace {

constexpr int lessonSong = 1005;
constexpr std::array difficulties{"easy", "normal", "hard"};

struct SampleCard {
    int grade, level;
};
constexpr std::array<SampleCard, 5> sampleDeck{{{3, 4}, {2, 5}, {4, 7}, {1, 3}, {2, 2}}};
constexpr size_t cardsOfTheTheme = 3;

// "song_crimson-noise" in the table.
std::string NameOf(const MusicEntry& music) {
    const std::string& name = music.model->analyticsData;
    return name.substr(name.find('_') + 1);
}

Ptr<MusicEntry> FindMusic(const std::string& song) {
    for (const auto& [code, music] : MusicControl::Map())
        if (NameOf(*music) == song || std::to_string(code) == song) return music;
    return nullptr;
}

Ptr<DownloadPath> PhotoOf(const ArtistEntry& artist, size_t skippedThemes) {
    for (const auto& card : Storage<int16_t, CardData>::Values())
        if (card->artist == artist.Code() && skippedThemes-- == 0)
            return AssetPathControl::ToFilePath(WWWFile::TYPE::Texture, card->cardImageSmall, "");
    return nullptr;
}

Ptr<WWWFile::Result> Fetch(const Ptr<DownloadPath>& path) {
    if (!path) return nullptr;
    return URLsControl::LoadFrom_File_or_Location(path->TextureType(), path->FilePath(), path->Version(),
                                                  path->Locations(), 0, WWWFile::ORDER::Default, {});
}

// Some stars and event notes, and a target that a good play reaches.
void AddSampleGoals(IngameLoadingDatas& datas, DIFFICULT_MODE difficult) {
    for (size_t tap = 1; tap + 1 < datas.LoadedSingleNotes.size(); ++tap) {
        if (tap % 23 == 11) datas.LoadedSingleNotes[tap]->SetSpecial(Note::SPECIAL_TYPE::Kestrava);
        else if (tap % 31 == 20) datas.LoadedSingleNotes[tap]->SetSpecial(Note::SPECIAL_TYPE::CollectEvent);
    }
    datas.LoadedMissionValue = std::array{900'000, 1'000'000, 1'200'000}.at(size_t(difficult));
    datas.LoadedRaveBonus = 1;
}

}

std::vector<std::string> TestStage::Names() {
    std::vector<std::string> names;
    for (const auto& [code, music] : MusicControl::Map())
        if (!music->model->isHidden && !std::ranges::count(names, NameOf(*music))) names.push_back(NameOf(*music));
    names.insert(names.end(), {"calibration", "tutorial"});
    return names;
}

std::optional<TestStage> TestStage::Named(const std::string& song, const std::string& difficulty) {
    TestStage stage;
    stage.music_ = MusicControl::Find(lessonSong);
    if (song.ends_with(".seq") && VersionControl::ServerType() != VersionControl::SERVER_TYPE::Real) {
        stage.kind_ = Kind::File;
        stage.chartFile_ = song;
        stage.autoPlayTick = TryParseNumber<int>(difficulty).value_or(0);
    } else if (song == "calibration" || song == "tutorial") {
        stage.kind_ = song == "tutorial" ? Kind::Tutorial : Kind::Calibration;
        const char* const chart = stage.kind_ == Kind::Tutorial ? "tutorial/tutorial.seq" : "sync/sync.seq";
        stage.chartFile_ = AssetFolders::PATH_FOLDER_BUILTIN + chart;
    } else {
        const auto level = std::ranges::find(difficulties, difficulty.empty() ? "easy" : difficulty);
        if (level == difficulties.end()) return {};
        stage.difficult = DIFFICULT_MODE(level - difficulties.begin());
        stage.music_ = FindMusic(song);
    }
    return stage.music_ ? std::optional(stage) : std::nullopt;
}

IngameSwitches TestStage::Switches() const {
    const bool isLesson = kind_ == Kind::Calibration || kind_ == Kind::Tutorial;
    IngameSwitches switches = isLesson ? IngameSwitches::ForLesson() : IngameSwitches{.EnableCollectEvent = true};
    switches.IsSyncMode = kind_ == Kind::Calibration;
    switches.IsTutorialPlay = kind_ == Kind::Tutorial;
    switches.IsLogin = UserControl::IsOpened();
    switches.CardRotation = music_->model->cardRotation;
    return switches;
}

Task TestStage::Load(TestStage stage, Ptr<IngameLoadingDatas> datas) {
    const MusicEntry& music = *stage.music_;
    std::vector<Ptr<DownloadPath>> paths;
    paths.push_back(stage.kind_ == Kind::Calibration
                        ? ExtraResourceControl::FindPath(ExtraResourceControl::AUTO_SYNC_IMAGE)
                        : music.ImagePath);
    paths.push_back(music.AlbumImagePath);
    stage.DealSampleDeck(*datas, paths);
    if (stage.kind_ == Kind::Song) co_await Install(stage.music_, stage.difficult);

    std::vector<Ptr<WWWFile::Result>> loads;
    std::ranges::transform(paths, std::back_inserter(loads), Fetch);
    stage.OpenChart(*datas);
    std::vector<Ptr<Texture>> pictures;
    for (const auto& load : loads) {
        while (load && !load->Value()->IsDone) co_yield NextFrame();
        pictures.push_back(load ? load->Value()->Texture : nullptr);
    }

    datas->LoadedBG = pictures.at(0);
    datas->LoadedPlate = {music.MusicName(), music.DisplayGroupName(), pictures.at(1)};
    for (size_t member = 0; IngameCard & card : datas->LoadedCardList) card.Photo = pictures.at(2 + member++);
    if (stage.kind_ == Kind::Song) AddSampleGoals(*datas, stage.difficult);
    datas->LoadScore({datas->LoadedPlayNoteCount, int(datas->LoadedCardList.size()), stage.difficult});
}

Task TestStage::Install(Ptr<MusicEntry> music, DIFFICULT_MODE difficult) {
    const AssetControl::PathList files{music->SoundDownloadPath, music->SeqDownloadPaths.at(size_t(difficult))};
    const auto hasFailed = New<std::optional<bool>>();
    AssetControl::DownloadMusic(files, [hasFailed](float, bool isDone, bool isFailed) {
        if (isDone || isFailed) *hasFailed = isFailed;
    });
    while (!hasFailed->has_value()) co_yield NextFrame();
    if (**hasFailed) throw std::runtime_error("the files of '" + NameOf(*music) + "' could not be fetched");
}

void TestStage::OpenChart(IngameLoadingDatas& datas) const {
    const Ptr<DownloadPath> chart = kind_ == Kind::Song ? music_->SeqDownloadPaths.at(size_t(difficult)) : nullptr;
    const Ptr<DownloadPath> sound = kind_ == Kind::Song ? music_->SoundDownloadPath : nullptr;
    try {
        datas.LoadChart(chart ? chart->FilePath() : chartFile_, IngameView::Timing(), GameControl::isAprilHardOn);
        const SEQ::SEQObject* named = datas.LoadedContext->GetObject(Chart::songObject);
        const Path file = sound ? Path(sound->FilePath()) : Path(chartFile_).replace_filename(named ? named->data : "");
        datas.LoadedAudio = MiniAudioCS::OpenOneshot(file, false);
        if (!datas.LoadedAudio) throw std::runtime_error("the song " + file.string() + " can't be played");
    } catch (...) {
        for (const auto& damaged : {chart, sound})  // the next try fetches them again
            if (damaged) WWWFile::RemoveFile(damaged->FilePath());
        throw;
    }
    for (const Note& note : datas.LoadedNotes)
        if (autoPlayTick && note.Raw.objectId == Chart::songObject && note.Raw.property > 0)
            datas.LoadedSpeed = float(note.Raw.property) / 10;
}

void TestStage::DealSampleDeck(IngameLoadingDatas& datas, std::vector<Ptr<DownloadPath>>& photos) const {
    if (!Switches().EnableCardData) return;
    for (const auto& [code, artist] : ArtistControl::Map()) {
        if (artist->GroupCode() != music_->GroupCode()) continue;
        const size_t member = datas.LoadedCardList.size();
        const auto [grade, level] = sampleDeck.at(member % sampleDeck.size());
        const auto worth = Storage<int16_t, CardBalanceData>::Find(int16_t(grade * 5 + level - 1));
        const bool hasTheme = member < cardsOfTheTheme;
        datas.LoadedCardList.push_back({IngameCard::CardType::Card, grade, level, worth->maxScore, worth->maxEnergy,
                                        hasTheme, false, artist->Name()});
        datas.LoadedCardRandomList.push_back(int(member));
        photos.push_back(PhotoOf(*artist, hasTheme ? 0 : 1 + member % 2));
    }
    Random::Shared().Shuffle(datas.LoadedCardRandomList);
}

}
