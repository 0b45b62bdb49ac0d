#include "features/play/TestPlay.h"

#include "app/frame/SceneControl.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/Fade.h"
#include "data/AssetControl.h"
#include "data/VersionControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cards/GroupItem.h"
#include "features/music/MusicControl.h"
#include "features/play/IngameView.h"
#include "features/stage/GameControl.h"
#include "foundation/ProjectInfo.h"
#include "native/SeqContext.h"
#include "native/SystemControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "world/schema/Chart.h"

namespace kestrava {

namespace {

constexpr int quitText = 630400064, failedText = 630400065, damagedText = 630400066, songsText = 630400067;
constexpr std::array difficultyNames{"easy", "normal", "hard"};

PerRun<std::optional<TestPlay>> currentTestPlay;

// "song_crimson-noise" in the table.
std::string NameOf(const MusicEntry& music) {
    return music.AnalyticsData().substr(music.AnalyticsData().find('_') + 1);
}

Ptr<MusicEntry> FindMusic(const std::string& song) {
    for (const auto& [code, music] : MusicControl::Map())
        if (NameOf(*music) == song || std::to_string(code) == song) return music;
    return nullptr;
}

void TellAndQuit(const std::string& message) {
    Popup::Params params = PopupTexts{.title = failedText, .ok = quitText}.ToParams();
    params.icon = "ic-note";
    params.message = message;
    params.useBtnX = false;
    Fade::Close();
    ViewControl::OpenNoticePopup(params, [](bool) { SystemControl::Quit(); });
}

/// Cards of all grades, of which three share a theme.
Ptr<GroupItem> SampleDeck(const Ptr<GroupEntry>& group) {
    constexpr std::pair<CardGrade, int> worths[]{
        {CardGrade::S, 4}, {CardGrade::A, 5}, {CardGrade::R, 7}, {CardGrade::B, 3}, {CardGrade::A, 2}};
    constexpr size_t cardsOfTheTheme = 3;
    CardItems deck;
    for (const Ptr<ArtistEntry>& artist : group->ArtistList) {
        const auto cards = CardControl::FindAll([&](const CardEntry& card) { return card.Artist == artist; });
        const size_t seat = deck.size(), theme = seat < cardsOfTheTheme ? 0 : 1 + seat % 3;
        const auto [grade, level] = worths[seat % std::size(worths)];
        const Ptr<CardItem> card = deck.emplace_back(New<CardItem>(cards.at(theme % cards.size()), grade, level));
        card->Raw->score = card->FindBalanceData()->maxScore;
        card->Raw->energy = card->FindBalanceData()->maxEnergy;
        card->Raw->isEquip = true;
    }
    return New<GroupItem>(group, deck);
}

// Some stars and event notes, and a target that a good play reaches.
void AddSampleGoals(IngameLoadingDatas& datas, Difficult difficult) {
    for (size_t tap = 1; tap + 1 < datas.LoadedSingleNotes.size(); ++tap) {
        if (tap % 23 == 11) datas.LoadedSingleNotes[tap]->SetSpecial(Note::SPECIAL_TYPE::Kestrava);
        else if (tap % 31 == 20) datas.LoadedSingleNotes[tap]->SetSpecial(Note::SPECIAL_TYPE::CollectEvent);
    }
    datas.LoadedMissionValue = std::array{900'000, 1'000'000, 1'200'000}.at(size_t(difficult));
    datas.LoadedRaveBonus = 1;
    IngameView::Switches.EnableCollectEvent = true;
}

}

const std::optional<TestPlay>& TestPlay::Current() { return currentTestPlay; }

std::vector<std::string> TestPlay::Names() {
    std::vector<std::string> names;
    for (const auto& [code, music] : MusicControl::Map())
        if (!music->IsHidden() && !std::ranges::count(names, NameOf(*music))) names.push_back(NameOf(*music));
    names.insert(names.end(), {"calibration", "tutorial"});
    return names;
}

std::optional<TestPlay> TestPlay::Named(const std::string& song, const std::string& difficulty) {
    TestPlay play;
    play.musicCode_ = ProjectInfo::InGameTutorialInfo::MUSIC_CODE;
    if (song.ends_with(".seq") && VersionControl::ServerType() != VersionControl::SERVER_TYPE::Real) {
        play.kind_ = Kind::File;
        play.chartFile = song;
        play.autoPlayTick = TryParseNumber<int>(difficulty).value_or(0);
    } else if (song == "calibration" || song == "tutorial") {
        play.kind_ = song == "tutorial" ? Kind::Tutorial : Kind::Calibration;
    } else {
        const auto level = std::ranges::find(difficultyNames, difficulty.empty() ? "easy" : difficulty);
        const Ptr<MusicEntry> music = FindMusic(song);
        if (level == difficultyNames.end() || !music) return {};
        play.difficult_ = Difficult(level - difficultyNames.begin());
        play.musicCode_ = music->Code();
    }
    return play;
}

void TestPlay::Open(const std::string& song, const std::string& difficulty) {
    currentTestPlay = Named(song, difficulty);
    if (currentTestPlay) return currentTestPlay->Begin();
    const std::string names = Strings::Join(Names(), ", ");
    Log::Error(Format("wanted one of {0} and easy, normal or hard, found '{1}' '{2}'", names, song, difficulty));
    TellAndQuit(LocaleControl::GetString(songsText) + "\n" + names);
}

void TestPlay::Begin() const {
    using enum GameControl::PLAYMODE_TYPE;
    const Ptr<MusicEntry> music = MusicControl::Find(musicCode_);
    GameControl::PlayMode = kind_ == Kind::Tutorial ? Tutorial : kind_ == Kind::Calibration ? AutoSync : Game;
    GameControl::SetSelectedMusicCode(musicCode_);
    GameControl::SetSelectedDifficult(difficult_);
    GameControl::LentDeck = SampleDeck(music->Group);
    const auto load = [] { Fade::Out(Fade::black, 0.01f, [] { SceneControl::OpenScene(SCENE_TYPE::IngameLoading); }); };
    if (kind_ != Kind::Song) return load();
    AssetControl::DownloadMusic(music->InstallPaths(), [load](float, bool isDone, bool isFailed) {
        if (isFailed) TellAndQuit(LocaleControl::GetString(damagedText));
        else if (isDone) load();
    });
}

void TestPlay::SetUp(IngameView& view, IngameLoadingDatas& datas) const {
    if (kind_ == Kind::Song) AddSampleGoals(datas, difficult_);
    if (!autoPlayTick) return;
    view.IsAutoPlay = true;
    view.TestPlayTime = datas.LoadedContext->TickToSec(*autoPlayTick);
    for (const Note& note : datas.LoadedNotes)
        if (note.Raw.objectId == Chart::songObject && note.Raw.property > 0)
            datas.LoadedSpeed = float(note.Raw.property) / 10;
}

}
