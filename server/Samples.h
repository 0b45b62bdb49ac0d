#pragma once

#include "server/LocalServer.h"
#include "server/base/Deeds.h"

namespace serving {

/// A sample player has been made, and it is today: a feature that listens gives them its share.
struct SampleMade {
    Sample sample;
};

/// The sample players. They are made by the game's own rules: they take their messages and play their stages.
class Samples {
public:
    static Credentials CredentialsOf(Sample sample);
    /// Into an empty database.
    static void Create(const Context& context);
};

}
