/*
 * Shows the settings, guide, help and web page views as gallery samples. Small helpers open a view
 * through its assist or control and, where a later page or panel is wanted, tap on through
 * easel.pilot. The guide over the lobby and the menu entry close-up also wait for their screen
 * first, since a scene or popup has to be there before the next step can use it.
 */
#include "app/frame/SceneControl.h"
#include "app/frame/UriExecuteControl.h"
#include "app/frame/web/WebviewManager.h"
#include "app/view/parts/MenuItems.h"
#include "features/services/GuideAssist.h"
#include "features/services/HelpAssist.h"
#include "features/services/PopupHelpAssist.h"
#include "features/services/SettingAssist.h"
#include "features/services/settings/ClearDataAssist.h"
#include "tools/gallery/Sample.h"

namespace kestrava {

namespace {

void ShowSettings(Easel& easel, const char* tap) {
    SettingAssist::Open();
    easel.pilot.Tap(tap);
}

// Each turn is one tap on Ok, so the same help code gives different samples: SELECT_DECK_HELP with
// 1 stops one tap in, with 2 a page further. Zero turns would leave the popup as opened.
void ShowPopupHelp(Easel& easel, int16_t code, int turns) {
    PopupHelpAssist::Open(code, {});
    for (int turn = 0; turn < turns; ++turn) easel.pilot.Tap("Ok");
}

void ShowFirstHelp(Easel&) {
    // Clears the completed mark first, so the league help opens as one that has not been seen,
    // whatever was stored before.
    HelpAssist::SetCompleted(HelpControl::STATE::League, false);
    HelpAssist::Open(HelpControl::STATE::League, {});
}

void ShowPage(const char* link) { WebviewManager::Show(UriExecuteControl::AddressOf(link)); }

void ShowMenuGroup(Easel& easel) {
    auto& group = easel.OpenCentred<GuideParentMenuItemView>("Widgets/GuideParentMenuItemView", 240);
    // Codes and child titles are parallel lists: code 1 goes with "Basic", code 2 with "Premium",
    // so both must keep the same length.
    group.SetItem({.title = "Tickets", .codes = {1, 2}, .childTitle = {"Basic", "Premium"}, .newmark = true}, {});
    group.RefreshFreeMark(true);
    group.itemToggle->SetOn(true);
}

void ShowMenuEntry(Easel& easel) {
    GuideAssist::Open(GuideType::Grade, {});
    easel.pilot.WaitFor("Popup_Guide");
    easel.CloseUp("Entries/3");
}

void ShowGuideOfLobby(Easel& easel) {
    SceneControl::OpenScene(SCENE_TYPE::Lobby);
    // OpenScene may return before the scene has changed, so the guide waits for the lobby's id and
    // then a little longer; it opens over the lobby instead of being asked for during the change.
    easel.pilot.WaitUntil([] { return SceneControl::SceneId == SCENE_TYPE::Lobby; });
    easel.pilot.Advance(2);
    GuideAssist::Open(GuideType::GamePlay, {});
}

const Sample serviceSamples[]{
    {"Custom/Popup_Setting", [](Easel&) { SettingAssist::Open(); }},
    {"Custom/Popup_Setting#sound", [](Easel& easel) { ShowSettings(easel, "ToSound"); }},
    {"Custom/Popup_Setting#support", [](Easel& easel) { ShowSettings(easel, "ToSupport"); }},
    {"Custom/Popup_Language", [](Easel& easel) { ShowSettings(easel, "Language/Button"); }},
    {"Custom/Popup_CacheClear#settings", [](Easel&) { ClearDataAssist::Open({}); }},
    {"Custom/Popup_Guide", [](Easel&) { GuideAssist::Open(GuideType::Grade, {}); }},
    {"Custom/Popup_Guide#in the lobby", ShowGuideOfLobby},
    {"Custom/Popup_Guide#last", [](Easel&) { GuideAssist::Open(GuideType::VisualSetting, {}); }},
    {"Widgets/GuideParentMenuItemView", ShowMenuGroup},
    {"Widgets/GuideChildMenuItemView", ShowMenuEntry},
    {"Custom/Popup_Help", [](Easel& easel) { ShowPopupHelp(easel, PopupHelpCodes::SELECT_DECK_HELP, 1); }},
    {"Custom/Popup_Help#words", [](Easel& easel) { ShowPopupHelp(easel, PopupHelpCodes::CARD_BOOK_HELP, 2); }},
    {"Custom/Popup_Help#two pictures", [](Easel& easel) { ShowPopupHelp(easel, PopupHelpCodes::SELECT_DECK_HELP, 2); }},
    {"Custom/Popup_Full_Help", ShowFirstHelp},
    {"Scenes/HelpScene", [](Easel&) { SceneControl::OpenScene(SCENE_TYPE::Help); }},
    {"Overlays/WebviewView", [](Easel&) { ShowPage("/pages/terms?tit=Kestrava"); }},
    {"Overlays/WebviewView#missing", [](Easel&) { ShowPage("/pages/missing"); }},
};

}

}
