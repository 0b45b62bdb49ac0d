#pragma once

#include "app/view/View.h"
#include "client/records/CardRecords.h"
#include "orrery/canvas/Image.h"
#include "orrery/canvas/Text.h"

namespace kestrava {

/// The grade of a collection, in a ring that fills towards the next. Its layout is "Widgets/CardBookStatusView".
class CardBookStatusView : public View {
public:
    struct Param {
        CardGrade grade = CardGrade::NON;
        bool isMaxLevel = false;  // this and the level count for grade R only
        int level = 0;
        float gauge = 0;
    };

    Bound<Image> gauge{this, "gauge"};
    Bound<Text> grade{this, "grade"};
    Bound<Text> level{this, "level"};
    Bound<GameObject> maxLevel{this, "maxLevel"};

    using View::Refresh;
    void Refresh(const Param& param);
};

}
