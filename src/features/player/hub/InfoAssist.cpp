#include "features/player/hub/InfoAssist.h"

#include "app/frame/SceneControl.h"
#include "app/frame/UriExecuteControl.h"
#include "data/AssetSounds.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/ChangeGroupAssist.h"
#include "features/leagues/Ranking.h"
#include "features/leagues/weekly/LeagueRewardInfoAssist.h"
#include "features/player/ChangeNicknameAssist.h"
#include "features/player/hub/EditPopup.h"
#include "features/player/hub/InfoAccountAssist.h"
#include "features/services/GuideAssist.h"
#include "features/signin/LoginControl.h"
#include "native/SoundFx.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

namespace {

void Click() { SoundFx::Play(AssetSounds::SOUND_SELECT); }

void ShareCardBook(const Ptr<CardBookControl::Info>& info) {
    CardBookControl::SharedInfo = info;
    if (info) info->Sort();
}

}

void InfoAssist::RequestCardBookInfo(Ptr<Ranking> ranking, Ptr<Ranking> arenaRanking) {
    ranking_ = std::move(ranking);
    arenaRanking_ = std::move(arenaRanking);
    if (Entry() && Entry()->IsMe()) return OpenInfoPopup();
    ShowLoading();
    CardBookControl::GetList(false, Entry() ? Entry()->ObjectID() : -1, Answer(&InfoAssist::OnCardBookReceived));
}

void InfoAssist::OnCardBookReceived(int code, Ptr<CardBookControl::Info> info) {
    if (code == ResponseCode::OK) {
        if (info && Entry()) info->Person = Entry()->User->Data;
        CardBookControl::OthersInfo = info;
        ShareCardBook(info);
    }
    OpenInfoPopup();
}

void InfoAssist::OpenInfoPopup() {
    auto params = PopupTexts{.icon = 40101001, .title = 40102001}.ToParams<InfoPopup::Params>();
    params.isActiveJoinTolvanAccount = LoginControl::LinkedPlatform().has_value();  // others have a button for it
    params.joinTolvanAccountHeader = LocaleControl::GetString(114004365);
    params.joinTolvanAccountContext = LocaleControl::GetString(114004376);
    params.infoBasicFunc = Method<&InfoAssist::OnInfoBasic>(this);
    params.infoOfficialFunc = Method<&InfoAssist::OnInfoOfficial>(this);
    params.infoCardBookFunc = &OnInfoCardBook;
    params.infoAccountFunc = &OnInfoAccount;
    popup_ = OpenPopup<InfoPopup>("Custom/Popup_Info", params, &InfoAssist::OnPopupClosed);
    if (popup_) BindEvents();
}

void InfoAssist::BindEvents() {
    popup_->BindEvent(InfoPopup::EVENT::GUIDE, Answer(&InfoAssist::OnClickHelp));
    popup_->BindEvent(InfoPopup::EVENT::TOLVAN_ACCOUNT_CONVERSION, Answer(&InfoAssist::OnEventJoinBanner));
    popup_->infoBasic->BindEvent(InfoBasicView::EVENT::Edit, Answer(&InfoAssist::OnEventEdit));
    popup_->infoBasic->BindEvent(InfoBasicView::EVENT::RewardInfo, Answer(&InfoAssist::OnEventRewardInfo));
    popup_->infoCardBook->BindEvent(InfoCardBookView::EVENT::CardBook, Answer(&InfoAssist::OnEventCardBook));
    for (int event = 0; event <= int(InfoAccountView::EVENT::RegularSignout); ++event)
        popup_->infoAccount->BindEvent(event, Answer([this, event] { OnEventAccount(InfoAccountView::EVENT(event)); }));
}

void InfoAssist::OnPopupClosed(bool isOk) {
    Complete(isOk);
    if (isOk) Click();
}

void InfoAssist::StepAside() {
    Click();
    Hide(popup_);
}

void InfoAssist::OnEventEdit() {
    Click();
    HideUntilShown(popup_);
    auto params = PopupTexts{.icon = 40201001, .title = 40202001, .message = 40203001}.ToParams<EditPopup::Params>();
    params.nicknameTitle = LocaleControl::GetString(40204001);
    params.profileTitle = LocaleControl::GetString(40204002);
    params.nickname = UserControl::Nickname();
    params.profilePath = ViewControl::ToProfilePath(UserControl::ProfileCode());
    params.nicknameClickedCallback = Answer(&InfoAssist::OnNicknameClicked);
    params.profileClickedCallback = Answer(&InfoAssist::OnProfileClicked);
    editPopup_ = OpenPopup<EditPopup>("Custom/Popup_Info_Edit", params, &InfoAssist::OnEditClosed);
}

void InfoAssist::OnNicknameClicked() {
    Click();
    Hide(editPopup_);
    ChangeNicknameAssist::Open(UserControl::Nickname(), Answer(&InfoAssist::OnNicknameChanged));
}

void InfoAssist::OnNicknameChanged(bool isChanged, std::string nickname) {
    if (isChanged) editPopup_->RefreshNickname(std::move(nickname));
}

void InfoAssist::OnProfileClicked() {
    Click();
    Hide(editPopup_);
    ChangeGroupAssist::Open(true, Answer(&InfoAssist::OnProfileChanged));
}

void InfoAssist::OnProfileChanged(bool isChanged, int profileCode) {
    if (isChanged) editPopup_->RefreshProfile(ViewControl::ToProfilePath(profileCode));
}

void InfoAssist::OnEditClosed() {
    Show(popup_);
    popup_->RefreshEdit();
}

void InfoAssist::OnEventRewardInfo() {
    StepAside();
    LeagueRewardInfoAssist::Open(Answer(&InfoAssist::ComeBack));
}

void InfoAssist::OnEventCardBook() {
    Click();
    ShareCardBook(CardBookControl::MyInfo);
    LoadingIndicator::Active();
    SceneControl::OpenScene(SCENE_TYPE::CardBook);
    popup_->Close();
}

void InfoAssist::OnClickHelp() {
    StepAside();
    GuideAssist::Open(GuideType::MyInfo, Answer(&InfoAssist::OnHelpClosed));
}

// By OK the manual leads on to a screen of its own.
void InfoAssist::OnHelpClosed(bool isOk) {
    if (isOk) Hide(popup_);
}

void InfoAssist::OnEventJoinBanner() { OnEventAccount(InfoAccountView::EVENT::TolvanAccountJoin); }

void InfoAssist::OnEventAccount(InfoAccountView::EVENT event) {
    StepAside();
    InfoAccountAssist::Open(event, Answer(&InfoAssist::OnAccountDone));
}

void InfoAssist::OnAccountDone(bool isOver) {
    if (isOver) popup_->Close();
    else popup_->Refresh();
}

void InfoAssist::OnEventRecordButton(const Ptr<Ranking>& entry, int index) {
    Click();
    const int song = entry ? entry->GetRecordMusic(index) : -1;
    if (song < 0) return;
    Popup::CloseAll(false);
    UriExecuteControl::OpenUri("kv://selectmusic?music=" + std::to_string(song));
}

}
