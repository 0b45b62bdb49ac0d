#include "features/leagues/records/MyRecordInfoAssist.h"

#include "app/view/popups/PopupHead.h"
#include "data/tables/ConfigControl.h"
#include "features/leagues/RecordControl.h"
#include "features/leagues/WorldRecordControl.h"
#include "features/leagues/records/MyRecordPopups.h"
#include "features/leagues/records/WorldRecordAssist.h"
#include "features/music/MusicEntry.h"
#include "features/services/GuideAssist.h"
#include "features/services/HelpControl.h"
#include "features/stage/GameControl.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

void MyRecordInfoAssist::Prepare() {
    song_ = GameControl::SelectedMusic();
    if (!song_) return End();
    years_ = RecordControl::GetYears();
    FetchYear(int(years_.size()) - 1);
}

void MyRecordInfoAssist::FetchYear(int pageIndex) {
    pageIndex_ = pageIndex;
    ShowLoading();
    RecordControl::GetMyRecords(Answer(&MyRecordInfoAssist::OnYearFetched), song_->Code(),
                                years_.at(size_t(pageIndex)));
}

void MyRecordInfoAssist::OnYearFetched(int code) {
    RecordControl::CheckMonthlyAchievementTime();
    if (code == ResponseCode::OK) return popup_ ? popup_->ShowYear(pageIndex_) : OpenRecords();
    if (popup_) Discard(popup_);
    Own(ViewControl::OpenGetRecordErrorPopup(Answer(&MyRecordInfoAssist::End)));
}

void MyRecordInfoAssist::OpenRecords() {
    auto params = HeadOf<MyRecordInfoPopup::Params>(85);
    params.song = song_;
    params.years = years_;
    params.isHelpActive = HelpControl::IsEnableHelp;
    params.onYear = Answer(&MyRecordInfoAssist::FetchYear);
    params.onWorldRecord = Answer(&MyRecordInfoAssist::OnWorldRecord);
    params.onReward = Answer(&MyRecordInfoAssist::OnReward);
    params.onGuide = Answer(&MyRecordInfoAssist::OnGuide);
    popup_ = OpenPopup<MyRecordInfoPopup>("Custom/Popup_MyRecord_Info", params, &MyRecordInfoAssist::End);
}

void MyRecordInfoAssist::OnWorldRecord() {
    using enum WorldRecordAssist::Form;
    const auto season = WorldRecordControl::FindSeasonData(RecordControl::GetCurrentWorldRecordCode());
    const bool isList = season ? season->Version() : ConfigControl::GetSafe(true, GameConfig::WORLDRECORD_VER);
    Hide(popup_);
    WorldRecordAssist::Open(isList ? AllPlaces : FirstPlace, Answer(&MyRecordInfoAssist::ComeBack));
}

void MyRecordInfoAssist::OnReward() {
    Hide(popup_);
    MyRecordRewardAssist::Open(Answer(&MyRecordInfoAssist::ComeBack));
}

void MyRecordInfoAssist::OnGuide() {
    Hide(popup_);
    GuideAssist::Open(GuideType::MyRecord, Answer(&MyRecordInfoAssist::ComeBack));
}

void MyRecordInfoAssist::ComeBack(bool isAll) {
    if (isAll) End();
}

void MyRecordRewardAssist::Prepare() {
    MyRecordControl::UpdateDisplayList();
    AssetControl::PathList paths;
    for (const Ptr<MyRecordEntry>& tier : MyRecordControl::CurrentRecordList)
        for (const RecordReward& reward : tier->RewardList()) AssetControl::AddPathSafe(paths, reward.icon);
    LoadPictures(paths, &MyRecordRewardAssist::OpenRewards);
}

void MyRecordRewardAssist::OpenRewards() {
    Popup::Params params = HeadOf(87);
    params.btnOkIsImage = params.backBtnIsOk = true;
    OpenPopup("Custom/Popup_MyRecord_RewardInfo", params, &MyRecordRewardAssist::OnRewardsClosed);
}

}
