#include "features/player/hub/EditPopup.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<EditPopup> editPopup{
    "EditPopup",
    {
        {"OnNicknameClick", &EditPopup::OnNicknameClick},
        {"OnProfileClick", &EditPopup::OnProfileClick},
    },
};

void EditPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    textNickTitle->text = params.nicknameTitle;
    textProfileTitle->text = params.profileTitle;
    RefreshNickname(params.nickname);
    RefreshProfile(params.profilePath);
}

}
