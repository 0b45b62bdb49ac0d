#include "features/leagues/weekly/LeagueAssist.h"

#include "app/frame/UriExecuteControl.h"
#include "app/view/popups/PopupHead.h"
#include "features/leagues/LeagueControl.h"
#include "features/leagues/star/RozaVoraruRewardAssist.h"
#include "features/leagues/weekly/LeagueRewardInfoAssist.h"
#include "features/leagues/weekly/UserInfoAssist.h"
#include "features/services/GuideAssist.h"
#include "features/services/HelpControl.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

void LeagueAssist::Prepare(TYPE type) {
    type_ = type;
    AssetControl::PathList paths;
    for (const Ptr<Ranking>& row : LeagueControl::RankingList) row->ExtractProfilePath(paths);
    if (LeagueControl::MyRanking) LeagueControl::MyRanking->ExtractAlbumPath(paths);
    LoadPictures(paths, &LeagueAssist::OpenLeaguePopup);
}

void LeagueAssist::OpenLeaguePopup() {
    auto params = HeadOf<LeaguePopup::Params>(2050);
    params.type = type_;
    params.isHelpActive = HelpControl::IsEnableHelp;
    params.onHelp = Answer(&LeagueAssist::OnHelp);
    params.onWeeklyLeagueReward = Answer(&LeagueAssist::OnReward);
    params.onWeeklyLeagueItem = Answer(&LeagueAssist::OnMember);
    params.onWeeklyLeagueRecord = Answer(&LeagueAssist::OnRecord);
    params.onStarRewards = Answer(&LeagueAssist::OnStarRewards);
    params.onStarSongs = Answer([this] { FollowTo("kv://kestrava"); });
    popup_ = OpenPopup<LeaguePopup>("Custom/Popup_League_Weekly", params, &LeagueAssist::End);
}

void LeagueAssist::OnHelp() {
    Hide(popup_);
    GuideAssist::Open(GuideType::WeeklyLeague, Answer(&LeagueAssist::ComeBack));
}

void LeagueAssist::OnReward() {
    Hide(popup_);
    LeagueRewardInfoAssist::Open(Answer(&LeagueAssist::ComeBack));
}

void LeagueAssist::OnMember(int place) {
    const Ptr<Ranking> row = LeagueControl::Find(place);
    if (!row || row->ObjectID() == -1) return;
    Hide(popup_);
    UserInfoAssist::Open(UserInfoAssist::OpenType::WeeklyLeague, place, Answer(&LeagueAssist::OnMemberClosed));
}

void LeagueAssist::OnMemberClosed(bool isChangeScene) {
    if (isChangeScene) Complete();
}

void LeagueAssist::OnRecord(int musicCode) { FollowTo(Format("kv://selectmusic?music={0}", musicCode)); }

void LeagueAssist::OnStarRewards() {
    Hide(popup_);
    RozaVoraruRewardAssist::Open(Answer(&LeagueAssist::ComeBack));
}

void LeagueAssist::FollowTo(const std::string& link) {
    Complete();
    UriExecuteControl::OpenUri(link);
}

}
