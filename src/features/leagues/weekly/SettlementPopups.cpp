#include "features/leagues/weekly/SettlementPopups.h"

#include "data/AssetSounds.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/packs/VoiceControl.h"
#include "features/player/SpecialUserControl.h"
#include "native/SoundFx.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LeagueRankingPopup> leagueRankingPopup{"LeagueRankingPopup"};
static const Register<LeagueJumpUpPopup> leagueJumpUpPopup{"LeagueJumpUpPopup"};
static const Register<LeagueJumpUpUsePopup> leagueJumpUpUsePopup{"LeagueJumpUpUsePopup"};
static const Register<LeagueResultPopup> leagueResultPopup{"LeagueResultPopup"};

void FinalRankingPopup::CelebrateIfFirst(int myRank) {
    constexpr float seconds = 5;
    topEffect->SetActive(myRank == 0);
    if (myRank != 0) return;
    SetLocked(true);
    SoundFx::Play(AssetSounds::SOUND_WEEKLY_LEAGUE_TOP);
    celebration_.Once(this, seconds, [this] { SetLocked(false); });
}

void LeagueRankingPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    leagueClass->ShowClass(params.trophyIndex);
    leagueClass->SetUseLight(false);
    standings->Show<GameObject>(params.itemParams.size(), [params](GameObject& cell, int place) {
        const RankingItemParams& row = params.itemParams.at(size_t(place));
        cell.GetBelow<RankingItem>()->Refresh(row);
        cell.GetBelow<ZoneMark>()->Show(
            ZoneMark::Of(row.rank, int(params.itemParams.size()), params.promote, params.degrade));
    });
    standings->JumpTo(params.myRank - 2);
    CelebrateIfFirst(params.myRank);
}

void LeagueJumpUpPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    tickets->text = Format("{0:N0}", params.ticketCount);
    ticketIcon->color = tickets->color.value;
    lastClass->ShowClass(params.lastClassIndex);
    jumpUpClass->ShowClass(params.jumpUpClassIndex);
}

void LeagueJumpUpUsePopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    tickets->text = FormatOrLog(params.ticketText, Format("{0:N0}", params.ticketCount));
    jumpUpClass->ShowClass(params.jumpUpClassIndex);
}

void LeagueResultPopup::OnBuildContents() {
    constexpr int firstPlaceText = 43003035;  // three of their own, then one for all others
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    profile->UpdateFace(params.profilePath);
    nickname->SetNickName(SpecialUserControl::GetNickNameParam(params.nickname, params.specialUserCode));
    place->text = params.rank < 1 ? "-"
                                  : FormatOrLog(LocaleControl::GetString(firstPlaceText + std::min(params.rank, 4) - 1),
                                                params.rank);
    current->ShowClass(params.leagueTrophyIndex);
    next->ShowClass(params.updateTrophyIndex);

    const bool isPromote = params.leagueTrophyIndex < params.updateTrophyIndex;
    animation->Play(isPromote ? "promote" : "degrade");
    animation->Sample();
    LockWhilePlaying(animation);
    if (isPromote && VoiceControl::IsVoiceUse(VoiceControl::VoiceType::TierUp))
        VoiceControl::PlayVoice(VoiceControl::VoiceType::TierUp);
}

}
