/*
 * Plays the open lobby as a player would, by taps and keys, and reads back popups, scene, texts
 * and lists. A case that needs something in place before the lobby opens builds its Session
 * without Start::Lobby and opens the scene itself, or prepares the server beforehand. Replies
 * queued with Next wait for the call they name, so they are queued ahead of the tap or fetch that
 * makes it. Client state is static and is often set directly, after which the lobby has to be
 * refreshed or reopened to show it.
 */
#include "features/lobby/LobbyScene.h"

#include "app/frame/DirectStart.h"
#include "app/frame/SceneControl.h"
#include "app/frame/UriExecuteControl.h"
#include "data/DownloadPath.h"
#include "data/TimeControl.h"
#include "features/cardbook/CardBookControl.h"
#include "features/cards/InventoryControl.h"
#include "features/events/EventManagementControl.h"
#include "features/events/EventMissionControl.h"
#include "features/goods/ads/ADControl.h"
#include "features/livetheme/LiveThemeControl.h"
#include "features/lobby/MessageControl.h"
#include "features/lobby/NewsControl.h"
#include "features/lobby/ticker/ServerNotice.h"
#include "features/player/UserControl.h"
#include "features/services/HelpAssist.h"
#include "features/stage/GameControl.h"
#include "features/store/StoreAssist.h"
#include "features/store/StorePopup.h"
#include "foundation/BusKeys.h"
#include "native/URLSchemeReceiver.h"
#include "orrery/base/text/Format.h"
#include "orrery/canvas/Canvas.h"
#include "orrery/canvas/controls/Selectable.h"
#include "tools/session/Holdings.h"
#include "tools/session/Session.h"
#include "tools/session/Tour.h"
#include "world/schema/ResponseCode.h"

#include <doctest/doctest.h>

using namespace kestrava;

TEST_CASE("the lobby's buttons open their popups, and Escape leads back") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    for (const char* button : {"Dock/Missions", "Dock/Store", "Dock/Events", "Message"}) {
        CAPTURE(button);
        game.Tap(button);
        game.WaitUntil([] { return Popup::OpenCount() > 0; });
        // Gives the popup a second to finish opening before Escape is pressed.
        game.Advance(1);
        game.Press(Key::Escape);
        game.WaitUntil([] { return Popup::OpenCount() == 0; });
    }
    using enum StoreType;
    // The three balances open the same popup, so it is the page inside it that tells them apart.
    for (const auto& [balance, page] :
         {std::pair{"Diamond", Diamond}, {"RhythmPoint", RhythmPoint}, {"Headphone", Headphone}}) {
        CAPTURE(std::string(balance));
        game.Tap(std::string("TopView/") + balance);
        CHECK(game.WaitFor("Popup_Store").Get<StorePopup>()->Type() == page);
        game.Advance(1);
        game.Press(Key::Escape);
        game.WaitUntil([] { return Popup::OpenCount() == 0; });
    }
    CHECK(SceneControl::SceneId == SCENE_TYPE::Lobby);
}

TEST_CASE("the league that is chosen in the lobby decides where Play leads") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    using enum HelpControl::STATE;
    // Help that is marked as completed does not come between the taps and the scenes they lead to.
    for (const auto help : {Music, RozaVoraru, StarMusic}) HelpAssist::SetCompleted(help, true);
    // Confirms the scene, then goes back by Escape and waits for the dock, so that the next step
    // starts from the lobby again. The quiet flag is set before each return, ahead of the lobby's
    // opening.
    const auto visit = [&](SCENE_TYPE scene) {
        game.WaitUntil([&] { return SceneControl::SceneId == scene; });
        game.Advance(3);
        DirectStart::IsQuietLobby = true;
        game.Press(Key::Escape);
        game.WaitFor("Dock/Cards");
    };
    const auto play = [&](const char* league, SCENE_TYPE scene) {
        game.WaitFor("Panels");
        // The leagues may be hidden behind the other panel; the button is there to tap only in
        // that case.
        if (game.Sees("ShowLeague")) game.Tap("ShowLeague");
        game.Tap(league);
        game.Tap("Play");
        visit(scene);
    };
    play("League/Star/Title", SCENE_TYPE::SelectMusicStar);
    // A link that opens a song list also changes the chosen league: after this one Play reads
    // "Choose a song", after the next "Star league".
    UriExecuteControl::OpenUri("kv://selectmusic");
    visit(SCENE_TYPE::SelectMusic);
    CHECK(game.TextOf("Play/Note") == "Choose a song");
    UriExecuteControl::OpenUri("kv://kestrava");
    visit(SCENE_TYPE::SelectMusicStar);
    CHECK(game.TextOf("Play/Note") == "Star league");
    play("League/Weekly/Title", SCENE_TYPE::SelectMusic);
}

TEST_CASE("a click on the league that is chosen shows its standings, and it stays chosen") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    game.Tap("ShowLeague");
    game.WaitFor("League/Weekly/Time");
    CHECK(game.TextOf("League/Weekly/Time").ends_with("h left"));
    // Both leagues use the popup named Popup_League_Weekly, so the page inside shows which
    // standings came, while the popup's name serves to see it close.
    const auto open = [&](const char* league, const char* page) {
        game.Tap(league);
        game.WaitFor(page);
        game.Advance(1);
        game.Press(Key::Escape);
        game.WaitUntilGone("Popup_League_Weekly");
    };
    // The weekly league is already chosen, so one tap opens its standings. The star league needs a
    // first tap to be chosen and a second one to open.
    open("League/Weekly/Title", "Standings");
    game.Tap("League/Star/Title");
    open("League/Star/Title", "StarSongs");
    CHECK(GameControl::IsKestravaLeague());
}

TEST_CASE("the lobby opens although the server refuses its messages") {
    Session game({.player = serving::Sample::Week});
    HelpAssist::SetCompleted(HelpControl::STATE::League, true);
    // A refusal that is left to the caller: an unknown code would restart the game.
    Session::Server().Next("PostBox.getMessageList", {.code = ResponseCode::NOT_EXIST_USER});
    SceneControl::OpenScene(SCENE_TYPE::Lobby);
    // Escape closes whatever the chain brings, for at most 40 rounds, until the dock can be seen.
    for (int popup = 0; popup < 40 && !game.Sees("Dock/Cards"); ++popup) {
        game.Press(Key::Escape);
        game.Advance(1);
    }
    // Shows that the refusal was really used; otherwise the open lobby would prove nothing.
    CHECK_FALSE(Session::Server().HasMishaps());
    CHECK(game.Sees("Dock/Cards"));
}

TEST_CASE("a banner that did not come at first is there when the lobby is open") {
    const SessionOptions inLobby{.start = Session::Start::Lobby, .player = serving::Sample::Week};
    std::string url;
    {
        Session game(inLobby);
        const Ptr<DownloadPath> banner = NewsControl::LobbyDisplayList.front()->ImagePath;
        WWWFile::RemoveFile(banner->FilePath());
        url = banner->Url();
    }
    // Takes the path from "/media/" up to the query: "x/media/a.png?v=3" gives "/media/a.png".
    // Without a question mark the count becomes huge, and substr stops at the end of the string.
    Session::Server().Next(url.substr(url.find("/media/"), url.find('?') - url.find("/media/")), {.drop = true});
    Session game(inLobby);
    // The drop was used up while the lobby opened, so the banner awaited next comes from a later
    // attempt.
    CHECK_FALSE(Session::Server().HasMishaps());
    game.WaitFor("News/Open");
    game.Advance(1);
    CHECK_FALSE(game.Sees("News/StandIn"));
}

TEST_CASE("a link from the desktop is followed as soon as nothing is open") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    game.Tap("Message");
    URLSchemeReceiver::Instance()->Receive("com.tolvaneth.kestrava.halden://store");
    game.Advance(2);
    // Still just the message list: the link waits while a popup is open.
    CHECK(Popup::OpenCount() == 1);
    game.Press(Key::Escape);
    game.WaitFor("Popup_Store");
    game.Advance(1);
    game.Press(Key::Escape);
    game.Advance(2);
    // After the store is closed nothing opens again, so the link was followed once.
    CHECK(Popup::OpenCount() == 0);
}

TEST_CASE("taking all gifts pays them and leaves the notices") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::New});
    const int diamonds = UserControl::Diamond();
    game.Tap("Message");
    game.Tap("TakeAll");
    // Each reward popup needs its own Escape, so this goes on until no receipt is left, for at
    // most 40 rounds.
    for (int popup = 0; popup < 40 && MessageControl::HasReceipt(); ++popup) {
        game.Advance(2);
        game.Press(Key::Escape);
    }
    CHECK(UserControl::Diamond() == diamonds + 100);
    CHECK(HoldingsInDispute() == "");
    // The two notices remain, as they hold nothing to take; deleting one below leaves a single
    // entry.
    CHECK(MessageControl::DisplayList.size() == 2);
    game.Tap("0/Delete");
    game.WaitUntil([] { return MessageControl::DisplayList.size() == 1; }, "the list without that notice");
}

TEST_CASE("taking all gifts tells how many stay, since there is no room for their cards") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::New});
    game.Tap("Message");
    // With a limit of 0 no card fits. It is set after the list is open and before the gifts are
    // taken.
    UserControl::SetCardInvenMaxCount(0);
    // The reply pays a single gift, 5 of item 13, so the gifts with cards stay in the list.
    Session::Server().Next("PostBox.takeAttachmentAll",
                           {.result = R"([{"tag":"takeAttachment","item":13,"quantity":5,"context":[]}])"});
    game.Tap("TakeAll");
    game.WaitFor("Popup_Reward");
    // The reward popup gets three seconds before its Ok is tapped.
    game.Advance(3);
    game.Tap("Popup_Reward/Ok");
    // A leading "=" looks for a shown text instead of an object's path.
    game.WaitFor("=Not enough space");
    game.Tap("Popup_Notice_1Btn/Ok");
    // Reaches for the button without pressing it, to see that the list is in front again.
    game.Hover("TakeAll");
}

TEST_CASE("a ticket from a message becomes the chosen card, and the list is back without that message") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::New});
    game.Tap("Message");
    game.Tap("2/Take");
    // Counted before a card is chosen, while the message is still in the list; hence one less at
    // the end.
    const size_t messages = MessageControl::DisplayList.size();
    const Tour tour{game};
    tour.GetPastPopups([&] { return game.Sees("Tiles/0"); });
    for (const char* button : {"Tiles/0", "Artists/0/Shelf/Cards/0/Touch", "Popup_SelectCard_Detail/Ok"})
        game.Tap(button);
    // Waits for both the card and the list, so the checks below do not depend on which comes
    // first.
    tour.GetPastPopups([&] { return InventoryControl::CardMapCount() > 0 && game.Sees("TakeAll"); });
    game.Hover("TakeAll");
    CHECK(InventoryControl::CardMapCount() == 1);
    CHECK(MessageControl::DisplayList.size() == messages - 1);
    CHECK(HoldingsInDispute() == "");
}

TEST_CASE("a take that is refused is explained, and leaves the message and the list") {
    using enum ResponseCode::Value;
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    game.Tap("Message");
    // All three refusals hit the same message, so each pass also proves that the one before left
    // it in place.
    for (const int code : {NOT_AVAILABLE_PRODUCT, EXCEED_MAX_CARD_INVENTORY, EXCEED_MAX_SELECT_CARD_INVENTORY}) {
        CAPTURE(code);
        Session::Server().Next("PostBox.takeAttachment", {.code = code});
        game.Tap("1/Take");
        game.Advance(1);
        // Two popups: the list, and the explanation above it.
        CHECK(Popup::OpenCount() == 2);
        game.Press(Key::Escape);
    }
    game.Hover("1/Take");
}

TEST_CASE("a gift that runs out is no longer counted, nor taken from the message that is being read") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    std::string rows;
    // Two gifts, ending 20 and 90 seconds from now. Format turns doubled braces into single ones,
    // and each row begins with a comma, of which substr(1) drops the first.
    for (const int seconds : {20, 90})
        rows += Format(R"(,{{"objectID":{0},"provideItem":11,"quantity":20,"isLimited":true,"expiredAt":{1}}})",
                       seconds, TimeControl::CurrentTimeMs() + seconds * 1000);
    Session::Server().Next("PostBox.getMessageList", {.result = "[" + rows.substr(1) + "]"});
    game.Tap("Message");
    game.WaitFor("=Gifts waiting: 2");
    // After 20 seconds the first gift has run out and the count falls from 2 to 1. The text "59s"
    // comes at about 31 seconds, when the second has that long left.
    game.WaitFor("=Gifts waiting: 1");
    game.WaitFor("=Expired");
    game.WaitFor("=59s");
    game.Tap("0/Read");
    // With at most 59 seconds left, 60 more let the gift run out while its message is open, so the
    // tap on Take meets an expired one.
    game.Advance(60);
    game.Tap("Popup_Message_Contents/Take");
    game.WaitFor("=Message expired");
    game.Press(Key::Return);
    game.WaitFor("Popup_Message_List");
}

TEST_CASE("each banner opens what it tells of, and Escape leads back to the banners") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    game.Tap("Banners");
    game.WaitFor("Popup_EventBanners");
    REQUIRE_FALSE(NewsControl::BannerDisplayList.empty());
    // Loops over a copy, so a change to the list while popups open and close cannot invalidate the
    // iteration.
    for (const auto& news : std::vector(NewsControl::BannerDisplayList)) {
        CAPTURE(news->model->uri);
        game.Tap("Popup_EventBanners/" + std::to_string(news->ObjectID()));
        // The banner popup itself counts as one, so more than one means that something opened
        // above it.
        game.WaitUntil([] { return Popup::OpenCount() > 1; });
        game.Advance(2);
        CHECK(Popup::Focused()->Object().name.starts_with("Custom/"));  // no notice that it is closed
        game.Press(Key::Escape);
        game.WaitUntil([] { return Popup::OpenCount() == 1; });
    }
}

TEST_CASE("news whose link is no address are left out") {
    Session game({.player = serving::Sample::Week});
    std::string rows;
    // The ids run from 1 to 5. Two of the links remain: one with scheme and target, and one path
    // that starts with a slash. The empty one, the one without slashes and the one without a host
    // drop out.
    for (int id = 0; const char* link : {"kv://store", "", "kv:store", "https://", "/pages/privacy"})
        rows += Format(R"(,{{"ObjectID":{0},"targetLanguage":1,"image":"","uri":"{1}"}})", ++id, link);
    Session::Server().Next("Promotion.getNewsData", {.result = "[" + rows.substr(1) + "]"});
    NewsControl::Close();
    Answers<int> fetched;
    NewsControl::GetNewsData(fetched);
    game.Await(fetched);
    NewsControl::UpdateDisplayList();
    std::vector<std::string> shown;
    for (const auto& news : NewsControl::DisplayList) shown.push_back(news->model->uri);
    CHECK(shown == std::vector<std::string>{"kv://store", "/pages/privacy"});
}

TEST_CASE("the lobby says that packs are free as long as they are, also when it stays open") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    game.WaitFor("Store/Free");
    // Takes both free packs through the control and not by taps; the fetch after it brings the new
    // state to the client before the sign is looked for.
    for (const ADType pack : {ADType::NormalCardPack, ADType::PremiumCardPack}) {
        Answers<int, Rewards> taken;
        ADControl::ProvideAdminReward(pack, taken);
        game.Await(taken);
    }
    Answers<int> fetched;
    ADControl::GetAdminInfo(fetched);
    game.Await(fetched);
    game.Frames();
    CHECK_FALSE(game.Sees("Store/Free"));
    // Five minutes pass without the lobby being reopened, and the sign has to return by itself.
    game.StayAway(5 * 60);
    game.WaitFor("Store/Free");
}

TEST_CASE("the mark at the collection stays for the visit") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    // The flag goes up in the middle round and down again in the last, so a mark seen afterwards
    // has outlived its flag.
    for (const bool isNew : {false, true, false}) {
        CardBookControl::IsCollectionNewMark = isNew;
        // The other two flags are held down, so that they cannot be the cause of the mark.
        CardBookControl::IsGroupNewMark = LiveThemeControl::IsNew = false;
        game.Frames(2);
    }
    CHECK(game.Sees("Dock/Collection/New"));
    // Opening the lobby again starts a new visit; with the flags down, the mark is gone.
    DirectStart::IsQuietLobby = true;
    SceneControl::OpenScene(SCENE_TYPE::Lobby);
    game.Advance(3);
    CHECK_FALSE(game.Sees("Dock/Collection/New"));
}

TEST_CASE("the tile of an event counts that one's rewards, and bears a mark for those of any") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    game.WaitFor("=Lantern Festival");
    CHECK(game.TextOf("Event/Note") == "On now");
    CHECK(game.Sees("Event/New"));
    game.Tap("Event/Latest");
    // With nothing to claim the tile opens the list of events; the next case sees it lead to the
    // event's details.
    game.WaitFor("Popup_MissionEvent");
}

TEST_CASE("a tile that tells of rewards leads to them, and from there to the lobby") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    game.WaitFor("=Lantern Festival");
    // A mission event gets its first mission completed, so there is a reward to claim. Any other
    // kind gets 1 as its end, a moment long past, so it no longer competes for the tile.
    for (const Ptr<EventEntry>& event : EventManagementControl::DisplayList) {
        const auto missions = EventMissionControl::GetDisplayList(event->EventCode());
        if (event->EventType() == EventManagementType::MISSION)
            missions.front()->info.status = MISSION_RESULT_TPYE::Complete;  // the other waits in the second group
        else event->model->timeEndAt = event->model->eventItemEndAt = 1;
    }
    // The data were changed directly, so the lobby learns of it through this notice.
    MainBus::Notify(BusKey::EventRefresh);
    game.WaitFor("=Tour Week");
    CHECK(game.TextOf("Event/Note") == "Rewards to claim: 1");
    game.Tap("Event/Latest");
    game.WaitFor("Popup_MissionEvent_Detail");
    game.Tap("Tabs/2");
    game.Tap("=Claim");
    game.WaitFor("Popup_Reward");
    game.Advance(3);
    game.Tap("Popup_Reward/Ok");
    game.WaitUntilGone("Popup_Reward");
    game.Advance(1);
    game.Press(Key::Escape);
    game.WaitUntilGone("Popup_MissionEvent_Detail");
    CHECK(Popup::OpenCount() == 0);
    // The reward is claimed, so the note falls back from the count to "On now".
    CHECK(game.TextOf("Event/Note") == "On now");
}

TEST_CASE("the ticker covers nothing that can be pressed") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Rich});
    // Probes the ticker's box in steps of 8, near its upper and lower edge, and collects the path
    // of each hit that belongs to a Selectable. A box from x 100 to 140 is probed at 102, 110,
    // 118, 126 and 134. A control narrower than a step could slip between two probes.
    const auto covered = [&] {
        game.Advance(2);
        ServerNotice::instance->ShowNotice("Ticker");
        game.Frames(2);
        const Box line = Rect::Of(*ServerNotice::instance->noticeObj).WorldBounds();
        std::vector<std::string> controls;
        for (float x = line.x + 2; x < line.Max().x; x += 8)
            for (const float y : {line.y + 2, line.Max().y - 1})
                if (const Ref<GameObject> hit = Canvas::HitTest({x, y}); hit && hit->GetAbove<Selectable>())
                    controls.push_back(hit->Path());
        return controls;
    };
    CHECK(covered().empty());
    StoreAssist::Open(StoreAssist::TYPE::Recommend, {});
    game.WaitFor("Popup_Store");
    CHECK(covered().empty());
    StoreAssist::Close();
    using enum HelpControl::STATE;
    for (const auto help : {Card, CardBook, LiveTheme, Music}) HelpAssist::SetCompleted(help, true);
    for (const SCENE_TYPE scene : {SCENE_TYPE::Inventory, SCENE_TYPE::CardBook, SCENE_TYPE::LiveThemeBook,
                                   SCENE_TYPE::SelectMusic, SCENE_TYPE::Help}) {
        CAPTURE(int(scene));
        SceneControl::OpenScene(scene);
        // The probe needs a finished scene: right after the id changes, the change can still be
        // under way.
        game.WaitUntil([&] { return SceneControl::SceneId == scene && !SceneControl::IsSceneChanging(); });
        CHECK(covered().empty());
    }
}

TEST_CASE("the lobby begins with the panel that the player has chosen, unless a link wants the other") {
    // The last row keeps the choice at 0 but sets the view type to 1, and the league comes first
    // as it does for a choice of 1. So a view type of 1 prevails over the stored choice.
    for (const auto& [chosen, lastSeen, first] :
         {std::tuple{1, 0, "ToLeague"}, {0, 0, "ToMyLobby"}, {0, 1, "ToLeague"}}) {
        CAPTURE(chosen);
        CAPTURE(lastSeen);
        Session game({.player = serving::Sample::Week});
        // Both values are set before the scene opens, since the lobby picks its first panel as it
        // begins.
        GameControl::SetMyLobbyTypeState(chosen);
        GameControl::MyLobbyViewType = lastSeen;
        DirectStart::IsQuietLobby = true;
        SceneControl::OpenScene(SCENE_TYPE::Lobby);
        game.WaitFor(first);
    }
}
