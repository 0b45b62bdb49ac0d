#pragma once

#include "client/records/Reward.h"

// What the server has to tell the player: messages, notices and news. Times are Unix milliseconds.

namespace kestrava {

enum class MessageType { CARD, NOTICE, EVENT, GIFT };
enum class MessageStatus { UNCONFIRMED, OPENED, DELETED, EXPIRED };
enum class ADType { None, Lobby, Message, Reward, Schedule, Offerwall, NormalCardPack, PremiumCardPack, Announcement };

struct Message {
    int64_t objectID = 0;
    std::optional<PaymentCategory> provideItem;
    std::optional<int> quantity;
    std::string sender;
    MessageType type{};
    std::string subject, description;
    MessageStatus status{};
    int64_t expiredAt = 0;
    std::string provideItemSub;
    bool isLimited = false;
    RECORD(objectID, provideItem, quantity, sender, type, subject, description, status, expiredAt, provideItemSub,
           isLimited)
};

/// When an announcement is shown. Some replies spell the first key "starAt".
struct ShownPeriod {
    std::optional<int64_t> timeStartAt, timeEndAt;
    RECORD(Keyed(timeStartAt, "startAt", "starAt", "timeStartAt"), Keyed(timeEndAt, "endAt", "timeEndAt"))
};

/// A line of the ticker.
struct SimpleNotice : ShownPeriod {
    int16_t code = 0;
    std::string commentKR, commentEN;
    int16_t intervalTime = 0;
    bool isEnable = false;
    RECORD_EXTENDS(ShownPeriod, code, commentKR, commentEN, intervalTime, isEnable)
};

/// The ticker from now on. It comes with the start of a stage, and when it is asked for.
struct StageStart {
    Records<SimpleNotice> simpleNotice;
    int version = 0;
    RECORD(simpleNotice, version)
};

/// A banner.
struct News : ShownPeriod {
    int64_t ObjectID = 0;
    Language targetLanguage{};
    std::string image, uri;
    int16_t index = 0, external = 0;
    std::string textColor;
    int16_t bannerLocate = 0, bannerPosition = 0;
    bool startAtuse = false, endAtuse = false, newIconUse = false, popularIconUse = false, deadlineIconUse = false;
    RECORD_EXTENDS(ShownPeriod, ObjectID, targetLanguage, image, uri, Keyed(index, "orderIndex", "index"),
                   Keyed(external, "externalUrl", "external"), textColor, bannerLocate, bannerPosition, startAtuse,
                   endAtuse, newIconUse, popularIconUse, deadlineIconUse)
};

struct UpdateNoticeInfo : ShownPeriod {
    int16_t code = 0;
    Language targetLanguage{};
    int16_t index = 0;
    std::string image, clickUrl, btnImage, title, description;
    RECORD_EXTENDS(ShownPeriod, code, targetLanguage, Keyed(index, "orderIndex", "index"),
                   Keyed(image, "imageUrl", "image"), clickUrl, btnImage, title, description)
};

struct UpdateNotice {
    Records<UpdateNoticeInfo> noticeInfo;
    int version = 0;
    RECORD(noticeInfo, version)
};

/// A place that rewards the watching of an advertisement.
struct ADInfo {
    int16_t code = 0;
    bool isEnable = false;
    int64_t dateTime = 0;  // of the last view
    int coolTimeHour = 0;
    RECORD(code, isEnable, dateTime, coolTimeHour)
};

/// A factor on the chance (type 1) or the price (type 2) of enhancing cards.
struct gmEventList : ShownPeriod {
    int64_t code = 0;
    int type = 0;
    bool isEnable = false;
    int value = 0;
    RECORD_EXTENDS(ShownPeriod, code, type, isEnable, value)
};

struct GameEventInfo {
    Records<kestrava::gmEventList> gmEventList;
    RECORD(gmEventList)
};

}
