#include "tests/journeys/Traveller.h"

#include "app/view/overlays/LoadingIndicator.h"
#include "client/Client.h"
#include "features/lobby/LobbyScene.h"
#include "features/stage/HiddenGameControl.h"
#include "features/stage/StageResults.h"

namespace kestrava {

namespace {

bool IsLobbyAtRest() {
    const auto* lobby = dynamic_cast<LobbyScene*>(SceneControl::SceneInstance().Get());
    return lobby && lobby->IsReady() && Popup::OpenCount() == 0 && !LoadingIndicator::IsActive() && !Client::isWork();
}

}

void Traveller::GoOnUntil(const Delegate<bool()>& isThere, std::string_view what) {
    constexpr int patience = 12;  // in quarters of a second
    Time::UseSteps(0.05f);
    Ref<Popup> before;
    for (int tries = 0, same = 0; tries < 600 && !isThere(); ++tries) {
        const Ref<Popup> popup = Popup::Focused();
        same = popup && popup == before ? same + 1 : 0;
        before = popup;
        if (popup) met.insert(popup->Object().name.substr(popup->Object().name.find('_') + 1));
        if (Sees("Popup_PopupStore/Close")) Tap("Popup_PopupStore/Close");  // Esc leaves it open
        else if (popup) Press(same > patience ? Key::Escape : Key::Return);
        Frames(5);
    }
    Time::UseSteps(frameSeconds);
    WaitUntil(isThere, what, 1);
}

void Traveller::ReachLobby() { GoOnUntil(IsLobbyAtRest, "the lobby"); }

void Traveller::GoHome() {
    for (int steps = 0; steps < 10 && SceneControl::SceneId != SCENE_TYPE::Lobby; ++steps) {
        Press(Key::Escape);
        Advance(2);
    }
    ReachLobby();
}

void Traveller::TakeAllAndReturnTo(const std::string& popup) {
    WaitUntilGone(popup);
    GoOnUntil([&] { return Sees(popup) && Popup::Focused()->Object().name.ends_with(popup); }, popup);
    Press(Key::Escape);
    WaitUntilGone(popup);
}

void Traveller::ChooseSong(const std::string& title) {
    Enter("Play");
    tour.WaitForSongs();
    Tap("=" + title);
    Advance(1);
}

int Traveller::PlaySong(const std::string& title, const std::string& level) {
    ChooseSong(title);
    Tap("Levels/" + level);
    HiddenGameControl::IsEnabled = false;  // that surprise has tests of its own
    Tap("Play/Start");
    GoOnUntil([] { return IngameView::Instance() && IngameView::Instance()->State() == IngameView::STATE::Running; },
              "the stage");
    tour.PlayStage();
    GoOnUntil([] { return Tour::IsAt<ResultScene>(ResultScene::STATE::Complete); }, "the result");
    const int score = GameControl::ResultsInstance->TotalScore;
    Tap("Ways/Lobby");
    ReachLobby();
    return score;
}

void Traveller::Enter(const std::string& place) {
    Tap("Lobby/" + place);
    Advance(1);
}

}
