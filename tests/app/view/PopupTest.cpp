/*
 * Follows popups through their life: opened, built in the next frames, shown, closed, answered,
 * and kept for a moment to be used again. Many cases open the same question twice, since whatever
 * the first opening leaves behind would show in the second. Closings writes down each answer, so
 * one string proves both their order and that none came twice. Which popup is in front, how many
 * are open and whether the scene is hidden is state that all popups share, and several cases
 * change it from within a callback.
 */
#include "tests/app/view/Support.h"

#include "app/frame/SceneControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/overlays/Toast.h"
#include "app/view/parts/Price.h"
#include "app/view/popups/PopupAssist.h"
#include "app/view/popups/PopupRoot.h"
#include "data/AssetSounds.h"
#include "orrery/canvas/Canvas.h"
#include "tests/support/Ear.h"
#include "tests/support/Pixels.h"

namespace kestrava {

namespace {

const std::string notice = "System/Popup_Notice_1Btn", question = "System/Popup_Notice_2Btn";

// The popup comes back before its parts are built, so a caller must let frames pass or wait for a
// part before looking at what is on the screen.
Ref<Popup> Ask(Popup::OnResultCallback callback = {}, Popup::Params params = Question()) {
    return ViewControl::OpenPopup(question, std::move(params), std::move(callback));
}

// The frame comes before the key because a popup that nobody has seen yet does not react to going
// back.
void PressBack(Session& game) {
    SceneControl::IsEnableBackButton = true;
    game.Frames(1);
    game.Press(Key::Escape);
}

/// Asks two things at once.
struct Doubt : PopupAssist<Doubt, int> {
    static void Open(Callback callback) { Start(std::move(callback), &Doubt::AskTwice); }

    // Only the first is kept, so that a test can take it from the flow while the other stays open.
    void AskTwice() {
        first = OpenPopup(question, Question(), &Doubt::OnAnswer);
        OpenPopup(notice, Question(), &Doubt::OnAnswer);
    }
    // Either popup ends the flow with 1, so a result of 0 means that neither was answered.
    void OnAnswer() { Complete(1); }
    void ForgetTheFirst() { Discard(first); }

    Ref<Popup> first;
};

}

TEST_CASE("a popup tells once how it was closed") {
    struct Case {
        const char* action;
        const char* answer;
        bool backIsOk = false, backIsLocked = false;
    };
    Session game;
    for (const Case& one : {Case{"Foot/Ok", "ok! "},
                            {"Foot/Cancel", "other! "},
                            {"Frame/Close", "x! "},
                            {"back", "x "},
                            {"back", "ok ", true},
                            {"back", "", false, true}}) {
        CAPTURE(one.action);
        Closings answers;
        Popup::Params params = Question();
        params.backBtnIsOk = one.backIsOk;
        params.backBtnLock = one.backIsLocked;
        const Ref<Popup> popup = Ask(answers.Callback(), params);
        // The string is made to compare the letters; two plain literals would be compared by their
        // addresses.
        if (one.action == std::string("back")) PressBack(game);
        else game.Tap(one.action);
        CHECK(popup->IsOpened() == one.backIsLocked);
        // Neither call may add to the answer of a popup that is closed already. The locked one is
        // still open here: Abort ends it without an answer, and Close then has nothing left to
        // tell.
        popup->Abort();
        popup->Close();
        CHECK(answers.heard == one.answer);
    }
}

TEST_CASE("a popup that is used again has nothing of the last price on its button") {
    using enum Popup::OkLook;
    // Each look follows a different one, and the plain look comes after both CannotPay and
    // Deletes, so a colour that is not put back is noticed.
    const struct {
        Popup::OkLook look;
        const char *face, *ink;
    } cases[]{{CannotPay, "button-second", "redhi"}, {AsLaidOut, "button-primary", "plum"},
              {Pays, "button-gold", "plum"},         {CannotPay, "button-second", "redhi"},
              {Deletes, "button-danger", "plum"},    {AsLaidOut, "button-primary", "plum"}};
    Session game;
    Ref<Popup> first;
    for (const auto& [look, face, ink] : cases) {
        Popup::Params params = Question();
        params.okLook = look;
        const Ref<Popup> popup = Ask({}, params);
        if (!first) first = popup;
        CHECK(popup == first);
        game.Frames(2);
        const GameObject& button = *popup->btnOk.gameObject;
        CHECK(button.Find("Face")->Get<Image>()->sprite.value.Name() == face);
        CHECK(popup->btnOk.label->color.value == Palette::Named(ink));
        CHECK((!button.Find("Base/Icon") || !button.Find("Base/Icon")->IsActive()));
        // Puts a price on the button for the next round to find. That round must open the same
        // popup with the icon gone or hidden.
        ShowPrice(*popup->btnOk.gameObject, {0, 50, look != CannotPay});
        popup->Close();
        game.Frames(2);
    }
}

TEST_CASE("each button has its sound") {
    struct Case {
        const char* button;
        // A reference to the popup's own static setting, so that the loop can fill just the one
        // under test.
        std::string& sound;
        const char* cancelText;
    };
    Session game;
    // The same button has two sounds: Decide when there is a Cancel beside it, Select when it
    // stands alone.
    for (const Case& one : {Case{"Foot/Ok", Popup::DecideSound, "Keep"},
                            {"Foot/Ok", Popup::SelectSound, ""},
                            {"Foot/Cancel", Popup::CancelSound, "Keep"},
                            {"Frame/Close", Popup::CloseSound, ""}}) {
        CAPTURE(one.button);
        Popup::DecideSound = Popup::SelectSound = Popup::CancelSound = Popup::CloseSound = "";
        one.sound = AssetSounds::SOUND_SELECT;
        Popup::Params params = Question();
        params.btnCancelText = one.cancelText;
        Ask({}, params);
        game.Advance(2);
        const Ear ear;
        game.Tap(one.button);
        game.Advance(0.3f);
        CHECK(ear.Peak() > 0.01f);
    }
}

TEST_CASE("a popup shows the parts that it has texts for") {
    Session game;
    Popup::Params params;
    params.message = "Only this";
    ViewControl::OpenPopup(notice, params);
    game.WaitFor("Frame");
    CHECK(game.TextOf("Frame") == "Only this");
    CHECK(game.Sees("Frame/Close"));
    for (const char* part : {"Head", "Foot/Ok", "Foot/Cancel", "Contents/Image", "Blind"}) CHECK_FALSE(game.Sees(part));
    Popup::CloseAll(true);

    // This popup has room for two messages, and the third is dropped without harm to the others.
    params.messageList = {"first", "second", "one too many"};
    // An OK button that is an image shows without a text; the opening above had neither and showed
    // no button.
    params.btnOkIsImage = true;
    ViewControl::OpenPopup("System/Popup_Exception_1Btn", params);
    game.WaitFor("Foot/Ok");
    CHECK(game.TextOf("Messages") == "first\nsecond");
}

TEST_CASE("the frame follows its message: taller, then wider, then it scrolls") {
    struct Case {
        int lines;
        Vec2 size;
        bool scrolls;
    };
    Session game;
    // The longest comes first, so a size or a scroll position left from it would spoil the short
    // one. One line keeps 480 by 264, six need 560 by 336, and forty stop at a height of 576 and
    // scroll.
    for (const Case& one : {Case{40, {560, 576}, true}, {1, {480, 264}, false}, {6, {560, 336}, false}}) {
        CAPTURE(one.lines);
        Popup::Params params = Question();
        // Counts from 1 because the question's own message is the first line.
        for (int i = 1; i < one.lines; ++i) params.message += "\nmore";
        const Ref<Popup> popup = Ask({}, params);
        game.Advance(0.3f);
        CHECK(popup->contentsBase.rectTransform->Size() == one.size);
        CHECK(popup->scroller->Offset().y == 0);
        CHECK(popup->scroller->IsEnabled() == one.scrolls);
        if (one.scrolls) game.Drag("Frame/Body", {0, -100});  // the next opening begins at the top again
        popup->Close();
    }
}

TEST_CASE("a message whose first line just fits is shown whole, also where a long word makes all of it smaller") {
    Session game;
    for (const std::string message : {"このサーバーはメールを送信せず、次のファイルに保存します。\nletters.txt",
                                      "メールを次のアドレスに送信しました。コードを入力してください。\n"
                                      "the_player_who_lost_the_password_and_wants_it@example.com"}) {
        CAPTURE(message);
        Popup::Params params = Question();
        params.message = message;
        const Ref<Popup> popup = Ask({}, params);
        game.Advance(0.3f);
        Screen::Screenshot();
        CHECK_FALSE(popup->GetMessageText(0)->IsCut());
        popup->Close();
        // Longer than a closed popup is kept, so the next message is laid out in a new one.
        game.Advance(0.5f);
    }
}

TEST_CASE("a popup is in front while nothing keeps the player from it") {
    Session game;
    const Ref<Popup> lower = Ask();
    game.Advance(0.3f);
    CHECK(lower->IsInFront());

    // The first check runs with no frame after the cover, so being covered has to count at once.
    // Coming to the front again is given 0.3 seconds.
    const auto isCovered = [&](auto cover, auto uncover) {
        cover();
        const bool covered = !lower->IsInFront();
        uncover();
        game.Advance(0.3f);
        return covered && lower->IsInFront();
    };
    Ref<Popup> upper;
    CHECK(isCovered([&] { upper = ViewControl::OpenPopup(notice, Question()); }, [&] { upper->Close(); }));
    CHECK(isCovered(&LoadingIndicator::Active, &LoadingIndicator::Complete));
    CHECK(isCovered([&] { lower->Hide(); }, [&] { lower->Show(); }));
    CHECK(isCovered([] { Popup::SetActive(false); }, [] { Popup::SetActive(true); }));
    lower->Close();
    CHECK_FALSE(lower->IsInFront());
}

TEST_CASE("a closed popup is used again for a moment, as if it were new") {
    Session game;
    Closings answers;
    const Ref<Popup> first = Ask(answers.Callback());
    game.Tap("Foot/Ok");
    CHECK_FALSE(PopupRoot::Instance->IsPopup());
    // The closed popup keeps the focus while it is waiting to be used again.
    CHECK(Popup::Focused() == first);

    const Ref<Popup> other = ViewControl::OpenPopup(notice, Question());
    Popup::CloseAll(true);
    ViewControl::OpenPopup(notice, Question());
    bool loaded = false;
    // The popup is built already, so it is loaded before OpenPopup returns. It must also move in
    // front of the notice that was opened after it.
    CHECK(ViewControl::OpenPopup(question, Question(), answers.Callback(), [&](auto&) { loaded = true; }) == first);
    CHECK(loaded);
    CHECK(Popup::Focused() == first);
    CHECK(first->Object().SiblingIndex() > other->Object().SiblingIndex());

    // Longer than a closed popup is kept: the end that the first closing had set must not reach
    // the second opening.
    game.Advance(0.5f);
    first->Close();
    CHECK(answers.heard == "ok! other ");
    game.Advance(0.2f);
    // The reference does not keep the popup alive; it turns empty when the popup is destroyed.
    CHECK_FALSE(first);

    Popup::Params once = Question();
    once.recycle = false;
    const Ref<Popup> single = Ask({}, once);
    single->Close();
    CHECK(Ask() != single);
}

TEST_CASE("the height and the hidden texts of one opening are not left to the next") {
    Session game;
    Popup::Params tall = Question();
    tall.contentsHeight = 500;
    const Ref<Popup> popup = Ask({}, tall);
    game.Frames(1);
    CHECK(popup->contentsBase.rectTransform->Height() == 500);
    popup->SetVisibleMessage(false);
    popup->Close();
    // The checks below mean something only for the same popup. No frame passes in between, so
    // opening itself has to put back the height and the text.
    REQUIRE(Ask() == popup);
    CHECK(popup->contentsBase.rectTransform->Height() == 264);
    CHECK(popup->GetMessageText(0)->Alpha() == 1);
}

TEST_CASE("a callback may open its popup again, open another, or fail") {
    Session game;
    Closings answers;
    // Opens the popup again from the answer to its own closing. Half a second later it must still
    // be there, so the first closing may not finish on the second opening.
    const Ref<Popup> popup =
        Ask([&](const Ref<Popup>& self, auto&) { self->Open(New<Popup::Params>(Question()), answers.Callback()); });
    game.Tap("Foot/Ok");
    game.Advance(0.5f);
    CHECK(SceneControl::IsHideScene());

    const auto fail = [](auto&, auto&) { throw std::logic_error("a mistake"); };
    // Opening a popup that is still open first answers the earlier opener with "other", and only
    // then belongs to the new one.
    popup->Open(New<Popup::Params>(Question()), [&](auto&, auto&) { Ask(fail); });
    CHECK(answers.heard == "other ");
    game.Advance(0.5f);
    // Closing calls the callback, which asks again. The new popup is not swept away with the old,
    // so one remains.
    Popup::CloseAll(false);
    REQUIRE(Popup::OpenCount() == 1);

    const LogLines log;
    // The callback throws here. The error is logged and goes no further, and the popup still
    // closes and gives the scene back.
    PressBack(game);
    CHECK(log.text.find("the opener of") != std::string::npos);
    CHECK_FALSE(SceneControl::IsHideScene());
}

TEST_CASE("a popup that its callback opens and closes again can still be used once more") {
    Session game;
    // The inner opening has no callback, so closing it does not lead back in here.
    const Ref<Popup> popup = Ask([](const Ref<Popup>& self, auto&) {
        self->Open(New<Popup::Params>(Question()));
        self->Close();
    });
    game.Tap("Foot/Ok");
    REQUIRE(Ask() == popup);
    // Time for both earlier closings to run out; neither may take the third opening with it.
    game.Advance(0.5f);
    CHECK(game.Sees("Frame"));
}

TEST_CASE("a popup that is hidden before it was built stays hidden, but not for its next opener") {
    Session game;
    const Ref<Popup> popup = Ask();
    // No frame has run, so there is nothing on the screen to hide yet. The wish has to be
    // remembered until the popup is built.
    PopupRoot::Instance->HideAllPopup();
    game.Frames(2);
    CHECK_FALSE(game.Sees("Frame"));
    popup->Close();
    REQUIRE(Ask() == popup);
    game.WaitFor("Frame");
}

TEST_CASE("a popup that does not exist answers at once") {
    Session game;
    Closings answers;
    const LogLines log;
    // The reference is empty, but the opener has been answered by the time it is returned, so a
    // caller waiting for an answer is not left hanging.
    CHECK_FALSE(ViewControl::OpenPopup("System/Popup_Nowhere", Question(), answers.Callback()));
    CHECK_FALSE(ViewControl::OpenPopup("Widgets/TipView", Question(), answers.Callback()));
    CHECK(answers.heard == "other other ");
    CHECK(log.text.find("Popup_Nowhere") != std::string::npos);
}

TEST_CASE("the scene is hidden for as long as any popup hides it") {
    Session game;
    const Ref<Popup> hiding = Ask();
    // Opened and closed without a frame between; it must not take away the hiding that the first
    // popup still needs.
    Ask()->Close();  // before it was ever built
    Popup::Params light = Question();
    // A popup that leaves the scene alone also leaves the popup below visible, with an alpha of 1.
    // One that hides the scene, like the covering one further down, hides the popup below too.
    light.hideScene = false;
    const Ref<Popup> above = ViewControl::OpenPopup(notice, light);
    game.Advance(0.3f);
    CHECK(hiding->GetRectTransform().alpha == 1);
    above->Close();
    CHECK(SceneControl::IsHideScene());

    const Ref<Popup> covering = Ask();
    game.Advance(0.3f);
    CHECK(hiding->GetRectTransform().alpha == 0);
    covering->Close();

    const Locks locks(Popup::SCREEN_LOCK);
    // Switching the popups off gives the scene back although they are still open, and switching
    // them on hides it again a frame later.
    Popup::SetActive(false);
    CHECK_FALSE(SceneControl::IsHideScene());
    CHECK_FALSE(game.Sees("Frame"));
    Popup::SetActive(true);
    game.Frames(1);
    CHECK(SceneControl::IsHideScene());
    Popup::Purge();
    CHECK_FALSE(SceneControl::IsHideScene());
    CHECK(locks.heard == "+-");
}

TEST_CASE("behind a popup the player sees a dimmed picture of the scene that it hides") {
    Session game;
    const Stage scene;
    scene->Add<Canvas>();
    scene->Add<Image>().color = Color{1, 0, 0, 1};
    SceneControl::SceneObject = scene.object;
    Screen::SetDrawing(true);

    const Ref<Popup> popup = Ask();
    game.Advance(0.25f);
    CHECK(scene->IsHidden());
    // A point beside the popup: the frame is at most 560 wide around the middle at 568, so it
    // begins no further left than 288. What is seen at 40 is the picture of the red scene, dimmed.
    CHECK(Screen::Screenshot().At(40, 320) == About{{94, 7, 18}});
    // The scene is hidden, so its new colour can reach the screen only through a new picture,
    // which the change of size below brings about.
    scene->Get<Image>()->color = Color{0, 1, 0, 1};
    {
        const ScreenOfSize wide(1400, 640);  // for which it is taken anew
        game.Frames(2);
        CHECK(scene->IsHidden());
        CHECK(Screen::Screenshot().At(40, 320) == About{{7, 94, 18}});
    }
    scene->Get<Image>()->color = Color{1, 0, 0, 1};
    popup->Close();
    game.Advance(0.2f);
    // The middle, where the popup was, shows the plain red of the scene itself, with no dimming
    // left.
    CHECK(Screen::Screenshot().At(568, 320) == About{red});
    Screen::SetDrawing(false);
}

TEST_CASE("a closing popup fades as a picture, unless another had covered it or it had been hidden") {
    Session game;
    Screen::SetDrawing(true);
    const Ref<Popup> byItsFlow = Ask(), byItself = Ask();
    game.Frames(1);
    // One is hidden through its object and the other through its own method; either has to count.
    byItsFlow->Object().Hide();
    byItself->Hide();
    game.Advance(0.2f);
    byItsFlow->Object().Show();
    byItself->Show();
    // Both are shown again, but no frame runs before they close, so neither has been back on the
    // screen to fade from it.
    byItsFlow->Close();
    byItself->Close();
    CHECK_FALSE(game.Sees("Fading Frame"));

    const Ref<Popup> covered = Ask(), covering = Ask();
    game.Advance(0.2f);
    covered->Close();
    CHECK_FALSE(game.Sees("Fading Frame"));
    covering->Close();
    CHECK(game.Sees("Fading Frame"));
    game.WaitUntilGone("Fading Frame");
    Screen::SetDrawing(false);
}

TEST_CASE("the second half of a double click does not reach what a popup has covered") {
    Session game;
    const Ref<Popup> covered = Ask(), covering = Ask();
    game.Advance(0.2f);
    // The canvas counts from its middle with y upwards, a touch from the top left with y
    // downwards. Hence 568 and 320, half of the screen, and the minus.
    const Vec2 ok = Rect::Of(*covering->btnOk.gameObject).WorldBounds().Center();
    const auto click = [&] { game.TapAt({568 + ok.x, 320 - ok.y}); };
    click();
    // No time has passed, so this click falls on the same spot, where the OK of the covered popup
    // now lies. Only after the double click time may a click close that one.
    click();
    CHECK_FALSE(covering->IsOpened());
    CHECK(covered->IsOpened());
    game.Advance(Events::doubleClickSeconds);
    click();
    CHECK_FALSE(covered->IsOpened());
    // The closed popup still catches touches while it goes; 0.2 seconds later the spot is free.
    CHECK(Canvas::HitTest(ok));
    game.Advance(0.2f);
    CHECK_FALSE(Canvas::HitTest(ok));
}

TEST_CASE("the root closes the latest popup first, whatever the callbacks do") {
    Session game;
    Closings answers;
    const Ref<Popup> first = Ask(answers.Callback("a-"));
    Ask(answers.Callback("b-"));
    // While this one is being closed by the root, its callback answers OK for the first popup. The
    // root must then pass over that one when it gets there, without a second answer.
    Ask([&](auto&, auto&) { first->OnOk(); });
    Ask(answers.Callback("d-"));
    game.Frames(1);

    PopupRoot::Instance->HideAllPopup();
    CHECK_FALSE(game.Sees("Frame"));
    PopupRoot::Instance->ShowAllPopup();
    // All four are of the class that is excepted, so nothing closes and no answer is heard yet.
    PopupRoot::Instance->ClosePopupForce_Except<Popup>();
    game.WaitFor("Frame");
    PopupRoot::Instance->ClosePopupForce();
    // From the latest down: d, then the silent third, whose callback brings "a-ok", then b.
    CHECK(answers.heard == "d-other a-ok b-other ");
}

TEST_CASE("the back key goes to the popup in front, also under the loading indicator") {
    Session game;
    Popup::Params urgent = Question();
    urgent.foremost = true;
    // The urgent one is opened first and still lies in front of the one opened after it.
    const Ref<Popup> front = Ask({}, urgent), behind = Ask();
    SceneControl::Back();  // nobody has seen them yet
    CHECK(front->IsOpened());
    LoadingIndicator::Active();
    PressBack(game);
    LoadingIndicator::Complete();
    CHECK((!front->IsOpened() && behind->IsOpened()));
    game.Advance(1);
    PressBack(game);
    CHECK_FALSE(behind->IsOpened());
}

TEST_CASE("the back key waits for a toast to go") {
    Session game;
    const Ref<Popup> popup = Ask();
    Toast::Active("Saved");
    PressBack(game);
    CHECK(popup->IsOpened());
    // The first press has not been saved up for later: the popup is closed only by a second one,
    // after the toast.
    game.WaitUntil([] { return !Toast::IsActive(); }, "the toast to go");
    PressBack(game);
    CHECK_FALSE(popup->IsOpened());
}

TEST_CASE("a flow ends when one of its popups is taken from it") {
    Session game;
    Answers<int> answers;
    Doubt::Open(answers);
    // Taking one popup away on purpose leaves the flow alive, waiting for the other.
    Doubt::Instance()->ForgetTheFirst();
    CHECK(Doubt::Instance());

    // Each subcase runs the whole case from its beginning, with a flow of its own.
    SUBCASE("because all are aborted") { Popup::CloseAll(true); }
    SUBCASE("because it is destroyed") {
        // The popup goes without being closed, so no answer is given; the flow finds out in the
        // frame that follows.
        Destroy(Popup::Focused()->Object());
        game.Frames(1);
    }
    CHECK(game.Await(answers) == 0);
    CHECK_FALSE(Doubt::Instance());
    CHECK(Popup::OpenCount() == 0);
}

}
