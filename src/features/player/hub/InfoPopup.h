#pragma once

#include "app/view/popups/Popup.h"
#include "features/player/hub/InfoPanels.h"

namespace kestrava {

/// All about the player on one page: face and league, leader card, best collection, and the account.
class InfoPopup : public Popup {
public:
    enum class EVENT { TOLVAN_ACCOUNT_CONVERSION, GUIDE };

    /// Each refresh asks the builders anew.
    struct Params : Popup::Params {
        bool isActiveJoinTolvanAccount = false;
        std::string joinTolvanAccountHeader, joinTolvanAccountContext;
        Delegate<InfoBasicView::Params()> infoBasicFunc;
        Delegate<InfoOfficialView::Params()> infoOfficialFunc;
        Delegate<InfoCardBookView::Params()> infoCardBookFunc;
        Delegate<InfoAccountView::Params()> infoAccountFunc;
    };

    Bound<GameObject> joinTolvanAccount{this, "joinTolvanAccount"};
    Bound<Text> joinTolvanAccountHeader{this, "joinTolvanAccountHeader"};
    Bound<Text> joinTolvanAccountContext{this, "joinTolvanAccountContext"};
    Bound<InfoBasicView> infoBasic{this, "infoBasic"};
    Bound<InfoOfficialView> infoOfficial{this, "infoOfficial"};
    Bound<InfoCardBookView> infoCardBook{this, "infoCardBook"};
    Bound<InfoAccountView> infoAccount{this, "infoAccount"};
    Bound<GameObject> btnHelp{this, "btnHelp"};

    void RefreshEdit() { infoBasic->Refresh(GetParam<Params>().infoBasicFunc()); }
    void RefreshAccount() { infoAccount->Refresh(GetParam<Params>().infoAccountFunc()); }
    void OnClickJoinTolvanAccount() { DoEvent(EVENT::TOLVAN_ACCOUNT_CONVERSION); }
    void OnClickGuide() { DoEvent(EVENT::GUIDE); }

protected:
    void OnBuildContents() override;
    void OnRefresh() override;
};

}
