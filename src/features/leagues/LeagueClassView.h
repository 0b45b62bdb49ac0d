#pragma once

#include "app/view/View.h"
#include "orrery/canvas/Image.h"
#include "orrery/canvas/Text.h"

namespace kestrava {

/// The trophy and name of a league class. Its layout is "Widgets/LeagueClassView".
class LeagueClassView : public View {
public:
    Bound<Image> trophy{this, "trophy"};
    Field<std::vector<Color>> metals{this, "metals"};  // each has three classes
    Bound<GameObject> light{this, "light"};
    Bound<Text> className{this, "className"};

    void SetIndex(int leagueClass);  // -1 hides the trophy
    void SetUseLight(bool useLight) { light->SetActive(useLight); }
};

}
