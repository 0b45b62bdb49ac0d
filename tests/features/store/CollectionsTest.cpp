/*
 * Buys, uses and filters backdrops and artist packs in the store, and follows the ways out of it
 * to other pages. A case opens the store on a page by its number, taps controls by name, and lets
 * ReturnTo close what has come up before it looks at the player's static state. Counts are
 * therefore noted before the purchase, and the comparison has to wait until the popups are gone.
 */
#include "tests/features/store/Shopping.h"

#include "features/cardbook/ArtistPackDataControl.h"
#include "features/goods/store/ArtistStoreDataControl.h"
#include "features/livetheme/MyLobbyControl.h"
#include "features/store/backdrops/MyLobbyStorePopup.h"

namespace kestrava {

TEST_CASE("a backdrop is found by the filter, bought, put into the lobby and taken out again") {
    Shopping game(7000, serving::Sample::Week);
    // The case relies on one backdrop being in use at the start: the last step tries to take that
    // one out.
    const size_t owned = MyLobbyControl::MyLobbyBgList.size(), used = UserControl::MyLobbySlide().size();
    REQUIRE(used == 1);
    for (const char* control : {"Sort", "NotOwned", "Backdrops/0/Left", "Action", "Popup_Store_Buy/Ok"})
        game.Tap(control);
    game.ReturnTo("StoreDetailInfo");
    CHECK(MyLobbyControl::MyLobbyBgList.size() == owned + 1);
    // The same button does both: the first tap puts the new backdrop in, 1 + 1 = 2, and the second
    // takes it out, back to 1.
    for (const size_t expected : {used + 1, used}) {
        game.Tap("Action");
        game.ReturnTo("StoreDetailInfo");
        CHECK(UserControl::MyLobbySlide().size() == expected);
    }
    game.ReturnTo();

    for (const char* control : {"Sort", "Choices/Owned", "=Neon Greenhouse", "Action"}) game.Tap(control);
    // The refusal is told in a toast, so the list is compared after the tap has had its effect.
    game.WaitFor("Toast");  // the last one stays
    CHECK(UserControl::MyLobbySlide().size() == 1);
}

TEST_CASE("who cannot pay for a backdrop is led to the page of that currency") {
    Shopping game(7000, serving::Sample::Week);
    // Takes exactly what the player has, which leaves 0 and makes any price too high.
    UserControl::DecreaseRhythmPoint(UserControl::RhythmPoint());
    for (const char* control : {"Sort", "NotOwned", "Backdrops/0/Left", "Action"}) game.Tap(control);
    CHECK(game.WaitFor("Popup_Store_Buy/Ok/Face").Get<Image>()->sprite.value.Name() == "button-second");
    // The same button that would pay now leads to the page of the currency, which is checked once
    // the popups are closed.
    game.Tap("Popup_Store_Buy/Ok");
    game.ReturnTo();
    CHECK(game.store->Type() == StoreType::RhythmPoint);
}

TEST_CASE("whoever cannot have an artist pack any more is told so") {
    Shopping game(8000, serving::Sample::Week);
    game.Server().Next("Store.buyArtistPack", {.code = -6007});
    game.Buy("ArtistPacks");
    // ReturnTo gives back the words of the messages it has closed, each followed by a semicolon.
    CHECK(game.ReturnTo() == "This item has changed;");
}

TEST_CASE("Enter pays for neither a backdrop nor an artist pack") {
    for (const int menu : {7000, 8000}) {
        Shopping game(menu, serving::Sample::Week);
        // A backdrop has to be picked before it can be bought, whereas a pack has its button on
        // the page.
        if (menu == 7000) game.Tap("Backdrops/0/Left");
        game.Tap(menu == 7000 ? "Action" : "ArtistPacks/Buy");
        // Waits until the purchase is what lies on top, so that the key reaches it and not the
        // page below.
        game.ReturnTo("Popup_Store_Buy");
        game.Press(Key::Return);
        game.ReturnTo();
        CHECK(game.Calls("Store.buy") == 0);
    }
}

TEST_CASE("the backdrop store keeps its filters over a visit to the main store") {
    Session game({.player = serving::Sample::Week});
    MyLobbyControl::Open();
    Answers<> closed;
    MyLobbyStorePopup::Open(closed);
    game.Tap("Tabs/1");
    game.Frames(2);
    const std::string limited = game.TextOf("Backdrops");
    // Makes sure that the tab has narrowed the list; otherwise the comparison at the end could
    // hold for a list without a filter.
    CHECK(limited.find("LIMITED") != limited.npos);
    game.Tap("Balances/Diamond");
    game.WaitFor("Popup_Store").Get<StorePopup>()->SetState(7002);  // which filters the same list
    game.Tap("Popup_Store/Close");
    game.WaitFor("Backdrops");
    CHECK(game.TextOf("Backdrops") == limited);
    game.Tap("Close");
    // The answer arrives when the popup ends, so the session isn't torn down while it is still
    // open.
    game.Await(closed);
}

TEST_CASE("an artist pack is heard, bought, used and put away") {
    Shopping game(8000);
    AssetControl::PathList voices;  // in the game they come with the first download
    for (const auto& [code, row] : ArtistStoreDataControl::Map())
        voices.push_back(ArtistPackDataControl::Find(row->ArtistPackID())->VoiceResourcePrePathList().at(0));
    bool hasVoices = false;
    // The callback writes to a local variable, so the case has to wait for it before going on.
    AssetControl::DownloadArtistPack(voices, [&](float, bool isDone, bool) { hasVoices = isDone; });
    game.WaitUntil([&] { return hasVoices; });
    game.Tap("ArtistPacks/Sort");
    game.Tap("NotOwned");
    game.Tap("ArtistPacks/Detail");
    game.Tap("Listen");
    CHECK_FALSE(game.Find("Listen")->Get<Button>()->interactable);
    // The button is locked while the voice plays and comes back by itself, which tells when the
    // playing is over.
    game.WaitUntil([&] { return game.Find("Listen")->Get<Button>()->interactable.value; }, "the end of the voice");
    game.ReturnTo();

    game.Buy("ArtistPacks");
    game.ReturnTo();
    CHECK(game.Calls("Store.buyArtistPack") == 1);
    game.Tap("ArtistPacks/Sort");
    game.Tap("Choices/Owned");
    const int before = UserControl::ArtistPackCode();
    game.Tap("ArtistPacks/Left/Use");
    // How many confirmations come up depends on the download, so the condition itself taps each
    // one and is met when the pack in use has changed.
    game.WaitUntil([&] {
        if (game.Sees("Foot/Ok")) game.Tap("Foot/Ok");  // to the download, and to its end
        return UserControl::ArtistPackCode() != before;
    });
    game.ReturnTo();
}

}
