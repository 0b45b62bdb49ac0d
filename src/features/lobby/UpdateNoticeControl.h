#pragma once

#include "client/ApiExceptControl.h"
#include "client/commands/Lobby.h"

namespace kestrava {

/// The server's illustrated news about the game.
class UpdateNoticeControl {
public:
    static inline Records<UpdateNoticeInfo> Notices;

    /// Calls back when the server has answered, also when it has refused: the game starts without news.
    static void Open(Delegate<void()> callback) {
        Close();
        Promotion::getUpdateNoticeData([callback](const NetworkHandler&, Ptr<UpdateNotice> reply) {
            if (reply) Notices = reply->noticeInfo;
            callback();
        })->setExternalOption(ApiExceptControl::FLAG_IGNORE);
    }
    static void Close() { Notices.clear(); }
};

}
