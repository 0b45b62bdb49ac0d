/*
 * Checks which picture the full-window card view ends up with, by the width of its texture: 700
 * for the sharper one, 452 for the usual one that stays when the server has no better.
 */
#include "features/shared/cards/CardInfoPopup.h"
#include "features/shared/ViewData.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;

TEST_CASE("a card that fills the window gets a sharper picture, and keeps the usual one where there is none") {
    Session game({.start = Session::Start::Tables});
    const Ptr<CardEntry> card = CardControl::FindThemeToCardList(111).at(0);
    for (const auto& [grade, isServed] : {std::pair{CardGrade::A, true}, {CardGrade::S, false}, {CardGrade::R, true}}) {
        CAPTURE(int(grade));
        CAPTURE(isServed);
        if (!isServed) Session::Server().Next("/media/generated/card-s-full", {.httpStatus = 404});
        const Ref<Popup> popup = CardPortraitPopup::Show(ViewData::SetCardLarge(*card, grade, 1));
        const RawImage& photo = *game.WaitFor("Popup_Card_PortraitView").Get<CardPortraitPopup>()->card->photo;
        game.WaitUntil([&] { return bool(photo.texture); });
        // The first texture to arrive may still be the usual one, so the width is read only after
        // the sharper picture has had time to replace it.
        game.Advance(1);
        CHECK(photo.texture->Width() == (isServed ? 700 : 452));
        popup->Close();
        game.WaitUntilGone("Popup_Card_PortraitView");
    }
}
