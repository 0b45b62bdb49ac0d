#include "features/stage/loading/StageLoader.h"

#include "client/Client.h"
#include "data/AssetControl.h"
#include "data/DownloadPath.h"
#include "data/files/FileJob.h"
#include "features/cards/GroupItem.h"
#include "features/events/CollectEventControl.h"
#include "features/music/MusicEntry.h"
#include "features/play/IngameView.h"
#include "features/play/TestPlay.h"
#include "features/stage/GameControl.h"
#include "features/stage/StarLeagueFee.h"
#include "foundation/SystemExtension.h"
#include "native/MiniAudioCS.h"
#include "native/SeqContext.h"
#include "orrery/base/Random.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/time/Time.h"
#include "world/schema/Chart.h"

namespace kestrava {

using PlayMode = GameControl::PLAYMODE_TYPE;

StageLoader::StageLoader(IngameLoadingDatas& datas)
    : datas_(datas), music_(GameControl::SelectedMusic()),
      deck_(GameControl::PlayMode == PlayMode::Tutorial ? nullptr : GameControl::DeckFor(*music_)) {}

/// Absent for a chart that is no download.
Ptr<DownloadPath> StageLoader::ChartPath() const {
    const bool isGiven = GameControl::IsLesson() || (TestPlay::Current() && !TestPlay::Current()->chartFile.empty());
    return isGiven ? nullptr : music_->SeqDownloadPath(GameControl::SelectedDifficult());
}

std::string StageLoader::ChartFile() const {
    if (ChartPath()) return DownloadPath::GetFileInstalledUri(ChartPath(), true);
    if (!GameControl::IsLesson()) return TestPlay::Current()->chartFile;
    return AssetFolders::PATH_FOLDER_BUILTIN +
           (GameControl::PlayMode == PlayMode::Tutorial ? "tutorial/tutorial.seq" : "sync/sync.seq");
}

// A chart that is no download names its sound, which lies beside it.
Task StageLoader::OpenSong() {
    startTime_ = Time::Now();
    try {
        datas_.LoadChart(ChartFile(), IngameView::Timing(), GameControl::isAprilHardOn && !GameControl::IsLesson());
        const SEQ::SEQObject* const named = datas_.LoadedContext->GetObject(Chart::songObject);
        const std::string sound = ChartPath() ? DownloadPath::GetFileInstalledUri(music_->SoundDownloadPath, true)
                                              : Path(ChartFile()).replace_filename(named ? named->data : "").string();
        Ptr<MiniAudioCS> audio;
        FileJob decoding([&] { audio = MiniAudioCS::OpenOneshot(sound, false); });
        co_await decoding.Await();
        if (!audio) throw std::runtime_error("the song " + sound + " can't be played");
        datas_.LoadedAudio = audio;
    } catch (...) {
        if (ChartPath())
            for (const auto& damaged : {ChartPath(), music_->SoundDownloadPath})
                WWWFile::RemoveFile(damaged->FilePath());
        throw;
    }
}

Task StageLoader::Load() {
    struct LoadingData {
        float progressEnd;
        Task (StageLoader::*func)();
    };
    static constexpr LoadingData steps[]{
        {0.2f, &StageLoader::RequestPictures},  {0.375f, &StageLoader::BindPictures},
        {0.7f, &StageLoader::LoadSoundEffects}, {0.775f, &StageLoader::MarkSpecialNotes},
        {0.8f, &StageLoader::LoadScore},        {0.95f, &StageLoader::Hold},
    };
    constexpr int mostPlays = 99'999'999;
    GameControl::SetPlayCount(std::min(GameControl::PlayCount(), mostPlays - 1) + 1);

    // While the work is quick the gauge hardly moves: it then runs evenly through the last step.
    float target = 0.025f;
    for (const LoadingData& data : steps) {
        const float previous = data.func == &StageLoader::Hold ? data.progressEnd : target;
        target = MathHelper::CalculateATS(float(startTime_), delayManual, data.progressEnd, previous);
        SetupProgress(target);
        for (Task step = (this->*data.func)(); step.Step();) {
            do co_yield NextFrame();
            while (Client::isPaused());
        }
        if (hasLostConnection_) co_return;
    }
}

void StageLoader::SetupProgress(float next) {
    progressBegin_ = Progress();
    progressNext_ = next;
    progressSubTask_ = 0;
}

Task StageLoader::LoadSoundEffects() {
    constexpr int count = int(INGAME_SFX::MaxNum);
    for (int effect = 0; effect < count; ++effect) {
        datas_.LoadedIngameSfxs.push_back(IngameView::OpenSfx(INGAME_SFX(effect)));
        UpdateSubProgress(float(effect + 1) / count);
        co_yield NextFrame();
    }
}

Task StageLoader::MarkSpecialNotes() {
    using enum Note::SPECIAL_TYPE;
    if (GameControl::IsKestravaLeague()) SetSpecialNote(datas_.LoadedSingleNotes, Kestrava, Client::starNoteCount);
    if (IngameView::Switches.EnableCollectEvent)
        SetSpecialNote(datas_.LoadedSingleNotes, CollectEvent,
                       CollectEventControl::NoteCount(GameControl::SelectedDifficult()));
    co_yield NextFrame();
}

int StageLoader::SetSpecialNote(std::span<Note* const> taps, Note::SPECIAL_TYPE type, int count) {
    int marked = 0;
    for (int repeats = 0; taps.size() >= 3 && marked < count && repeats <= count;) {
        Note& note = *taps[size_t(Random::Shared().Range(1, int(taps.size()) - 1))];
        ++(note.IsSpecial() ? repeats : marked);
        if (!note.IsSpecial()) note.SetSpecial(type);
    }
    Log::Info(Format("special note: type - {0}, {1} of {2}",
                     type == Note::SPECIAL_TYPE::Kestrava ? "Kestrava" : "CollectEvent", marked, count));
    return marked;
}

Task StageLoader::LoadScore() {
    IngameView::Switches.CardRotation = music_->CardRotation() > 0 ? music_->CardRotation() : 4;
    datas_.NoteScale = GameControl::NoteScale();
    datas_.LoadedMissionValue = GameControl::GetGoalsValue(*music_, GameControl::SelectedDifficult());
    const double addScoreRate = 1 + (GameControl::IsKestravaLeague() ? StarLeagueBonusOfToday() / 100. : 0);
    datas_.LoadScore({datas_.LoadedPlayNoteCount, int(datas_.LoadedCardList.size()),
                      DIFFICULT_MODE(GameControl::SelectedDifficult()), deck_ ? std::max(deck_->GradeBonusValue, 0) : 0,
                      deck_ ? deck_->ThemeMemberCountBonusValue : 0, addScoreRate});
    co_yield NextFrame();
}

Task StageLoader::Hold() {
    const double begin = Time::Now(), remain = std::max(0.2, delayManual - (begin - startTime_));
    while (Time::Now() - begin <= remain) {
        UpdateSubProgress(float((Time::Now() - begin) / remain));
        co_yield NextFrame();
    }
}

}
