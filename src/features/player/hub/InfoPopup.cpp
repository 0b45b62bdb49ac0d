#include "features/player/hub/InfoPopup.h"

#include "features/services/HelpControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<InfoPopup> infoPopup{
    "InfoPopup",
    {
        {"OnClickJoinTolvanAccount", &InfoPopup::OnClickJoinTolvanAccount},
        {"OnClickGuide", &InfoPopup::OnClickGuide},
    },
};

void InfoPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    joinTolvanAccount->SetActive(params.isActiveJoinTolvanAccount);
    joinTolvanAccountHeader->text = params.joinTolvanAccountHeader;
    joinTolvanAccountContext->text = params.joinTolvanAccountContext;
    btnHelp->SetActive(HelpControl::IsEnableHelp);
}

void InfoPopup::OnRefresh() {
    RefreshEdit();
    infoOfficial->Refresh(GetParam<Params>().infoOfficialFunc());
    infoCardBook->Refresh(GetParam<Params>().infoCardBookFunc());
    RefreshAccount();
}

}
