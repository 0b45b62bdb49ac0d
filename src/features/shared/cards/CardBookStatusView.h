#pragma once

#include "app/view/View.h"
#include "client/records/CardRecords.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/Text.h"

namespace kestrava {

class CardBookPage;

/// The grade of a collection, in a ring that fills towards the next. Its layout is "Widgets/CardBookStatusView":
/// `scale` makes it larger.
class CardBookStatusView : public View {
public:
    struct Param {
        CardGrade grade = CardGrade::NON;
        bool isMaxLevel = false;  // this, the level and the effects count for grade R only
        int level = 0;
        float gauge = 0;
        bool useEffect = false;

        static Param Of(const Ptr<CardBookPage>& page, bool isMe);  // without a page there is no grade
    };

    Bound<Image> gauge{this, "gauge"};
    Bound<Rect> tail{this, "tail"};  // it turns, with the dot at the end of the gauge
    Bound<Image> ground{this, "ground"};
    Bound<Text> grade{this, "grade"};
    Bound<GameObject> levelPlate{this, "levelPlate"};
    Bound<Text> level{this, "level"};
    Bound<GameObject> maxLevel{this, "maxLevel"};
    Bound<GameObject> effects{this, "effects"};

    static Skin ShieldOf(CardGrade grade);

    using View::Refresh;
    void Refresh(const Param& param);
    void SetGauge(float fill);
    void Refill() { filling_ = 0; }  // the gauge runs up from nothing once more

    void OnUpdate() override;

private:
    float fill_ = 0;
    float filling_ = 1;
};

}
