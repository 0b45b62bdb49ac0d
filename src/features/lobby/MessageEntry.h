#pragma once

#include "client/records/LobbyRecords.h"
#include "data/texts/ServerText.h"
#include "orrery/base/time/DateTime.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// One message, and what is attached to it.
class MessageEntry {
public:
    explicit MessageEntry(Ptr<Message> record);

    int64_t ObjectID() const { return Raw->objectID; }
    MessageType Type() const { return Raw->type; }
    const std::string& Sender() const { return Raw->sender; }
    bool IsManagerSend() const { return Sender().empty(); }
    bool IsGiftMsg() const { return Subject.Is(9); }
    bool IsInvenFullMsg() const { return Subject.Is(1); }  // cards that found no room

    DateTime ExpiredTime() const { return expiredTime_; }
    bool IsExpired(DateTime now) const { return Raw->isLimited && expiredTime_ <= now; }

    std::optional<PaymentCategory> PaymentCat() const { return Raw->provideItem; }
    std::optional<int> Quantity() const { return Raw->quantity; }
    bool IsReceipt() const { return Raw->provideItem && Raw->quantity; }  // there is something to take
    bool IsCardProvideItem() const;
    /// Whether its tickets are more than the player can hold.
    bool CheckSelectCardFull() const;
    std::string ProvideItemName() const;  // "Diamond ×100"; empty when nothing is attached
    Ptr<DownloadPath> ProvideItemPicture() const;

    const Ptr<Message> Raw;
    const ServerText Subject, Description;

private:
    DateTime expiredTime_;
};

}
