#include "features/lobby/LobbyScene.h"

#include "app/frame/SceneControl.h"
#include "app/view/Pictures.h"
#include "app/view/overlays/TopViewControl.h"
#include "client/records/StoreRecords.h"
#include "data/TimeControl.h"
#include "data/texts/ServerNoticeControl.h"
#include "features/cardbook/CardBookControl.h"
#include "features/events/AttendanceAssist.h"
#include "features/events/CollectEventControl.h"
#include "features/events/ComebackAttendanceAssist.h"
#include "features/goods/ProvideControl.h"
#include "features/goods/ads/ADAssist.h"
#include "features/goods/ads/ADControl.h"
#include "features/goods/store/PopupStoreControl.h"
#include "features/goods/store/StoreControl.h"
#include "features/leagues/KestravaLeagueControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/leagues/Standings.h"
#include "features/leagues/weekly/LeagueRewardAssist.h"
#include "features/lobby/LobbyView.h"
#include "features/lobby/MessageAssist.h"
#include "features/lobby/NewsControl.h"
#include "features/lobby/UpdateNoticeAssist.h"
#include "features/lobby/UpdateNoticeControl.h"
#include "features/music/TakeHeadphoneAssist.h"
#include "features/player/UserControl.h"
#include "features/services/HelpAssist.h"
#include "features/services/TutorialAssist.h"
#include "features/shared/ViewData.h"
#include "features/shared/ranks/RozaVoraruPopups.h"
#include "features/signin/LoginControl.h"
#include "features/signin/SignInTuning.h"
#include "features/signin/TolvanAccountAssist.h"
#include "features/signin/TolvanAccountControl.h"
#include "features/stage/GameControl.h"
#include "features/store/offers/PopupListStoreAssist.h"
#include "features/store/offers/PopupStoreAssist.h"
#include "foundation/BusKeys.h"
#include "native/SystemControl.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

static int ProductOf(const MembershipInfo& info) { return TryParseNumber<int>(info.membership->product).value_or(0); }

const LobbyScene::Step LobbyScene::chain[]{
    {&LobbyScene::SetStateAdInfo, STATE::Ad},
    {&LobbyScene::SetStateTakeHeadphone, STATE::TakeHeadphone, true},
    {&LobbyScene::SetStateTutorial, STATE::Tutorial, true},
    {&LobbyScene::SetStateMessage, STATE::Message},
    {&LobbyScene::SetStateLeagueReward, STATE::LeagueReward, true},
    {&LobbyScene::RenewStandings},
    {&LobbyScene::SetStateRozaVoraruReward, STATE::StarReward, true},
    {&LobbyScene::SetStateAttendance, STATE::Attendance, true},
    {&LobbyScene::SetStateMembershipReward, STATE::MembershipReward, true},
    {&LobbyScene::SetTolvanAccountEvent, {}, true},
    {&LobbyScene::SetStateUpdateNotice, STATE::UpdateNotice, true},
    {&LobbyScene::ShowSingleOffers, {}, true},
    {&LobbyScene::SetStatePopupStore, STATE::PopupStore, true},
    {&LobbyScene::SetStateComebackAttendance, STATE::ComebackUser, true},
    {&LobbyScene::SetStateNews, STATE::News},
    {&LobbyScene::SetStateCollectEvent, STATE::CollectEvent},
    {&LobbyScene::SetStateEventMission, STATE::EventMission},
    {&LobbyScene::SetStateHelp, STATE::Help, true},
    {&LobbyScene::SetStateLoadingData, STATE::LoadingData},
    {&LobbyScene::SetStateWait, STATE::Wait},
    {&LobbyScene::SetStateWaitDone},
    {&LobbyScene::SetAnnouncement, {}, true},
};

/// An answer that counts only while its step is the current one. The function may leave out all its arguments.
template <class F>
auto LobbyScene::InStep(F function) {
    return [scene = Ref(this), step = step_, function](const auto&... arguments) {
        if (!scene || scene->isClosed_ || scene->step_ != step) return;
        try {
            if constexpr (std::is_invocable_v<F>) function();
            else function(arguments...);
        } catch (...) {
            Log::Caught("the lobby's step " + std::to_string(step + 1));
            LoadingIndicator::Complete();
            if (scene && scene->step_ == step) scene->Next();
        }
    };
}

auto LobbyScene::ThenNext() {
    return InStep([this] { Next(); });
}

/// For a call: should its answer take long, the player sees that the game is waiting.
auto LobbyScene::NextAfterCall() {
    LoadingIndicator::ActiveWithSmooth();
    return InStep([this] {
        LoadingIndicator::Complete();
        Next();
    });
}

void LobbyScene::RunStep(size_t index) {
    step_ = index;
    if (index >= std::size(chain) || isClosed_) return;
    const Step& step = chain[index];
    if (step.state) SetState(*step.state);
    if (step.opensPopups && isQuiet_) return Next();
    InStep([this, run = step.run] { (this->*run)(); })();
}

void LobbyScene::SetStateAdInfo() { ADControl::GetAdminInfo(NextAfterCall()); }

void LobbyScene::SetStateTakeHeadphone() {
    const bool isWeekRunning = !LeagueControl::IsReward(TimeControl::CurrentTime());
    if (ViewControl::IsEscapeResult || (ViewControl::IsEscapeTitle && isWeekRunning))
        TakeHeadphoneAssist::Open(ThenNext());
    else Next();
}

void LobbyScene::SetStateTutorial() {
    TutorialAssist::Open(InStep([this](bool isReset) {
        if (isReset) SceneControl::OpenScene(SCENE_TYPE::Title);
        else Next();
    }));
}

void LobbyScene::SetStateMessage() {
    LoadingIndicator::Active();
    MessageControl::GetMessageList(true, InStep([this] {
        LoadingIndicator::Complete();
        Next();
        MainBus::Notify(BusKey::UserMessage);
    }));
}

void LobbyScene::SetStateLeagueReward() {
    if (!ViewControl::IsRelogin) return LeagueRewardAssist::Open(ThenNext());
    // Signing in has forgotten the memberships, and the step that fetches them is left out.
    LoadingIndicator::ActiveWithSmooth();
    StoreControl::GetMembership(InStep([this] {
        LoadingIndicator::Complete();
        RunStep(size_t(std::ranges::find(chain, STATE::LoadingData, &Step::state) - chain));
    }));
}

// Only a new day of the star league can bring its reward, and is waited for.
void LobbyScene::RenewStandings() {
    const Ptr<KestravaLeagueControl::RankData> stars = KestravaLeagueControl::Rank;
    if (!stars || stars->IsExpired()) return Standings::Renew(NextAfterCall());
    Standings::Renew(Method<&LobbyScene::OnRefreshLeague>(this));
    Next();
}

void LobbyScene::SetStateRozaVoraruReward() {
    if (!KestravaLeagueControl::Rank || !KestravaLeagueControl::Rank->IsReceivedReward()) return Next();
    LoadingIndicator::Active();
    KestravaLeagueControl::GetReward(InStep([this](int code, const Ptr<KestravaLeagueControl::RewardData>& reward) {
        LoadingIndicator::Complete();
        if (code != ResponseCode::OK || !reward) return Next();
        constexpr PopupTexts texts{.icon = 21700047, .title = 21700051, .ok = 21700052};
        auto params = texts.ToParams<RozaVoraruRankingPopup::Params>();
        params.itemParams = ViewData::GetStarRankingItemData(*reward->model);
        ViewControl::OpenPopup("Custom/Popup_RozaVoraru_Ranking", params,
                               InStep([this, reward] { OpenStarRewardReceiptPopup(reward->RewardList); }));
    }));
}

void LobbyScene::OpenStarRewardReceiptPopup(const Rewards& rewards) {
    CardBookControl::RegistWithProvideList(rewards, InStep([this, rewards] {
        constexpr PopupTexts texts{.icon = 21700047, .title = 21700048, .message = 15, .ok = 21700049};
        ProvideControl::Grant(rewards, ProvideParam::Of(texts), ThenNext());
    }));
}

void LobbyScene::SetStateAttendance() {
    AttendanceAssist::Open(false, InStep([this](bool isChanged) {
        isAttendanceChanged_ = isChanged;
        Next();
    }));
}

void LobbyScene::SetStateMembershipReward() {
    if (!isAttendanceChanged_) return ShowMembershipReward();
    LoadingIndicator::ActiveWithSmooth();
    StoreControl::GetMembership(InStep([this](int code) {
        LoadingIndicator::Complete();
        if (code != ResponseCode::OK) return Next();
        MainBus::Notify(BusKey::UserMembership);
        ShowMembershipReward();
    }));
}

// One membership at each visit is told of, and each at most once a day.
void LobbyScene::ShowMembershipReward() {
    constexpr int membershipRewardPopup = 20;
    const auto& memberships = UserControl::Item.membershipReward;
    const auto untold = std::ranges::find_if(memberships, [](const MembershipInfo& info) {
        return !TimeControl::IsToday(DateTime(UserControl::GetLastTimeMembership(ProductOf(info))));
    });
    if (untold == memberships.end()) return Next();

    UserControl::SetLastTimeMembership(ProductOf(*untold), TimeControl::CurrentTime().Ticks());
    ViewControl::OpenLocalePopup(membershipRewardPopup, InStep([this](bool isOk) {
        if (!isOk) return Next();
        MessageAssist::Open(ThenNext());
    }));
}

void LobbyScene::SetTolvanAccountEvent() {
    if (!SignInTuning::IsEnableTolvanAccountJoin || LoginControl::IsTolvanAccount() ||
        !std::exchange(TolvanAccountControl::IsViewJoinEvent, false))
        return Next();
    ViewControl::OpenTolvanAccountEvent(InStep([this](bool joins) {
        if (!joins) return Next();
        TolvanAccountAssist::Open(TolvanAccountAssist::STATE::SELECT_LOGIN_TYPE, true, true,
                                  InStep([this](const TolvanAccountResult& result) { OnTolvanAccount(result); }));
    }));
}

void LobbyScene::OnTolvanAccount(const TolvanAccountResult& result) {
    constexpr int linkedPopup = 1017, restartPopup = 1032;
    const auto& account = result.snsLoginResult.tolvanResult;
    if (result.state != TolvanAccountResult::STATE::SUCCESS || !account) return Next();
    if (account->isCreateAccount && !account->isRestartSystem)
        return ViewControl::OpenTolvanAccountJoinComplete(ThenNext());
    ViewControl::OpenLocalePopupMessageFormat(linkedPopup, account->user_id, InStep([this, account] {
        if (account->isRestartSystem) ViewControl::OpenLocalePopup(restartPopup, InStep(SystemControl::Reset));
        else Next();
    }));
}

void LobbyScene::SetStateUpdateNotice() {
    UpdateNoticeAssist::Open(ViewControl::IsEscapeTitle, true, InStep([this](bool wasShown) {
        if (wasShown) UpdateNoticeControl::SetShowCount(UpdateNoticeControl::ShowCount() + 1);
        Next();
    }));
}

// Whoever has hidden the day's deals has seen enough of them.
void LobbyScene::ShowSingleOffers() {
    if (!ViewControl::IsEscapeResult || PopupListStoreControl::SameTodayCheck()) return Next();
    PopupStoreControl::Increase(PrintSight::LOBBY, ActionType::ENTRY);
    PopupStoreAssist::Open(ThenNext());
}

void LobbyScene::SetStatePopupStore() { PopupListStoreAssist::Open(ThenNext(), true); }

void LobbyScene::SetStateComebackAttendance() { ComebackAttendanceAssist::Open(ThenNext()); }
void LobbyScene::SetStateNews() { NewsControl::GetNewsData(NextAfterCall()); }

void LobbyScene::SetStateCollectEvent() {
    if (TimeControl::IsToday(CollectEventControl::LastRequestTime)) return Next();
    LoadingIndicator::Active();
    CollectEventControl::GetCollectEventInfo(InStep([this] {
        LoadingIndicator::Complete();
        OnRefreshEventButton();
        Next();
    }));
}

void LobbyScene::SetStateEventMission() {
    OnRefreshEventButton();
    Next();
}

static HelpControl::STATE HelpPage() {
    using enum HelpControl::STATE;
    return GameControl::IsKestravaLeague() ? RozaVoraru : League;
}

void LobbyScene::SetStateHelp() { HelpAssist::Open(HelpPage(), ThenNext()); }

// Who has signed in again has come past the help, and sees it over the lobby.
void LobbyScene::SetStateLoadingData() {
    sceneView_->SetHelpButton(HelpControl::IsEnableHelp);
    if (!isQuiet_) HelpAssist::Open(HelpPage(), {});
    MainBus::Notify(BusKey::UserLeague);
    OnUpdateNews();
    Next();
}

void LobbyScene::SetStateWait() {
    AssetControl::PathList pictures;
    for (const auto& news : NewsControl::LobbyDisplayList) AssetControl::AddPathSafe(pictures, news->ImagePath);
    sceneView_->stageView->ExtractPath(pictures);
    PreloadPictures(pictures, ThenNext());
}

// The lobby is the player's before anything else is tried that could fail.
void LobbyScene::SetStateWaitDone() {
    ViewControl::IsEscapeTitle = ViewControl::IsEscapeResult = ViewControl::IsRelogin = false;
    isReady_ = true;
    TopViewControl::Instance()->TouchLockEnable(false);
    sceneView_->Show();
    ServerNoticeControl::StartServerNotice();
    OnRefreshMissionEventButton();
    SetStoreNewMark();
    SetReadyBtn();
    // Where the server was away for a while, it is back with the panel, and the banners that did not come may do so
    // now. The others stay as they are: to load them again would let them flicker.
    OpenFirstPanel(InStep([this] {
        const auto isMissing = [](const Ptr<NewsEntry>& news) {
            return news->ImagePath && !news->ImagePath->IsInstalled();
        };
        if (std::ranges::any_of(news_, isMissing)) OnUpdateNews();
        Next();
    }));
}

// It has the screen to itself, and its link waits until the lobby is back. Without one, the lobby never goes.
void LobbyScene::SetAnnouncement() {
    SceneControl::HideScene();
    ADAssist::Open(ADType::Announcement, 0, [](bool) { SceneControl::ShowScene(); });
}

}
