#pragma once

#include "client/commands/Command.h"
#include "client/records/EventRecords.h"
#include "client/records/LobbyRecords.h"

namespace kestrava {

/// The player's messages, and the ticker.
class PostBox : ICommand {
public:
    /// Opens the table of `Message`s.
    static Call getMessageList(OnReply<> callback);
    static Call pullNoticeMessage(OnReply<Records<SimpleNotice>, int /*version*/> callback);

    static constexpr Command<Rewards(int64_t message, bool isLimited)> takeAttachment{"PostBox", "takeAttachment"};
    static constexpr Command<Rewards()> takeAttachmentAll{"PostBox", "takeAttachmentAll"};
    static constexpr Command<Rewards(int64_t message, int cardCode, bool isLimited)> takeAttachmentSelectItem{
        "PostBox", "takeAttachmentSelectItem"};
    static constexpr Command<void(int64_t message)> deleteMessage{"PostBox", "delete"};
};

/// News, advertisements and events.
class Promotion : ICommand {
public:
    static constexpr Command<Records<News>()> getNewsData{"Promotion", "getNewsData"};
    static constexpr Command<Records<ADInfo>()> getAdminInfo{"Promotion", "getAdminInfo"};
    static constexpr Command<Rewards(ADType)> provideAdminReward{"Promotion", "provideAdminReward"};
    static constexpr Command<Ptr<CollectEventInfo>(int16_t code)> getCollectEventInfo{"Promotion",
                                                                                      "getCollectEventInfo"};
    static constexpr Command<Ptr<PlayGotcha>(int code, CollectEventBoxOpenType)> playGotcha{"Promotion", "playGotcha"};
    static Call getGMEvent(OnReply<Ptr<GameEventInfo>> callback);
    static Call getUpdateNoticeData(OnReply<Ptr<UpdateNotice>> callback);
};

}
