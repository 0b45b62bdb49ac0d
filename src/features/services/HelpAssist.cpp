/*
 * Shows the pages of help for a state until they count as seen on this device, then calls back.
 * Open looks for something to show, LoadPages fetches the pictures, ShowPages opens the popup, and
 * OnSeen records the state before it completes the flow.
 */
#include "features/services/HelpAssist.h"

#include "client/NetworkControl.h"
#include "data/texts/LocaleControl.h"
#include "features/services/help/FullHelpPopup.h"
#include "features/services/help/HelpPages.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

static std::string SeenKeyOf(HelpControl::STATE state) { return Format("help_full_{0}", HelpControl::NameOf(state)); }

bool HelpAssist::GetCompleted(HelpControl::STATE state) {
    // With help switched off each state counts as completed, so Open goes straight to the
    // callback. Otherwise the stored text must be exactly "True".
    return !HelpControl::IsEnableHelp || DevicePreferences::GetString(SeenKeyOf(state)) == "True";
}

void HelpAssist::SetCompleted(HelpControl::STATE state, bool isCompleted) {
    DevicePreferences::SetString(SeenKeyOf(state), isCompleted ? "True" : "False");
}

void HelpAssist::Open(HelpControl::STATE state, Callback callback) {
    const HelpControl::Pages pages = HelpControl::FindFullImages(state, LocaleControl::LanguageBuiltInType());
    if (GetCompleted(state) || pages.empty()) return callback();
    Start(std::move(callback), &HelpAssist::LoadPages, state, pages);
}

void HelpAssist::Close() {
    if (Instance()) Destroy(Instance()->Object());
}

void HelpAssist::LoadPages(HelpControl::STATE state, const HelpControl::Pages& pages) {
    state_ = state;
    ShowLoading();
    AddTask(LoadHelpPages(pages, Answer(&HelpAssist::ShowPages)));
}

void HelpAssist::ShowPages(HelpControl::Pages pages) {
    if (pages.empty()) return Complete();  // it is offered again at the next visit
    FullHelpPopup::Params params;
    params.pages = std::move(pages);
    params.btnOkIsImage = true;
    params.backBtnIsOk = true;
    OpenPopup("Custom/Popup_Full_Help", params, &HelpAssist::OnSeen);
}

void HelpAssist::OnSeen(bool) {
    NetworkControl::SetIsOfferwallTutorialFinish(true);
    // The popup's answer does not carry the state, so it comes from state_, kept by LoadPages. The
    // bool is ignored: however the popup is closed, the pages count as seen.
    SetCompleted(state_, true);
    Complete();
}

}
