#pragma once

#include "app/view/popups/Popup.h"
#include "features/shared/players/NickName.h"
#include "features/shared/players/Profile.h"
#include "features/shared/ranks/LeagueClassView.h"
#include "orrery/canvas/Animation.h"

namespace kestrava {

/// A stage has set a record: the player's own, or that of the world. It is locked until its animation has ended.
class NewRecordPopup : public Popup {
public:
    struct Params : Popup::Params {
        Ptr<DownloadPath> profilePath, albumPath;
        int16_t specialUserCode = 0;
        std::string nickname;
        int trophyIndex = -1;
        std::string musicName, score;
        bool isWorldRecord = false;
    };

    Bound<Profile> profile{this, "profile"};
    Bound<NickName> nickname{this, "nickname"};
    Bound<LeagueClassView> leagueClass{this, "leagueClass"};
    Bound<RawImage> album{this, "album"};
    Bound<Text> musicName{this, "musicName"};
    Bound<Text> score{this, "score"};
    Bound<GameObject> worldLight{this, "worldLight"};
    Bound<Animation> animation{this, "animation"};

protected:
    void OnBuildContents() override;
};

}
