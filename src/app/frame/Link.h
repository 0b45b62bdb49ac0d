#pragma once

#include "app/frame/UriExecuteControl.h"
#include "foundation/SceneType.h"
#include "foundation/text/UriQuery.h"

namespace kestrava {

/// A link of the game that is being followed: what it says, and whom to tell what came of it.
struct Link {
    UriQuery::KeyValues query;
    UriExecuteControl::ResultCallback callback;
    UriExecuteControl::NetworkErrorCallback networkError;

    std::string Value(const char* key) const;            // empty when it is not there
    const std::string& Required(const char* key) const;  // or it throws

    // Callbacks that report a result.
    Delegate<void()> Report(URI_RESULT result) const;
    Delegate<void(bool isOk)> ReportAnswer() const;

    /// Without a network it tells the player, reports Cancel after that, and answers false.
    bool HasNetwork() const;
};

/// What the word after "kv://" does. A handler throws only before it has opened anything.
struct LinkHost {
    std::string_view name;
    void (*follow)(const Link& link);
    SCENE_TYPE target = SCENE_TYPE::None;  // the scene to which it leads

    static const LinkHost* Find(std::string_view name);  // null for an unknown one
};

}
