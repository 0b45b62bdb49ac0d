/*
 * Opens popups through ViewControl and checks their layout, texts and buttons, who is answered
 * when they close and what else closing does; later cases cover the loading tips and web pages.
 * WithTables loads the tables that the texts come from, while the cases about missing rows use a
 * bare Session, which has none. The loading indicator is shared state that some openers end.
 * Callbacks write into locals of their test, so a popup has to be answered before these are gone.
 */
#include "tests/app/view/Support.h"

#include "app/frame/web/WebviewManager.h"
#include "app/view/overlays/Fade.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/overlays/Wait.h"
#include "client/Client.h"
#include "data/VersionControl.h"
#include "data/texts/LocaleControl.h"
#include "data/texts/LocalePopupControl.h"
#include "features/cardbook/GroupControl.h"
#include "features/signin/SignInTuning.h"
#include "orrery/base/text/Format.h"
#include "orrery/stage/Platform.h"

#include <set>

namespace kestrava {

namespace {

struct WithTables : Session {
    WithTables() : Session({.start = Start::Tables}) {}
};

std::string TextOf(int code) { return LocaleControl::GetString(code); }

}

TEST_CASE("the standard popups show their texts in their layouts") {
    WithTables game;
    NetworkHandler restricted({});
    restricted.status = NetworkHandler::STATUS::FailedAPI;
    // The value 12.5 appears as 12 in the message: its fraction is not shown.
    restricted.response = Response{-3011, 12.5};

    struct Case {
        Delegate<Ref<Popup>()> open;
        std::string layout, messages, buttons;
        bool endsLoading = false;
    };
    const std::string retryOrLeave = TextOf(121304004) + "\n" + TextOf(121304001);
    // The number of a popup is part of the codes of its texts: 98 has its message in 700098010, 86
    // its button in 700086020. The popup for duplicates uses the texts of 98 too and puts the
    // names, one to a line, between 700098010 and 700098012.
    const Case cases[]{
        {[] { return ViewControl::OpenDiamondShortagePopup(); }, "Notice_1Btn", TextOf(60403001), TextOf(60404001)},
        {[] { return ViewControl::OpenLocalePopup(98); }, "Notice_2Btn", TextOf(700098010), "Cancel\nBuy"},
        {[] { return ViewControl::OpenLocalePopup(86, "Given", {}); }, "Notice_1Btn", "Given", TextOf(700086020)},
        {[] { return ViewControl::OpenLocalePopupMessageFormat(19, "Club"); }, "Notice_1Btn",
         Format(TextOf(700019010), "Club"), "Open messages"},
        {[] { return ViewControl::OpenDuplicateItemInfoPopup({"A", "B"}); }, "Notice_2Btn",
         TextOf(700098010) + "\n· A\n· B" + TextOf(700098012), "Cancel\nBuy"},
        {[] { return ViewControl::OpenNetworkFailedPopup(-32003, Popup::OnResultCallback(), "why"); }, "Exception_2Btn",
         TextOf(121303001) + "\nCode -32003\nwhy", retryOrLeave, true},
        {[] { return ViewControl::OpenHttpIrreducibleErrorPopup(""); }, "Exception_1Btn",
         TextOf(121303002) + "\n(HTTP STATUS:)", TextOf(121304001)},
        {[&] { return ViewControl::OpenLoginRestriction(restricted); }, "Exception_1Btn", Format(TextOf(40104021), 12),
         TextOf(40104024), true},
    };
    for (const Case& one : cases) {
        CAPTURE(one.messages);
        // Turned on anew for each popup, since the one before may have ended it.
        LoadingIndicator::Active();
        const Ref<Popup> popup = one.open();
        game.Frames(1);
        CHECK(popup->Object().name == "System/Popup_" + one.layout);
        CHECK(game.TextOf("Messages") == one.messages);
        CHECK(game.TextOf("Foot") == one.buttons);
        CHECK(LoadingIndicator::IsOne() != one.endsLoading);
        // Closed before the next turn, so that the texts read there are those of the next popup.
        popup->Abort();
    }
}

TEST_CASE("a notice can be answered though the game is busy, and one of a failure also where it is dark and locked") {
    using Open = Delegate<void(const Popup::OnResultCallback&)>;
    // The openers take callbacks of different shapes, with a result, a bool or nothing. Wrapped
    // like this they all report to one callback, and only the call itself counts.
    const Open failures[]{
        [](const auto& closed) { ViewControl::OpenDownloadFailedPopup(closed); },
        [](const auto& closed) { ViewControl::OpenClientStorageErrorPopup(ENOSPC, closed); },
        [](const auto& closed) { ViewControl::OpenHttpIrreducibleErrorPopup("503", closed); },
        [](const auto& closed) { ViewControl::OpenUnknownPopup("why", [closed] { closed({}, {}); }); },
    };
    const Open notices[]{
        [](const auto& closed) { ViewControl::OpenLocalePopup(86, [closed](bool) { closed({}, {}); }); },
        [](const auto& closed) { ViewControl::OpenBuyFailedByExceptPopup([closed] { closed({}, {}); }); },
    };
    WithTables game;
    const auto answer = [&](const Open& open) {
        bool isClosed = false;
        open([&](const auto&, const auto&) { isClosed = true; });
        game.Tap("Frame/Foot/Ok");
        CHECK(isClosed);
    };
    LoadingIndicator::Active();
    std::ranges::for_each(notices, answer);
    // From here on the screen is dark and locked as well as loading, and the popups of failures
    // have to stay above that. The notices are not held to this, so they come before.
    Fade::Out(Fade::black, 0, {}, -1);
    Wait::Active(1000, true);
    std::ranges::for_each(failures, answer);
}

TEST_CASE("without its row in the table a popup does not open, and its caller goes on") {
    Session game;
    int refusals = 0;
    // The popup returned is null, yet the callback is called with false, so a caller waiting for
    // its answer does not hang.
    CHECK_FALSE(ViewControl::OpenLocalePopup(98, [&](bool isOk) { refusals += !isOk; }));
    CHECK_FALSE(ViewControl::OpenMonthlyAchievementPopup([&] { ++refusals; }));
    CHECK_FALSE(ViewControl::OpenDuplicateItemInfoPopup({}, [&](const auto& result) { refusals += !result.isOk; }));
    CHECK(refusals == 3);
}

TEST_CASE("some popups do more when they close") {
    WithTables game;

    Client::exceedMaxCardInventory = true;
    ViewControl::OpenInventoryFullPopup();
    game.Tap("Foot/Ok");
    CHECK_FALSE(Client::exceedMaxCardInventory);

    LoadingIndicator::ActiveTwo();
    ViewControl::OpenTryLoginTooMuchTime();
    game.Tap("Frame/Close");
    CHECK(orrery::Platform::IsQuitting());
    // Taken back so that the check at the end sees a new wish to quit and not this one.
    orrery::Platform::CancelQuit();
    LoadingIndicator::CompleteTwo();

    std::string opened;
    // Records the address in place of opening it. It refers to a local, so it is removed again
    // before the test ends.
    orrery::Platform::browser = [&](const std::string& address) { opened = address; };
    ViewControl::OpenClientUpdatedPopup();
    game.Tap("Foot/Ok");
    orrery::Platform::browser = nullptr;
    CHECK(opened == game.Server().Address() + LocaleControl::GetString_BuiltIn(202));
    CHECK(orrery::Platform::IsQuitting());
}

TEST_CASE("the choice of a book answers a click, not the back key") {
    WithTables game;
    int answers = 0;
    for (const bool isClick : {false, true}) {
        ViewControl::OpenMyCollectionPopupOrCardBookScene([&] { ++answers; }, {});
        game.Frames(1);
        isClick ? game.Tap("Frame/Close") : game.Press(Key::Escape);
        CHECK_FALSE(game.Sees("Frame"));
        // Escape comes first and leaves the count at 0, the click then makes it 1, so the count
        // equals the flag.
        CHECK(answers == int(isClick));
    }
}

TEST_CASE("the details of an offer appear when they have been laid out") {
    Session game;
    const Ref<Popup> popup = ViewControl::OpenPopupStoreDetailPopup("Details");
    CHECK(popup->GetMessageText(0)->Alpha() == 0);
    game.Frames(1);
    CHECK(popup->GetMessageText(0)->Alpha() == 1);
}

TEST_CASE("every tip comes before any comes again") {
    WithTables game;
    const int count = std::exchange(ViewControl::LoadingTipCount, 0);
    CHECK(ViewControl::GetLoadingTip().empty());
    ViewControl::LoadingTipCount = count;
    // With 3 tips, the first three draws must all differ, and so must the next three. The set
    // drops repeats, so a single one would make it too small.
    for (int round = 0; round < 2; ++round) {
        std::set<std::string> tips;
        for (int i = 0; i < count; ++i) tips.insert(ViewControl::GetLoadingTip());
        CHECK(tips.size() == size_t(count));
        CHECK_FALSE(tips.contains(""));
    }
}

TEST_CASE("an opener that has nothing to show answers at once") {
    Session game;
    std::string heard;
    // The name is copied into the callback, since the parameter is gone by the time the callback
    // runs.
    const auto note = [&](std::string name) { return [&, name](bool isOk) { heard += name + (isOk ? "+ " : "- "); }; };
    ViewControl::PlayPurchaseDonePopup(std::nullopt, note("purchase"), true, true, true, {});
    SignInTuning::IsTolvanAccountJoinEventPopup = false;
    ViewControl::OpenTolvanAccountEvent(note("event"));
    const bool wasAsked = std::exchange(VersionControl::IsDateOfBirth, true);
    ViewControl::OpenDateOfBirthPopup([&] { heard += "born "; }, [&] { heard += "refused "; });
    VersionControl::IsDateOfBirth = wasAsked;
    CHECK(heard == "purchase- event- born ");
    CHECK(Popup::OpenCount() == 0);

    SignInTuning::IsTolvanAccountJoinEventPopup = true;  // but without tables its picture is unknown
    ViewControl::OpenTolvanAccountEvent(note("picture"));
    game.WaitFor("Message");
    CHECK(game.TextOf("Message").ends_with("1005"));
    // Here the caller has its refusal once the notice of the error is closed, not without a popup
    // as above.
    game.Tap("Frame/Close");
    CHECK(heard.ends_with("picture- "));
}

TEST_CASE("a page opens after its delay, and only from the web") {
    Session game;
    // The file address goes first: after the web address the page would still be shown. Both have
    // the indicator during the delay of 1 second, and by 1.4 seconds it has ended for the refused
    // one too.
    for (const std::string address : {"file:///etc/passwd", "https://kestrava.example/news"}) {
        ViewControl::OpenWebBrowser(address, 1, true);
        game.Advance(0.9f);
        CHECK((LoadingIndicator::IsActive() && !WebviewManager::IsShow()));
        game.Advance(0.5f);
        CHECK_FALSE(LoadingIndicator::IsActive());
        CHECK(WebviewManager::IsShow() == address.starts_with("https"));
    }
    WebviewManager::Hide();
}

}
