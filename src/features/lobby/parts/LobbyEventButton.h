#pragma once

#include "app/view/View.h"
#include "app/view/parts/Clones.h"
#include "app/view/parts/TimeLeft.h"
#include "orrery/canvas/controls/Button.h"
#include "orrery/canvas/graphics/RawImage.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// The event that is running: its name, the emblems of its groups in turn, and the time that is left.
class LobbyEventButton : public View {
public:
    enum class STATE { Closed, Enabled, New };
    /// Its end has come; a new day has. Each is raised once for each Refresh.
    enum class EVENT { Refresh, Reset };

    Bound<Button> button{this, "button"};
    Bound<GameObject> icon{this, "icon"};
    Bound<GameObject> mark{this, "mark"};
    Bound<Text> closed{this, "closed"};
    Bound<GameObject> running{this, "running"};
    Bound<Text> title{this, "title"};
    Bound<Text> note{this, "note"};
    Bound<TimeLeft> timeLeft{this, "timeLeft"};
    Clones<RawImage> emblemList{this, "emblemList"};

    STATE State = STATE::Closed;

    using View::Refresh;
    void Refresh(STATE state, const std::string& text, const std::vector<Ptr<DownloadPath>>& emblemPathList,
                 DateTime endTime);

    void OnUpdate() override;

private:
    void ShowEmblem(size_t index);

    DateTime endTime_, lastTime_, lastEmblemTime_;
    size_t currentEmblemIndex_ = 0;
    bool isWatching_ = false;
};

}
