#pragma once

#include "app/view/View.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// The player's best cards on the lobby's stage, the very best in front, each mirrored in the floor.
class LobbyStageView : public View {
public:
    List<Bound<GameObject>> seats{this, "seats"};  // from the middle outwards
    Bound<GameObject> caption{this, "caption"};
    Bound<RawImage> emblem{this, "emblem"};
    Bound<Text> themeName{this, "themeName"};
    Bound<Text> groupName{this, "groupName"};

    void ExtractPath(std::vector<Ptr<DownloadPath>>& paths) const;
    void Refresh() override;
};

}
