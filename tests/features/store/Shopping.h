#pragma once

#include "features/goods/ads/ADControl.h"
#include "features/player/UserControl.h"
#include "features/store/StoreAssist.h"
#include "features/store/StorePopup.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

namespace kestrava {

/// A player in the store, at that menu.
struct Shopping : Session {
    explicit Shopping(int menuCode, serving::Sample player = serving::Sample::Rich, Start start = Start::Tables)
        : Session({.start = start, .player = player}) {
        Answers<int> bonuses;
        ADControl::GetAdminInfo(bonuses);  // as the lobby does
        Await(bonuses);
        StoreAssist::Open(StoreType::None, closed, menuCode);
        store = WaitFor("Popup_Store").Get<StorePopup>();
        Advance(0.3f);
    }

    void Buy(const std::string& cell) {
        Tap(cell + "/Buy");
        Tap("Popup_Store_Buy/Ok");
    }

    /// Goes through whatever is shown until that popup can be used again, and gives the titles that it has met.
    std::string ReturnTo(const std::string& layout = "Popup_Store") {
        std::string titles;
        for (int turn = 0; turn < 60; ++turn) {
            Advance(0.4f);
            const Ref<Popup> front = Popup::Focused();
            if (!front || LoadingIndicator::IsActive() || !front->Object().IsSeen()) continue;
            if (front->Object().name.ends_with(layout)) return titles;
            titles += front->TitleString() + ";";
            Press(Key::Escape);
        }
        throw PilotError(layout + " has not come back; this is seen:\n" + Dump());
    }

    static size_t Calls(const std::string& name) { return Server().Requests(name).size(); }

    Answers<> closed;
    Ref<StorePopup> store;
};

}
