/*
 * Opens the player hub with made-up ranking entries and checks what it shows, and how it hides and
 * returns around the dialogues started from it. EntryOf turns a user and a score into an entry,
 * and Hub::Open closes what is open and shows the hub with such entries for the weekly league and
 * the arena. Other cases reach into single widgets, such as the name, the face and the record
 * panel, to test late downloads, closing in the middle of a task, and bad codes. The server's
 * special answers are queued before the taps that ask for them.
 */
#include "features/player/hub/InfoAssist.h"
#include "data/DownloadPath.h"
#include "data/texts/LocaleControl.h"
#include "features/cards/CardControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/music/MusicControl.h"
#include "features/player/SpecialUserControl.h"
#include "features/player/hub/InfoRecordView.h"
#include "features/signin/LoginControl.h"
#include "features/signin/SignInTuning.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "orrery/canvas/Layout.h"
#include "tests/support/Engine.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;
using serving::Sample;

namespace {

// The cast assigns just the User part of the record and leaves the league fields alone. Slots are
// filled with -1, for no song, before the first one gets a real song, so the entry has exactly one
// record.
Ptr<Ranking> EntryOf(const User& user, int bestScore) {
    LeagueWeeklyInfo::Ranking wire;
    static_cast<User&>(wire) = user;
    wire.musicID.fill(-1);
    wire.musicID[0] = MusicControl::Map().begin()->first;
    wire.score[0] = bestScore;
    return Ranking::Of(New<LeagueWeeklyInfo::Ranking>(wire));
}

struct Hub : Session {
    Hub() : Session({.player = Sample::Week}) {}
    // The switch is static and outlives the session, so it is put back here, which also happens
    // when a failed REQUIRE leaves the test early.
    ~Hub() { SignInTuning::IsEnableTolvanAccountJoin = true; }

    // Closes earlier popups first, so that one test can open the hub several times with different
    // entries.
    void Open(Ptr<Ranking> weekly = nullptr, Ptr<Ranking> arena = nullptr) {
        Popup::CloseAll(false);
        InfoAssist::Open(weekly, arena, [this](bool) { ++ended; });
        Frames(1);
    }

    // A count rather than a flag, so that a second call of the callback would show.
    int ended = 0;
};

}

TEST_CASE("the hub shows a new nickname at once, and ends once") {
    Hub game;
    game.Open(EntryOf(*UserControl::Me, 1000));
    CHECK(game.TextOf("Basic/Nickname") == "Weekling");
    game.Tap("Basic/Edit");
    game.Tap("Choices/Nickname");
    game.Tap("Inputs/Input");
    game.Type("Orrin");
    // The hub and the edit popup both make way for the name input. Afterwards they return one at a
    // time: first the choices, then the hub once those are closed.
    CHECK_FALSE(game.Sees("Basic"));
    CHECK_FALSE(game.Sees("Choices"));
    game.Tap("Popup_Input_2Btn/Ok");
    game.Tap("Popup_Confirm_2Btn/Ok");

    game.WaitFor("Choices");
    CHECK(game.TextOf("Choices/Nickname/Name") == "Orrin");
    CHECK_FALSE(game.Sees("Basic"));
    game.Tap("Popup_Info_Edit/Close");
    CHECK(game.TextOf("Basic/Nickname") == "Orrin");
    game.Tap("Popup_Info/Close");
    CHECK(game.ended == 1);
    CHECK_FALSE(InfoAssist::Instance());
}

TEST_CASE("the picture is changed from the hub, which shows it at once") {
    Hub game;
    UserControl::Me->leaderCard = nullptr;
    game.Open();
    // The image is looked up once and kept, so the test shows that the open hub is updated, not a
    // new one built.
    const Ref<RawImage> face = *game.WaitFor("Basic/Profile").Get<Profile>()->face;
    game.Tap("Basic/Edit");
    const Ptr<Texture> before = face->texture;
    game.Tap("Choices/Picture");
    game.Tap("=Skyglow");
    game.Tap("=Aurora Nine");
    game.Tap("Artists/3");
    CHECK_FALSE(game.Sees("Choices"));
    game.Tap("Popup_Profile_Equipment/Ok");
    game.Tap("Popup_Info_Edit/Close");
    CHECK(UserControl::ProfileCode() == 11021);
    // The profile code changes before the picture has loaded. An image without a texture does not
    // count as the new face.
    game.WaitUntil([&] { return face->texture && face->texture != before; }, "the new face");
}

TEST_CASE("the hub names the leader card, or else the best song's group, unless the arena has a better score") {
    Hub game;
    const Ptr<CardEntry> card = std::prev(CardControl::Map().end())->second;
    // A copy, so that changing the leader card below leaves the session's own player as he is.
    User user = *UserControl::Me;
    user.leaderCard = New<LeaderCard>(LeaderCard{card->Code(), CardGrade::A, 2});
    game.Open(EntryOf(user, 1000), EntryOf(user, 1000));
    CHECK(game.TextOf("Official/Artist") == card->Artist->Name());
    CHECK(game.Sees("Official/Card/Frame"));

    // At 1000 to 1000 above, the weekly entry is still named; a single point more in the arena is
    // enough to take the group away.
    game.Open(EntryOf(user, 1000), EntryOf(user, 1001));
    CHECK_FALSE(game.Sees("Official/Group"));

    user.leaderCard = nullptr;
    game.Open(EntryOf(user, 1000));
    // Without a leader card the name comes from the best song, which is the one that EntryOf puts
    // in the first slot.
    CHECK(game.TextOf("Official/Group") == MusicControl::Map().begin()->second->DisplayGroupName());
    CHECK_FALSE(game.Sees("Official/Card/Frame"));
}

TEST_CASE("a player's name is shown letter for letter, and a decoration that is unknown does no harm") {
    Hub game;
    // The nickname contains a size tag, which has to be treated as plain letters and not as
    // formatting.
    game.Open(EntryOf({.objectID = 99, .nickname = "<size=90>Big", .specialUserCode = 2}, 1));
    const Text& name = *game.WaitFor("Basic/Special/Name").Get<Text>();
    CHECK(name.PreferredWidth() < 200);
    CHECK(name.color.value.ToHex() == "35D0FFFF");
    CHECK(game.Sees("Basic/Pulse"));
    CHECK_FALSE(game.Sees("Basic/Glitter"));

    // Created before the hub opens, so that it catches what is logged while the unknown code 77 is
    // looked up.
    const LogLines log;
    game.Open(EntryOf({.objectID = 99, .nickname = "Odd", .specialUserCode = 77}, 1));
    CHECK(game.TextOf("Basic/Nickname") == "Odd");
    CHECK(game.Sees("Basic/Glitter"));
    CHECK(log.text.find("effectCode:0") != log.text.npos);

    SpecialUser& mark = *game.WaitFor("Basic/Mark").Get<SpecialUser>();
    // With no effects left, index 1 is out of range, and UpdateIcon has to cope with it.
    mark.fxList.clear();
    CHECK_NOTHROW(mark.UpdateIcon(nullptr, 1));
}

TEST_CASE("a decorated name shrinks by ten steps at most, and may go meanwhile") {
    Hub game;
    game.Open(EntryOf({.objectID = 99, .nickname = "Wintergarden", .specialUserCode = 2}, 1));
    NickName& widget = *game.WaitFor("Basic/Nickname").Get<NickName>();
    const Text& name = *widget.nickname.at(1);
    const float size = name.size;
    // Returns the total loss against the size at the start, so results add up over the calls. The
    // 15 frames leave room for all ten steps.
    const auto fit = [&](float width) {
        CoroutineTaskManager::AddTask(widget.CheckFontSize(width));
        game.Frames(15);
        return size - name.size;
    };
    CHECK(fit(name.PreferredWidth() - 1) == 1);
    // No text fits a width of 0, so the task stops at its limit: 1 step from the call before plus
    // 10 more make 11.
    CHECK(fit(0) == 11);

    // Stepped by hand so that the popup can go between two steps. The next step has to end the
    // task instead of touching the widget that is gone.
    Task fitting = widget.CheckFontSize(0);
    fitting.Step();
    Popup::CloseAll(false);
    game.Frames(2);
    CHECK_FALSE(fitting.Step());
}

TEST_CASE("a face that can't be had leaves its stand-in, and nobody waits for it") {
    Hub game;
    game.Open();
    Profile& profile = *game.WaitFor("Basic/Profile").Get<Profile>();
    profile.UpdateFace(New<DownloadPath>(WWWFile::TYPE::Texture, Session::Server().Address() + "/media/none.png"));
    CHECK_FALSE(profile.IsDone());
    // A failed download counts as done too; otherwise whoever waits for the face would wait
    // forever.
    game.WaitUntil([&] { return profile.IsDone(); });
    CHECK(game.Sees("Basic/Nobody"));

    profile.UpdateFace(ViewControl::ToProfilePath(13011));
    // Clears the face while the first request is still under way. The time that follows gives the
    // late picture a chance to arrive, and it must not be shown.
    profile.UpdateFace(nullptr, true);
    game.Advance(0.2f);
    CHECK_FALSE(profile.face->texture);
    CHECK(game.Sees("Basic/All"));
}

TEST_CASE("a linked player must remove the link before leaving, and is asked twice for that") {
    Hub game;
    LoginControl::SetupAccount(AuthProvider::GUEST, SNSPlatformType::FACEBOOK, "", "", false);
    game.Open();
    // Both answers wait under their method names until the second question is accepted.
    Session::Server().Next("Account.disconnectSNSBegin", {.result = R"({"userID":"guest","localPassword":"secret"})"});
    Session::Server().Next("Account.disconnectSNSConfirm", {.result = "null"});
    game.Tap("Linked/Leave");
    game.Tap("Popup_FacebookSignState_1Btn/Ok");
    for (const char* answer : {"Cancel", "Ok"}) {
        // Checked at the start of both passes, so the second time it proves that Cancel has sent
        // nothing.
        CHECK(Session::Server().Requests("disconnectSNS").empty());
        game.Tap("Linked/Link");
        game.Tap("Popup_FacebookSign_Out/Ok");
        CHECK_FALSE(game.Sees("Basic"));
        game.Tap("Popup_2Text_2Btn/" + std::string(answer));
    }
    game.WaitFor("Basic");
    CHECK(LoginControl::IsGuest());
    // The token is the localPassword from the answer to the first of the two requests.
    CHECK(LoginControl::LoginAccessToken() == "secret");
}

TEST_CASE("who has signed up with an address is no guest") {
    Hub game;
    LoginControl::SetupAccount(AuthProvider::MEMBERSHIP, SNSPlatformType::NONE, "orrin@example.com", "secret1");
    game.Open();
    CHECK(game.TextOf("Account/Guest/Header") == "orrin@example.com");
}

TEST_CASE("while joining is switched off, the hub says so and stays") {
    Hub game;
    // Set before the hub opens; the destructor of Hub switches it on again.
    SignInTuning::IsEnableTolvanAccountJoin = false;
    game.Open();
    game.Tap("Guest/Link");
    game.WaitFor("=" + LocaleControl::GetString(40103088));
    CHECK(game.Sees("Basic"));
}

TEST_CASE("a record panel offers only the slots that have a song, and locks while it slides") {
    Hub game;
    game.Open();
    // Opens a panel of its own inside the popup, so that the test can fill it and bind its event
    // directly.
    auto& view = Layout::Open<InfoRecordView>("Widgets/InfoRecordView", game.WaitFor("Popup_Info"));
    view.Refresh(view.ParamsOf(EntryOf(*UserControl::Me, 1'234'567), nullptr));
    std::vector<int> picked;
    view.BindEvent(InfoRecordView::EVENT::MusicRecord, [&](int index) { picked.push_back(index); });
    game.Tap("Weekly/0");
    CHECK(picked == std::vector{0});
    CHECK(game.TextOf("Weekly/0/Score") == "1,234,567");
    // The second slot holds -1, so it shows the empty text and its button is off.
    CHECK(game.TextOf("Weekly/1") == "No record yet\n-");
    CHECK_FALSE(view.slots.at(1).button->IsInteractable());

    game.Tap("Button_Right");
    // The loading indicator is up during the slide and has to be gone half a second later.
    CHECK(LoadingIndicator::IsOne());
    game.Advance(0.5f);
    CHECK_FALSE(LoadingIndicator::IsOne());
}
