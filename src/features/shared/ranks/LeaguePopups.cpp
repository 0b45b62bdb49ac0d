#include "features/shared/ranks/LeaguePopups.h"

#include "features/player/SpecialUserControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LeagueRankingReversalPopup> leagueRankingReversalPopup{"LeagueRankingReversalPopup"};
static const Register<LeagueLeaderCardPopup> leagueLeaderCardPopup{"LeagueLeaderCardPopup"};

void LeagueRankingReversalPopup::OnBuildContents() {
    Popup::OnBuildContents();
    high->Refresh(GetParam<Params>().highItemParams);
    low->Refresh(GetParam<Params>().lowItemParams);
    LockWhilePlaying(animation, Method<&LeagueRankingReversalPopup::OnOvertaken>(this));
}

void LeagueLeaderCardPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    profile->UpdateFace(params.profilePath);
    nickname->SetNickName(SpecialUserControl::GetNickNameParam(params.nickname, params.specialUserCode));
    score->text = params.score < 1 ? params.noRecord : Format("{0:N0}", params.score);
    prevCard->Refresh(params.prevCardParams);
    nextCard->Refresh(params.nextCardParams);
    LockWhilePlaying(animation);
}

}
