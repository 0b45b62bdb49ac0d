/*
 * Walks through the profile picture choosers: putting on a free picture, buying one, failing to
 * pay, and the first start with its background. Choosing loads the bought pictures, opens the
 * newer chooser for one group and stores the callback's pair in answer. The cases tap entries and
 * popups, then compare that pair with the profile code, the points and the requests logged by the
 * server. The last case uses a plain Session, because it opens the simpler chooser itself.
 */
#include "features/player/UserControl.h"
#include "features/player/profile/ChangeProfileAssist.h"
#include "features/player/profile/ChangeProfileNewAssist.h"
#include "features/shared/players/Profile.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;
using serving::Sample;

namespace {

// Each artist of the group has a free picture, one for 5,000 points, and one from an event.
constexpr int group = 11;
// Entries count from 0 with three to an artist, so 3 to 5 are the second artist's pictures. The
// free one ends up as profile code 11021, the one for sale as 11022.
const std::string freeOne = "Artists/3", forSale = "Artists/4", fromEvent = "Artists/5";

using Answer = std::pair<bool, int>;

// The constructor waits for the fetch because its callback writes to a local variable, which must
// still exist then. The chooser's callback keeps this, so the object must stay in place while the
// chooser is open.
struct Choosing : Session {
    explicit Choosing(Sample player, bool isCancelable = true) : Session({.player = player}) {
        bool isFetched = false;
        UserControl::GetBuyProfileImage([&](int) { isFetched = true; });
        WaitUntil([&] { return isFetched; });
        ChangeProfileNewAssist::Open(group, isCancelable, [this](bool exit, int code) { answer = {exit, code}; });
        WaitFor("Artists/0");
    }

    bool IsLocked(const std::string& entry) { return WaitFor(entry).GetBelow<Profile>()->IsLocking(); }
    // Hides the Await of Session that takes a queue. The answer is not cleared, so a second call
    // returns the same pair at once.
    Answer Await() {
        WaitUntil([&] { return answer.has_value(); }, "the chooser's answer");
        return *answer;
    }

    std::optional<Answer> answer;
};

}

TEST_CASE("a free picture is put on after a question") {
    Choosing game(Sample::Week);
    CHECK(game.TextOf("Artists").starts_with("Ilsabet\n"));
    game.Tap(freeOne);
    game.Tap("Popup_Profile_Equipment/Close");
    // Closing the question gives no answer and leaves the chooser open, so the same picture can be
    // tapped again.
    CHECK_FALSE(game.answer);

    game.Tap(freeOne);
    game.Tap("Popup_Profile_Equipment/Ok");
    CHECK(game.Await() == Answer(true, group));
    CHECK(UserControl::ProfileCode() == 11021);
}

TEST_CASE("looking around changes nothing") {
    Choosing game(Sample::Rich);
    CHECK_FALSE(game.IsLocked("Artists/1"));  // bought, and in use
    game.Tap("Artists/1");
    CHECK(game.IsLocked(fromEvent));
    game.Tap(fromEvent);
    game.Frames(1);
    CHECK(game.TextOf("Popup_Profile_Purchase_None/Message").starts_with("You can get this picture with "));
    game.Tap("Ok");
    game.Tap(forSale);
    game.Tap("Popup_Profile_Purchase/Close");
    game.Tap("Back");
    // Backing out without a change gives -1 in place of the group.
    CHECK(game.Await() == Answer(false, -1));
    CHECK(Session::Server().Requests("changeProfileImage").empty());
    CHECK(Session::Server().Requests("buyProfileImage").empty());
}

TEST_CASE("a picture that was bought is paid, unlocked, and put on when the chooser closes") {
    Choosing game(Sample::Week);
    const int points = UserControl::RhythmPoint();
    game.Tap(forSale);
    game.Frames(1);
    CHECK(game.TextOf("Popup_Profile_Purchase/Ok") == "5,000");
    game.Tap("Popup_Profile_Purchase/Ok");

    SUBCASE("later") {
        game.Tap("Popup_Profile_Purchase_Complete/Ok");
        game.Tap("Popup_Notice_1Btn/Ok");
        CHECK_FALSE(game.IsLocked(forSale));
        game.Tap("Back");
        // Back still answers false, but with the group instead of -1, because the bought picture
        // is put on as the chooser closes.
        CHECK(game.Await() == Answer(false, group));
    }
    SUBCASE("at once") {
        game.Tap("Popup_Profile_Purchase_Complete/Close");
        game.Tap("Popup_Notice_1Btn/Ok");
        CHECK(game.Await() == Answer(true, group));
    }
    // Both ways end with 5,000 points paid and the new picture on; what differs is the flag in the
    // answer.
    CHECK(UserControl::RhythmPoint() == points - 5000);
    CHECK(UserControl::ProfileCode() == 11022);
}

TEST_CASE("a purchase that fails costs nothing and leaves the lock") {
    Choosing game(Sample::Week);
    const struct {
        int points;
        std::optional<int> refusal;
        const char* popup;
        // Counts all purchase requests of the session so far, not those of one row. The first row
        // is stopped by the client at 4,999 points, so the numbers run 0, 1, 2.
        size_t calls;
    } cases[] = {
        {4999, {}, "Popup_Notice_2Btn", 0},
        {5000, -6004, "Popup_Notice_2Btn", 1},
        {5000, -6007, "Popup_Notice_1Btn", 2},
    };
    for (const auto& [points, refusal, popup, calls] : cases) {
        UserControl::SetPaidRhythmPoint(0);
        UserControl::SetFreeRhythmPoint(points);
        // Nothing is queued for the first row: it sends no request, so a queued answer would be
        // left over for the next one.
        if (refusal) Session::Server().Next("Account.buyProfileImage", {.code = refusal});
        game.Tap(forSale);
        game.Tap("Popup_Profile_Purchase/Ok");
        game.Tap(popup + std::string("/Ok"));
        // An empty refusal also differs from -6007, so the first row goes through the store as
        // well.
        if (refusal != -6007) game.Tap("Popup_Store/Close");  // a shortage leads to the store
        CHECK(game.IsLocked(forSale));
        CHECK(UserControl::RhythmPoint() == points);
        CHECK(Session::Server().Requests("Account.buyProfileImage").size() == calls);
    }
}

TEST_CASE("at the first start nothing is sold, and a background is chosen too") {
    Choosing game(Sample::New, false);
    game.Tap(forSale);
    game.Tap("Popup_Notice_1Btn/Ok");

    // The background in the same place as the selected picture is as good as any other.
    game.WaitFor("Popup_Info_ChangeProfileNew").Get<ChangeProfileNewPopup>()->SetSelectedIndex(2);
    game.Tap(freeOne);
    game.Tap("Items/2");
    game.Tap("Popup_Profile_Equipment/Ok");
    CHECK(game.Await() == Answer(true, group));
    CHECK(UserControl::ProfileCode() == 11021);
    // Exactly one entry: the chosen background must neither be missing nor be added twice.
    CHECK(std::ranges::count(UserControl::MyLobbySlide(), 111) == 1);
    CHECK(Session::Server().Requests("changeMyLobbyBg").at(0).params.ends_with(",111]"));
}

TEST_CASE("the simple chooser answers with the artist that holds, also after a refusal") {
    Session game({.player = Sample::Week});
    std::optional<Answer> answer;
    // The refusal comes first in the same session, so the second pass also shows that a failed
    // change does not block the next.
    for (const bool isRefused : {true, false}) {
        if (isRefused) Session::Server().Next("Account.changeProfileImage", {.code = -6007});
        answer.reset();
        ChangeProfileAssist::Open(-1, true, [&](bool isOk, int code) { answer = {isOk, code}; });
        game.Tap("Items/0");
        game.Tap("Restore");
        // Restore takes back the choice of the first item, and with nothing new chosen there is
        // nothing to confirm.
        CHECK_FALSE(Popup::Focused()->btnOk.Interactable());
        game.Tap("Items/1");
        game.Tap("Ok");
        game.WaitUntil([&] { return answer.has_value(); });
        // After the refusal the code is -1, the value given to Open; after success it is 1102, the
        // artist of the second item.
        CHECK(answer == (isRefused ? Answer(false, -1) : Answer(true, 1102)));
    }
}
