#include "app/view/overlays/Overlay.h"

namespace kestrava {

void Overlay::Wake() {
    willHide_ = false;
    hideFrame_ = 0;
    Object().SetActive(true);
}

void Overlay::OnLateUpdate() {
    if (!willHide_ || ++hideFrame_ < 2) return;
    willHide_ = false;
    hideFrame_ = 0;
    Sleep();
}

}
