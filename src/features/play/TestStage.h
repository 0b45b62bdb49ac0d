#pragma once

#include "features/play/rules/IngameLoadingDatas.h"
#include "orrery/scene/Task.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

class MusicEntry;

/// A stage that is put together without the player's deck and without asking the server for a start.
class TestStage {
public:
    /// The names that `Named` knows.
    static std::vector<std::string> Names();
    /// None when there is no such song or difficulty. On a developer's server, `song` may also be the path of a
    /// chart, which then plays by itself from the tick that `difficulty` names.
    static std::optional<TestStage> Named(const std::string& song, const std::string& difficulty);

    /// Fetches what is missing. Throws when the chart or the sound can't be had; a missing picture is left out.
    static Task Load(TestStage stage, Ptr<IngameLoadingDatas> datas);
    IngameSwitches Switches() const;

    DIFFICULT_MODE difficult = DIFFICULT_MODE::Easy;
    std::optional<int> autoPlayTick;

private:
    enum class Kind { Song, Calibration, Tutorial, File };

    static Task Install(Ptr<MusicEntry> music, DIFFICULT_MODE difficult);
    void OpenChart(IngameLoadingDatas& datas) const;
    void DealSampleDeck(IngameLoadingDatas& datas, std::vector<Ptr<DownloadPath>>& photos) const;

    Kind kind_ = Kind::Song;
    Ptr<MusicEntry> music_;
    std::string chartFile_;  // of all but a song
};

}
