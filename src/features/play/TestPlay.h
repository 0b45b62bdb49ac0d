#pragma once

#include "foundation/Prelude.h"
#include "world/schema/Enumerations.h"

#include <optional>

namespace kestrava {

class IngameView;
struct IngameLoadingDatas;

/// `--test-play SONG easy|normal|hard`: one song of the world with a sample deck, on the game's own scenes. It costs
/// and earns nothing, and every way out of it that is no new try ends the game.
class TestPlay {
public:
    /// When the system is open and the tables are loaded. `song` is a name ("crimson-noise"), a code, "calibration"
    /// or "tutorial"; an empty `difficulty` is easy. What it doesn't know, it answers with a notice.
    static void Open(const std::string& song, const std::string& difficulty);
    static const std::optional<TestPlay>& Current();

    static std::vector<std::string> Names();
    /// None when there is no such song or difficulty. On a developer's server, `song` may also be the path of a
    /// chart, which then plays by itself from the tick that `difficulty` names.
    static std::optional<TestPlay> Named(const std::string& song, const std::string& difficulty);

    /// Fetches what is missing of the song, and opens the loading scene.
    void Begin() const;
    /// When all is loaded, and before the view takes it over.
    void SetUp(IngameView& view, IngameLoadingDatas& datas) const;

    std::string chartFile;
    std::optional<int> autoPlayTick;

private:
    enum class Kind { Song, Calibration, Tutorial, File };

    Kind kind_ = Kind::Song;
    int16_t musicCode_ = 0;
    Difficult difficult_ = Difficult::EASY;
};

}
