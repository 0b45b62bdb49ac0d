#pragma once

#include "app/frame/Scene.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// What a stage has brought.
class ResultScene : public based::Scene {
public:
    void OnLobby() { NotBuilt("The result screen"); }
};

}
