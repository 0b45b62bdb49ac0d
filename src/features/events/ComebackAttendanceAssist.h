#pragma once

#include "app/view/popups/PopupAssist.h"

namespace kestrava {

/// Today's gift for a player who has been away for long, if the server has announced one.
class ComebackAttendanceAssist : public PopupAssist<ComebackAttendanceAssist> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &ComebackAttendanceAssist::Begin); }

private:
    void Begin();
    void Fetch();
    void OnFetched(int code);
    void GiveGift();
    void OnGiftShown();
};

}
