/*
 * Shows the login, sign-up, account and leaving popups as gallery samples. Where a popup depends
 * on who is signed in or on a switch, the row first writes LoginControl or SignInTuning and only
 * then opens it. Later steps of a flow are reached as a player would, by tapping and typing
 * through easel.pilot, except for the join flow, which can be opened at a chosen step.
 */
#include "app/view/ViewControl.h"
#include "features/signin/DateOfBirthAssist.h"
#include "features/signin/LoginAssist.h"
#include "features/signin/LoginControl.h"
#include "features/signin/SequentialLogin.h"
#include "features/signin/SequentialLoginAssist.h"
#include "features/signin/SignInTuning.h"
#include "features/signin/SignUpAssist.h"
#include "features/signin/TitleLoginAssist.h"
#include "features/signin/TolvanAccountAssist.h"
#include "features/signin/account/InfoLoginAssists.h"
#include "features/signin/account/LeaveAssist.h"
#include "features/signin/account/MemberAssists.h"
#include "features/signin/account/TolvanAccountInfoUpdateAssist.h"
#include "features/signin/popups/FormPopup.h"
#include "tools/gallery/Sample.h"

namespace kestrava {

namespace {

using JoinStep = TolvanAccountAssist::STATE;

// At 39 characters it fills the address fields and labels well, which shows how they cope with
// long text.
constexpr const char* longAddress = "orrin.of.the.northern.stage@example.com";

// Replaces the account with a membership one that has no linked platform; call it before opening a
// view that reads the account.
void BecomeMember() { LoginControl::SetupAccount(AuthProvider::MEMBERSHIP, SNSPlatformType::NONE, longAddress, "x"); }

// Taps the field before typing, so that a run of calls can fill several inputs one after another.
void TypeInto(Easel& easel, const char* field, const char* text) {
    easel.pilot.Tap(field);
    easel.pilot.Type(text);
}

// Serves both as a sample by itself and as the first half of the email sample, which goes on with
// Ok.
void AskWhatIsForgotten(Easel& easel) {
    LoginAssist::OpenTolvanAccountLogin({});
    easel.pilot.Tap("Forgot");
}

// The step is a template argument, so each instance is a plain function of an Easel and can stand
// in the table without a lambda. Other samples call it first and then go on typing in the opened
// step.
template <JoinStep step>
void ShowJoinStep(Easel&) {
    TolvanAccountAssist::Open(step, true, true, {});
}

const Sample signInSamples[] = {
    {"System/Popup_Form",
     [](Easel&) {
    constexpr PopupTexts texts{.title = 41202001, .message = 41203001, .ok = 41204001, .cancel = 41204002};
    ViewControl::OpenPopup("System/Popup_Form", texts.ToParams<FormPopup::Params>());
}},
    {"Custom/Popup_Title_Login", [](Easel&) { TitleLoginAssist::Open({}, LOGIN_INDEX::Guest); }},
    {"Custom/Popup_SelectAccount",
     [](Easel&) {
    // Both switches are set before the popup opens, so that it finds Google and Facebook login
    // turned on.
    SignInTuning::GoogleLoginValue = SignInTuning::FacebookLoginValue = true;
    InfoLoginAssist::Open(false, {});
}},
    {"Custom/Popup_LogoutImg_2Btn",
     [](Easel&) {
    LoginControl::SetupAccount(AuthProvider::GUEST, SNSPlatformType::TOLVAN_ACCOUNT, longAddress, "x");
    InfoLogoutAssist::Open({});
}},
    {"Custom/Popup_Login", [](Easel&) { LoginAssist::OpenTolvanAccountLogin({}); }},
    {"Custom/Popup_FindTolvanAccountInfo", AskWhatIsForgotten},
    {"Custom/Popup_Input_Email",
     [](Easel& easel) {
    AskWhatIsForgotten(easel);
    easel.pilot.Tap("Popup_FindTolvanAccountInfo/Ok");
}},
    {"Custom/Popup_Input_Bday", [](Easel&) { DateOfBirthAssist::Open({}); }},
    {"Custom/Popup_Sign_Up",
     [](Easel& easel) {
    SignUpAssist::Open({});
    TypeInto(easel, "Input0", "ORRIN");
}},
    {"Custom/Popup_Sign_Up#last look",
     [](Easel& easel) {
    SignUpAssist::Open({});
    TypeInto(easel, "Input0", longAddress);
    // Both inputs get the same text, and Next is tapped only after all three fields are filled; a
    // missing or differing entry could keep the form from moving on.
    for (const char* field : {"Input1", "Input2"}) TypeInto(easel, field, "secret1");
    easel.pilot.Tap("Next");
}},
    {"Custom/Popup_TolvanAccount", ShowJoinStep<JoinStep::SELECT_LOGIN_TYPE>},
    {"Custom/Popup_TolvanAccount#link", ShowJoinStep<JoinStep::CONVERSION_TOLVAN_ACCOUNT>},
    {"Custom/Popup_TolvanAccount#news", ShowJoinStep<JoinStep::EMAIL_RECEIVED_CHECK>},
    {"Custom/Popup_TolvanAccount#id",
     [](Easel& easel) {
    ShowJoinStep<JoinStep::CREATE_ID_PW>(easel);
    TypeInto(easel, "Input2", "orrin01");
    TypeInto(easel, "Input3", "short");
}},
    {"Custom/Popup_TolvanAccount#details", ShowJoinStep<JoinStep::INPUT_EMAIL>},
    {"Custom/Popup_TolvanAccount#code",
     [](Easel& easel) {
    ShowJoinStep<JoinStep::CERTIFICATE>(easel);
    // Waits until the code step has its inputs, because the next line works on whichever popup has
    // the focus.
    easel.pilot.WaitFor("Input7");
    // The cast to a reference throws std::bad_cast if the focused popup is of another type, so
    // nothing may open on top before this point. SetContent then gives the step the long address
    // to show.
    dynamic_cast<TolvanAccountPopup&>(*Popup::Focused()).SetContent(JoinStep::CERTIFICATE, longAddress);
}},
    {"Custom/Popup_TolvanAccountInfoUpdate", [](Easel&) { TolvanAccountInfoUpdateAssist::Open({}); }},
    {"Custom/Popup_TolvanAccountJoinComplete", [](Easel&) { ViewControl::OpenTolvanAccountJoinComplete({}); }},
    {"Custom/Popup_TolvanAccountEvent",
     [](Easel&) {
    SignInTuning::IsTolvanAccountJoinEventPopup = true;
    ViewControl::OpenTolvanAccountEvent({});
}},
    {"Custom/Popup_Info_ChangeEmail",
     [](Easel&) {
    BecomeMember();
    ChangeEmailAssist::Open({});
}},
    {"Custom/Popup_Info_ChangePassword", [](Easel&) { ChangePasswordAssist::Open({}); }},
    {"Custom/Popup_Leave_Guest", [](Easel&) { LeaveAssist::Open(false, {}); }},
    {"Custom/Popup_Leave_Regular",
     [](Easel& easel) {
    // The member account comes first, then the popup for regular members, and the tap on Ok moves
    // it on from its opening state.
    BecomeMember();
    LeaveAssist::Open(true, {});
    easel.pilot.Tap("Foot/Ok");
}},
    {"Custom/Popup_Sequential_Login",
     [](Easel&) {
    // The login data must be in place before Open, which is handed no data itself.
    LoginControl::SequentialLoginData = New<SequentialLogin>(SequentialLoginEntity{1, 4000});
    SequentialLoginAssist::Open({});
}},
};

}

}
