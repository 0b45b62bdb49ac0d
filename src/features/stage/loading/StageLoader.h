#pragma once

#include "data/WWWFile.h"
#include "features/play/rules/IngameLoadingDatas.h"
#include "orrery/scene/Task.h"

namespace kestrava {

class GroupItem;
class MusicEntry;

/// Prepares all that the selected stage is played with, a little in each frame.
class StageLoader {
public:
    static constexpr float delayManual = 4;  // seconds that a loading is shown at least

    explicit StageLoader(IngameLoadingDatas& datas);

    /// Comes before the stage is paid for. Throws when chart or sound can't be read, and deletes both then, so that
    /// they are fetched again.
    Task OpenSong();
    /// The rest. It stands still while the calls to the server do.
    Task Load();
    float Progress() const { return progressBegin_ + progressSubTask_ * (progressNext_ - progressBegin_); }
    /// A picture of the tutorial could not be downloaded, and the loading has ended there.
    bool HasLostConnection() const { return hasLostConnection_; }

    /// Marks that many of the taps, but never the first or the last, and none twice. It may give up early.
    static int SetSpecialNote(std::span<Note* const> taps, Note::SPECIAL_TYPE type, int count);

private:
    /// A picture on its way, and where it belongs.
    struct Request {
        Ptr<DownloadPath> path;
        Ptr<WWWFile::Result> load;
        Delegate<void(const Ptr<Texture>&)> bind;
    };

    void SetupProgress(float next);
    void UpdateSubProgress(float part) { progressSubTask_ = Clamp01(part); }
    Ptr<DownloadPath> ChartPath() const;
    std::string ChartFile() const;

    // The steps.
    Task RequestPictures();
    Task BindPictures();
    Task LoadSoundEffects();
    Task MarkSpecialNotes();
    Task LoadScore();
    Task Hold();

    // The cards (StageLoaderCards.cpp).
    void DealCards();
    void Fetch(const Ptr<DownloadPath>& path, Delegate<void(const Ptr<Texture>&)> bind);
    void RequestSeat(size_t seat);
    Ptr<DownloadPath> BackgroundPath() const;

    IngameLoadingDatas& datas_;
    const Ptr<MusicEntry> music_;
    const Ptr<GroupItem> deck_;  // absent in the tutorial
    std::vector<Request> requests_;
    double startTime_ = 0;
    float progressBegin_ = 0, progressNext_ = 0, progressSubTask_ = 0;
    bool hasLostConnection_ = false;
};

}
