/*
 * Tries views that change over time or are used again for other data. Some are built from a small
 * layout through Screenful, others are opened as popups in a Session. A case sets the parameters,
 * lets time pass or moves the pointer, and then reads colours, values and angles from the objects
 * themselves.
 */
#include "app/view/ViewControl.h"
#include "features/cards/CardStatViews.h"
#include "features/cards/SampleCardRotate.h"
#include "features/cards/enhance/CardIntensifyPopup.h"
#include "features/cards/themes/SelectThemePopup.h"
#include "tests/support/Screenful.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;

TEST_CASE("an R card's gauge changes its colour where it runs into the next tier, and the next card's is plain") {
    Screenful game(R"(<layout extends="Widgets/CardStatInfoView" width="286"/>)");
    CardStatInfoView& stats = game.At<CardStatInfoView>("");
    // Reads the colour anew at every call, because Refresh and the animation change it on the same
    // bar.
    const auto color = [&] { return stats.scoreGauge->gaugeFrame->bar->color.value; };
    const Color plain = color();
    stats.Refresh({{.isRCard = true, .score = 108, .scoreAmount = 0.8f, .scoreColor = 1}});
    const Color first = color();
    const CardStatInfoView::Params after{.isRCard = true, .score = 112, .scoreAmount = 0.2f, .scoreColor = 2};
    stats.Refresh(after);
    const Color second = color();
    CHECK((plain != first && first != second));
    CHECK(stats.energyGauge->Value() == 1);

    // The functions run in tiers: 0.8 + 0.4 * progress goes from 0.8 to 1.2. The fraction fills
    // the bar and the whole part plus one picks the colour, so at 1.0 the bar starts again in the
    // second colour.
    stats.RefreshAnimGauge(after, {.deltaScore = 4,
                                   .barValuePrev = 0.8f,
                                   .scoreColorPrev = 1,
                                   .timeDelay = 1,
                                   .timeLength = 1,
                                   .ScoreFunc = [](float progress) { return 0.8f + 0.4f * progress; },
                                   .barValueFunc = [](float tiers) { return tiers - float(int(tiers)); },
                                   .scoreColorFunc = [](float tiers) { return int(tiers) + 1; }});
    stats.RefreshRise(after, 4, 0);
    // After the delay of one second, a quarter of the way is done: the value is near 0.9, still in
    // the first tier.
    game.Advance(1.25f);
    CHECK((color() == first && stats.scoreGauge->Value() > 0.8f));
    // The animation is over at 1.2, so the bar stands at 0.2 in the second colour.
    game.Advance(1);
    CHECK((color() == second && stats.scoreGauge->Value() < 0.3f));

    // The view is used again for a card that is not R, and no tier colour may remain.
    stats.Refresh({{.score = 50, .energy = 50, .maxCardScore = 99, .maxCardEnergy = 99}});
    CHECK(color() == plain);
}

TEST_CASE("an enhancement does not blind the player while a slow server thinks") {
    Session game({.start = Session::Start::Tables});
    ViewControl::OpenPopup("Custom/Popup_Card_Intensify", CardIntensifyPopup::Params());
    auto& popup = *game.WaitFor("Popup_Card_Intensify").Get<CardIntensifyPopup>();
    game.Tap("Try");
    // No outcome has come yet, so the popup must still be waiting with the flash fully
    // transparent.
    game.Advance(5);
    CHECK(popup.State() == CardIntensifyPopup::STATE::Waiting);
    CHECK(popup.Object().Find("Frame/Stage/Flash")->Get<Rect>()->alpha.value == 0);
    // The outcome is handed over directly, which ends the waiting.
    popup.ShowOutcomes({{.isSuccess = true}});
    game.WaitFor("Result/Values");
}

TEST_CASE("a theme's row tells which badge was touched, until it is used for a theme without a listener") {
    Session game({.start = Session::Start::Tables});
    Answers<int> touched;
    SelectThemeCellView::Param row{.callbackClickBadge = touched};
    SelectThemePopup::Params params;
    params.themeCount = params.memberCount = 1;
    // The callback captures row by reference, so a later change to it reaches the cell with the
    // next Refresh.
    params.eventCallback = [&](int) { return row; };
    const Ref<Popup> popup = ViewControl::OpenPopup("Custom/Popup_Theme_Select", params);
    auto& cell = *game.WaitFor("Themes/0").Get<SelectThemeCellView>();
    // The badge's name is the number that the listener gets.
    GameObject& badge = cell.Object().AddChild("2");
    cell.OnClickBadge(badge);
    CHECK(game.Await(touched) == 2);

    // The cell now has no listener. Refresh must replace the old one, or this touch would still be
    // reported to it.
    row = {};
    popup->Refresh();
    cell.OnClickBadge(badge);
    CHECK(touched.IsEmpty());
}

TEST_CASE("a swipe spins a card to its back, unless it is paused") {
    // Front and back differ in size, so the width tells which side is shown.
    Screenful game(R"(
        <layout class="SampleCardRotate" speed="2.2" frontScale="226 318" backScale="200 300" with="group">
          <image name="Cloth" color="ink" blocks="yes"/>
          <picture name="Card" bind="rotateTarget mainImage" anchor="center" width="226" height="318">
            <image name="Name" bind="frontParts[0]" color="white"/>
          </picture>
        </layout>)");
    auto& card = game.At<SampleCardRotate>("");
    card.IsPauseRotate = true;
    // The same swipe is tried while paused, and the angle must stay at 0.
    game.Drag("Cloth", {-300, 0}, 0.3f);
    CHECK(card.rotateTarget->LocalEulerAngles().y == 0);

    card.IsPauseRotate = false;
    game.Drag("Cloth", {-300, 0}, 0.3f);
    game.Frames(2);
    // The turn hides the front's parts, and the picture takes the back's width of 200.
    CHECK((!card.IsFront() && !game.Sees("Card/Name")));
    CHECK(card.mainImage->GetRect().Width() == 200);
    // A swipe the other way brings the front back.
    game.Drag("Cloth", {300, 0}, 0.3f);
    game.Frames(2);
    CHECK(card.IsFront());
}
