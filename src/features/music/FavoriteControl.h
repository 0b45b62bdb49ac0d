#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// Keeps the player's favourite songs and groups in step with the server. Changes wait on the device until they are
/// sent, all in one call.
class FavoriteControl {
public:
    /// Into the songs and groups, with the counts of plays. What is still waiting holds over what the server knows.
    static void GetFavoriteDatas(Delegate<void(int code)> callback);
    static void CheckToSendFavoriteDatas();
};

}
