/*
 * Goes through live themes as a player meets them: the book and its seats, the large view with
 * film and sound, the backdrops of the player's lobby and their purchase. The cases work the
 * screen by object names and then look at the Controls, so what is shown and what is held are both
 * checked. EnterLiveThemeBook and SeeLive bring a session to the point where a case begins.
 * Refusals by the server are queued right before the tap that is to meet them.
 */
#include "app/frame/SceneControl.h"
#include "data/AssetControl.h"
#include "data/DownloadPath.h"
#include "features/cards/InventoryControl.h"
#include "features/livetheme/LiveThemeAssist.h"
#include "features/livetheme/LiveThemeControl.h"
#include "features/livetheme/MyLobbyAssist.h"
#include "features/livetheme/MyLobbyControl.h"
#include "features/livetheme/book/LiveThemePreviews.h"
#include "features/livetheme/effects/ParticleEngine.h"
#include "features/livetheme/stage/LiveThemePopup.h"
#include "features/player/UserControl.h"
#include "features/services/HelpAssist.h"
#include "features/shared/ViewData.h"
#include "features/shared/lobby/LobbyMyLobbyView.h"
#include "features/store/StoreAssist.h"
#include "orrery/base/files/Files.h"
#include "orrery/canvas/Canvas.h"
#include "orrery/canvas/Layout.h"
#include "tests/support/Ear.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;

namespace {

// Marks the help as completed before the scene opens, and returns only when the page with the
// store button is there, so callers can tap at once.
void EnterLiveThemeBook(Session& game) {
    HelpAssist::SetCompleted(HelpControl::STATE::LiveTheme, true);
    SceneControl::OpenScene(SCENE_TYPE::LiveThemeBook);
    game.WaitFor("Page/Store");
}

/// Agrees to the download, if one is needed.
void SeeLive(Session& game, int cardCode, Answers<>& closed, std::string_view until = "Popup_LiveTheme/Pose") {
    LiveThemeAssist::Open(LiveThemeControl::FindToThemeCardItem(cardCode), closed);
    // The awaited object is looked for before Ok is tapped. A caller that waits for a notice
    // therefore finds it still open, even if it has an Ok of its own.
    game.WaitUntil([&] {
        if (!game.Sees(until) && game.Sees("Ok")) game.Tap("Ok");
        return game.Sees(until);
    });
}

// Adds the films and sounds that lie ready for playing. Both folders have to be empty again once
// the large view is closed, so a file left in either one shows in the sum.
size_t PlayableFiles() {
    return Files::List(AssetControl::PATH_FOLDER_LIVETHEME_VIDEO, "*.mp4").size() +
           Files::List(AssetControl::PATH_FOLDER_LIVETHEME_SOUND, "*.rs").size();
}

}

TEST_CASE("a live card takes its seat from another only when the player and the server agree") {
    Session game({.player = serving::Sample::Rich});
    const auto before = LiveThemeControl::FindToThemeCardItem(11201),
               card = LiveThemeControl::FindToThemeCardItem(11101);
    Answers<int> equipped;
    // The seat is given to 11201 first, so that seating 11101 has a card to displace.
    LiveThemeControl::Equip(equipped, before->CardID(), true);
    game.Await(equipped);
    EnterLiveThemeBook(game);
    game.Tap("Left/Seats/0/Card");

    game.Tap("Deck/Off");
    game.Tap("Cancel");
    // The first attempt was cancelled by the player. This refusal is for the second one, where the
    // player agrees and the server doesn't; only after both are the cards compared.
    Session::Server().Next("LiveThemeBook.equipCard", {.code = -6007});
    game.Tap("Deck/Off");
    game.Tap("Popup_Notice_2Btn/Ok");
    game.Tap("Popup_Notice_1Btn/Ok");
    CHECK((before->IsEquip() && !card->IsEquip()));

    game.Tap("Deck/Off");
    game.Tap("Popup_Notice_2Btn/Ok");
    game.WaitUntilGone("Deck/Off");
    // The exchange has three sides: the old card is off, the new one is on, and the group's first
    // place refers to the new one.
    CHECK((!before->IsEquip() && card->IsEquip() && card->GetGroupItem()->GetLiveThemeCard(0) == card));

    game.Tap("Left/Leader");
    game.Tap("Popup_Notice_2Btn/Ok");
    game.WaitFor("Panel/Lead");
    CHECK(LiveThemeControl::LiveThemeLeaderCode == 111);
    // The same button takes the lead away again, and -1 then means that no theme leads.
    game.Tap("Left/Leader");
    game.WaitUntil([] { return LiveThemeControl::LiveThemeLeaderCode == -1; }, "a lobby without a live theme");
}

TEST_CASE("the book of live themes leads to where they are sold, and begins anew with each that is received") {
    Session game({.player = serving::Sample::Rich});
    EnterLiveThemeBook(game);
    game.Press(Key::Right);
    game.WaitFor("=2 / 6");
    game.Tap("Page/Store");
    game.WaitFor("Product21");
    // The card arrives while the store covers the book, which was left at page 2. Page 1 after
    // closing therefore shows that the book has begun anew.
    LiveThemeControl::AddLiveThemeCard(LiveThemeControl::AllLiveThemeList.back()->GetLiveThemeCard(0), 7);
    game.Tap("Popup_Store/Close");
    game.WaitFor("=1 / 6");
    CHECK(game.Sees("=" + LiveThemeControl::AllLiveThemeList.front()->LiveTheme->LocaleName()));
}

TEST_CASE("the book turns by keys, narrows to a group, and Esc closes the panel before the book") {
    Session game({.player = serving::Sample::Rich});
    EnterLiveThemeBook(game);
    // Each of the two keys turns one page, from 1 to 3.
    game.Press(Key::Right);
    game.Press(Key::PageDown);
    game.WaitFor("=3 / 6");
    game.Tap("Page/Filter");
    game.WaitFor("Popup_ChangeGroup");
    game.Tap("=" + GroupControl::Find(15)->ProfileGroupName());
    // The group has two of the six pages, and the book starts at the first of them, where there is
    // nothing to turn back to.
    game.WaitFor("=1 / 2");
    CHECK_FALSE(game.Sees("Page/Previous"));

    game.Tap("Right/Seats/12/Card");
    game.WaitFor("Page/Panel");
    game.Advance(0.5f);
    CHECK(game.Sees("Page/MyCards"));
    CHECK_FALSE(game.Sees("Page/Live"));
    game.Press(Key::Escape);
    game.WaitUntilGone("Page/Panel");
    // The mark of novelty goes when the book is left. That it is still there proves that the first
    // Escape has closed the panel only.
    CHECK(LiveThemeControl::FindToThemeCardItem(11101)->isNew);
    game.Press(Key::Escape);
    game.WaitUntil([] { return !LiveThemeControl::FindToThemeCardItem(11101)->isNew; }, "the book to be left");
}

TEST_CASE("a live photo ends also on a card whose theme has a film, a sound is played, and no copy stays on disk") {
    Session game({.player = serving::Sample::Rich, .isNewDevice = true});
    LiveThemeControl::UpdateDisplayLiveThemeList(false, 15);  // the book was left at another group
    Answers<> closed;
    const auto card = LiveThemeControl::FindToThemeCardItem(11101);
    const auto& pictures = *card->LiveThemeCard;
    // While the film isn't on the device yet, the large view falls back to the full picture. Once
    // it has been downloaded, the picture without its background is used.
    CHECK(ViewData::GetLargeLiveThemeViewData(*card).photoPath == pictures.LiveThemeImageLarge);
    bool hasFilm = false;  // in the game it comes with the first download
    // The callback comes with progress too, so the flag follows isDone and is true only at the
    // end.
    AssetControl::DownloadArtistPack({pictures.LiveTheme->VideoDownloadPath},
                                     [&](float, bool isDone, bool) { hasFilm = isDone; });
    game.WaitUntil([&] { return hasFilm; });
    CHECK(ViewData::GetLargeLiveThemeViewData(*card).photoPath == pictures.RemoveBGImageLarge);
    SeeLive(game, 11101, closed);
    const Ref<LiveThemePopup> popup = game.Find("Popup_LiveTheme")->Get<LiveThemePopup>();
    CHECK(game.Sees("Card/Film/Screen"));
    // Measures the loudest moment of one second of play. The Ear lives only as long as the call,
    // so each measurement starts from nothing.
    const auto loudness = [&game] {
        const Ear ear;
        game.Advance(1);
        return ear.Peak();
    };
    // Taken before any sound is started, as the level to compare with at the end.
    const float music = loudness();
    REQUIRE(music > 0);
    game.Tap("Media/LivePhoto");
    CHECK(popup->IsVideoPlaying());
    game.WaitUntil([&] { return !popup->IsVideoPlaying(); }, "the end of the live photo");

    game.Tap("Members/1");
    game.Tap("Media/Sound");
    game.Advance(0.2f);
    // The button is locked while its sound is played, and its release tells below that the sound
    // has ended.
    CHECK_FALSE(popup->soundButton.at(0)->IsInteractable());
    CHECK(PlayableFiles() == 3);  // the live photo, its sound track, and the other card's sound

    game.Tap("Tools/Upright");
    game.WaitUntilGone("Popup_LiveTheme/Wide");
    // From the upright view Escape leads back to the wide one and doesn't close the popup yet.
    game.Press(Key::Escape);
    game.WaitFor("Popup_LiveTheme/Wide");
    game.WaitUntil([&] { return popup->soundButton.at(0)->IsInteractable(); }, "the end of the sound");
    // The sound is started once more and the popup closed in the middle of it, so that the files
    // have to go, and the music to come back, even when playback is cut short.
    game.Tap("Media/Sound");
    game.Advance(0.2f);
    game.Press(Key::Escape);
    game.Await(closed);
    CHECK(PlayableFiles() == 0);
    game.Advance(2);                // the click dies away
    CHECK(loudness() > music / 3);  // below a voice it has a seventh of its level
}

TEST_CASE("a damaged live photo is told of, and fetched again") {
    Session game({.player = serving::Sample::Rich});
    Answers<> closed;
    SeeLive(game, 11101, closed);
    // The first visit only makes sure that the film has been downloaded, so that there is a file
    // to damage.
    LiveThemeAssist::ClosePopup();
    game.Await(closed);

    const Path film = LiveThemeGifDataControl::Find(111)->VideoDownloadPath->FilePath();
    Files::Write(film, std::string(Files::Read(film).size(), '?'));  // of another size it would just be fetched again
    // Waits for the notice in place of the popup, as the damaged film must not get as far as
    // opening it.
    SeeLive(game, 11101, closed, "Popup_Notice_Blind_1Btn");
    game.Tap("Ok");
    game.Await(closed);
    CHECK_FALSE(game.Sees("Popup_LiveTheme"));
    // The same card again, now with the usual goal: the popup can open only if the damaged file
    // has been replaced.
    SeeLive(game, 11101, closed);
}

TEST_CASE("a granted card and its sound reach theme and collection, once") {
    Session game({.player = serving::Sample::New});
    const auto seat = LiveThemeControl::FindSeat(11102);
    // The sound comes before the card: it is switched on at the seat although the card itself
    // isn't owned yet.
    LiveThemeControl::AddLiveThemeSound(111);
    CHECK((seat->soundState == LiveThemeItemState::ON && !seat->isHave && LiveThemeControl::IsNew));
    LiveThemeControl::AddLiveThemeCard(seat, 7);
    // The second grant of the same card changes nothing, and the seat keeps the object ID 7.
    LiveThemeControl::AddLiveThemeCard(seat, 8);
    CHECK((LiveThemeControl::FindToThemeCardItem(11102) == seat && seat->ObjectID() == 7 && seat->isNew));
    LiveThemeControl::HideNewMark();
    // With the mark cleared, neither a sound that is already held nor video 999 may set it again.
    LiveThemeControl::AddLiveThemeSound(111);
    LiveThemeControl::AddLiveThemeVideo(999);
    CHECK_FALSE(LiveThemeControl::IsNew);
}

TEST_CASE("the preview of a deck stands in one row or two") {
    const auto place = [](int seat, int members) {
        return LiveThemePreviewCardPopup::PlaceOf(seat, members, true, {85, -116});
    };
    // Three or four members stand in one row at -50. Seven stand four above three, in steps of 85
    // by -116: seat 0 is one and a half steps left of the middle, -127.5, and seat 4 opens the
    // lower row one step left, -85. Nine make five above four, so seat 8 ends the lower row at
    // 127.5.
    for (const auto& [seat, members, x, y] : {std::tuple{0, 3, -95.f, -50.f},
                                              {1, 4, -58.5f, -50.f},
                                              {2, 4, 58.5f, -50.f},
                                              {0, 7, -127.5f, 0.f},
                                              {4, 7, -85.f, -116.f},
                                              {8, 9, 127.5f, -116.f}})
        CHECK(place(seat, members) == Vec2{x, y});
}

TEST_CASE("the player's lobby shows its backdrops in turn, filters its offers, and puts the cards away when asked") {
    Session game({.player = serving::Sample::Rich});
    GameObject& canvas = Scene::Root().AddChild("Lobby");
    canvas.Add<Canvas>();
    LobbyMyLobbyView& view = *Layout::Open("Widgets/LobbyMyLobbyView", canvas).Get<LobbyMyLobbyView>();
    UserControl::MyLobbySlide() = {111, 9999, 131};

    Answers<int> refused, opened;
    // The refusal comes first, to show that a lobby which couldn't open leaves neither an open
    // state nor a loading indicator behind, and can be opened again right after.
    Session::Server().Next("Account.getMyLobbyBgList", {.code = -6007});
    MyLobbyAssist::Open(view, false, refused, {});
    CHECK((game.Await(refused) == MyLobbyAssist::None && !MyLobbyAssist::IsOpen() && !LoadingIndicator::IsOne()));
    MyLobbyAssist::Open(view, false, opened, {});
    CHECK(game.Await(opened) == MyLobbyAssist::SUCCESS);

    // The slide names three codes, but only those with a backdrop to show make it into the list,
    // so two remain.
    REQUIRE(MyLobbyControl::MyEquipBGList().size() == 2);
    // The first picture is showing already. Waiting for 1 and then for 0 shows that the slide
    // moves on and starts over after the last.
    for (const size_t next : {1, 0})
        game.WaitUntil([&] { return view.myBgImage->texture == MyLobbyControl::MyEquipBGList()[next]; });
    const Ref<ParticleEngine> sparkles = view.Object().GetBelow<ParticleEngine>();
    // The engine holds as many particles as its capacity, and some of them have to be visible.
    CHECK((sparkles->VisibledCount() > 0 && sparkles->Count() == sparkles->capacity));

    Answers<> storeClosed;  // a main store that cannot open takes nothing from the list
    Session::Server().Next("Account.getMyLobbyBgList", {.code = -6007});
    StoreAssist::Open(StoreAssist::TYPE::Diamond, storeClosed);
    game.Await(storeClosed);
    MyLobbyAssist::DisplayHaveSortSetting(MyLobbyAssist::SelectHaveSortType::SortHave);
    CHECK(MyLobbyAssist::DisplayCount() == 2);
    MyLobbyAssist::DisplayTapSortSetting(MyLobbyAssist::SelectTapType::ItemEvent);
    CHECK(MyLobbyAssist::DisplayCount() == 0);

    // The same two switches are set twice. Cancel has to drop them, which the checks at the start
    // of the second round prove: the faces are there and the emblem isn't. Ok then makes them
    // count.
    for (const char* answer : {"Cancel", "Ok"}) {
        game.WaitFor("Seat6/Face");
        CHECK_FALSE(game.Sees("Stage/Emblem"));
        game.Tap("Tools/Edit");
        game.Tap("LiveTheme/Switch");
        game.Tap("Emblem/Switch");
        game.Tap(answer);
    }
    game.WaitUntilGone("Popup_MyLobby_Config");
    CHECK_FALSE(game.Sees("Seat0"));
    CHECK(game.Sees("Stage/Emblem"));
    // The case has made this canvas itself and has to remove it. The view and the sparkles lie
    // below it and can't be used from here on.
    Destroy(canvas);
}

TEST_CASE("a backdrop is not bought by Enter, costs nothing when it is refused, and is owned once it is paid") {
    constexpr int16_t offer = 122, price = 40;
    Session game({.player = serving::Sample::Rich});
    MyLobbyControl::Open();
    const int diamonds = UserControl::Diamond();
    Answers<bool> offerHolds;
    struct Case {
        int code;
        bool holds;
    };
    // All three refusals leave diamonds and ownership alone. They differ in what the caller is
    // told: after the first two the offer still holds, after the third it doesn't.
    for (const Case& refusal : {Case{-5108, true}, {-6001, true}, {-6007, false}}) {
        CAPTURE(refusal.code);
        MyLobbyAssist::MyLobbyStoreBuyPopup({}, offerHolds, {}, offer);
        game.Advance(1);
        game.Press(Key::Return);
        // Queued after Return has been pressed: if the key bought the backdrop, the server would
        // sell it without a refusal, and the checks below would find diamonds missing.
        Session::Server().Next("Store.buyLobbyBgItem", {.code = refusal.code});
        game.Tap("Popup_Store_Buy/Ok");
        game.Tap("Popup_Notice_1Btn/Ok");
        CHECK(game.Await(offerHolds) == refusal.holds);
        CHECK((UserControl::Diamond() == diamonds && !MyLobbyControl::IsHaveBgState(offer)));
    }
    MyLobbyAssist::MyLobbyStoreBuyPopup({}, offerHolds, {}, offer);
    // The list of backdrops can't be fetched after the purchase, so the new one has to be owned by
    // virtue of the purchase reply alone.
    Session::Server().Next("Account.getMyLobbyBgList", {.code = -6007});
    game.Tap("Popup_Store_Buy/Ok");
    game.WaitFor("Popup_Reward");
    game.Advance(3);  // it is locked while the prize arrives
    game.Tap("Popup_Reward/Ok");
    game.Await(offerHolds);
    CHECK((UserControl::Diamond() == diamonds - price && MyLobbyControl::IsHaveBgState(offer)));
}
