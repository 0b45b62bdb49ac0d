#include "features/leagues/weekly/UserInfoAssist.h"

#include "app/frame/SceneControl.h"
#include "app/frame/UriExecuteControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/GroupControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/leagues/weekly/LeagueRewardInfoAssist.h"
#include "features/leagues/weekly/UserInfoPopup.h"
#include "features/player/UserControl.h"
#include "features/services/GuideAssist.h"
#include "features/services/HelpControl.h"
#include "features/services/TrackingControl.h"
#include "orrery/base/text/Format.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

void UserInfoAssist::FindPlayer(OpenType type, int64_t value) {
    if (type == OpenType::WeeklyLeague)
        return OnPlayerFound(ResponseCode::OK, LeagueControl::LeagueClass, LeagueControl::Find(int(value)));
    ShowLoading();
    UserControl::GetUserInfo(value, Answer(&UserInfoAssist::OnPlayerFound));
}

void UserInfoAssist::OnPlayerFound(int code, int leagueClass, Ptr<Ranking> ranking) {
    if (code != ResponseCode::OK) return void(Own(ViewControl::GetUserInfoFailedPopup(Answer(&UserInfoAssist::Stay))));
    if (!ranking || ranking->ObjectID() == -1) return Stay();
    ranking_ = std::move(ranking);
    leagueClass_ = leagueClass;
    ShowLoading();
    CardBookControl::GetList(false, ranking_->ObjectID(), Answer(&UserInfoAssist::OnBookFetched));
}

void UserInfoAssist::OnBookFetched(int code, Ptr<CardBookControl::Info> book) {
    if (code != ResponseCode::OK || !book)
        return void(Own(ViewControl::GetUserCardbookInfoFailedPopup(Answer(&UserInfoAssist::Stay))));
    book_ = std::move(book);
    AssetControl::PathList paths;
    ranking_->ExtractPath(paths);
    ranking_->ExtractAlbumPath(paths);
    LoadPictures(paths, &UserInfoAssist::OpenUserInfo);
}

void UserInfoAssist::OpenUserInfo() {
    book_->Person = ranking_->User->Data;
    book_->Sort();
    CardBookControl::SharedInfo = CardBookControl::OthersInfo = book_;

    UserInfoPopup::Params params;
    params.title = LocaleControl::GetString(631900001);
    params.ranking = ranking_;
    params.leagueClass = leagueClass_;
    params.groupName = LocaleControl::GetString(40103064);
    if (const auto& best = book_->BestCardBook) {
        params.groupName = best->Group->Name();
        params.statusParams = {best->GetGrade(false), best->IsMaxLevel(), best->Level, best->Gauge};
    }
    params.isHelpButton = HelpControl::IsEnableHelp;
    params.onHelp = Answer(&UserInfoAssist::OnHelp);
    params.onReward = Answer(&UserInfoAssist::OnReward);
    params.onCardBook = Answer(&UserInfoAssist::OnCardBook);
    params.onRecord = Answer(&UserInfoAssist::OnRecord);
    popup_ = OpenPopup("Custom/Popup_League_UserInfo", params, &UserInfoAssist::Stay);
}

void UserInfoAssist::OnHelp() {
    Hide(popup_);
    GuideAssist::Open(GuideType::WeeklyLeague, Answer(&UserInfoAssist::ComeBack));
}

void UserInfoAssist::OnReward() {
    Hide(popup_);
    LeagueRewardInfoAssist::Open(Answer(&UserInfoAssist::ComeBack));
}

void UserInfoAssist::OnCardBook() {
    TrackingControl::TrackEvent("04_flow", "cardBook", {"lobby"}, {{"quantity", 1}});
    Complete(true);
    LoadingIndicator::Active();
    SceneControl::OpenScene(SCENE_TYPE::CardBook);
}

void UserInfoAssist::OnRecord(int musicCode) {
    Complete(true);
    UriExecuteControl::OpenUri(Format("kv://selectmusic?music={0}", musicCode));
}

}
