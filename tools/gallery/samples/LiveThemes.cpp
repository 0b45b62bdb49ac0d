/*
 * Shows the live theme book, its popups and the widgets of the lobby panel, with cards handed to
 * the player for the purpose. Nearly all of it rests on Own, which gives the player a theme with
 * one card missing and makes it the leading theme. That state lives in LiveThemeControl, so the
 * last call of Own decides what leads, and a sample that wants another state has to change it
 * afterwards. EnterLiveBook, ShowLive, OpenPanel and PreviewDeck build on it and bring up a scene,
 * popup or panel; the table's entries then tap further or fill a single widget.
 */
#include "app/frame/SceneControl.h"
#include "client/records/StoreRecords.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cards/InventoryControl.h"
#include "features/livetheme/LiveThemeAssist.h"
#include "features/livetheme/LiveThemeControl.h"
#include "features/livetheme/MyLobbyAssist.h"
#include "features/livetheme/book/LiveThemePreviews.h"
#include "features/livetheme/book/LiveThemeView.h"
#include "features/livetheme/effects/ChangeBackgroundView.h"
#include "features/player/UserControl.h"
#include "features/services/HelpAssist.h"
#include "features/shared/ViewData.h"
#include "features/shared/goods/LiveThemeCardGetPopup.h"
#include "features/shared/goods/LiveThemeRewardView.h"
#include "features/shared/lobby/LobbyMyLobbyView.h"
#include "features/shared/lobby/MyLobbyRewardView.h"
#include "features/stage/GameControl.h"
#include "orrery/base/text/Format.h"
#include "tools/gallery/Sample.h"

namespace kestrava {

namespace {

// Codes of themes. Samples also add 1 or 2 to them, so the neighbours 112, 113 and 152 must exist
// as well.
constexpr int northernStage = 111, neonRain = 121, ofThirteen = 151;

/// All of its cards but the last, which are new.
const LiveThemeItem& Own(int themeCode) {
    // The code has to belong to a known theme, since the result is dereferenced at once. The
    // reference that Own returns is to the control's own record, not to a copy, so changes made
    // through it are seen elsewhere.
    const LiveThemeItem& theme = *LiveThemeControl::FindToLiveThemeItem(themeCode);
    for (const auto& card : theme.ThemeCardItemList) {
        // Leaves the last card out, so that each theme shown has one empty seat.
        if (card != theme.ThemeCardItemList.back()) LiveThemeControl::AddLiveThemeCard(card, card->CardID());
        // Set for each card, so a mark left from before is cleared. It goes by artist index and
        // not by ownership: index 4 is marked, even if that is the last card, which was not added.
        card->isNew = card->GetArtistIndex() == 4;
    }
    // Overwrites what an earlier call chose. The first card is selected along with the theme, so
    // the two stay in step.
    LiveThemeControl::LiveThemeLeaderCode = int16_t(themeCode);
    LiveThemeControl::SelectedLiveThemeCardCode = theme.GetLiveThemeCard(0)->CardID();
    return theme;
}

void EnterLiveBook(Easel& easel) {
    // The order matters: both themes get their cards, but the second call wins and northernStage
    // leads when the book opens.
    Own(ofThirteen);
    Own(northernStage);
    // Marked as done before the scene opens, so that the help does not lie over the book.
    HelpAssist::SetCompleted(HelpControl::STATE::LiveTheme, true);
    SceneControl::OpenScene(SCENE_TYPE::LiveThemeBook);
    easel.pilot.WaitFor("Page/Next");
    easel.pilot.Advance(0.5f);
}

void ShowLive(Easel& easel, int themeCode) {
    LiveThemeControl::LiveThemeSoundList = LiveThemeControl::LiveThemeLivePhotoList = {};  // nothing is to be fetched
    // Own must run before the popup opens, as it adds this card to the player's. Both states are
    // set to OFF on the same card that is then handed to Open.
    const auto card = Own(themeCode).GetLiveThemeCard(0);
    card->videoState = card->soundState = LiveThemeItemState::OFF;
    LiveThemeAssist::Open(card, {});
    easel.pilot.WaitFor("Wide/Close");
    easel.pilot.Advance(2);
}

// Opens the lobby panel for a theme and returns it, so that a caller can go on with it, for
// instance to press edit. The panel is first filled by the game's own code and given time; fixed
// values are then written over it, so the picture does not depend on the player's progress.
LobbyMyLobbyView& OpenPanel(Easel& easel, int themeCode) {
    Own(themeCode);
    auto& view = easel.Open<LobbyMyLobbyView>("Widgets/LobbyMyLobbyView");
    MyLobbyAssist::Open(view, true, {}, {});
    easel.pilot.Advance(1);
    view.SetRankText(127);
    view.leagueClass->ShowClass(14);
    view.starPassTier->text = FormatOrLog(LocaleControl::GetString(631100004), 100);
    view.starPassGauge->fillAmount = 0.62f;
    view.membershipDays->text = UserControl::DaysLeftText({.code = "1", .totalCount = "365"});
    // These are pointers to the view's fields, so the tiles themselves are switched on.
    for (const auto* tile : {&view.starPassButtonObj, &view.membershipButtonObj, &view.eventBannerObj})
        (*tile)->SetActive(true);
    return view;
}

void PreviewDeck(int themeCode) {
    // Equips the cards with an even artist index: 0 and 2 are in the deck, 1 and 3 are not. The
    // marks are set on the raw records before SetLiveThemeData, and the preview opens last, so
    // that it shows this choice.
    for (const auto& card : Own(themeCode).ThemeCardItemList) card->Raw->isEquip = card->GetArtistIndex() % 2 == 0;
    InventoryControl::SetLiveThemeData();
    LiveThemePreviewCardAssist::Open({});
}

void ShowOffers(Easel& easel) {
    MyLobbyControl::Open();
    // Six offers, one for each state of a tile. Numbers 0 and 1 are plain, 2 is new and ends soon,
    // 3 has run out, 4 is owned, and 5 is owned and in use.
    for (int index = 0; index < 6; ++index) {
        MyLobbyBgStroreItem::Param param = MyLobbyAssist::StoreItemParamSetting(index);
        param.newitem = index == 2;
        param.haveState = index >= 4;
        param.usingState = index == 5;
        // 500,000,000 ms are a little under six days.
        if (index == 2) param.endAt = TimeControl::CurrentTimeMs() + 500'000'000;
        // One millisecond after the start of the count, so long past.
        if (index == 3) param.endAt = 1;
        auto& item = easel.OpenCentred<MyLobbyBgStroreItem>("Widgets/MyLobbyBgStroreItem", 404);
        // Lays the tiles out in two columns and three rows around the centre. index / 2 drops the
        // remainder: number 3 gets x = 208 and y = 208 - 1 * 208 = 0, number 4 gets x = -208 and y
        // = -208.
        item.GetRectTransform().SetAnchoredPosition({float(index % 2 * 416 - 208), float(208 - index / 2 * 208)});
        item.Refresh(param);
    }
}

const Sample liveThemeSamples[] = {
    {"Scenes/LiveThemeBookScene", EnterLiveBook},
    {"Scenes/LiveThemeBookScene#a card",
     [](Easel& easel) {
    EnterLiveBook(easel);
    easel.pilot.Tap("Left/Seats/1/Card");
}},
    {"Scenes/LiveThemeBookScene#a missing card of thirteen",
     [](Easel& easel) {
    EnterLiveBook(easel);
    // The theme of thirteen is two pages further on. Its seats count from 0, so seat 12 is the
    // thirteenth, the card that Own left out.
    for (int page = 0; page < 2; ++page) easel.pilot.Tap("Page/Next");
    easel.pilot.Advance(0.5f);
    easel.pilot.Tap("Left/Seats/12/Card");
}},
    {"Custom/Popup_LiveTheme", [](Easel& easel) { ShowLive(easel, neonRain); }},
    {"Custom/Popup_LiveTheme#thirteen", [](Easel& easel) { ShowLive(easel, ofThirteen + 1); }},
    {"Custom/Popup_LiveTheme#upright",
     [](Easel& easel) {
    ShowLive(easel, northernStage + 1);
    easel.pilot.Tap("Upright");
}},
    {"Overlays/LiveTheme3D", [](Easel& easel) { ShowLive(easel, northernStage + 2); }},
    {"Custom/Popup_LiveTheme_PreviewMyCards", [](Easel&) { PreviewDeck(ofThirteen); }},
    {"Custom/Popup_LiveTheme_PreviewMyCards#five", [](Easel&) { PreviewDeck(neonRain); }},
    {"Custom/Popup_LiveTheme_MusicPlayBG",
     [](Easel&) {
    Own(neonRain);
    LiveThemeBackgroundAssist::Open({});
}},
    {"Custom/Popup_LiveThemeCard_Get",
     [](Easel& easel) {
    auto params = PopupTexts{.title = 181412011, .ok = 21700324}.ToParams<LiveThemeCardGetPopup::Params>();
    // Own runs while the parameter is built, so the player already has the card when the popup
    // opens.
    params.cardParam = ViewData::GetLargeLiveThemeViewData(*Own(northernStage + 1).GetLiveThemeCard(1));
    ViewControl::OpenPopup("Custom/Popup_LiveThemeCard_Get", params);
    easel.pilot.Advance(1);
}},
    {"Custom/Popup_MyLobby_Config", [](Easel& easel) { OpenPanel(easel, neonRain).OnEdit(); }},
    {"Custom/Popup_MyLobby_Config#without a lead theme",
     [](Easel& easel) {
    LobbyMyLobbyView& view = OpenPanel(easel, neonRain);
    // Has to follow OpenPanel, which sets a leading theme through Own, and come before OnEdit,
    // which opens the popup.
    LiveThemeControl::LiveThemeLeaderCode = -1;
    view.OnEdit();
}},
    {"Widgets/LobbyMyLobbyView", [](Easel& easel) { OpenPanel(easel, northernStage + 1); }},
    {"Widgets/LobbyMyLobbyView#with the emblem",
     [](Easel& easel) {
    LobbyMyLobbyView& view = OpenPanel(easel, neonRain);
    GameControl::SetMyLobbyEmblemState(0);
    // The panel was filled before the emblem state changed, so it has to be refreshed to show it.
    view.Refresh();
}},
    {"Widgets/LobbyMyLobbyView#thirteen", [](Easel& easel) { OpenPanel(easel, ofThirteen); }},
    {"Widgets/MyLobbyBgStroreItem", ShowOffers},
    {"Widgets/MyLobbyRewardView",
     [](Easel& easel) {
    easel.OpenCentred<MyLobbyRewardView>("Widgets/MyLobbyRewardView", 404)
        .SetData(MyLobbyControl::FindBgStoreData(112));
}},
    {"Widgets/ChangeBackgroundView",
     [](Easel& easel) {
    // The panel is opened for its set-up and then made inactive, so that the change of background
    // plays without it.
    OpenPanel(easel, neonRain).Inactive();
    easel.Open<ChangeBackgroundView>("Widgets/ChangeBackgroundView").Play(MyLobbyControl::MyEquipBGList(), 2);
}},
    {"Widgets/LiveThemeItemView",
     [](Easel& easel) {
    Own(ofThirteen);
    easel.OpenCentred<LiveThemeItemView>("Widgets/LiveThemeItemView", 524)
        .Refresh({LiveThemeControl::FindToLiveThemeItem(ofThirteen)});
}},
    {"Widgets/LiveThemeCardSmallView",
     [](Easel& easel) {
    // The widget is opened first; Own runs when the argument is worked out, and Refresh comes
    // last, with the cards already given.
    easel.OpenCentred<LiveThemeCardSmallView>("Widgets/LiveThemeCardSmallView", 92, 130)
        .Refresh(Own(northernStage).GetLiveThemeCard(4));
}},
    {"Widgets/LiveThemeCardLargeView",
     [](Easel& easel) {
    easel.OpenCentred<LiveThemeCardLargeView>("Widgets/LiveThemeCardLargeView", 280)
        .Refresh(ViewData::GetLargeLiveThemeViewData(*Own(northernStage + 1).GetLiveThemeCard(0)));
}},
    {"Widgets/LiveThemeRewardView",
     [](Easel& easel) {
    std::vector<LiveThemeRewardItem::Params> items;
    // One line per card with the artist's and the theme's name. The list holds the last card too,
    // although Own did not add it.
    for (const auto& card : Own(ofThirteen).ThemeCardItemList)
        items.push_back({card->LiveThemeCard->ArtistData->Name(), card->LiveThemeCard->LiveTheme->LocaleName()});
    easel.OpenCentred<LiveThemeRewardView>("Widgets/LiveThemeRewardView", 512)
        .SetData(LiveThemeRewardView::sound, items);
}},
};

}

}
