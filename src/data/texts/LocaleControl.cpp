#include "data/texts/LocaleControl.h"

#include "data/AssetControl.h"
#include "data/VersionControl.h"
#include "data/tables/ConfigControl.h"
#include "data/texts/LocalePopupControl.h"
#include "foundation/TypeUtility.h"
#include "foundation/containers/Storage.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/files/Settings.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "orrery/canvas/graphics/Text.h"
#include "orrery/stage/Platform.h"
#include "world/schema/AppRows.h"

namespace kestrava {

namespace {

using Texts = Storage<int32_t, LocaleData>;
using Languages = Storage<int16_t, LanguageData>;
using Column = TypeUtility::CsvToJsonParseInfo;

constexpr const char* languageKey = "language";
constexpr const char* chosenKey = "languageChosen";
constexpr const char* japaneseKey = "dlfqhsdjtjfwjd";

constexpr Column textColumns[] = {
    {"code"},
    {"koKR", Column::String},
    {"enUS", Column::String},
    {"esES", Column::String},
    {"ptPT", Column::String},
    {"arAR", Column::String},
    {"trTR", Column::String},
    {"idID", Column::String},
    {"zhCN", Column::String},
    {"zhTW", Column::String},
    {"jaJP", Column::String},
    {"thTH", Column::String},
};
constexpr Column languageColumns[] = {{"code"}, {"value", Column::String}};

PerRun<std::unordered_map<int, Ptr<LocaleData>>> builtInLocale;

std::string Pick(const LocaleData& row, Language language) {
    switch (language) {
    case Language::koKR: return row.koKR;
    case Language::enUS: return row.enUS;
    case Language::esES: return row.esES;
    case Language::ptPT: return row.ptPT;
    case Language::arAR: return row.arAR;
    case Language::idID: return row.idID;
    case Language::zhCN: return row.zhCN;
    case Language::zhTW: return row.zhTW;
    case Language::jaJP: return LocaleControl::IsOnJapanese() ? row.jaJP : row.enUS;
    case Language::thTH: return row.thTH;
    }
    return "";
}

Language DeviceLanguage() { return LanguageConvert::ConvertLanguage(LanguageConvert::SystemLanguage()); }

Culture CultureOf(Language language) {
    switch (language) {
    case Language::koKR: return Culture::Korean;
    case Language::jaJP: return Culture::Japanese;
    case Language::zhTW: return Culture::TraditionalChinese;
    default: return Culture::English;
    }
}

void Retranslate() {
    const Language language = LocaleControl::TextLanguage();
    SetCurrentCulture(CultureOf(language));
    Typesetter::SetLanguage(language == Language::zhTW   ? "zh-TW"
                            : language == Language::zhCN ? "zh-CN"
                            : language == Language::koKR ? "ko"
                                                         : "ja");
    Text::Retranslate();
}

}

void LocaleControl::Open() {
    isOpened_ = true;
    AssetControl::OpenStorage<LocaleData>(TypeUtility::BuiltInCsvToJson("Data/locale_builtin", textColumns, 3, 1));
    builtInLocale.clear();
    for (const Ptr<LocaleData>& row : Texts::Values()) builtInLocale.emplace(row->code32, row);
    AssetControl::OpenStorage<LanguageData>(
        TypeUtility::BuiltInCsvToJson("Data/language_builtin", languageColumns, 3, 0));

    if (!DevicePreferences::HasKey(languageKey)) UseDeviceLanguage();  // also for a player whose settings are lost
    if (int(LanguageCode()) == -1) SetLanguageCode(VersionControl::BuildLanguage());
    // English once had the code of Japanese.
    if (LanguageCode() == Language::jaJP && !IsOnJapanese()) SetLanguageCode(Language::enUS);
    Text::lookUp = [](int code) { return GetString(code); };
    Retranslate();
}

Language LocaleControl::LanguageCode() {
    return Language(DevicePreferences::GetInt(languageKey, int(VersionControl::BuildLanguage())));
}

void LocaleControl::SetLanguageCode(Language language) {
    DevicePreferences::SetInt(languageKey, int(language));
    Retranslate();
}

bool LocaleControl::IsOnJapanese() { return DevicePreferences::GetInt(japaneseKey) == 1; }

void LocaleControl::SetIsOnJapanese(bool on) {
    DevicePreferences::SetInt(japaneseKey, on);
    Retranslate();
}

Language LocaleControl::TextLanguage() {
    return LanguageCode() == Language::jaJP && !IsOnJapanese() ? Language::enUS : LanguageCode();
}

const char* LocaleControl::NameOf(Language language) {
    static constexpr const char* names[] = {"koKR", "enUS", "esES", "ptPT", "arAR", "",
                                            "idID", "zhCN", "zhTW", "jaJP", "thTH"};
    return size_t(language) < std::size(names) ? names[size_t(language)] : "";
}

std::string LocaleControl::AddressForReader(std::string_view url) {
    const Language language = TextLanguage();
    const bool hasOwnPage = language == Language::zhTW || language == Language::jaJP;
    return Strings::Replace(url, "_XXXXXX", hasOwnPage ? std::string("_") + NameOf(language) : "");
}

Ptr<LanguageData> LocaleControl::GetLanguageData() {
    return Languages::IsOpened() ? Languages::Find(int16_t(LanguageCode())) : nullptr;
}

void LocaleControl::ApplyConfig() {
    const bool isOnForAll = ConfigControl::GetSafe(IsOnJapanese(), GameConfig::LANGUAGE_JAPANESE_ON);
    SetIsOnJapanese(isOnForAll || DeviceLanguage() == Language::jaJP);
}

void LocaleControl::UseDeviceLanguage() {
    const Language system = DeviceLanguage(),
                   device = system == Language::zhTW || system == Language::jaJP ? system : Language::enUS;
    // Older settings don't tell whether it was chosen, but one that the device does not speak must have been.
    const bool seemsChosen = DevicePreferences::HasKey(languageKey) && LanguageCode() != device;
    if (DevicePreferences::GetInt(chosenKey, seemsChosen) == 1) return;
    DevicePreferences::SetInt(chosenKey, 0);
    SetLanguageCode(device);
}

void LocaleControl::ChooseLanguage(Language language) {
    DevicePreferences::SetInt(chosenKey, 1);
    SetLanguageCode(language);
}

void LocaleControl::RecheckDeviceLanguage() {
    if (std::exchange(IsReCheckedLanguage, false)) UseDeviceLanguage();
}

std::string LocaleControl::GetStringWantlang(int code32, Language language) {
    const Ptr<LocaleData> row = Texts::IsOpened() ? Texts::Find(code32) : nullptr;
    if (!row && code32 > 0 && Texts::IsOpened() && !builtInLocale.contains(code32)) Unknown(code32);
    return row ? Pick(*row, language) : GetString_BuiltIn(code32, language);
}

std::string LocaleControl::GetString_DeviceLanguage(int code32) { return GetStringWantlang(code32, DeviceLanguage()); }

std::string LocaleControl::GetString_BuiltIn(int code32, Language language) {
    const auto found = builtInLocale.find(code32);
    return found == builtInLocale.end() ? "" : Pick(*found->second, language);
}

std::string LocaleControl::TryParseString(std::string_view code) {
    const auto number = TryParseNumber<int>(code);
    return number ? GetString(*number) : "";
}

std::string LocaleControl::InList(const std::vector<std::string>& names) {
    constexpr int separator = 630000203;
    return Strings::Join(names, GetString(separator));
}

std::string LocaleControl::GetString(int popupCode, LocaleType type, int index) {
    const Ptr<LocalePopupControl::Data> popup = LocalePopupControl::Find(popupCode);
    if (!popup) return "";
    switch (type) {
    case LocaleType::Icon: return popup->Icon();
    case LocaleType::Title: return popup->Title();
    case LocaleType::Button: return popup->GetButton(index);
    case LocaleType::Message: return popup->GetMessage(index);
    }
    return "";
}

std::string LanguageConvert::SystemLanguage() {
    const std::string chosen = Settings::Text("system.language");
    return chosen.empty() ? Platform::SystemLanguage() : chosen;
}

Language LanguageConvert::ConvertLanguage(std::string_view systemLanguage) {
    using enum Language;
    static constexpr std::pair<std::string_view, Language> beginnings[] = {
        {"zh-tw-", zhTW}, {"zh-hk-", zhTW}, {"zh-mo-", zhTW}, {"zh-hant-", zhTW}, {"zh-", zhCN}, {"ko-", koKR},
        {"es-", esES},    {"pt-", ptPT},    {"id-", idID},    {"ja-", jaJP},      {"th-", thTH},
    };
    const std::string tag = Strings::ToLower(systemLanguage) + "-";
    const auto fits = [&](const auto& known) { return tag.starts_with(known.first); };
    const auto found = std::ranges::find_if(beginnings, fits);
    const Language language = found == std::end(beginnings) ? enUS : found->second;
    if (language == jaJP) LocaleControl::SetIsOnJapanese(true);
    return language;
}

}
