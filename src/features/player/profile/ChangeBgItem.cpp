#include "features/player/profile/ChangeBgItem.h"

#include "app/view/Pictures.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<ChangeBgItem> changeBgItem{"ChangeBgItem"};

void ChangeBgItem::UpdateBG(const Ptr<DownloadPath>& path) {
    if (path) ShowOrStandIn(*picture, path);
}

}
