#pragma once

#include "features/shared/players/Emblem.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/Text.h"

namespace kestrava {

/// The trophy and name of a league class: in a line as "Widgets/LeagueClassView", or large as Kit/Leagues/Podium.xml.
class LeagueClassView : public View {
public:
    Bound<Image> trophy{this, "trophy"};
    Field<std::vector<Skin>> trophies{this, "trophies"};  // one for each tier, which has three classes
    Field<std::vector<Color>> metals{this, "metals"};
    List<Bound<Image>> feathers{this, "feathers"};  // lit as far as the class within its tier
    Bound<GameObject> light{this, "light"};
    Bound<Text> className{this, "className"};
    Optional<Emblem> emblem{this, "emblem"};  // of a group

    /// All of it; -1 is no class.
    void ShowClass(int leagueClass);

    void SetIndex(int leagueClass);  // -1 hides the trophy
    void SetUseLight(bool useLight) { light->SetActive(useLight); }
    void RefreshEmblem(const Ptr<DownloadPath>& path);
};

}
