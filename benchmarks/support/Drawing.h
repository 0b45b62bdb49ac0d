#pragma once

#include "orrery/canvas/Layout.h"
#include "orrery/scene/Scene.h"
#include "orrery/stage/Screen.h"
#include "tools/session/Session.h"

/// From now on frames are drawn, by a driver that the logos have warmed up, as in the player's game.
inline void BeginDrawing(kestrava::Session& game) {
    orrery::Screen::SetDrawing(true);
    game.Advance(0.5f);
    orrery::GameObject& logos = orrery::Layout::Open("Scenes/EntryScene", orrery::Scene::Root());
    game.Frames(3);
    Destroy(logos);
}
