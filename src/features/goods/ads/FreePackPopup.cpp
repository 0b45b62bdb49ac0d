#include "features/goods/ads/FreePackPopup.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<FreePackPopup> freePackPopup{"FreePackPopup"};

void FreePackPopup::OnBuildContents() {
    Popup::OnBuildContents();
    pack->sprite = Skin::Named(GetParam<Params>().isPremium ? "pack-premium" : "pack-normal");
}

}
