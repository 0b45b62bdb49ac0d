#include "features/cards/InventoryControl.h"
#include "tests/journeys/Traveller.h"
#include "tools/session/Holdings.h"
#include "world/packing/Periods.h"

using namespace kestrava;

namespace {

using Names = std::vector<std::string>;

struct Regular : Traveller {
    Regular() : Traveller({.start = Start::Arrival, .player = serving::Sample::Week}) { ReachLobby(); }

    /// Takes whatever waits on the way to the lobby; a second start on that day brings nothing more.
    void ComeBackAt(const char* moment, const Names& popups) {
        Server().SetTime(*packing::Periods::Moment(moment, Server().Time()));
        met.clear();
        StartAgain();
        for (const std::string& popup : popups) {
            INFO((std::string(moment) + ": " + popup));
            CHECK(met.contains(popup));
        }
        CheckNothingWaits();
    }
    void CheckNothingWaits() {
        const auto held = Holdings();
        StartAgain();
        CHECK(Holdings() == held);
    }
    /// Opens the messages, and reads them.
    bool HasMessage(const std::string& subject) {
        Tap("TopView/Message");
        Advance(1);
        return TextOf("Popup_Message_List").find(subject) != std::string::npos;
    }
    void TakeFrom(const char* button, const char* popup, const char* take) {
        Enter(button);
        Tap(take);
        TakeAllAndReturnTo(popup);
    }

private:
    void StartAgain() {
        Relaunch();
        ReachLobby();
        CHECK(HoldingsInDispute() == "");
    }
    static std::array<int, 4> Holdings() {
        return {UserControl::Diamond(), UserControl::RhythmPoint(), UserControl::TolvanCoin(),
                InventoryControl::CardMapCount()};
    }
};

}

TEST_CASE("five weeks over a year's end: missions, pass, leagues, records, attendance and comeback each pay once") {
    constexpr const char* seasonReward = "World record reward";
    Regular game;
    game.TakeFrom("Dock/Missions", "Popup_Mission", "Popup_Mission/Take");
    game.TakeFrom("Shortcuts/StarPass", "Popup_StarPass", "TakeAll");
    game.CheckNothingWaits();

    game.ComeBackAt("year+1y-21d+12h", {"Attendance", "Comeback_Attendance", "League_Result", "RozaVoraru_Ranking"});
    game.PlaySong("Polar Heartbeat", "Hard");
    CHECK(game.Sees("=Qualified songs this month: 1"));
    game.ComeBackAt("today+7d+12h", {"Attendance", "League_Result"});
    game.ComeBackAt("today+15d+12h", {"Attendance", "Comeback_Attendance"});
    CHECK(game.Sees("=Qualified songs this month: 0"));
    CHECK(game.HasMessage(seasonReward));
    game.Tap("TakeAll");
    game.TakeAllAndReturnTo("Popup_Message_List");
    game.CheckNothingWaits();
    game.ComeBackAt("today+13d+12h", {"Attendance"});
    CHECK_FALSE(game.HasMessage(seasonReward));
}
