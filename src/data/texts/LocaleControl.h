#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/Listeners.h"
#include "orrery/base/text/Culture.h"
#include "world/schema/Enumerations.h"

#include <string>

namespace kestrava {

struct LanguageData;

enum class LocaleType { Icon, Title, Button, Message };

/// Every text that the player reads, by its code. The packed texts serve until the table has been downloaded.
/// What is missing is empty.
class LocaleControl {
public:
    static constexpr const char* stringLanguage = "Language";

    static inline PerRun<bool> IsReCheckedLanguage;  // the next RecheckDeviceLanguage has work to do

    static inline PerRun<Listeners<void(int code)>> Unknown;  // a text that no table has was asked for, and is empty

    static void Open();
    static void Close() { isOpened_ = false; }  // the texts stay
    static bool IsOpened() { return isOpened_; }

    /// The game speaks enUS, jaJP and zhTW. Until `IsOnJapanese`, jaJP reads the English texts.
    static Language LanguageCode();
    static void SetLanguageCode(Language language);
    static Language LanguageBuiltInType() { return LanguageCode(); }
    static bool IsOnJapanese();
    static void SetIsOnJapanese(bool on);
    static Language TextLanguage();                // what the player really reads; dates and numbers follow it
    static const char* NameOf(Language language);  // "zhTW", as analytics know it
    /// Of a page that exists in several languages: its address says where the language belongs.
    static std::string AddressForReader(std::string_view url);
    static Ptr<LanguageData> GetLanguageData();

    /// The configuration may switch the Japanese texts on for everybody. Where the system speaks Japanese they always
    /// are.
    static void ApplyConfig();
    static void UseDeviceLanguage();  // until the player has chosen one
    static void ChooseLanguage(Language language);
    static void RecheckDeviceLanguage();

    static std::string GetString(int code32) { return GetStringWantlang(code32, LanguageCode()); }
    static std::string GetStringWantlang(int code32, Language language);
    static std::string GetString_DeviceLanguage(int code32);
    static std::string GetString_BuiltIn(int code32) { return GetString_BuiltIn(code32, LanguageBuiltInType()); }
    static std::string GetString_BuiltIn(int code32, Language language);
    /// The text whose code this is.
    static std::string TryParseString(std::string_view code);
    static std::string InList(const std::vector<std::string>& names);  // "Ilsabet, Norriven"
    /// One of a standard popup.
    static std::string GetString(int popupCode, LocaleType type, int index = 0);

private:
    static inline PerRun<bool> isOpened_;
};

/// From the language of the desktop to that of the game.
class LanguageConvert {
public:
    static std::string SystemLanguage();  // "zh-TW", "de"; a setting holds over the desktop
    /// Japanese also switches the Japanese texts on.
    static Language ConvertLanguage(std::string_view systemLanguage);
};

}
