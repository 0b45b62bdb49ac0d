#pragma once

#include "app/view/View.h"
#include "orrery/canvas/Animation.h"
#include "orrery/canvas/controls/Button.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

class Ranking;

/// The best songs of a weekly entry, and a page further those of the arena. Its layout is "Widgets/InfoRecordView".
class InfoRecordView : public View {
public:
    enum class EVENT { MusicRecord, ArenaMusicRecord };  // each with the index of the slot

    struct Record {
        Ptr<DownloadPath> albumPath;  // absent for an empty slot
        std::string name;
        int score = 0;
    };
    struct Params {
        std::string header, totalScoreHeader;
        int totalScore = 0;
        std::vector<Record> slotParams, arenaSlotParams;  // one for each slot
    };
    struct Slot : Members {
        Bound<Button> button{this, "button"};
        Bound<RawImage> album{this, "album"};
        Bound<Text> name{this, "name"};
        Bound<Text> score{this, "score"};
        Bound<GameObject> arrow{this, "arrow"};
    };

    Bound<Text> header{this, "header"};
    Bound<Text> totalScoreHeader{this, "totalScoreHeader"};
    Bound<Text> totalScore{this, "totalScore"};
    List<Slot> slots{this, "slots"};
    List<Slot> arenaSlots{this, "arenaSlots"};
    Bound<Animation> rankingAnimation{this, "rankingAnimation"};

    /// Either entry may be absent.
    Params ParamsOf(const Ptr<Ranking>& ranking, const Ptr<Ranking>& arenaRanking) const;
    using View::Refresh;
    void Refresh(const Params& params);

    void OnClickRecordButton(int index) { DoEvent(EVENT::MusicRecord, index); }
    void OnClickArenaRecordButton(int index) { DoEvent(EVENT::ArenaMusicRecord, index); }
    void OnClickRecordMove(GameObject& button);
};

}
