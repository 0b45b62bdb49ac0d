/*
 * Drives a pilot from the song screen through a stage to the result. Each wait polls a state of
 * the current scene and confirms popups with Return until it is reached. OpenSongs, PlayStage and
 * WaitForResult are meant to follow one another, as each waits for its own screen but only
 * OpenSongs opens one.
 */
#pragma once

#include "app/frame/SceneControl.h"
#include "app/view/popups/Popup.h"
#include "features/music/SelectMusicScene.h"
#include "features/play/IngameView.h"
#include "features/stage/result/ResultScene.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Frame.h"
#include "tools/pilot/Pilot.h"
#include "tools/session/KeyboardPlayer.h"

namespace kestrava {

/// Takes a signed-in player from the song screen over a stage to its result.
struct Tour {
    Pilot& pilot;

    template <class Scene>
    static bool IsAt(typename Scene::STATE state) {
        // The cast gives null while another scene is open, which counts as not being there yet.
        const auto* scene = dynamic_cast<Scene*>(SceneControl::SceneInstance().Get());
        return scene && scene->State() == int(state);
    }

    void OpenSongs(SCENE_TYPE scene = SCENE_TYPE::SelectMusic) const {
        SceneControl::OpenScene(scene);
        WaitForSongs();
    }
    void WaitForSongs() const {
        GetPastPopups([] { return IsAt<SelectMusicScene>(SelectMusicScene::STATE::WaitDone); });
        pilot.Advance(1.5f);
    }
    IngameView& WaitForStage() const {
        GetPastPopups(
            [] { return IngameView::Instance() && IngameView::Instance()->State() == IngameView::STATE::Running; });
        return *IngameView::Instance();
    }
    /// Every note on its beat.
    void PlayStage() const {
        constexpr float step = 0.05f;
        const IngameView& view = WaitForStage();
        KeyboardPlayer player(view.Stage(), 0.09);
        Time::UseSteps(step);
        // A pause ends the loop as well, since a paused stage might never leave Running by itself.
        while (view.State() == IngameView::STATE::Running && !view.IsPaused()) {
            player.Play(step);
            Frame::Run();
        }
        // The coarser step was for the stage only; the pilot's later waits count on its own frame
        // length.
        Time::UseSteps(Pilot::frameSeconds);
    }
    void WaitForResult() const {
        GetPastPopups([] { return IsAt<ResultScene>(ResultScene::STATE::Complete); });
    }

    /// Agrees to whatever opens meanwhile.
    void GetPastPopups(const Delegate<bool()>& isThere) const {
        // At most 240 tries of 0.25, 60 in sum. The wait below then returns at once or reports the
        // failure.
        for (int tries = 0; tries < 240 && !isThere(); ++tries) {
            if (Popup::OpenCount() > 0) pilot.Press(Key::Return);
            pilot.Advance(0.25f);
        }
        pilot.WaitUntil(isThere, "the next screen", 1);
    }
};

}
