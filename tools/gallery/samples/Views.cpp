/*
 * Lists gallery samples: an entry of the table at the end pairs a name, which starts with a layout
 * path, with a function that brings that view up filled with fixed contents. Most entries call one
 * opener of ViewControl through a macro or a short lambda; views that need parameters, several
 * calls or a wait have their own function above the table. Wording comes mostly from locale codes
 * through TextOf. The Easel handed to a sample opens single widgets, and its pilot taps or waits
 * where a view must first reach some state.
 */
#include "tools/gallery/Sample.h"

#include "app/view/ViewControl.h"
#include "app/view/overlays/Bezel.h"
#include "app/view/overlays/Fade.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/overlays/Toast.h"
#include "app/view/overlays/TopViewControl.h"
#include "app/view/parts/ButtonEvent.h"
#include "app/view/parts/EmblemInfo.h"
#include "app/view/parts/FlowTitle.h"
#include "app/view/parts/PickerView.h"
#include "app/view/popups/GaugePopup.h"
#include "app/view/popups/InputPopup.h"
#include "app/view/popups/RemainTimePopup.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/player/SpecialUserControl.h"
#include "orrery/draw/Texture.h"
#include "orrery/stage/Screen.h"
#include "wiring/TopView.h"

namespace kestrava {

namespace {

using Popups = ViewControl;

std::string TextOf(int code) { return LocaleControl::GetString(code); }

/// All the tips in one text: more than a popup has room for.
std::string LongText() {
    std::string text;
    // The tips have consecutive codes, so tip 0 is 170103001 and tip 4 would be 170103005. The
    // last one ends with a line break too.
    for (int tip = 0; tip < Popups::LoadingTipCount; ++tip) text += TextOf(170103001 + tip) + "\n";
    return text;
}

// Shared by both input samples. The texts become InputPopup::Params first, because the fields set
// afterwards belong to input popups and not to PopupTexts.
void OpenInput(const char* layout, const PopupTexts& texts, const std::string& typed, const std::string& verify) {
    auto params = texts.ToParams<InputPopup::Params>();
    params.isAutoDisableIfEmpty = true;
    params.defaultInputValues = {{12, typed, TextOf(111803003)}};
    params.verify = verify;
    Popups::OpenPopup(layout, params);
}

void OpenConfirm(Easel&) {
    Popup::Params params =
        PopupTexts{.icon = 41301001, .title = 41302001, .ok = 41304001, .cancel = 41304002}.ToParams();
    // Gives the message as a list, so `.message` is left out of the texts above. The middle part
    // is a literal, a name between two texts that have codes.
    params.messageList = {TextOf(41303001), "Orrin_Vale", TextOf(41303002)};
    Popups::OpenPopup("System/Popup_Confirm_2Btn", params);
}

void OpenRemainTime(Easel&) {
    auto params = PopupTexts{.icon = 63201001, .title = 63202001, .ok = 63204001}.ToParams<RemainTimePopup::Param>();
    params.messageList = {TextOf(181600034), TextOf(170103002)};
    params.remainTimeTitle = TextOf(181600008);
    // Counted from the current time, so the same span is left whenever the sample is opened; a
    // fixed date would sooner or later have passed.
    params.EndTime = TimeControl::CurrentTime() + TimeSpan(26, 3, 5);
    Popups::OpenPopup("System/Popup_RemainTime_Notice_1Btn", params);
}

void OpenGaugeWithTips(Easel&) {
    auto params = PopupTexts{.icon = 120701001, .title = 120702001, .ok = 120804001, .cancel = 120704001}
                      .ToParams<GaugePopup::Params>();
    params.message = "38.70 %";
    params.useBtnX = false;
    // A constant, so the gauge stands still. It has to agree by hand with the message above: 0.387
    // is 38.70 %, and neither is computed from the other.
    params.progressCallback = [](GaugePopup&) { return 0.387f; };
    params.delegateTipMessage = [] { return TextOf(170103001); };
    Popups::OpenPopup("System/Popup_Gauge", params);
}

void OpenFullImage(Easel&) {
    Popup::Params params;
    params.btnOkIsImage = params.imageTextureNativeSize = true;
    params.imageTexture = New<Texture>(Skin::Named("stage.jpg").Render({912, 514}, 1));
    Popups::OpenPopup("System/Popup_Full_Image", params);
}

// Fills the bar that TopViewControl holds instead of opening a layout through the easel, so
// GetView must have one to give. The tap on More comes last, when the bar is shown and filled.
void ShowTopView(Easel& easel, bool withMenu) {
    TopView& bar = *TopViewControl::Instance()->GetView();
    bar.Show();
    bar.RefreshNickname(SpecialUserControl::GetNickNameParam("夜明けの翼で歌うハヤブサ", withMenu ? 2 : 0));
    bar.RefreshLeague(7, "Gold II");
    bar.RefreshHeadphone(withMenu ? 7 : 4, !withMenu);
    // Unlike the end time in OpenRemainTime, this is added to a default DateTime and not to the
    // present moment, so the value is the same on each run.
    bar.RefreshRemainingTime(DateTime() + TimeSpan(0, 4, 5));
    bar.messageNewMark->SetActive(true);
    if (withMenu) easel.pilot.Tap("TopView/More");
}

void ShowLoading(Easel& easel) {
    EmblemInfo::BuildEmblemsRuntime(nullptr);
    // The indicator is activated only after the emblems report that they are loaded, so the sample
    // does not depend on how long that takes.
    easel.pilot.WaitUntil(EmblemInfo::IsLoaded);
    LoadingIndicator::Active();
}

void OpenPicker(Easel& easel) {
    std::vector<std::string> years;
    for (int year = 1990; year < 2010; ++year) years.push_back(std::to_string(year));
    PickerView& picker = easel.Open<PickerView>("Widgets/PickerView");
    picker.Refresh(years, {}, "2001", "");
    picker.Refresh(std::nullopt, {}, "", TextOf(50403012));
}

void OpenButtonEvent(Easel& easel) {
    ButtonEvent& button = easel.OpenCentred<ButtonEvent>("Widgets/ButtonEvent", 280);
    button.Refresh(TextOf(700098021), Skin::Named("button-gold"), true);
    button.RefreshPrice("2,400");
}

// Joins neighbouring literals and the opener's name: NOTICE(OpenBuySucceedPopup) becomes
// "System/Popup_Notice_1Btn#OpenBuySucceedPopup" with a lambda that calls
// Popups::OpenBuySucceedPopup(). The layout goes only into the name and is not passed on, so a new
// entry must use the macro that fits what its opener shows. The preprocessor splits a braced list
// at its commas, but __VA_ARGS__ puts it together again.
#define STANDARD(layout, opener, ...) {layout "#" #opener, [](Easel&) { Popups::opener(__VA_ARGS__); }}
#define NOTICE(...) STANDARD("System/Popup_Notice_1Btn", __VA_ARGS__)
#define QUESTION(...) STANDARD("System/Popup_Notice_2Btn", __VA_ARGS__)
#define PROBLEM(...) STANDARD("System/Popup_Exception_1Btn", __VA_ARGS__)
#define PROBLEM_WITH_CHOICE(...) STANDARD("System/Popup_Exception_2Btn", __VA_ARGS__)

const Sample viewsSamples[] = {
    NOTICE(OpenDiamondShortagePopup),
    NOTICE(OpenRhythmPointShortagePopup),
    NOTICE(OpenHeadphoneShortagePopup),
    NOTICE(OpenTolvanCoinShortagePopup),
    NOTICE(OpenBuyFailedByInvenFullPopup),
    NOTICE(OpenBuyFailedByMaxCardInvenExpandPopup),
    NOTICE(OpenItemUpdatePopup),
    NOTICE(OpenDisableSendGift),
    NOTICE(OpenBuySucceedPopup),
    NOTICE(OpenSucceedBuyProfilePopup),
    NOTICE(OpenCannotBuyProfilePopup),
    NOTICE(OpenBuyFailedByExceptPopup, [] {}),
    NOTICE(OpenArenaEndCalculatingPopup),
    NOTICE(OpenNeedPolicyCheckAgreePopup),
    NOTICE(OpenStoreDetailPopup, LongText()),
    NOTICE(OpenPointRewardItemDetail, 181600034),
    NOTICE(OpenMonthlyAchievementPopup),
    NOTICE(OpenGetRecordErrorPopup),
    NOTICE(GetUserInfoFailedPopup),
    NOTICE(GetUserCardbookInfoFailedPopup),
    NOTICE(InventoryThemeEquipFailedPopup),
    NOTICE(InventoryAllUnEquipFailedPopup),
    NOTICE(InventoryLockFailedPopup),
    NOTICE(OpenUnAvailableCard),
    NOTICE(OpenArenaIsNotProgress, TextOf(700082010)),
    NOTICE(OpenArenaEnterEndTimePopup),
    NOTICE(OpenTryLoginTooMuchTime),
    NOTICE(OpenUnknownPopup, "Unknown Error. Code : -1", {}),
    NOTICE(PermissionUpdatePopup, PermissionsManager::AndroidPermission::WRITE_EXTERNAL_STORAGE, {}),

    QUESTION(OpenDiamondShortagePopup2),
    QUESTION(OpenRhythmPointShortagePopup2),
    QUESTION(OpenDuplicateItemInfoPopup, {"Static Hearts", "Midnight Parade"}),

    PROBLEM(OpenSelectCardFullPopup),
    PROBLEM(OpenNetworkNotConnectedPopup_OneBtn_OK),
    PROBLEM(OpenNetworkNotConnectedPopup_OneBtn_Retry),
    PROBLEM(OpenNetworkNotConnectedIrreduciblePopup),
    PROBLEM(OpenDownloadFailedPopup),
    PROBLEM(OpenServerMainternancePopup),
    PROBLEM(OpenDuplicateLoginPopup),
    PROBLEM(OpenAssetDataUpdatedPopup),
    PROBLEM(OpenNetworkIrreducibleFailedPopup, -32004),
    PROBLEM(OpenClientStorageErrorPopup, -1, Popups::Done(), "No space left on device"),
    PROBLEM(OpenGetDataFailedPopup, -30002),
    PROBLEM(OpenLoginSessionExpiredPopup, -3013),
    PROBLEM(OpenHttpIrreducibleErrorPopup, "503"),

    PROBLEM_WITH_CHOICE(OpenNetworkNotConnectedPopup),
    PROBLEM_WITH_CHOICE(OpenDownloadByDataWarningPopup),
    PROBLEM_WITH_CHOICE(OpenDownloadByDataWarningPopup_WithSetupWifi),
    PROBLEM_WITH_CHOICE(OpenNetworkFailedPopup, -32003),
    PROBLEM_WITH_CHOICE(OpenHttpErrorPopup, "503"),

    {"System/Popup_Exception_1Btn_Long", [](Easel&) { Popups::OpenClientUpdatedPopup(); }},
    {"System/Popup_Notice_Blind_1Btn", [](Easel&) { Popups::OpenLiveThemeLivePhotoLoadFailPopup(); }},
    {"Custom/Popup_Inventory_Full", [](Easel&) { Popups::OpenInventoryFullPopup(); }},
    {"System/Popup_Confirm_2Btn", OpenConfirm},
    {"System/Popup_RemainTime_Notice_1Btn", OpenRemainTime},
    {"System/Popup_Gauge#with tips", OpenGaugeWithTips},
    {"System/Popup_Gauge_Failed",
     [](Easel&) {
    const PopupTexts texts{
        .icon = 120901001, .title = 120902001, .message = 120903001, .ok = 120904001, .cancel = 120904002};
    // Plain ToParams() gives the common Popup::Params, without the progress callback that
    // OpenGaugeWithTips sets.
    Popups::OpenPopup("System/Popup_Gauge_Failed", texts.ToParams());
}},
    {"System/Popup_Full_Image", OpenFullImage},
    {"System/Popup_Input_1Btn",
     [](Easel&) { OpenInput("System/Popup_Input_1Btn", {21001001, 21002001, 21003001, 21004001}, "", ""); }},
    {"System/Popup_Input_2Btn",
     [](Easel& easel) {
    // The codes go in by position, so they depend on the order of the fields in PopupTexts.
    OpenInput("System/Popup_Input_2Btn", {41201001, 41202001, 41203001, 41204001, 41204002}, "Orrin Vale",
              TextOf(113303002));
    // Comes after opening, since the input has to exist before it can be tapped.
    easel.pilot.Tap("Inputs/Input");
}},

    {"Overlays/TopView", [](Easel& easel) { ShowTopView(easel, false); }},
    {"Overlays/TopView#menu", [](Easel& easel) { ShowTopView(easel, true); }},
    {"Overlays/Toast", [](Easel&) { Toast::Active(TextOf(60303001)); }},
    {"Overlays/LoadingIndicator", ShowLoading},
    {"Overlays/Bezel",
     [](Easel& easel) {
    // Set before the bezel is opened and checked, so that both steps meet the new size. 1136 by
    // 852 is 4:3, since 852 / 3 * 4 = 1136.
    Screen::SetSize(1136, 852);
    easel.Open<Bezel>("Overlays/Bezel").CheckBezelImage(false);
}},
    {"Overlays/Fade", [](Easel&) { Fade::Out(Fade::black, 1); }},

    {"Widgets/PickerView", OpenPicker},
    {"Widgets/ButtonEvent", OpenButtonEvent},
    {"Widgets/FlowTitle",
     [](Easel& easel) { easel.OpenCentred<FlowTitle>("Widgets/FlowTitle", 240).SetText(TextOf(170103001)); }},
    {"Widgets/TipView",
     [](Easel& easel) { easel.OpenCentred<TipView>("Widgets/TipView", 432).SetText(TextOf(170103001)); }},
};

}

}
