#include "features/shared/players/Profile.h"

#include "app/view/Pictures.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<Profile> profile{"Profile"};

void Profile::UpdateFace(const Ptr<DownloadPath>& path, bool isAllTexture) {
    (isAllTexture ? faceTexture : allTexture)->SetActive(false);
    ShowOrStandIn(*face, path, isAllTexture ? allTexture : faceTexture);
}

void Profile::UpdateTier(int index) {
    const std::vector<Skin>& frames = tierSprites;
    if (index >= 0 && index < std::ssize(frames)) tier->sprite = frames[index];
}

void Profile::SetEnalbe(bool enable) {
    const Color color = Color().WithAlpha(enable ? 1 : 0.2f);
    UpdateFaceColor(color);
    UpdateTierColor(color);
    if (const Ref<GameObject> press = Object().Find("Press")) press->SetActive(enable);
}

}
