#include "features/lobby/MessageControl.h"

#include "client/commands/Lobby.h"
#include "data/AssetPathControl.h"
#include "data/TimeControl.h"
#include "data/texts/ServerNoticeControl.h"
#include "features/cardbook/CardBookControl.h"
#include "features/goods/ProvideControl.h"
#include "features/goods/ads/ADControl.h"
#include "features/lobby/MessageEntry.h"
#include "features/player/UserPrefs.h"
#include "features/services/TrackingBusinessControl.h"
#include "foundation/containers/Storage.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/time/Time.h"

namespace kestrava {

namespace {

constexpr const char* messageCountKey = "msg_count";

std::string MessageKey(int index) { return Format("msg_{0}", index); }

struct DescriptionResponse {
    std::string image, href, text;
    RECORD(image, href, text)
};

template <class MakeList>
OnReply<Rewards> WhenTaken(MakeList makeList, MessageControl::TakeAttachmentCallback callback) {
    return [makeList, callback](const NetworkHandler& handle, const Rewards& rewards) {
        if (!handle.isSucceed()) return callback(handle.code(), {});
        const Rewards granted = makeList(rewards);
        TrackingBusinessControl::SendProvideList(granted, "", "message");
        // The message is gone whatever the card book says, so its goods must be shown.
        CardBookControl::RegistWithProvideList(granted,
                                               [callback, granted](int) { callback(ResponseCode::OK, granted); });
    };
}

}

bool MessageControl::IsNewMark() {
    const bool isWaiting = !Map.empty() || ADControl::IsEnabled(ADType::Message);
    return IsOpened && (Client::isNewMessage || hasUnseen_ || (isWaiting && !hasLooked_));
}

void MessageControl::GetMessageList(bool isForce, Callback callback) {
    PostBox::pullNoticeMessage([=](const NetworkHandler& handle, const Records<SimpleNotice>& notices, int version) {
        if (!handle.isSucceed()) return callback(handle.code());
        if (handle.result().Has("simpleNotice")) ServerNoticeControl::Receive(notices, version);
        if (isForce || !IsOpened || MessageRefreshTime < Time::Now()) DownloadList(callback);
        else callback(ResponseCode::OK);
    });
}

void MessageControl::DownloadList(Callback callback) {
    PostBox::getMessageList([callback](const NetworkHandler& handle) {
        if (handle.isSucceed()) {
            ResetMessageRefreshTime();
            Open(std::exchange(Client::isNewMessage, false));
        }
        callback(handle.code());
    });
}

void MessageControl::ResetMessageRefreshTime() { MessageRefreshTime = Time::Now() + RefreshTime; }

void MessageControl::Open(bool isFullMessage) {
    const bool hadList = std::exchange(IsOpened, true);
    const auto before = std::exchange(Map, {});
    IsNewInventoryFullMessage = false;
    for (const Ptr<Message>& record : Storage<int64_t, Message>::Values()) {
        const auto message = Map[record->objectID] = New<Data>(record);
        if (message->IsInvenFullMsg() && (hadList ? !before.contains(record->objectID) : isFullMessage))
            IsNewInventoryFullMessage = true;
    }
    UpdateDisplayList();
    hasUnseen_ = HasUnseen();
}

void MessageControl::Close() {
    IsOpened = false;
    Map.clear();
    DisplayList.clear();
}

void MessageControl::UpdateDisplayList() {
    DisplayList.clear();
    for (const auto& [id, message] : Map)
        if (!message->IsExpired(TimeControl::CurrentTime())) DisplayList.push_back(message);
    std::ranges::sort(DisplayList, std::greater(), [](const Ptr<Data>& message) { return message->ObjectID(); });
}

int MessageControl::ReceiptCount() {
    return int(std::ranges::count_if(DisplayList, [](const Ptr<Data>& message) {
        return message->IsReceipt() && !message->IsExpired(TimeControl::CurrentTime());
    }));
}

MessageControl::Contents MessageControl::ConvertDescription(int64_t id, const std::string& description) {
    const std::optional<Json> json = Json::TryParse(description);
    if (!json || !json->IsObject()) return {.text = description};
    try {
        const auto parts = FromJson<DescriptionResponse>(*json);
        Contents contents{.link = parts.href, .text = parts.text};
        if (!parts.image.empty())
            contents.image =
                AssetPathControl::ToImagePath(parts.image, AssetFolders::PATH_FOLDER_IMAGE_MESSAGE, std::to_string(id));
        return contents;
    } catch (const JsonError& error) {
        Log::Warning(Format("the description of message {0}: {1}", id, error.what()));
        return {.text = description};
    }
}

void MessageControl::TakeAttachment(int64_t id, bool isLimited, TakeAttachmentCallback callback) {
    PostBox::takeAttachment(WhenTaken(ProvideControl::CreateMeaageList, std::move(callback)), id, isLimited);
}

void MessageControl::TakeAttachmentAll(TakeAttachmentCallback callback) {
    PostBox::takeAttachmentAll(WhenTaken(ProvideControl::CreateMeaageList, std::move(callback)));
}

void MessageControl::TakeAttachedCard(int64_t id, int cardCode, bool isLimited, TakeAttachmentCallback callback) {
    const auto all = [](const Rewards& rewards) { return ProvideControl::CreateList(rewards); };
    PostBox::takeAttachmentSelectItem(WhenTaken(all, std::move(callback)), id, cardCode, isLimited);
}

void MessageControl::Delete(int64_t id, Callback callback) {
    PostBox::deleteMessage([callback](const NetworkHandler& handle) { callback(handle.code()); }, id);
}

void MessageControl::MessageListSaveForClient() {
    int count = 0;
    for (const auto& [id, message] : Map) UserPrefs::SetString(MessageKey(count++), std::to_string(id));
    for (int index = count; index < MessageCount(); ++index) UserPrefs::DeleteKey(MessageKey(index));
    UserPrefs::SetInt(messageCountKey, count);
    hasUnseen_ = false;
    hasLooked_ = true;
}

bool MessageControl::HasUnseen() {
    std::set<std::string> seen;
    for (int index = 0; index < MessageCount(); ++index) seen.insert(GetMessageID(index));
    return std::ranges::any_of(Map, [&](const auto& entry) { return !seen.contains(std::to_string(entry.first)); });
}

int MessageControl::MessageCount() { return UserPrefs::GetInt(messageCountKey); }
std::string MessageControl::GetMessageID(int index) { return UserPrefs::GetString(MessageKey(index)); }

}
