#include "data/AssetControl.h"
#include "data/URLsControl.h"
#include "data/VersionControl.h"
#include "data/texts/LocaleControl.h"
#include "foundation/Setting.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/files/Settings.h"
#include "orrery/base/text/Culture.h"
#include "orrery/draw/text/Fonts.h"
#include "tools/session/Session.h"
#include "world/schema/AppRows.h"

#include <doctest/doctest.h>

using namespace kestrava;

TEST_CASE("the game speaks the device's language where it can, and else English, until the player chooses one") {
    const Session game({.start = Session::Start::System, .language = "zh-TW"});
    CHECK(LocaleControl::LanguageCode() == Language::zhTW);
    const struct {
        const char* device;
        Language code;
        const char* loading;
        const char* letters = "Noto Sans CJK JP";
    } devices[] = {
        {"de-DE", Language::enUS, "Loading"},    {"zh-CN", Language::enUS, "Loading"},
        {"jam", Language::enUS, "Loading"},      {"zh-HK", Language::zhTW, "載入中", "Noto Sans CJK TC"},
        {"ja-JP", Language::jaJP, "読み込み中"},
    };
    for (const auto& [device, code, loading, letters] : devices) {
        Settings::Set("system.language", device);
        LocaleControl::UseDeviceLanguage();
        CHECK(LocaleControl::LanguageCode() == code);
        CHECK(LocaleControl::GetString(103) == loading);
        CHECK(Fonts::Family() == std::string(letters));
    }
    LocaleControl::ChooseLanguage(Language::zhTW);
    LocaleControl::UseDeviceLanguage();
    CHECK(LocaleControl::LanguageCode() == Language::zhTW);
    DevicePreferences::DeleteKey("languageChosen");  // as older versions have left it
    LocaleControl::UseDeviceLanguage();
    CHECK(LocaleControl::LanguageCode() == Language::zhTW);
}

TEST_CASE("a Japanese player reads Japanese, whatever the configuration offers to others") {
    Session game({.start = Session::Start::Tables, .language = "ja"});
    CHECK(LocaleControl::GetString(103) == "読み込み中");
    game.Relaunch();
    CHECK(LocaleControl::GetString(103) == "読み込み中");
}

TEST_CASE("downloaded texts hold over the packed ones, which fill the gaps") {
    const Session game({.start = Session::Start::Tables});
    CHECK(LocaleControl::GetString(105, LocaleType::Title) == "Not open now");
    CHECK(LocaleControl::GetString(105, LocaleType::Button, 1) == "");
    CHECK(LocaleControl::GetString(-7, LocaleType::Title) == "");

    AssetControl::OpenStorage<LocaleData>(R"([{"code32": 103, "enUS": "Newer"}])");
    CHECK(LocaleControl::TryParseString("103") == "Newer");
    CHECK(LocaleControl::GetStringWantlang(103, Language::zhTW) == "");
    CHECK(LocaleControl::GetString_BuiltIn(103) == "Loading");
    CHECK(LocaleControl::GetString(101) == "Getting ready");
    CHECK(LocaleControl::TryParseString("103a") == "");
}

TEST_CASE("codes stand for addresses, also beside a row that has none") {
    const Session game({.start = Session::Start::System});
    AssetControl::OpenStorage<URLs>(R"([
        {"code64": 1, "url": "http://cdn/a", "version": "3", "size": 100, "isExist": true},
        {"code64": 2, "size": 5, "isExist": true},
        {"code64": 3, "url": "http://cdn/gone", "size": 1000, "isExist": false},
        {"code64": 4, "url": "http://cdn/a", "size": 20, "isExist": true}])");
    URLsControl::Open();
    CHECK(URLsControl::FindUrl("3") == "http://cdn/gone");
    CHECK(URLsControl::FindUrl("9") == "");
    CHECK(URLsControl::FindUrl("page") == "page");

    std::vector<Ptr<DownloadPath>> paths{nullptr};
    for (const char* url : {"1", "3", "1", "http://cdn/a", "4", "9", "page"})
        paths.push_back(New<DownloadPath>(WWWFile::TYPE::Texture, url));
    CHECK(URLsControl::GetFileSize(paths) == 120);

    for (const size_t index : {1, 2}) URLsControl::SetCdnTexture(nullptr, paths[index]);
    CHECK(paths[1]->Url() + "?" + paths[1]->Version() == "http://cdn/a?3");
    CHECK(paths[2]->Url() == "3");
}

TEST_CASE("versions are compared by their numbers") {
    Settings::Set("app.version", "1.9.9");
    for (const char* newer : {"1.10.0", "2", "1.9.10"}) CHECK(VersionControl::IsLessVersion(newer));
    for (const char* older : {"1.9.9", "1.9", "0.99.99", "1.9.9.1"}) CHECK_FALSE(VersionControl::IsLessVersion(older));
    CHECK_THROWS_AS(VersionControl::IsLessVersion("1.x"), FormatError);
    CHECK(VersionControl::VersionStringDevelopment().starts_with("halden-1.9.9.1."));
    CHECK(VersionControl::VersionStringDevelopment().ends_with(".1.8.real-tk-real"));
    Settings::Unset("app.version");
}

TEST_CASE("a new device has its switches on, and a choice outlasts the run") {
    Session game({.start = Session::Start::System});
    CHECK((Setting::MusicInfo() && Setting::LocalNotice() && !Setting::IsLowQuality()));
    Setting::SetMusicInfo(false);
    Setting::SetLocalNotice(false);
    Setting::SetQuality(0);
    game.Relaunch();
    CHECK((!Setting::MusicInfo() && !Setting::LocalNotice() && Setting::IsLowQuality()));
}
