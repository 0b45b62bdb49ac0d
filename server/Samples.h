#pragma once

#include "server/Context.h"
#include "server/LocalServer.h"

namespace serving {

/// The sample players. They are made by the game's own rules: they take their messages and play their stages.
class Samples {
public:
    static Credentials CredentialsOf(Sample sample);
    /// Into an empty database.
    static void Create(const Context& context);
};

}
