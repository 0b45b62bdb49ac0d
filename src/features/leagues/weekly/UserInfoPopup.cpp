#include "features/leagues/weekly/UserInfoPopup.h"

#include "app/view/ViewControl.h"
#include "data/texts/LocaleControl.h"
#include "features/leagues/Ranking.h"
#include "features/player/SpecialUserControl.h"
#include "features/shared/ViewData.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<UserInfoPopup> userInfoPopup{
    "UserInfoPopup",
    {
        {"OnHelp", &UserInfoPopup::OnHelp},
        {"OnReward", &UserInfoPopup::OnReward},
        {"OnCardBook", &UserInfoPopup::OnCardBook},
    },
};

void UserInfoPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    const Ranking& row = *params.ranking;
    help->SetActive(params.isHelpButton);
    profile->UpdateFace(ViewControl::ToProfilePath(row.ProfileCode()));
    nickName->SetNickName(SpecialUserControl::GetNickNameParam(
        FormatOrLog(LocaleControl::GetString(40103040), row.Name()), row.SpecialUserCode()));
    leagueClass->ShowClass(params.leagueClass);
    noClass->SetActive(params.leagueClass < 0);

    const Ptr<CardItem> leader = row.CardItem();
    card->Refresh(ViewData::GetSmallCardViewData(leader, nullptr, false));
    artistName->text = leader ? leader->Card->ArtistName() : "";
    themeName->text = leader ? leader->Card->ThemeName() : "";

    status->Refresh(params.statusParams);
    groupName->text = params.groupName;
    records->ShowRecords(params.ranking, params.onRecord);
}

}
