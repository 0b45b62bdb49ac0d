#include "data/texts/LocaleControl.h"
#include "features/cards/InventoryControl.h"
#include "features/leagues/RecordControl.h"
#include "features/services/TutorialControl.h"
#include "tests/journeys/Traveller.h"
#include "tools/session/Holdings.h"

using namespace kestrava;

namespace {

struct Newcomer : Traveller {
    Newcomer() : Traveller({.start = Start::Entry, .isNewDevice = true}) {
        TutorialControl::SetInGameTutorialDone(false);
    }

    void AgreeToTerms() {
        for (const char* button : {"Terms/Tick", "Terms/Agree", "Terms/Tick", "Terms/Agree"}) Tap(button);
    }
    void LearnFirstSong() {
        tour.PlayStage();
        Tap("Step6/End");
    }
    void SignInAs(const std::string& nickname) {
        PlayToTitle();
        Tap("Main/Start");
        Tap("Popup_Title_Login/Ok");
        ChooseName(nickname);
    }
    void ChooseName(const std::string& nickname) {
        Tap("Popup_Notice_1Btn/Ok");
        Tap("Inputs/Input");
        Type(nickname);
        Press(Key::Return);
        Tap("Popup_Confirm_2Btn/Ok");
    }
    void ChooseFaceAndBackdrop(const char* backdrop) {
        for (const char* choice : {"=Velvet Static", "Pictures/6", backdrop, "Popup_Profile_Equipment/Ok"}) Tap(choice);
    }
    void StartOver() {
        GoOnUntil([this] { return Sees("=Ready for the stage"); }, "the question whether to keep all that");
        Tap("Cancel");
    }
    void TakeGifts() {
        Tap("TopView/Message");
        Tap("TakeAll");
        TakeAllAndReturnTo("Popup_Message_List");
    }
    void BuyPackAndOpenIt() {
        Enter("Dock/Store");
        for (const char* button : {"=Card packs", "Product1/Buy", "Popup_Store_Buy/Ok"}) Tap(button);
        TakeAllAndReturnTo("Popup_Store");
    }
    /// The deck of the chosen song's group, and its first card to the highest level that materials allow.
    void MakeDeckAndEnhanceCard() {
        Enter("Dock/Cards");
        GoOnUntil([this] { return Popup::OpenCount() == 0 && Sees("Deck/Auto"); }, "the cards");
        while (TextOf("Deck/Head/Name") != "Thirteen Lanterns") {
            Tap("Groups/Next");
            Advance(1);
        }
        for (const char* button :
             {"Deck/Auto", "Ok", "Seats/3", "Actions/Enhance", "Recommend", "Enhancing/Start", "Try"})
            Tap(button);
        GoOnUntil([] { return Popup::OpenCount() == 0; }, "the end of enhancing");
        GoHome();
    }
    void ClaimMission() {
        Enter("Dock/Missions");
        Tap("Popup_Mission/Take");
        TakeAllAndReturnTo("Popup_Mission");
    }
    void ChangeLanguageToChinese() {
        for (const char* button :
             {"TopView/More", "=Settings", "Language/Button", "Languages/Chinese", "Popup_Language/Ok"})
            Tap(button);
        GoOnUntil([this] { return Sees("=選擇歌曲") && Popup::OpenCount() == 0; }, "the lobby in Chinese");
    }
};

}

TEST_CASE("the first hour: from the terms to a deck of one's own, and all of it is there on the second start") {
    Newcomer orrin;
    orrin.AgreeToTerms();
    orrin.LearnFirstSong();
    orrin.SignInAs("Orin");
    orrin.ChooseFaceAndBackdrop("=Red Theater");
    orrin.StartOver();
    orrin.ChooseName("Orrin");
    orrin.ChooseFaceAndBackdrop("=Tour Bus");
    orrin.ReachLobby();
    CHECK(InventoryControl::CardMapCount() == 31);  // thirty and the day's
    CHECK(HoldingsInDispute() == "");

    orrin.TakeGifts();
    orrin.BuyPackAndOpenIt();
    CHECK(InventoryControl::CardMapCount() == 42);
    CHECK(HoldingsInDispute() == "");

    const int first = orrin.PlaySong("Ember River");
    CHECK(first > 0);
    CHECK(orrin.met.contains("PopupStore"));  // the day's offer
    orrin.met.clear();
    CHECK(orrin.Sees("=Qualified songs this month: 1"));
    CHECK(HoldingsInDispute() == "");

    orrin.MakeDeckAndEnhanceCard();
    CHECK(orrin.PlaySong("Ember River") > first);
    CHECK_FALSE(orrin.met.contains("PopupStore"));
    CHECK(HoldingsInDispute() == "");

    orrin.ClaimMission();
    CHECK(HoldingsInDispute() == "");
    orrin.ChangeLanguageToChinese();

    const int diamonds = UserControl::Diamond(), cards = InventoryControl::CardMapCount();
    orrin.Relaunch();
    orrin.ReachLobby();  // after no more than the download of the language's pictures
    CHECK(orrin.Sees("=選擇歌曲"));
    CHECK(orrin.TextOf("TopView/NickName") == "Orrin");
    CHECK(std::pair(UserControl::Diamond(), InventoryControl::CardMapCount()) == std::pair(diamonds, cards));
    CHECK(GameControl::GetRecord(GameControl::SelectedMusicCode())->highscore > first);
    CHECK(HoldingsInDispute() == "");
}
