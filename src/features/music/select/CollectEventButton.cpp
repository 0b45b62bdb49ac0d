#include "features/music/select/CollectEventButton.h"

#include "app/view/Pictures.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<CollectEventButton> collectEventButton{"CollectEventButton"};

/// Between the list's controls there is no room for days and hours.
static std::string DaysOrHours(TimeSpan left) {
    return TimeLeft::WithWord(TimeLeft::InBrief(left), TimeLeft::leftWord);
}

void CollectEventButton::Refresh(const Ptr<DownloadPath>& iconPath, std::string name, std::string tickets,
                                 DateTime end) {
    ShowOrStandIn(*iconImage, iconPath);
    title->text = std::move(name);
    ticketCount->text = std::move(tickets);
    endTime->wording = DaysOrHours;
    endTime->CountDownTo(end, {this, [this] { DoEvent(EVENT::Refresh); }});
}

}
