#pragma once

#include "client/records/Reward.h"
#include "orrery/base/OrderedMap.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

class MessageEntry;

/// The messages that the server keeps for the player, their gifts, and the mark that says that there are some.
class MessageControl {
public:
    using Data = MessageEntry;
    using Callback = Delegate<void(int code)>;
    /// The caller applies and shows the goods. A failure brings none.
    using TakeAttachmentCallback = Delegate<void(int code, const Rewards& granted)>;

    /// What a description says.
    struct Contents {
        Ptr<DownloadPath> image;
        std::string link, text;
    };

    static inline PerRun<int> RefreshTime{300};  // seconds between two downloads; the game's configuration replaces it
    static inline PerRun<double> MessageRefreshTime;

    static inline PerRun<bool> IsOpened;
    static inline PerRun<OrderedMap<int64_t, Ptr<Data>>> Map;
    static inline PerRun<std::vector<Ptr<Data>>> DisplayList;  // those that have not expired, the newest first
    static inline PerRun<bool> IsNewInventoryFullMessage;

    /// Until the player looks, for messages or the free bonus; then for what is new.
    static bool IsNewMark();

    /// Brings the ticker up to date, and the list too when that is forced or due.
    static void GetMessageList(bool isForce, Callback callback);
    static void ResetMessageRefreshTime();
    static void Open(bool isFullMessage);  // from the last download
    static void Close();
    static void UpdateDisplayList();
    static Ptr<Data> Find(int64_t id) { return Map.value_or(id); }
    static int ReceiptCount();  // of the messages that have something to take
    static bool HasReceipt() { return ReceiptCount() > 0; }
    static Contents ConvertDescription(int64_t id, const std::string& description);

    // These leave the list as it is: their callers fetch it again.
    static void TakeAttachment(int64_t id, bool isLimited, TakeAttachmentCallback callback);
    static void TakeAttachmentAll(TakeAttachmentCallback callback);
    static void TakeAttachedCard(int64_t id, int cardCode, bool isLimited, TakeAttachmentCallback callback);
    static void Delete(int64_t id, Callback callback);

    // The list that the player has last seen on this device.
    static void MessageListSaveForClient();
    static int MessageCount();
    static std::string GetMessageID(int index);

private:
    static void DownloadList(Callback callback);
    static bool HasUnseen();

    static inline PerRun<bool> hasUnseen_, hasLooked_;
};

}
