#pragma once

#include "app/view/View.h"
#include "app/view/parts/Clones.h"
#include "orrery/canvas/controls/Button.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"

namespace kestrava {

class Ranking;

/// One of the songs that count, or the room for one.
class WeeklyRecordSlot : public Component {
public:
    Bound<GameObject> filled{this, "filled"};
    Bound<GameObject> empty{this, "empty"};
    Bound<RawImage> album{this, "album"};
    Bound<Text> name{this, "name"};
    Bound<Text> score{this, "score"};

    void Show(int musicCode, int points);
    void OnClick() { Chosen(musicCode_); }

    Delegate<void(int musicCode)> Chosen;

private:
    int musicCode_ = -1;
};

/// The five songs that count this week, with their sum. Its layout is "Widgets/WeeklyRecordView".
class WeeklyRecordView : public View {
public:
    Clones<WeeklyRecordSlot> slots{this, "slots"};
    Bound<Text> totalScore{this, "totalScore"};

    /// Without a row all slots are free.
    void ShowRecords(const Ptr<Ranking>& row, Delegate<void(int musicCode)> chosen);
    void OnUpdate() override;

private:
    int total_ = -1;
    float counted_ = 0;  // seconds; the sum counts up whenever it has changed
};

}
