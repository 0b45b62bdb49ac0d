#pragma once

#include "world/schema/Asset.h"

namespace kestrava {

/// A text in every language.
struct LocaleData : IAsset32 {
    std::string koKR, enUS, esES, ptPT, arAR, idID, zhCN, zhTW, jaJP, thTH;
    RECORD_EXTENDS(IAsset32, koKR, enUS, esES, ptPT, arAR, idID, zhCN, zhTW, jaJP, thTH)
};

/// The text codes of a standard popup.
struct LocalePopupData : IAsset32 {
    int icon = 0, title = 0;
    std::vector<int> messages, buttons;
    RECORD_EXTENDS(IAsset32, icon, title, messages, buttons)
};

/// A language; `code` is its `Language`.
struct LanguageData : IAsset {
    std::string value;
    RECORD_EXTENDS(IAsset, value)
};

/// A setting; `code32` is its `GameConfig` key. A reader takes the value that fits its type.
struct GameConfigData : IAsset32 {
    std::string stringValue;
    std::optional<int> integerValue;
    std::optional<float> floatValue;
    std::optional<bool> booleanValue;
    RECORD_EXTENDS(IAsset32, stringValue, integerValue, floatValue, booleanValue)
};

/// Five texts and five numbers under one of the `CommonCodes`.
struct CommonData : IAsset {
    bool enable = false;
    std::array<std::string, 5> strValue{};
    std::array<std::optional<int>, 5> value{};
    RECORD_EXTENDS(IAsset, enable, Numbered(strValue, "strValue#"), Numbered(value, "value#"))
};

/// Characters that may be typed: code points in hexadecimal, both ends included.
struct InputCharRangeData : IAsset {
    std::string min, max;
    RECORD_EXTENDS(IAsset, min, max)
};

/// A word that is masked in messages.
struct WordFilterData : IAsset {
    std::string keyword;
    RECORD_EXTENDS(IAsset, keyword)
};

/// An icon, picture, video or web address that other rows name by its code.
struct ExtraResourceData : IAsset {
    std::string url;
    RECORD_EXTENDS(IAsset, url)
};

/// A file on the network. Media members of other rows may hold its code instead of its address.
struct URLs : IAsset64 {
    std::string url, version;
    int64_t size = 0;
    std::string modifiedAt;
    bool isExist = false;  // on the network
    RECORD_EXTENDS(IAsset64, url, version, size, modifiedAt, isExist)
};

/// An entry of the game manual.
struct HelpData : IAsset, ISorted {
    int16_t group = 0;
    int64_t groupName = 0, tabTitle = 0, contentTitle = 0;
    std::string contentsKR, contentsUS;  // JSON array of {"image", "description"}
    RECORD_EXTENDS(IAsset, index, group, groupName, tabTitle, contentTitle, contentsKR, contentsUS)
};

/// A help popup; each list has one item for each page.
struct PopupHelpData : IAsset {
    int titleLocale = 0;
    std::vector<int16_t> Image1, Image2;  // left and right; 0 is none
    std::vector<int> description;
    RECORD_EXTENDS(IAsset, titleLocale, Image1, Image2, description)
};

/// A notice about an update.
struct UpdateNoticeData : IAsset, ITiming, ISorted {
    Language targetLanguage{};
    std::optional<int16_t> showLimit;
    std::string subject, description, image;
    RECORD_EXTENDS(IAsset, timeStartAt, timeEndAt, index, targetLanguage, showLimit, subject, description, image)
};

/// A news banner. No table file holds these.
struct ExtraNewsData : IAsset, ITiming {
    Language targetLanguage{};
    std::string image, uri;
    RECORD_EXTENDS(IAsset, timeStartAt, timeEndAt, targetLanguage, image, uri)
};

/// A picture that the player may use as a face.
struct ProfileData : IAsset32, ITiming, ISorted {
    int16_t groupCode = 0, artistCode = 0;
    std::string profileImage;
    int eventType = 0;                   // 0: it is bought; else the year pack that earns it
    int16_t profileType = 0;             // 1: new
    int16_t saleItem = 0;                // 1: locked until it is owned
    std::optional<int16_t> paymentType;  // 1 diamonds, 3 rhythm points
    int price = 0;
    std::string eventCode;  // the popup that tells how it is earned
    std::string analyticsData;
    RECORD_EXTENDS(IAsset32, timeStartAt, timeEndAt, index, groupCode, artistCode, profileImage, eventType, profileType,
                   saleItem, paymentType, price, eventCode, analyticsData)
};

/// The decoration of a special player's nickname.
struct SpecialUserData : IAsset {
    std::string nicknameColor;
    int16_t imageCode = 0, effectCode = 0;
    RECORD_EXTENDS(IAsset, nicknameColor, imageCode, effectCode)
};

/// A rival who fills a league group.
struct NpcData : IAsset {
    int nickname = 0;
    int16_t profileCode = 0;
    RECORD_EXTENDS(IAsset, nickname, profileCode)
};

}
