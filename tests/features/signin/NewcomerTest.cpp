/*
 * Plays a newcomer's way from the first start to the lobby, by tapping the buttons a player would
 * meet. Two cases start at the entry with the tutorial marked as not done, and pass the terms into
 * the first song; the third opens the lobby's tutorial directly.
 */
#include "app/frame/SceneControl.h"
#include "data/VideoControl.h"
#include "features/cardbook/ChangeGroupAssist.h"
#include "features/cards/InventoryControl.h"
#include "features/services/TutorialAssist.h"
#include "features/services/TutorialControl.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;

TEST_CASE("a newcomer gets from the logos through the first song to the lobby, and the second start asks nothing") {
    Session game({.start = Session::Start::Entry});
    TutorialControl::SetInGameTutorialDone(false);
    // Tick and Agree come twice, as there are two sets of terms to accept in turn.
    for (const char* button : {"Terms/Tick", "Terms/Agree", "Terms/Tick", "Terms/Agree"}) game.Tap(button);
    game.WaitFor("Step6/End", 150);
    game.Tap("Step6/End");
    game.WaitUntil([] { return VideoControl::Instance()->Focused() == int(VideoControl::MOVIE_TYPE::Title); });
    game.PlayToTitle();
    for (const char* button : {"Main/Start", "Popup_Title_Login/Ok", "Popup_Notice_1Btn/Ok", "Inputs/Input"})
        game.Tap(button);
    game.Type("Orrin");
    game.Tap("Popup_Input_1Btn/Ok");
    game.Tap("Popup_Confirm_2Btn/Ok");
    game.WaitUntil([] { return TutorialControl::Step() == 0; }, "the lobby's first step");

    // The second start gets no taps, so a question on the way would keep it from reaching the
    // lobby.
    game.Relaunch();
    game.WaitUntil([] { return SceneControl::SceneId == SCENE_TYPE::Lobby; }, "the lobby");
    CHECK(UserControl::Nickname() == "Orrin");
}

TEST_CASE("a newcomer can begin the first song again, without headphones, which is all that leaving it would do") {
    Session game({.start = Session::Start::Entry});
    TutorialControl::SetInGameTutorialDone(false);
    for (const char* button : {"Terms/Tick", "Terms/Agree", "Terms/Tick", "Terms/Agree"}) game.Tap(button);
    game.WaitFor("Pause", 60);
    game.Tap("Pause");
    // Neither a price nor a way out may be offered during the first song.
    CHECK_FALSE(game.Sees("Restart/Cost"));
    CHECK_FALSE(game.Sees("Menu/Leave"));
    game.Tap("Restart");
    game.WaitUntil([] { return SceneControl::SceneId == SCENE_TYPE::IngameLoading; });
}

TEST_CASE("in the lobby a newcomer gets the first cards whatever the choice of a face answers, and keeps them") {
    Session game({.player = serving::Sample::New});
    AssetControl::IsResourceDownloadComplete = true;
    Answers<bool> isReset;
    TutorialAssist::Open(isReset);
    game.WaitUntil([] { return bool(ChangeGroupAssist::Instance()); });
    game.Advance(1);
    CHECK(game.TextOf("Popup_ChangeGroup/Prompt").starts_with("Choose a group"));
    Popup::CloseAll(true);  // the choosers have their own tests
    // Confirms whatever popup has the focus until the tutorial answers. The limit of 80 rounds
    // makes a tutorial that hangs end in a failed check instead of an endless loop.
    for (int popups = 0; popups < 80 && isReset.IsEmpty(); ++popups) {
        game.Advance(1);
        if (const Ref<Popup> popup = Popup::Focused()) popup->OnOk();
    }
    CHECK_FALSE(game.Await(isReset));
    CHECK(TutorialControl::IsCompleted());
    CHECK(InventoryControl::CardMapCount() == 30);
}
