/*
 * Walks the card book from the arithmetic of a page's grade up to taps on the running game. A case
 * builds its Session first and then works either through static controls such as CardBookControl
 * and UserControl or through the names of things on the screen. Answers collects what a callback
 * brings, and Await hands it to the checks. Where the server matters, Next sets the answer to a
 * coming call and Requests tells what was sent, so the order of queueing, calling and waiting
 * decides what a case proves.
 */
#include "app/frame/SceneControl.h"
#include "data/DownloadPath.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/ArtistControl.h"
#include "features/cardbook/ArtistPackDataControl.h"
#include "features/cardbook/CardBookControl.h"
#include "features/cardbook/ChangeGroupAssist.h"
#include "features/cards/InventoryControl.h"
#include "features/player/UserControl.h"
#include "features/player/UserPrefs.h"
#include "features/services/HelpAssist.h"
#include "features/shared/goods/ArtistPackView.h"
#include "features/signin/LoginControl.h"
#include "features/store/ArtistPackAssist.h"
#include "features/store/StoreAssist.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/canvas/Canvas.h"
#include "orrery/canvas/Layout.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>
#include <sys/inotify.h>
#include <unistd.h>

using namespace kestrava;

namespace {

constexpr int ofFour = 13;  // a group

Ptr<CardBookPage> OwnPage(int group) {
    return CardBookControl::GetGroupItem(CardBookControl::MyInfo->GroupList, group);
}

// The help counts as completed before the scene opens, so that the taps of a case can go straight
// to the book. Returning after AllCards has appeared means that the caller need not wait again.
void EnterCardBook(Session& game) {
    HelpAssist::SetCompleted(HelpControl::STATE::CardBook, true);
    SceneControl::OpenScene(SCENE_TYPE::CardBook);
    game.WaitFor("AllCards");
}

}

// The expected values follow from the number of slots, so the table holds for a group of another
// size as long as that size is a multiple of four.
TEST_CASE("a page's grade follows its cards, and from the first R card on only those count") {
    using enum CardGrade;
    Session game({.player = serving::Sample::New});
    const auto slots = OwnPage(ofFour)->Slots();
    const int all = int(slots.size());
    // The first count slots get ofThem and the others ofTheRest; NON stands for a slot without a
    // card.
    struct Case {
        int count;
        CardGrade ofThem, ofTheRest, grade;
        int level, point, nextPoint;
    };
    // Below R, a C card gives one point and a B card two: one B among C cards makes 2 + (all - 1)
    // = all + 1. From the first R card on, a level spans four of them, so one R gives level 1 with
    // the next mark at 4, and five give level 2 with the next at 8. The S cards beside the single
    // R add nothing.
    for (const Case& one :
         {Case{0, C, NON, NON, 0, 0, all}, Case{all, C, NON, C, 0, all, all}, Case{1, B, C, B, 0, all + 1, 2 * all},
          Case{1, R, S, R, 1, 1, 4}, Case{5, R, NON, R, 2, 5, 8}, Case{all, R, NON, R, all / 4, all, all}}) {
        Records<CardBookCardData> records;
        // The index runs over the slots beside the range: with a count of 1, slot 0 gets the B and
        // the slots after it get the C.
        for (int index = 0; const auto& slot : slots)
            records.push_back(
                New<CardBookCardData>(slot->Data->Code(), index++ < one.count ? one.ofThem : one.ofTheRest));
        const CardBookContents book(false, records);
        const auto page = CardBookControl::GetGroupItem(book.GroupList, ofFour);
        CAPTURE(one.count);
        CHECK(page->GetGrade(false) == one.grade);
        CHECK(std::tuple(page->Level, page->Point, page->NextPoint) == std::tuple(one.level, one.point, one.nextPoint));
        // A full page is not enough for the highest level: the row with C in every slot has the
        // same count but must answer false.
        CHECK(page->IsMaxLevel() == (one.count == all && one.grade == R));
        // The records hold cards of this page alone, so it is the best page as soon as it has a
        // grade, and without one there is no best page.
        CHECK(book.BestCardBook == (one.grade == NON ? nullptr : page));
        // MaxCount comes from the card table without its material cards, and so stays the same
        // whatever the player owns.
        CHECK(book.MaxCount ==
              std::ranges::count_if(CardControl::Map(), [](const auto& card) { return !card.second->IsMaterial(); }));
    }
}

// The number of writes is counted by watching the folder: a file that is replaced by renaming a
// finished one into place shows up as one IN_MOVED_TO event.
TEST_CASE("the grades of all pages reach the disk together") {
    Session game({.player = serving::Sample::New});
    // Clearing and saving comes before the watch is set, so that this write is not counted with
    // the one under test.
    Preferences::DeleteAll();
    Preferences::Save();
    // Without IN_NONBLOCK, the read below would hang when nothing was written. With it, read
    // returns -1, the loop is skipped and the check fails on 0 writes.
    const int watch = inotify_init1(IN_NONBLOCK);
    REQUIRE(inotify_add_watch(watch, Folders::Realm().c_str(), IN_MOVED_TO) >= 0);
    const CardBookContents book(true, {});
    // The kernel fills the buffer with inotify_event records, so the bytes need the alignment of
    // that struct before they can be read as one.
    alignas(inotify_event) char events[8192];
    const ssize_t length = read(watch, events, sizeof events);
    close(watch);
    int writes = 0;
    for (ssize_t at = 0; at < length;) {
        const auto& event = reinterpret_cast<const inotify_event&>(events[at]);
        writes += event.name == std::string_view("preferences");
        // The records differ in length: len covers the name that follows the fixed part, including
        // its padding, so the two together lead to the next record.
        at += ssize_t(sizeof event + event.len);
    }
    CHECK(writes == 1);
    // Reloading drops what is only in memory, so the grades asked for below rest on what was
    // saved.
    Preferences::Reload();
    for (const auto& page : book.Pages()) CHECK(page->GetGrade(true) == CardGrade::NON);
}

TEST_CASE("only what improves a slot is registered, a rise is told once, and a refusal does not undo a grant") {
    Session game({.player = serving::Sample::Week});
    // No page may have risen before the case begins, or the flag checked at the end would say
    // nothing about these grants.
    CHECK(std::ranges::none_of(CardBookControl::MyInfo->Pages(), &CardBookPage::IsGradeup));
    const auto slot = OwnPage(ofFour)->Slots().front();
    // Wraps cards for one and the same slot in a reward. The id is 9000 plus the grade, so a
    // request tells which of several cards was picked: R has the value 4 and becomes 9004.
    const auto granted = [&](std::initializer_list<CardGrade> grades) {
        Json cards = Json::Array();
        for (const CardGrade grade : grades)
            cards.Add(
                ToJson(Card{.objectID = 9000 + int(grade), .level = 1, .cardID = slot->Data->Code(), .grade = grade}));
        return Rewards{New<RecentProvide>("", PaymentCategory::CARD_PACK_PREMIUM, 1, cards)};
    };
    // Await needs an answer even when there is nothing to send, as in the third grant below.
    const auto regist = [&](const Rewards& rewards) {
        Answers<int> code;
        CardBookControl::RegistWithProvideList(rewards, code);
        return game.Await(code);
    };

    // The refusal stays inside the registration: the caller still gets 1000, while the slot
    // remains without its R card.
    Session::Server().Next("CardBook.regist", {.code = -6007});
    CHECK(regist(granted({CardGrade::R})) == 1000);
    CHECK_FALSE(slot->IsRCard());

    // Both cards fit the same slot, so only the better one is sent; the R is named second to show
    // that the order in the reward does not decide.
    regist(granted({CardGrade::S, CardGrade::R}));
    CHECK(Session::Server().Requests("CardBook.regist").back().params.ends_with(R"("[9004]"])"));
    CHECK((slot->IsRCard() && slot->GetNewMark(true) && CardBookControl::IsGroupNewMark));
    const size_t sent = Session::Server().Requests("CardBook.regist").size();
    // The slot already holds an R, so a second one improves nothing and the number of requests
    // must not grow.
    regist(granted({CardGrade::R}));
    CHECK(Session::Server().Requests("CardBook.regist").size() == sent);

    // Closing the popup with Ok clears IsGradeup, and with it the reason to tell the same rise
    // again.
    Answers<> told;
    ViewControl::OpenCardBookGradeupPopup(told, true);
    game.Tap("Popup_CardBook_GradeUp/Ok");
    game.Await(told);
    CHECK_FALSE(OwnPage(ofFour)->IsGradeup);
}

TEST_CASE("the player takes a reward, pins a group, and the server learns of that when the book is left") {
    using Achievements = CollectionAchievementDataControl;
    Session game({.player = serving::Sample::Rich});
    EnterCardBook(game);
    // The rung is kept from before the tap, because CurrentLevel moves on once the reward is
    // taken, and the diamonds are owed for the old one.
    const auto rung = Achievements::CurrentLevel(Achievements::TYPE::CARD);
    const int diamonds = UserControl::Diamond();
    game.Tap("Overview/Cards/Take");
    // The reward popup appears some time after the tap, so it is closed whenever it is seen, until
    // the level has moved.
    game.WaitUntil([&] {
        if (game.Sees("Popup_Reward/Ok")) game.Tap("Popup_Reward/Ok");
        return Achievements::CurrentLevel(Achievements::TYPE::CARD) != rung;
    });
    CHECK(UserControl::Diamond() == diamonds + rung->RewardQuantity());

    game.Tap("Favorite1");
    game.Tap("Popup_CardBook_Detail/Cards/0/Face");
    game.Tap("Popup_Card_Info/Close");
    // The same button pins and unpins. Here it takes the group out, and the later ones move up,
    // which is why Favorite1 shows group 15 afterwards.
    game.Tap("Popup_CardBook_Detail/Favorite");
    game.Tap("Popup_CardBook_Detail/Close");
    CHECK(game.WaitFor("Favorite1").IsActive());
    CHECK(game.TextOf("Favorite1") == GroupControl::Find(15)->CardGroupName());
    game.Tap("Free");
    for (const char* control : {"=Paper Comet", "Popup_CardBook_Detail/Favorite", "Popup_CardBook_Detail/Close"})
        game.Tap(control);
    // Neither change has been sent so far: the book keeps them until the scene is left.
    CHECK(Session::Server().Requests("setFavoriteGroup").empty());
    HelpAssist::SetCompleted(HelpControl::STATE::LiveTheme, true);
    SceneControl::OpenScene(SCENE_TYPE::LiveThemeBook);
    game.WaitUntil([] { return !Session::Server().Requests("setFavoriteGroup").empty(); });
    // One request carries the whole list with both changes. Group 15 stands second, as Favorite1
    // counts from zero.
    CHECK(Session::Server().Requests("setFavoriteGroup").at(0).params.ends_with(R"("[11,15,12,14]"])"));
}

// The way to the store is proved by WaitFor alone, since the popup has to appear after the tap.
TEST_CASE("where the best group would stand, a newcomer finds the way to the first cards") {
    Session game({.player = serving::Sample::New});
    EnterCardBook(game);
    game.Tap("BestGroup");
    game.WaitFor("Popup_Store");
}

TEST_CASE("favourites that could not be fetched never overwrite the server's") {
    Session game({.player = serving::Sample::Rich});
    // The first fetch has to be over, or it could use up the -6007 that is queued for the next
    // one.
    game.WaitUntil([] { return UserControl::CardFavoriteGroupList().has_value(); });
    UserPrefs::DeleteKey("zkemqnrFList");  // as on another device
    Session::Server().Next("CardBook.getFavoriteGroup", {.code = -6007});
    CardBookControl::LoadFavoriteList();
    game.Advance(0.5f);
    CardBookControl::SaveFavoriteList();
    // Time must pass before the check, so that a request sent by mistake would have been recorded.
    game.Advance(0.5f);
    CHECK(Session::Server().Requests("setFavoriteGroup").empty());

    Answers<> pinned;
    // Without a known list, SetFavorite fetches it first. When that fails, the player sees the
    // error and the list stays absent instead of becoming a list with 14 alone.
    Session::Server().Next("CardBook.getFavoriteGroup", {.code = -6007});
    CardBookControl::SetFavorite(14, pinned);
    game.Tap("Popup_Exception_1Btn/Ok");
    CHECK_FALSE(UserControl::CardFavoriteGroupList());
    // Nothing is queued now, so the fetch succeeds and 14 joins the four that the server holds.
    CardBookControl::SetFavorite(14, pinned);
    game.Await(pinned);
    const std::vector<int16_t> five = CardBookControl::FavoriteGroups();
    CHECK(five.size() == 5);
    // A sixth favourite is turned down with a message, and the five stay as they were.
    CardBookControl::SetFavorite(99, pinned);
    game.WaitFor("=You have five favorites. Remove one first.");
    CHECK(CardBookControl::FavoriteGroups() == five);
}

TEST_CASE(
    "a group that was pinned on another device is there after the next sign-in, and changes of this one go before") {
    Session game({.player = serving::Sample::Rich});
    game.WaitUntil([] { return UserControl::CardFavoriteGroupList().has_value(); });
    const std::vector<int16_t> before = CardBookControl::FavoriteGroups();
    // Stands in for a sign-in: the server offers [15] and the favourites are loaded again.
    const auto signInAgain = [&] {
        Session::Server().Next("CardBook.getFavoriteGroup", {.result = "[15]"});
        CardBookControl::LoadFavoriteList();
        game.Advance(0.5f);
        return CardBookControl::FavoriteGroups();
    };
    CHECK(signInAgain() == std::vector<int16_t>{15});
    // Changes the list on this device without going through the book. The next load must then send
    // it rather than take over [15], so the two rounds make one request together.
    UserControl::SetCardFavoriteGroupList(before);
    CHECK(signInAgain() == before);
    CHECK(Session::Server().Requests("setFavoriteGroup").size() == 1);
}

TEST_CASE("a label leads to its groups and back, and the answer says whether the choice has changed") {
    Session game({.player = serving::Sample::Week});
    // A name that starts with "=" is looked up by the text on the screen instead of by its path.
    const auto tile = [](int group) { return "=" + GroupControl::Find(group)->ProfileGroupName(); };
    const std::string label = "=" + MajorGroupControl::Find(101)->Name();

    Answers<bool, int> same, member, all, loved;
    ChangeGroupAssist::Open(ofFour, same, false);
    // Closing the inner popup must lead back to the outer list, where the tile of the current
    // group can still be tapped. Taking that one again answers false.
    game.Tap(label);
    game.Tap("Popup_SelectSubGroup/Close");
    game.Tap(tile(ofFour));
    CHECK(game.Await(same) == std::tuple(false, ofFour));

    // With a list of permitted groups, those behind the label are narrowed as well: 12 is there
    // and 11 is not.
    ChangeGroupAssist::Open(true, -1, {12, 14}, member);
    game.Tap(label);
    game.WaitFor("Popup_SelectSubGroup");
    CHECK_FALSE(game.Sees(tile(11)));
    game.Tap(tile(12));
    CHECK(game.Await(member) == std::tuple(true, 12));

    ChangeGroupAssist::Open(true, 12, all);
    // The first tile means no single group and answers -1, which is a change from 12.
    game.Tap("Tiles/0");
    CHECK(game.Await(all) == std::tuple(true, -1));

    // With favourites sorted first and a heart on group 11, the label must still lead to the
    // others, here 12.
    LoginControl::SetIsFavoriteSort(true);
    GroupControl::AddFavoriteGroup(11, false);  // the label's heart
    ChangeGroupAssist::Open(-1, loved, true);
    game.Tap(label);
    game.Tap(tile(12));
    CHECK(game.Await(loved) == std::tuple(true, 12));
    // The popups need time to close, and none should be left open when the Session ends.
    game.WaitUntil([] { return Popup::OpenCount() == 0; });
}

TEST_CASE("an artist pack is listed from its start and locked at its end, while the list is open") {
    Session game({.player = serving::Sample::Week});
    const auto offers = ArtistPackAssist::SetParams(8000, {}, {}, {});
    const int64_t now = Session::Server().Time();
    // The times are in milliseconds, so both moments lie two seconds ahead: the first pack has yet
    // to start and the second has yet to end.
    offers.at(0)->startAt = now + 2000;
    offers.at(1)->endAt = now + 2000;
    GameObject& canvas = Scene::Root().AddChild("Store");
    canvas.Add<Canvas>();
    ArtistPackView& view = *Layout::Open("Widgets/ArtistPackView", canvas).Get<ArtistPackView>();
    view.SetArtistPackStore(offers);
    view.Refresh();
    CHECK((view.Shown().size() == offers.size() - 1 && offers[1]->buyOn));
    // Refresh is not called again. Passing both moments must by itself bring in the first pack and
    // lock the second, which stays in the list.
    game.Advance(3.5f);
    CHECK((view.Shown() == offers && offers[1]->isLock && !offers[1]->buyOn));
    view.SortHaveItem(int(ArtistPackView::SORT_EVENT::Have));
    CHECK(game.Sees("Nothing"));
    // The canvas was hung under the scene's root by hand, so the case takes it away itself.
    Destroy(canvas);
}

TEST_CASE("a birthday's bonus runs for some days around it, over the year's end, and in years without a 29 February") {
    Session game({.start = Session::Start::Tables});
    // Any artist will do, as the birthday is passed in rather than taken from the entry.
    ArtistEntry& artist = *ArtistControl::Map().begin()->second;
    const DateTime none;
    // The bonus holds from three days before the birthday to the end of the third day after it:
    // for 10 March, from the 7th through the 13th. On 1 January the date found is 30 December of
    // the year before. A 29 February counts as the 28th in 2027, so 25 February is inside; in 2028
    // it keeps its day and the 25th is one day too early.
    const std::array<DateTime, 3> cases[] = {
        {DateTime(1999, 3, 10), DateTime(2027, 3, 7), DateTime(2027, 3, 10)},
        {DateTime(1999, 3, 10), DateTime(2027, 3, 13, 23, 59, 58), DateTime(2027, 3, 10)},
        {DateTime(1999, 3, 10), DateTime(2027, 3, 14), none},
        {DateTime(1999, 12, 30), DateTime(2027, 1, 1), DateTime(2026, 12, 30)},
        {DateTime(2000, 2, 29), DateTime(2027, 2, 25), DateTime(2027, 2, 28)},
        {DateTime(2000, 2, 29), DateTime(2028, 2, 25), none},
        {DateTime(2000, 2, 29), DateTime(2028, 2, 26), DateTime(2028, 2, 29)},
    };
    for (const auto& [birthday, now, found] : cases) CHECK(artist.BirthdayAnniversaryDate(now, birthday) == found);
}

TEST_CASE("a pack's clips take turns for each moment by itself, unless it plays only the first") {
    using enum VoiceControl::VoiceType;
    Session game({.start = Session::Start::Tables});
    const auto row = New<ArtistPackData>();
    row->voiceReady = row->voiceStart = R"(["1","2","3"])";
    row->voiceMiss = "[broken";
    row->playType = 1;
    ArtistPackEntry pack(row);
    // Lobby_Ready goes 0, 1, 2 and back to 0, and the call for SelectMusic_Start in between does
    // not disturb that. The list that cannot be parsed gives 0 instead of failing.
    for (const auto& [moment, clip] : {std::pair{Lobby_Ready, 0},
                                       {Lobby_Ready, 1},
                                       {SelectMusic_Start, 0},
                                       {Lobby_Ready, 2},
                                       {Lobby_Ready, 0},
                                       {InGame_Rave_Miss, 0}})
        CHECK(pack.GetCurrentPlayVoiceResourceCode(moment) == clip);
    // The entry reads playType from the row at each call. The turn would now be at clip 1, so the
    // 0 comes from the new type.
    row->playType = 5;
    CHECK(pack.GetCurrentPlayVoiceResourceCode(Lobby_Ready) == 0);
    // Three clips for each of the two readable moments; the broken list adds none.
    CHECK(pack.VoiceResourcePathList().size() == 6);
}

TEST_CASE("a pack that has just been bought is fetched and used from its reward, and again on another device") {
    Session game({.player = serving::Sample::Rich});
    StoreAssist::Open(StoreAssist::TYPE::ArtistPack, {});
    game.Tap("=40,000");
    game.Tap("Popup_Store_Buy/Ok");
    game.WaitFor("Popup_Reward");
    game.Advance(3);  // it is locked while the prize arrives
    game.Tap("Popup_Reward/Use");
    game.WaitUntil([&] {
        if (game.Sees("Foot/Ok")) game.Tap("Foot/Ok");  // to the download, and to its end
        return game.Sees("Popup_Store");
    });
    const auto pack = ArtistPackDataControl::CurrentUsingArtistPack();
    // The pack is dereferenced from here on, so the case must stop if none is in use.
    REQUIRE(pack);
    CHECK((pack->Purchased && pack->IsInstalledAll()));
    CHECK(game.Sees("=" + LocaleControl::GetString(181500002)));

    // With the files gone but the purchase kept by the server, the relaunch finds what another
    // device would.
    for (const auto& file : pack->InstallPaths()) WWWFile::RemoveFile(file->FilePath());
    game.Relaunch();
    REQUIRE(ArtistPackDataControl::CurrentUsingArtistPack());
    // The entry is looked up anew, since the one in pack dates from before the relaunch.
    game.WaitUntil([] { return ArtistPackDataControl::CurrentUsingArtistPack()->IsInstalledAll(); });
}
