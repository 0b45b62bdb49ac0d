/*
 * Drives the song screen by keys and taps and compares what it lists, selects, plays and stores
 * with the static controls behind it. Each test starts its own OnTour, and most then open the
 * screen through its tour. Server answers are queued with Next before the step that asks for them.
 * Changes that need time are given it by Advance or waited for by name, since a check made at once
 * could still see the old state.
 */
#include "app/frame/SceneControl.h"
#include "app/view/popups/Popup.h"
#include "data/DownloadPath.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/ArtistPackDataControl.h"
#include "features/cardbook/CardBookControl.h"
#include "features/cardbook/packs/VoiceControl.h"
#include "features/cards/InventoryControl.h"
#include "features/leagues/KestravaLeagueControl.h"
#include "features/music/FavoriteControl.h"
#include "features/music/SelectMusicControl.h"
#include "features/music/select/SelectMusicPanels.h"
#include "features/services/settings/SettingItem.h"
#include "features/signin/LoginControl.h"
#include "features/stage/StarLeagueFee.h"
#include "native/BgmPlayer.h"
#include "orrery/base/files/Files.h"
#include "orrery/scene/Scene.h"
#include "tests/features/stage/OnTour.h"
#include "tools/session/Holdings.h"

#include <doctest/doctest.h>

using namespace kestrava;

namespace {

// Collects the codes in the order of the slots. Slots without a song are passed over, so the size
// of the result is the number of songs and not that of the rows.
std::vector<int> ListedSongs() {
    std::vector<int> codes;
    for (const SelectMusicControl::Slot& slot : SelectMusicControl::DisplayList)
        if (slot.Music) codes.push_back(slot.Music->Code());
    return codes;
}

}

TEST_CASE("the arrow keys choose the song and how hard it is") {
    OnTour game;
    game.tour.OpenSongs();
    const int16_t first = GameControl::SelectedMusicCode();
    game.Press(Key::Right);
    game.Advance(1);
    CHECK(GameControl::SelectedMusicCode() != first);
    game.Press(Key::Left);
    game.Advance(1);
    CHECK(GameControl::SelectedMusicCode() == first);
    game.Press(Key::Up);
    CHECK(GameControl::SelectedDifficult() == Difficult::NORMAL);
    game.Tap("Levels/Easy/Button");
    CHECK(GameControl::SelectedDifficult() == Difficult::EASY);
    // While a popup is open the arrows and Return belong to it: the first pair picks the entry
    // that opens Popup_FavoriteMusic, and the next four keys lead through that one until it
    // closes.
    game.Tap("Choices/Sort");
    game.Press(Key::Down);
    game.Press(Key::Return);
    game.WaitFor("Popup_FavoriteMusic");
    for (const Key key : {Key::Down, Key::Down, Key::Down, Key::Return}) game.Press(key);
    game.WaitUntilGone("Popup_FavoriteMusic");
    game.Advance(4);

    // Also when the list has used the cell again that was clicked.
    game.TapAt({830, 250});
    // The steps are counted from the index of the clicked song, so a selection that followed a
    // reused cell would show. From index 20, say, six presses must give 19 down to 14.
    const int clicked = SelectMusicControl::FindMusicIndex(GameControl::SelectedMusicCode());
    for (int step = 1; step <= 6; ++step) {
        game.Advance(1);
        game.Press(Key::Left);
        CHECK(SelectMusicControl::FindMusicIndex(GameControl::SelectedMusicCode()) == clicked - step);
    }
}

// Goes once through the songs with the Right key and measures the photos that are seen for each
// one's deck. Their number must match the deck's artists, and both corners of each photo must lie
// within the team panel.
TEST_CASE("each member of a deck has a place to be seen in, however many they are") {
    OnTour game;
    game.tour.OpenSongs();
    const GameObject& panel = *Scene::Root().GetBelow<SelectMusicInfoView>()->team;
    std::set<size_t> sizes;
    for (int song = 0; song < MusicControl::MusicCount; ++song) {
        std::vector<Box> seats;
        for (const Ref<CardSmallView>& card : panel.GetAllBelow<CardSmallView>())
            if (card->Object().IsSeen()) seats.push_back(card->photo->GetRect().WorldBounds());
        const Ptr<GroupItem> deck = GameControl::DeckFor(*GameControl::SelectedMusic());
        CHECK(seats.size() == deck->Group->ArtistList.size());
        for (const Box& seat : seats) {
            CHECK(Rect::Of(panel).WorldBounds().Contains(seat.Min()));
            CHECK(Rect::Of(panel).WorldBounds().Contains(seat.Max()));
            // A photo overlaps itself, so a count of one means that it touches none of the others.
            CHECK(std::ranges::count_if(seats, [&](const Box& other) { return seat.Overlaps(other); }) == 1);
        }
        sizes.insert(seats.size());
        game.Press(Key::Right);
        game.Advance(1);
    }
    // This proves that the walk has met decks of each of these sizes; without it the checks above
    // could pass on small decks alone.
    CHECK(sizes == std::set<size_t>{3, 4, 5, 7, 13});
}

TEST_CASE("the chosen song is heard, softly while an artist speaks, and fades on the way to its stage") {
    constexpr auto ready = VoiceControl::VoiceType::Lobby_Ready;
    OnTour game;
    const std::string clip = Files::Read(Folders::Assets() / "soundfx/powerupfail.a.bytes");  // 1 s
    // Each song's preview and each line of the voice get the same clip of 1 s, so the waits of 2 s
    // below are sure to outlast a spoken line.
    for (const auto& [code, song] : MusicControl::Map()) Files::Write(song->SoundPreviewDownloadPath->FilePath(), clip);
    const Ptr<ArtistPackEntry> pack = ArtistPackDataControl::Map().begin()->second;
    pack->Purchased = true;
    UserControl::SetArtistPackCode(pack->Code());
    for (const auto& line : pack->GetVoiceList(ready)) Files::Write(line->FilePath(), clip);
    // Gives -1 when the preview has no track at all, which keeps a track that has ended apart from
    // one that is merely turned down to 0.
    const auto volume = [] {
        const int track = BgmPlayer::FindIndex(BgmPlayer::PreviewPath());
        return track < 0 ? -1 : MiniAudioCS::GetVolume(BgmPlayer::GetAt(track)->Handle());
    };
    game.tour.OpenSongs();
    game.Advance(2);  // an artist may have spoken on the way
    const std::string first = BgmPlayer::PreviewPath();
    CHECK(volume() == 1);

    // The voice has to start before the song changes: the new preview then begins at the lowered
    // volume, and is back at 1 once the clip is over.
    VoiceControl::PlayVoice(ready);
    game.Press(Key::Right);
    CHECK(BgmPlayer::PreviewPath() != first);
    CHECK(volume() == BgmPlayer::BgmSound_begin_volume);
    game.Advance(2);
    CHECK(volume() == 1);

    game.Press(Key::Left);  // the other song is still locked
    game.Tap("Play/Start");
    // A volume strictly between 0 and 0.9 can only be met during the fade, as the preview stood at
    // 1 before. The wait after it ends when the track itself is gone.
    game.tour.GetPastPopups([&] { return volume() > 0 && volume() < 0.9f; });
    game.WaitUntil([&] { return volume() < 0; }, "silence");
}

TEST_CASE("a favourite that is still to be sent outlasts a fetch, and then reaches the server") {
    OnTour game;
    // Fetches the favourites anew and looks the song up in the list that results. A song that was
    // listed twice would give false as well.
    const auto isFavoriteAfterFetch = [&](int16_t song) {
        Answers<int> answer;
        FavoriteControl::GetFavoriteDatas(answer);
        game.Await(answer);
        return std::ranges::count(MusicControl::FavoriteList, song) == 1;
    };
    constexpr int16_t song = 2111;
    // The opposite of the present state is wanted, so the test does not depend on whether the
    // sample already has this song as a favourite.
    const bool wanted = !isFavoriteAfterFetch(song);
    MusicControl::SetFavoriteData(song, wanted);
    // Nothing has been sent yet, so the fetched answer still holds the old state and the local
    // change has to win over it.
    CHECK(isFavoriteAfterFetch(song) == wanted);
    FavoriteControl::CheckToSendFavoriteDatas();
    game.Advance(1);
    // The local data is set up afresh before the last fetch, so that the state found there is the
    // one that the server has taken over.
    MusicControl::InitFavoriteLocalData();
    CHECK(isFavoriteAfterFetch(song) == wanted);
}

TEST_CASE("whoever chooses a song is not disturbed by a league that cannot be fetched") {
    OnTour game;
    game.Advance(11);  // what has only just come would not be fetched again
    // The failure is queued only after the wait and right before the screen opens, so that it
    // meets the request made on the way in.
    Session::Server().Next("LeagueWeekly.getRank", {.code = -1000});
    game.tour.OpenSongs();
    game.Advance(2);
    CHECK(SceneControl::SceneId == SCENE_TYPE::SelectMusic);
    CHECK(Popup::OpenCount() == 0);
}

TEST_CASE("each order lists all songs that are not hidden, by its own key") {
    using enum MusicSortType;
    OnTour game;
    LoginControl::SetSortType(int(SelectMusicControl::OPTION::Music));
    // Each order is paired with the key it sorts by. Descending orders negate their key, so one
    // ascending check serves them all: difficulties 9, 7, 7 become -9, -7, -7, and equal keys may
    // stand in any order.
    const std::pair<MusicSortType, Delegate<int64_t(const MusicEntry&)>> orders[]{
        {NEW_SONG, [](const MusicEntry& song) { return song.Index(); }},
        {DIFFICULTY_ASC, [](const MusicEntry& song) { return song.IndexDifficulty(); }},
        {DIFFICULTY_DESC, [](const MusicEntry& song) { return -song.IndexDifficulty(); }},
        {RELEASE_DATE, [](const MusicEntry& song) { return -song.ReleaseDate(); }},
        {MUSIC_TYPE, [](const MusicEntry& song) { return std::stoi(song.MusicType().front()); }},
    };
    for (const auto& order : orders) {
        CAPTURE(int(order.first));
        LoginControl::SetMusicSorting(int(order.first));
        MusicControl::UpdateDisplayList();
        // The number is compared as well, because a list that had lost songs could still be
        // sorted.
        CHECK(std::ssize(MusicControl::DisplayList) == MusicControl::MusicCount);
        CHECK(std::ranges::is_sorted(MusicControl::DisplayList, {}, [&](auto song) { return order.second(*song); }));
    }
    for (const auto& [filter, isQualified] :
         {std::pair{FILTER_ACHIEVEMENT, true}, {FILTER_WITHOUT_ACHIEVEMENT, false}}) {
        LoginControl::SetMusicSorting(int(filter));
        const MusicControl::Songs songs = SelectMusicControl::ListedSongs();
        // An empty list would let the loop below pass without a single check.
        CHECK_FALSE(songs.empty());
        for (const Ptr<MusicEntry>& song : songs) CHECK(song->IsAchievement() == isQualified);
    }
    LoginControl::SetMusicSorting(int(ALPHABET));
    // Names differ by language, so the list is built again after each change and compared by an
    // order that is created under the same language.
    for (const Language language : {Language::enUS, Language::jaJP}) {
        LocaleControl::SetLanguageCode(language);
        MusicControl::UpdateDisplayList();
        CHECK(std::ranges::is_sorted(MusicControl::DisplayList, AlphabeticalOrder(), &MusicEntry::MusicName));
    }
}

TEST_CASE("the heart lists the favourites alone, and a filter that leaves nothing is dropped") {
    OnTour game;
    LoginControl::SetSortType(int(SelectMusicControl::OPTION::Music));
    LoginControl::SetMusicSorting(int(MusicSortType::FILTER_WORLD_OFTEN_PLAY));
    // The favourites are fixed at two known songs, and the answer must be queued before the screen
    // opens.
    Session::Server().Next("Game.getFavorites", {.result = R"({"favoriteMusics":[2121,2122]})"});
    game.tour.OpenSongs();
    // The filter finds no song here, so the stored sorting itself falls back to NEW_SONG and the
    // full list is shown.
    CHECK(LoginControl::MusicSorting() == int(MusicSortType::NEW_SONG));
    CHECK(std::ssize(ListedSongs()) == MusicControl::MusicCount);

    game.Tap("Choices/Favorites");
    game.Advance(1.5f);
    // Only the set of songs matters here, not their order.
    CHECK(std::ranges::is_permutation(ListedSongs(), std::array{2121, 2122}));
    // The song selected before may have left the list, so the selection has to move to the first
    // one that remains.
    CHECK(GameControl::SelectedMusicCode() == ListedSongs().front());
    game.Tap("Choices/Sort");
    game.Tap("Menu/Loved");
    game.Advance(1);
    CHECK(ListedSongs().size() == 2);
}

TEST_CASE("what the song screen leaves out is still there for the others") {
    OnTour game(serving::Sample::Rich);
    const size_t groups = InventoryControl::DisplayGroupList.size();
    // This is a copy, so the last check compares with the state from before the screen was opened.
    const std::vector<int16_t> pinned = CardBookControl::FavoriteGroups();
    REQUIRE(pinned.size() == 4);
    // The answer names one favourite song and the group 13 alone, which differs from the four
    // groups that are pinned.
    Session::Server().Next("Game.getFavorites", {.result = R"({"favoriteMusics":[2121],"favoriteGroups":[13]})"});
    LoginControl::SetIsFavoriteSort(true);
    for (const auto option : {SelectMusicControl::OPTION::Music, SelectMusicControl::OPTION::Group}) {
        LoginControl::SetSortType(int(option));
        game.tour.OpenSongs();
        // The favourites must really have shortened the screen's own list, or the checks on the
        // shared lists would prove nothing.
        REQUIRE(std::ssize(ListedSongs()) < MusicControl::MusicCount);
        CHECK(std::ssize(MusicControl::DisplayList) == MusicControl::MusicCount);
        CHECK(InventoryControl::DisplayGroupList.size() == groups);
        CHECK_FALSE(CardBookControl::VerifyFavoriteGroupCode());
    }
    CHECK(CardBookControl::FavoriteGroups() == pinned);
}

TEST_CASE("the song screen opens at the mission's song; neither settings nor a lesson choose another") {
    OnTour game;
    game.tour.OpenSongs();
    // The mission depends on the difficulty, so it is asked for with the one that is selected at
    // this moment.
    const int16_t mission = GameControl::UnlockMission::GetMusicCode(GameControl::SelectedDifficult());
    CHECK(GameControl::SelectedMusicCode() == mission);
    // Moves away from the mission's song, so that a jump back to it would be noticed.
    game.Press(Key::Right);
    game.Press(Key::Right);
    game.Advance(1);
    const int16_t chosen = GameControl::SelectedMusicCode();
    // The setting is 0 or 1, and 1 minus its value flips it whichever it was.
    SettingChoices::Choose(SettingItem::MusicInfo, 1 - SettingChoices::Of(SettingItem::MusicInfo));
    CHECK(GameControl::SelectedMusicCode() == chosen);

    GameControl::PlayMode = GameControl::PLAYMODE_TYPE::AutoSync;
    SceneControl::OpenScene(SCENE_TYPE::IngameLoading);
    game.WaitUntil([] { return SceneControl::SceneId == SCENE_TYPE::Ingame; }, "the lesson");
    // The lesson puts a hidden song of its own in place of the choice, and EndSpecialPlay has to
    // bring the player's song back.
    CHECK(GameControl::SelectedMusic()->IsHidden());
    GameControl::EndSpecialPlay();
    CHECK(GameControl::SelectedMusicCode() == chosen);
    game.tour.OpenSongs();
    // Opening the screen anew goes to the mission again, even though another song was chosen last.
    CHECK(GameControl::SelectedMusicCode() == mission);
}

TEST_CASE("one folder is open at a time, the keys lead through all of them, and locked songs come last") {
    OnTour game;
    GameControl::SetSelectedDifficult(Difficult::HARD);
    game.tour.OpenSongs();
    game.Tap("SortType/Groups");
    game.Advance(1.5f);
    // With the last folder open, its songs are the only ones that have slots, so ListedSongs can
    // be checked against that folder alone.
    REQUIRE(SelectMusicControl::DisplayList.back().Category == SelectMusicControl::CATEGORY::Locked);
    for (const int code : ListedSongs()) CHECK(MusicControl::Find(code)->IsLocked());

    // Notes the selected song before each press, so the starting song counts and the result of the
    // last press does not. With three songs A, B and C the set is full after three rounds.
    const auto walk = [&](Key way) {
        std::set<int> visited;
        for (int step = 0; step < MusicControl::MusicCount; ++step) {
            visited.insert(GameControl::SelectedMusicCode());
            game.Press(way);
        }
        return visited;
    };
    // As many presses as there are songs are enough to reach the first folder from wherever the
    // selection stands.
    walk(Key::Left);
    const Ptr<GroupItem> first = SelectMusicControl::DisplayList.front().GroupItem;
    for (const int code : ListedSongs()) CHECK(first->Covers(MusicControl::Find(code)->GroupCode()));
    // The set can only reach this size if no press stands still or comes back to a song already
    // visited, also where one folder closes and the next opens.
    CHECK(std::ssize(walk(Key::Right)) == MusicControl::MusicCount);
}

TEST_CASE("the event leaves the song screen for a rehearsal only") {
    OnTour game;
    game.tour.OpenSongs();
    game.WaitFor("Goals/Event");
    game.Tap("Rehearsal/Switch");
    game.Tap("Popup_Rehearsal_Caution/Ok");
    game.WaitUntilGone("Goals/Event");
    game.Tap("Rehearsal/Switch");
    game.WaitFor("Goals/Event");
    // Switching on asks again, since the first caution was answered without the choice for today.
    game.Tap("Rehearsal/Switch");
    // Each tap turns the choice over. The row ends on true, which the last step of the test relies
    // on.
    for (const bool isHidden : {true, false, true}) {
        game.Tap("Popup_Rehearsal_Caution/Today");
        CHECK(SelectMusicControl::RehearsalCautionSameTodayCheck() == isHidden);
    }
    // Leaves the caution without starting a rehearsal, so the next tap on the switch turns it on
    // and not off.
    game.Press(Key::Escape);
    game.Tap("Rehearsal/Switch");  // it is not asked again today
    game.WaitUntilGone("Goals/Event");
}

TEST_CASE("a rehearsal's options are stored as they are chosen, and shown again") {
    OnTour game;
    game.tour.OpenSongs();
    // The switches are tapped once in each pass: they start on, go off in the first and come back
    // on in the second. This works only if the popup shows again what was stored, while the deck
    // is picked by its place.
    for (const bool isOn : {false, true}) {
        game.Tap("Rehearsal/Options");
        game.Tap(isOn ? "Deck/Values/0" : "Deck/Values/1");
        for (const char* option : {"Release", "Birthday", "SoundEffect", "Hud"})
            game.Tap(std::string(option) + "/Switch");
        game.Tap("Popup_Rehearsal_Config/Ok");
        game.Advance(1);
        CHECK((GameControl::SelectedRehearsalDeck() == RehearsalDeck::MY) == isOn);
        CHECK((GameControl::SelectedRehearsalRelease() == RehearsalRelease::RELEASE_ON) == isOn);
        CHECK((GameControl::SelectedRehearsalBirthday() == RehearsalBirthday::BIRTHDAY_ON) == isOn);
        CHECK((GameControl::SelectedRehearsalHUD() == RehearsalHUD::HUD_ON) == isOn);
        CHECK(BgmPlayer::IsEffectSound == isOn);
    }
}

TEST_CASE("the star league tells the place and the share by which it pays") {
    OnTour game;
    // The server counts places from 0, so its rank 11 has to be shown as 12.
    Session::Server().Next("RozaVoraru.getRank", {.result = R"({"rank":11,"totalScore":5000,"rate":12.5})"});
    Answers<int> answer;
    KestravaLeagueControl::GetRank(answer);
    REQUIRE(game.Await(answer) == 1000);
    game.tour.OpenSongs(SCENE_TYPE::SelectMusicStar);
    // The place is compared as a whole, the share only as a part of its text.
    CHECK(game.TextOf("League/Rank") == "12");
    CHECK(game.TextOf("League/Share").find("12.5%") != std::string::npos);
}

TEST_CASE("the star league's song is changed for diamonds, but not when the server refuses") {
    OnTour game;
    game.tour.OpenSongs(SCENE_TYPE::SelectMusicStar);
    const Ptr<MusicEntry> before = GameControl::SelectedMusic();
    // The amount is not fixed here; it is enough that the change has cost something.
    const int diamonds = UserControl::Diamond();
    game.Tap("Day/Change");
    game.Tap("Foot/Change");
    game.Tap("Foot/Ok");
    game.Advance(1);
    CHECK(GameControl::SelectedMusic() != before);
    CHECK(game.Sees("=" + GameControl::SelectedMusic()->MusicName()));
    CHECK(UserControl::Diamond() < diamonds);

    const Ptr<MusicEntry> changed = GameControl::SelectedMusic();
    // An answer of null stands for the refusal. The song must then be the very entry that was
    // selected before the request.
    Session::Server().Next("RozaVoraru.changeMusic", {.result = "null"});
    game.Tap("Day/Change");
    game.Tap("Foot/Change");
    game.Advance(1);
    CHECK(GameControl::SelectedMusic() == changed);
    CHECK(HoldingsInDispute() == "");
}

TEST_CASE("after the plays for headphones the star league asks for its fee") {
    OnTour game(serving::Sample::Rich);
    game.tour.OpenSongs(SCENE_TYPE::SelectMusicStar);
    // The sign before the amount is a true minus and not a hyphen, so the text has to be written
    // the same way here.
    CHECK(game.Sees("=−" + std::to_string(StarLeagueFee::OfNextPlay().amount)));
    // Uses up the ticket plays by starting stages without playing them. GetMusic follows each
    // start before the kind of the next play is asked again, and a start that fails stops the test
    // instead of looping on.
    while (StarLeagueFee::OfNextPlay().IsTicketPlay()) {
        Answers<int> answer;
        GameControl::StageStart(answer);
        REQUIRE(game.Await(answer) == 1000);
        KestravaLeagueControl::GetMusic(answer);
        game.Await(answer);
    }
    // Both are read after the loop, when the next play is the one that costs the fee.
    const int points = UserControl::RhythmPoint(), fee = StarLeagueFee::OfNextPlay().amount;
    game.Tap("Play/Start");
    game.Tap("Popup_RozaVoraru_FeePlay/Ok");
    game.tour.WaitForStage();
    CHECK(UserControl::RhythmPoint() == points - fee);
    CHECK(HoldingsInDispute() == "");
}
