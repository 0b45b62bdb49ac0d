#pragma once

#include "foundation/Prelude.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// A nickname as it is shown, with what decorates that of a special player.
struct NickNameParams {
    std::string nickName;
    int specialUserType = 0;    // 0: plain
    std::string nickNameColor;  // "FFC94A"
    Ptr<DownloadPath> iconPath;
    int effectCode = 0;
};

}
