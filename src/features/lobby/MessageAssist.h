#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/lobby/MessageControl.h"
#include "orrery/scene/Timer.h"

namespace kestrava {

class MessageContentsPopup;
class MessageListPopup;

/// The message box: reading, taking gifts one by one or all at once, deleting, and the free bonus.
class MessageAssist : public PopupAssist<MessageAssist, bool> {
public:
    /// Answers false when the messages cannot be had.
    static void Open(Callback callback);

private:
    using Step = void (MessageAssist::*)();

    // The list and a single message (MessageAssist.cpp).
    void Fetch();
    void OpenList(int code);
    void OnListClosed(bool isOk) { Complete(isOk); }
    void UpdateMessage(Step next = nullptr);
    void ShowRows();
    void OnRow(int64_t id, int button);
    void Delete();
    void Read();
    void OnContentsClosed(bool isTaken);
    void FollowLink(const std::string& link);
    void StepAside();  // the popup that the player sees, until the next answer

    // Gifts (MessageAssistGifts.cpp).
    void Take();
    void TakeAll();
    void SayItHasExpired();
    void TellWhatIsLeft();
    void OpenProvide(int code, const Rewards& granted, Step next);
    void FollowUp();
    void OpenSelectCard();
    void OpenPointRewardSelect();
    void EndTaking(bool isDone);
    void LeaveMessage();  // there is nothing more to take

    // The free bonus (MessageAssistBonus.cpp).
    bool IsBonusOffered() const;
    void RefreshAdButton();
    void OnClickedAd();
    void OnClickedAdOfferwall();

    Ref<MessageListPopup> list_;
    Ref<MessageContentsPopup> contents_;
    Ptr<MessageEntry> message_;  // that is being read or taken
    Timer bonusClock_;
};

}
