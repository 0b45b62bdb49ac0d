#include "features/signin/StoredLogins.h"

#include "foundation/Lifetimes.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

/// What a realm's file "account" holds.
class LoginFile {
public:
    using Content = StoredLogins::Content;
    using State = StoredLogins::State;

    /// That of the realm in which the game is now.
    static LoginFile& Current() {
        if (last_.realm_ != &Folders::Realm()) last_.Load();
        return last_;
    }
    static void Forget() { last_.realm_ = nullptr; }
    void Write();

    Content content;
    std::string trouble;
    State state{};

private:
    void Load();
    void TakeOldLogins(const Path& secretsFile);
    static Content ReadOldLogins(const Json& secrets);
    std::string Text() const { return ToJson(content).ToString(Json::Style::Indented); }

    static PerRun<LoginFile> last_;

    const Path* realm_ = nullptr;
    std::string written_;
};

PerRun<LoginFile> LoginFile::last_;

void LoginFile::Write() {
    std::string text = Text();
    if (text == written_) return trouble.clear();
    try {
        KeptFile::Write(*realm_ / "account", text);
        written_ = std::move(text);
        trouble.clear();
    } catch (const FileError& error) {
        Log::Error(std::string("the login is not stored: ") + error.what());
        trouble = error.what();
    }
}

void LoginFile::Load() try {
    realm_ = &Folders::Realm();
    content = {};
    written_ = Text();
    trouble.clear();
    auto [text, found] = KeptFile::Read(*realm_ / "account");
    state = found;
    if (state == State::Whole || state == State::Restored) {
        content = FromJson<Content>(Json::Parse(text));
        written_ = std::move(text);
    }
    if (const Path old = *realm_ / "secrets.json"; Files::Exists(old)) TakeOldLogins(old);
    if (state != State::Damaged) return;
    content.ExpectMember();
    Write();
} catch (const std::exception& error) {
    Log::Error(std::string("the stored logins cannot be read: ") + error.what());
    state = State::Damaged;
}

/// Earlier versions had passwords in a file of their own. It goes only when all of it is stored again: who was
/// interrupted, or has played with such a version once more, loses nothing.
void LoginFile::TakeOldLogins(const Path& secretsFile) {
    const Json secrets = Json::TryParse(Files::Read(secretsFile)).value_or(Json());
    const Content old = secrets.IsObject() ? ReadOldLogins(secrets) : Content();
    const bool isNameless = !old.current.token.empty() && old.current.code.empty();  // the preferences were damaged
    const bool isWhole = secrets.IsObject() && !isNameless;
    if (state == State::Missing || state == State::Damaged) {
        content = old;
        if (!isWhole) state = State::Damaged;
    }
    const std::vector<StoredLogins::Login> known = content.Guests();
    for (const StoredLogins::Login& guest : old.Guests())
        if (std::ranges::count(known, guest.code, &StoredLogins::Login::code) == 0) content.former.push_back(guest);
    content.ExpectMember();  // such a version forgot a member who signed out
    Write();
    if (trouble.empty()) (isWhole ? Files::Delete : Files::PutAside)(secretsFile);
}

/// The names were among the preferences.
LoginFile::Content LoginFile::ReadOldLogins(const Json& secrets) {
    constexpr int oldGoogle = 3;  // once a provider of its own
    constexpr std::string_view formerGuest = "formerGuest.";
    const auto secret = [&](const char* key) { return FromJson<std::string>(secrets[key]); };
    const auto provider = [](const char* key) { return AuthProvider(Preferences::GetInt(key) == 1); };

    Content content;
    content.current = {.provider = provider("adkjsad"),
                       .platform = SNSPlatformType(Preferences::GetInt("dptmdpsdptm", -1)),
                       .code = Preferences::GetString("vjckkjd"),
                       .token = secret("675tgh"),
                       .authObjectId = TryParseNumber<int64_t>(Preferences::GetString("gsdkln23r8yu9")).value_or(0)};
    if (Preferences::GetInt("adkjsad") == oldGoogle) content.current.platform = SNSPlatformType::GOOGLE;
    content.offered = {.provider = provider("adkjsad_next"),
                       .code = Preferences::GetString("vjckkjd_next"),
                       .token = secret("gaegfadfa")};
    for (const auto& [key, password] : secrets.Members())
        if (key.starts_with(formerGuest))
            content.former.push_back({.code = key.substr(formerGuest.size()), .token = password.AsText()});
    content.makerRefreshToken = secret("rodtlsxhzmswjdqh");
    content.makerTokenExpiry = Preferences::GetString("xhzmsaksfytlrks");
    return content;
}

}

std::vector<StoredLogins::Login> StoredLogins::Content::Guests() const {
    std::vector<Login> guests;
    const auto add = [&](const Login& login) {
        const bool isGuest = login.provider == AuthProvider::GUEST && login.platform == SNSPlatformType::NONE;
        if (isGuest && !login.code.empty() && !login.token.empty()) guests.push_back(login);
    };
    add(current);
    std::ranges::for_each(former, add);
    return guests;
}

void StoredLogins::Content::KeepFormer() {
    if (current.authObjectId == 0 || current.platform != SNSPlatformType::NONE) return;
    std::erase_if(former, [&](const Login& login) { return login.code == current.code; });
    former.insert(former.begin(), current);
    if (current.provider == AuthProvider::MEMBERSHIP) former.front().token.clear();
}

void StoredLogins::Content::ComeBack(const Login& guest) {
    if (guest.code == current.code) return;
    KeepFormer();
    std::erase_if(former, [&](const Login& login) { return login.code == guest.code; });
    current = guest;
}

bool StoredLogins::Content::KnowsPlayer() const { return current.authObjectId != 0 || !former.empty(); }

bool StoredLogins::Content::KnowsMember() const {
    return current.provider == AuthProvider::MEMBERSHIP ||
           std::ranges::count(former, AuthProvider::MEMBERSHIP, &Login::provider) > 0;
}

void StoredLogins::Content::ExpectMember() {
    if (!KnowsMember()) former.push_back({.provider = AuthProvider::MEMBERSHIP});
}

const StoredLogins::Content& StoredLogins::Get() { return LoginFile::Current().content; }

void StoredLogins::Change(const Delegate<void(Content&)>& change) {
    LoginFile& file = LoginFile::Current();
    change(file.content);
    file.Write();
}

std::string StoredLogins::Trouble() { return LoginFile::Current().trouble; }
StoredLogins::State StoredLogins::TakeState() { return std::exchange(LoginFile::Current().state, State::Whole); }
void StoredLogins::Reload() { LoginFile::Forget(); }

}
