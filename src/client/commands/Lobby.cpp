#include "client/commands/Lobby.h"

#include "foundation/containers/Storage.h"

namespace kestrava {

Call PostBox::getMessageList(OnReply<> callback) {
    const auto onReply = [callback](const NetworkHandler& handle, const std::optional<Records<Message>>& messages) {
        if (messages) Storage<int64_t, Message>::Open(*messages, [](const Message& row) { return row.objectID; });
        callback(handle);
    };
    return Wire("PostBox", "getMessageList").Ask<std::optional<Records<Message>>>(onReply);
}

Call PostBox::pullNoticeMessage(OnReply<Records<SimpleNotice>, int> callback) {
    const auto onReply = [callback](const NetworkHandler& handle, const StageStart& reply) {
        callback(handle, reply.simpleNotice, reply.version);
    };
    const auto version = int16_t(Client::noticeVersion);
    return Wire("PostBox", "pullNoticeMessage").Ask<StageStart>(onReply, version);
}

Call Promotion::getGMEvent(OnReply<Ptr<GameEventInfo>> callback) {
    return Wire("Promotion", "getGMEventInfo", Anonymous).Ask(callback, int(Client::noticeVersion));
}

Call Promotion::getUpdateNoticeData(OnReply<Ptr<UpdateNotice>> callback) {
    using Notices = std::optional<Records<UpdateNoticeInfo>>;
    const auto onReply = [callback](const NetworkHandler& handle, const Notices& notices) {
        callback(handle, notices ? New<UpdateNotice>(*notices) : nullptr);
    };
    return Wire("Promotion", "getNoticePopupData", Anonymous).Ask<Notices>(onReply);
}

}
