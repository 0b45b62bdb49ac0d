#pragma once

#include "app/frame/Scene.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

/// The player chooses a song and how hard it is to be.
class SelectMusicScene : public based::Scene {
public:
    void PlayPreview() { NotBuilt("The song preview"); }
    void StopPreview() { NotBuilt("The song preview"); }
};

}
