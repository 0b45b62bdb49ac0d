#include "features/leagues/records/WorldRecordAssist.h"

#include "app/frame/SceneControl.h"
#include "app/view/popups/PopupHead.h"
#include "features/leagues/RecordControl.h"
#include "features/leagues/weekly/UserInfoAssist.h"
#include "features/music/MusicEntry.h"
#include "features/services/GuideAssist.h"
#include "features/services/HelpControl.h"
#include "features/stage/GameControl.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

void WorldRecordAssist::Prepare(Form form) {
    form_ = form;
    song_ = GameControl::SelectedMusic();
    if (!song_) return Complete(false);
    generation_ = SceneControl::Generation;
    seasons_ = WorldRecordControl::GetWorldRecordCodes(RecordControl::MaxRecrodYear);
    if (seasons_.empty() || RecordControl::GetCurrentWorldRecordCode() == WorldRecordPage::noSeason)
        seasons_.push_back(WorldRecordPage::noSeason);

    params_ = New<SeasonPopup::Params>(HeadOf<SeasonPopup::Params>(88));
    params_->btnOkIsImage = params_->backBtnIsOk = true;
    params_->pageCount = seasons_.size();
    params_->isHelpActive = HelpControl::IsEnableHelp;
    params_->onSeason = Answer(&WorldRecordAssist::FetchSeason);
    params_->onGuide = Answer(&WorldRecordAssist::OnGuide);
    params_->showUserInfo = Answer(&WorldRecordAssist::OnPlayer);
    FetchSeason(int(seasons_.size()) - 1);
}

void WorldRecordAssist::FetchSeason(int pageIndex) {
    pageIndex_ = pageIndex;
    page_ = New<WorldRecordPage>(song_, seasons_.at(size_t(pageIndex)));
    if (!page_->season) {
        page_->SetMyRecord(nullptr, -1, 0);
        return OnRanking(New<MusicRankingControl::Data>(song_->Code(), MusicRank()));
    }
    ShowLoading();
    RecordControl::GetMyWorldRecords(Answer(&WorldRecordAssist::OnMyRecord), song_->Code(),
                                     page_->season->SeasonCode());
}

void WorldRecordAssist::OnMyRecord(int code, Records<MyRecord> records, int rank, int playerCount) {
    if (code != ResponseCode::OK)
        return void(Own(ViewControl::OpenGetRecordErrorPopup(Answer(&WorldRecordAssist::OnErrorClosed))));
    page_->SetMyRecord(records.empty() ? nullptr : records.front(), rank, playerCount);
    const bool isFull = form_ == Form::AllPlaces && page_->season->Version();
    ShowLoading();
    MusicRankingControl::LoadRankData(song_->Code(), page_->seasonCode, false,
                                      isFull ? MusicRank::Type::Full : MusicRank::Type::Summary,
                                      Answer(&WorldRecordAssist::OnRanking));
}

void WorldRecordAssist::OnRanking(Ptr<MusicRankingControl::Data> ranking) {
    if (form_ == Form::AllPlaces) page_->SetWorldRecordList(*ranking);
    else page_->SetWorldRecord(*ranking);
    LoadPictures(page_->GetPreloadTexturePath(), &WorldRecordAssist::ShowSeason);
}

void WorldRecordAssist::ShowSeason() {
    if (generation_ != SceneControl::Generation) return Complete(true);
    params_->page = page_;
    params_->pageIndex = pageIndex_;
    if (popup_) return popup_->Refresh();
    popup_ = OpenPopup(form_ == Form::AllPlaces ? "Custom/Popup_MyRecord_NewWorldRecord"
                                                : "Custom/Popup_MyRecord_WorldRecord",
                       params_, &WorldRecordAssist::OnPopupClosed);
}

// After a failed turn the page of before is still there.
void WorldRecordAssist::OnErrorClosed() {
    if (!popup_) Complete(false);
}

void WorldRecordAssist::OnGuide() {
    Hide(popup_);
    GuideAssist::Open(GuideType::WorldRecord, Answer(&WorldRecordAssist::ComeBack));
}

void WorldRecordAssist::OnPlayer(int64_t objectID) {
    Hide(popup_);
    UserInfoAssist::Open(UserInfoAssist::OpenType::WorldRanking, objectID, Answer(&WorldRecordAssist::ComeBack));
}

void WorldRecordAssist::ComeBack(bool isAll) {
    if (isAll) Complete(true);
}

}
