#pragma once

#include "app/view/View.h"
#include "app/view/parts/TimeLeft.h"
#include "orrery/canvas/controls/Button.h"
#include "orrery/canvas/graphics/RawImage.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// The running collect event on the song screen, with the player's tickets. Its layout is "Widgets/CollectEventButton".
class CollectEventButton : public View {
public:
    enum class EVENT { Refresh };  // the event is over

    Bound<Button> button{this, "button"};
    Bound<RawImage> iconImage{this, "iconImage"};
    Bound<Text> title{this, "title"}, ticketCount{this, "ticketCount"};
    Bound<TimeLeft> endTime{this, "endTime"};

    using View::Refresh;
    void Refresh(const Ptr<DownloadPath>& iconPath, std::string name, std::string tickets, DateTime end);
};

}
