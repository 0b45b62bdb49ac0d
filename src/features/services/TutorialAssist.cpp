#include "features/services/TutorialAssist.h"

#include "data/texts/LocaleControl.h"
#include "features/cardbook/CardBookControl.h"
#include "features/cardbook/ChangeGroupAssist.h"
#include "features/cards/InventoryControl.h"
#include "features/goods/ProvideControl.h"
#include "features/services/TrackingControl.h"
#include "features/services/TutorialControl.h"
#include "features/signin/LoginControl.h"
#include "foundation/containers/Storage.h"

namespace kestrava {

void TutorialAssist::Begin() {
    if (TutorialControl::IsCompleted()) Complete(false);
    else Record(TutorialStep::AUTOSYNC_PLAY, &TutorialAssist::ChooseProfile);
}

void TutorialAssist::Record(TutorialStep step, OnRecorded next) {
    ShowLoading();
    TutorialControl::TutorialStepComplete(step, Answer(next));
}

void TutorialAssist::ChooseProfile(int, const Rewards&) {
    TutorialControl::SetStep(TutorialStep::AUTOSYNC_PLAY);
    if (!AssetControl::IsResourceDownloadComplete) {
        AssetControl::IsReturnTitle = true;  // it fetches them
        return Complete(true);
    }
    ChangeGroupAssist::Open(false,
                            Answer([this] { Record(TutorialStep::PROFILE_SETTING, &TutorialAssist::GiveFirstCards); }));
}

void TutorialAssist::GiveFirstCards(int, const Rewards& rewards) {
    TutorialControl::SetStep(TutorialStep::PROFILE_SETTING);
    auto param = ProvideControl::Param::Of({.icon = 120101001, .title = 120102001, .message = 15, .ok = 120104001});
    param.type = ProvideControl::TYPE::Card;
    ProvideControl::Grant(rewards, param, Answer(&TutorialAssist::AskToKeep), "tutorialNormalCardPack30");
}

void TutorialAssist::AskToKeep() {
    const bool isLinked = IsPlatform(LoginControl::SNSPlatform());
    const bool hasOwnText = isLinked && !LocaleControl::GetString(20803002).empty();
    const PopupTexts texts{.icon = 20801001,
                           .title = 20802001,
                           .message = hasOwnText ? 20803002 : 20803001,
                           .ok = 20804001,
                           .cancel = isLinked ? 0 : 20804002};
    Popup::Params params = texts.ToParams();
    // Only the button that says so throws the cards away.
    params.useBtnX = false;
    params.backBtnIsOk = isLinked;
    params.backBtnLock = !isLinked;
    Own(ViewControl::OpenNoticePopup(params, Answer(&TutorialAssist::OnAnswered)));
}

void TutorialAssist::OnAnswered(bool keeps) {
    if (!keeps) return Record(TutorialStep::PROFILE_SETTING, &TutorialAssist::StartOver);
    TrackingControl::SetCustomCohort(2, "Member");
    TrackingControl::TrackEvent("02_information", "accountInfomation", {}, {{"joinMember", 1}});
    LoginControl::isCreatedNow = true;
    Complete(false);
}

void TutorialAssist::StartOver(int, const Rewards&) {
    TutorialControl::SetStep(TutorialStep::NONE);
    UserControl::SetNicknameChanger(UserControl::NicknameChanger() + 1);
    UserControl::SetProfileCode(-1);
    Storage<int64_t, Card>::Clear();
    InventoryControl::Open();
    CardBookControl::Clear();
    LoginControl::ResetCard = LoginControl::isAutoLogin = true;
    LoginControl::isCreatedNow = false;
    Complete(true);
}

}
