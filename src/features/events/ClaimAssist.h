#pragma once

#include "app/frame/UriExecuteControl.h"
#include "app/view/popups/PopupAssist.h"
#include "client/records/Reward.h"

namespace kestrava {

/// Asks the server for the reward of a mission or a tier, and shows what has come while the caller's popup steps
/// aside. It answers with the server's code; of a mission that is gone the player has been told by then.
class ClaimAssist : public PopupAssist<ClaimAssist, int> {
public:
    using Request = Delegate<void(Delegate<void(int code, Rewards)> onReply)>;

    /// `place` names the occasion for analytics; without one they are not told.
    static void Open(const Ref<Popup>& host, Request request, std::string place, Callback callback) {
        Start(std::move(callback), &ClaimAssist::Ask, host, std::move(request), std::move(place));
    }

private:
    void Ask(Ref<Popup> host, Request request, std::string place);
    void OnReply(int code, Rewards rewards);
    void ShowRewards();
    void End() { Complete(code_); }

    Ref<Popup> host_;
    std::string place_;
    int code_ = 0;
    Rewards rewards_;
};

/// For a mission's "Go", once its flow has ended: closes the popups that would stand before the link's target.
void LeaveForLink(const std::string& link, const UriExecuteControl::ResultCallback& callback = {});

}
