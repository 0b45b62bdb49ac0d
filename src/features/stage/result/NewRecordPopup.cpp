#include "features/stage/result/NewRecordPopup.h"

#include "app/view/Pictures.h"
#include "features/player/SpecialUserControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<NewRecordPopup> newRecordPopup{"NewRecordPopup"};

void NewRecordPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    profile->UpdateFace(params.profilePath);
    nickname->SetNickName(SpecialUserControl::GetNickNameParam(params.nickname, params.specialUserCode));
    leagueClass->ShowClass(params.trophyIndex);
    leagueClass->SetUseLight(false);
    ShowOrStandIn(*album, params.albumPath);
    musicName->text = params.musicName;
    score->text = params.score;
    worldLight->SetActive(params.isWorldRecord);
    LockWhilePlaying(animation);
}

}
