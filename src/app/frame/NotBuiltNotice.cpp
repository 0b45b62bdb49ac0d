#include "app/frame/NotBuiltNotice.h"

#include "app/view/ViewControl.h"

namespace kestrava {

void ShowNotBuilt(std::string_view what, Delegate<void()> closed, int messageCode) {
    NotBuilt(what);
    const StandardPopups::Notice notice{{630000120, 630000121, messageCode, 630000123}};
    notice(std::move(closed));
}

}
