#include "features/stage/GameControl.h"

#include "client/commands/Game.h"

namespace kestrava {

void GameControl::GetStageStatus(Callback callback) {
    Game::getStageStatus([callback](const NetworkHandler& handle, const Ptr<Challenge>& challenge, int) {
        if (handle.isSucceed()) ChallengeMission::Set(challenge);
        callback(handle.code());
    });
}

}
