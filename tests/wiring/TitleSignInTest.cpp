/*
 * Plays scripts against the title's sign-in, one line for each thing the title does and the answer
 * it gets. ScriptedService stands in for providers and logins: it notes each call in a shared
 * queue together with a callback, and nothing goes on until the script answers. SigningIn adds
 * what is visible or reaches the server, namely popups, prompt, lobby, restart and account checks,
 * then takes moves from the front and compares them word for word. The bracketed digits in many
 * moves are the linking steps read back from disk, so a script also proves what was saved at that
 * moment. The last case drives the queue for admission in the same way.
 */
#include "app/frame/Restart.h"
#include "app/frame/SceneControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/overlays/Toast.h"
#include "app/view/popups/Popup.h"
#include "client/NetworkControl.h"
#include "data/texts/LocaleControl.h"
#include "features/services/TutorialControl.h"
#include "features/signin/SequentialLogin.h"
#include "features/signin/SignInTuning.h"
#include "features/signin/TolvanAccountControl.h"
#include "native/SystemControl.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/files/Settings.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "orrery/canvas/Layout.h"
#include "orrery/stage/Platform.h"
#include "tools/session/Session.h"
#include "wiring/TitleScene.h"

#include <doctest/doctest.h>

#include <numeric>

using namespace kestrava;
using enum SNSPlatformType;
using Connecting = LoginControl::ConnectingStep;

namespace {

using Word = const std::string&;

// The position is the value of LOGIN_INDEX, as Choose casts in both directions, so the order must
// follow that enumeration. A word that is not in the list becomes 7, one past None, which means
// that scripts must spell these exactly.
constexpr std::array<std::string_view, 7> kinds{"Member", "Google", "Guest", "Facebook", "Apple", "Tolvan", "None"};

// NONE is named apart from the table because a guest has no provider, and scripts call that Guest,
// not None.
std::string_view Name(SNSPlatformType platform) { return platform == NONE ? "Guest" : kinds[size_t(KindOf(platform))]; }

/// Something that the title has done, and how to answer it.
struct Move {
    std::string text;
    // Empty for moves that expect no answer, such as a sign-out. A script line for such a move
    // must not carry one, or an empty delegate would be called.
    Delegate<void(Word answer)> answer;
};

// Shared by the service, which appends, and the fixture, which takes from the front. Checks seen
// at the server are put in at the front as well, hence a deque.
std::deque<Move> moves;

/// The linking steps that a new start would find, as " [0200]"; nothing when all are 0.
std::string StoredSteps() {
    // Reads the file again, so that a step which was set but not saved does not count. The digits
    // stand for Google, Facebook, Apple and the maker in this order; 1 is Creating and 2 is
    // LoggingIn, so [0122] means Facebook creating and the last two logging in.
    Preferences::Reload();
    std::string steps;
    for (const auto platform : {GOOGLE, FACEBOOK, APPLE, TOLVAN_ACCOUNT})
        steps += std::to_string(int(LoginControl::ConnectingStepOf(platform)));
    return steps == "0000" ? "" : " [" + steps + "]";
}

/// "ok" and "new" succeed, "nameless" without a user; every other word is an error.
SNSLoginResult Credential(SNSPlatformType platform, Word answer) {
    using Result = SNSLoginResult;
    // A user is filled in even for failures; just "nameless" leaves it empty, to test a success
    // that cannot be used.
    const bool isOk = answer == "ok" || answer == "new" || answer == "nameless";
    const std::string user = answer == "nameless" ? "" : "ada";
    switch (platform) {
    case GOOGLE: return {.googleResult = New<Result::Google>(Result::Google{isOk, "token"})};
    case FACEBOOK: return {.facebookResult = New<Result::Facebook>(Result::Facebook{isOk, "token"})};
    // The word itself goes along as the error, so "NEED_IOS13" and "no" can lead to different
    // popups. The token is used for checkSNS, the code for creating a player and for checkAppleID.
    case APPLE: return {.appleResult = New<Result::Apple>(Result::Apple{isOk, user, answer, {"token", "code"}})};
    default:
        return {
            .tolvanResult = New<Result::TolvanAccount>(Result::TolvanAccount{
                {.user_id = user}, isOk, "token", false, answer == "mistyped", answer == "new", answer == "restart"})};
    }
}

/// Notes each call as a move, and leaves the answer to the script.
class ScriptedService : public SignInService {
public:
    void Choose(LOGIN_INDEX preselected, const Delegate<void(LOGIN_INDEX)>& callback) override {
        // Callbacks are captured by value throughout this class, because the script answers frames
        // later, when the caller's references may no longer be valid.
        Note(Format("choose {0}", kinds[size_t(preselected)]),
             [=](Word kind) { callback(LOGIN_INDEX(std::ranges::find(kinds, kind) - kinds.begin())); });
    }
    void SignInAsMember(const Answered& callback) override { Ask("password", callback); }
    void OpenTolvanAccount(bool isConversion, bool, const OnTolvanAccount& callback) override {
        // "restart" and "new" come back as SUCCESS and differ by the flags in the credential; for
        // "restart" the credential itself is not ok.
        Note(isConversion ? "convert" : "account", [=](Word answer) {
            using enum TolvanAccountResult::STATE;
            callback({answer == "no" || answer == "mistyped" ? FAILED : SUCCESS, Credential(TOLVAN_ACCOUNT, answer)});
        });
    }
    void CreateUser(SNSPlatformType platform, const std::string& token, const Answered& callback) override {
        Ask(Format("create {0}({1})", Name(platform), token), callback);
    }

    void SignIn(SNSPlatformType platform, const SNSLoginCallback& callback) override {
        Note(Format("sign in {0}", Name(platform)), [=](Word answer) { callback(Credential(platform, answer)); });
    }
    void Resume(SNSPlatformType platform, const SNSLoginCallback& callback) override {
        Note(Format("resume {0}", Name(platform)), [=](Word answer) { callback(Credential(platform, answer)); });
    }
    void SignOut(SNSPlatformType platform) override { Note(Format("sign out {0}", Name(platform))); }
    void CleanUp(SNSPlatformType platform) override { Note(Format("clean up {0}", Name(platform))); }
    void RenewTolvanToken(const OnToken& callback) override {
        // Any word but "no" is the new token, which then turns up in the next check: after "renew
        // > a" comes checkSNS[3,a].
        Note("renew", [=](Word token) { callback(token == "no" ? std::nullopt : std::optional(token)); });
    }

    void LoginAuto(const LoginControl::LoginCallback& callback) override { Login("login", callback); }
    void LoginAsGuest(const LoginControl::LoginCallback& callback) override { Login("login as guest", callback); }
    void LoginSNS(SNSPlatformType platform, const SNSLoginResult& result,
                  const LoginControl::LoginCallback& callback) override {
        // Apple's login uses the access token, which after checkAppleID is the password from the
        // server: the answer "secret" there gives "login Apple(secret)". For the others Token()
        // must hold a value.
        const std::string token = result.appleResult ? result.appleResult->accessToken : result.Token().value();
        Login(Format("login {0}({1})", Name(platform), token), callback);
    }
    // Merely noted, so the stored account outlives a "forget" in the script, and the next title
    // finds it again.
    void ClearAccount() override { Note("forget"); }
    void EnterQueue(const Answered& callback) override { Ask("queue", callback); }
    void WaitInQueue(const Answered& callback) override { Ask("wait", callback); }

private:
    // The steps are read at the moment of the call. A script thus shows that a step was on disk
    // before the call it guards, and not just by the end.
    static void Note(Word text, Delegate<void(Word)> answer = {}) { moves.push_back({text + StoredSteps(), answer}); }
    static void Ask(Word text, const Answered& callback) {
        Note(text, [=](Word word) { callback(word == "ok"); });
    }
    /// "early" is a success while media are still missing.
    static void Login(Word text, const LoginControl::LoginCallback& callback) {
        Note(text, [=](Word answer) {
            // Set on each login, so one "early" does not affect later ones. An answer that is a
            // number becomes the response code, as with -5002; any other word, "early" included,
            // means OK.
            AssetControl::IsResourceDownloadComplete = answer != "early";
            callback(TryParseNumber<int>(answer).value_or(ResponseCode::OK), {});
        });
    }
};

/// Plays a script against a new title: its lines are the title's moves, each with its answer behind " > ".
/// A number is that popup, and "check" a call to the real server. The tables stay open from one title to the next.
class SigningIn : public Session {
public:
    using Script = std::vector<std::string>;

    SigningIn() : Session({.start = Start::Tables}) {
        NetworkControl::SetIsTermsAndPolicy(true);
        TutorialControl::SetInGameTutorialDone(true);
        // SetFactory hands back the former factory, which is kept for the destructor. The title
        // built here differs from the game's in its service alone.
        title_ = SceneControl::SetFactory(SCENE_TYPE::Title, []() -> std::unique_ptr<based::Scene> {
            return std::make_unique<TitleScene>(New<ScriptedService>());
        });
        // Taken out first to keep the real one, then replaced by a bare scene, so that reaching
        // the lobby does not start all that belongs to it.
        lobby_ = SceneControl::SetFactory(SCENE_TYPE::Lobby, nullptr);
        RegisterScene<based::Scene>{SCENE_TYPE::Lobby};
        Layout::folder = Folders::Home() / "layouts";  // the game's, with an empty lobby
        using enum std::filesystem::copy_options;
        // Without skip_existing, copy would report an error for files already there. The lobby's
        // layout is written afterwards, over the copied one.
        copy(Folders::Assets() / "layouts", Layout::folder, recursive | skip_existing);
        Files::Write(Layout::folder / "Scenes/LobbyScene.xml", "<layout/>");
    }
    ~SigningIn() {
        Layout::folder.clear();
        SceneControl::SetFactory(SCENE_TYPE::Title, title_);
        SceneControl::SetFactory(SCENE_TYPE::Lobby, lobby_);
        // Some answers hold a pointer to this fixture, so none may be left in the shared queue
        // when it goes.
        moves.clear();
    }

    void Play(const Script& script) {
        OpenTitle();
        GoOn(script);
    }
    /// From the chooser on.
    void Choose(Word kind, const Script& script) {
        // Each new title starts the chooser with Guest preselected; within a script the last
        // choice is preselected instead, as in "choose Google > Google".
        Play({"prompt > tap", "choose Guest > " + kind});
        GoOn(script);
    }
    void GoOn(const Script& script) {
        INFO(std::accumulate(script.begin(), script.end(), std::string(), [](Word a, Word b) { return a + b + "; "; }));
        // The server answers by itself as soon as it is asked, before the script gets to that
        // line. Its replies are therefore set up for the whole script in advance, in the order of
        // the lines.
        for (Word line : script)
            if (line.starts_with("check")) ScriptServer(line);
        for (Word line : script) {
            WaitUntil([this] { return Watch(); }, line);
            const Move move = moves.front();
            // Copied and removed before it is answered, because the answer may add the next moves
            // to the queue at once.
            moves.pop_front();
            // The part before the mark must match completely, steps included. A wrong order ends
            // the case here, since all later lines would be off as well.
            REQUIRE(move.text == line.substr(0, line.find(" > ")));
            // A line without an answer leaves the title waiting. That suits the end of a script,
            // and a popup left open this way is found again by the next GoOn.
            if (!AnswerOf(line).empty()) move.answer(AnswerOf(line));
        }
    }
    // The cast is to a reference and throws when another scene is shown, so callers have to rule
    // out the lobby first.
    static TitleScene& Title() { return dynamic_cast<TitleScene&>(*SceneControl::SceneInstance()); }

private:
    static std::string AnswerOf(Word line) {
        const size_t mark = line.find(" > ");
        return mark == line.npos ? "" : line.substr(mark + 3);
    }

    static void ScriptServer(Word line) {
        const std::string answer = AnswerOf(line);
        // A number is the error code and needs no result. Otherwise "known" makes isSigned true,
        // and any word, such as "secret", is also sent as the password.
        serving::Mishap reply{.code = TryParseNumber<int>(answer)};
        if (!reply.code)
            reply.result =
                Json::Object({{"isSigned", answer == "known"}, {"userId", "ada"}, {"password", answer}}).ToString();
        Server().Next(line.starts_with("checkSNS") ? "Account.checkSNS" : "Account.checkAppleID", reply);
    }

    void OpenTitle() {
        // A move left over here is one that the last script did not mention.
        CHECK(moves.empty());
        // A script may end in "restart"; that has to be carried through before a title can be
        // opened.
        if (Restart::IsRestarting()) Relaunch();
        WaitUntil(std::not_fn(SceneControl::IsSceneChanging));
        LoadingIndicator::Complete();  // as the lobby would
        // Cleared for each title, since the lobby's text depends on it and an earlier offer would
        // otherwise show up again.
        TolvanAccountControl::IsViewJoinEvent = false;
        AssetControl::IsReturnTitle = true;
        SceneControl::OpenScene(SCENE_TYPE::Title);
        WaitUntil(std::not_fn(SceneControl::IsSceneChanging));
        WaitUntil([this] { return Sees("Main/Start") || Sees("Frame/Foot/Ok") || !moves.empty(); });
        // With media missing the title first asks about the download, which would otherwise turn
        // up as a popup in the script.
        if (!AssetControl::IsResourceDownloadComplete) Tap("Frame/Foot/Ok");  // the first download
    }

    /// Adds what there is to see to the moves, and tells whether there are any.
    bool Watch() {
        const std::vector<serving::Received> checks = Server().Requests("Account.check");
        // Takes one new request in each call and relies on the server's list only growing. The
        // name is cut behind the dot and quotes are dropped, so the parameters [0,"token"] become
        // checkSNS[0,token].
        if (checksSeen_ < checks.size()) {  // it goes before what its answer has already caused
            const auto& [name, params] = checks[checksSeen_++];
            moves.push_front({name.substr(name.find('.') + 1) + Strings::Replace(params, "\"", "")});
        }
        if (!moves.empty()) return true;

        // From here on the order matters: a restart and the lobby count even while the indicator
        // is on, and popup and prompt just when it is off. Title() comes last because it throws in
        // the lobby.
        const Ref<Popup> popup = Popup::Focused();
        if (Restart::IsRestarting()) moves.push_back({"restart" + StoredSteps()});
        else if (SceneControl::SceneId == SCENE_TYPE::Lobby) moves.push_back({LobbyText() + StoredSteps()});
        else if (LoadingIndicator::IsOne()) return false;
        else if (popup && popup->IsOpened()) moves.push_back({CodeOf(*popup), Method<&SigningIn::AnswerPopup>()});
        else if (Title().IsIn(TitleScene::STATE::Main) && Sees("Main/Start"))
            moves.push_back({"prompt" + StoredSteps(), [this](Word) { Tap("Main/Start"); }});
        return !moves.empty();
    }

    static std::string LobbyText() { return TolvanAccountControl::IsViewJoinEvent ? "lobby with offer" : "lobby"; }

    static std::string CodeOf(const Popup& popup) {
        // The message is compared after the name was put in, which works because the scripted user
        // is "ada". Popups whose code is not listed appear in scripts by their title, such as
        // "Connection problem"; a new code must be added here before a script can use it.
        for (const int code : {42, 49, 55, 1001, 1002, 1004, 1006, 1017, 1019, 1020, 1032})
            if (popup.GetParam().message == Format(LocaleControl::GetString(code, LocaleType::Message), "ada"))
                return std::to_string(code);
        return popup.GetParam().title;
    }

    static void AnswerPopup(Word answer) {
        // Looked up again when the answer is given. Every word but "ok" closes the popup, so "no"
        // is a convention of the scripts.
        const Ref<Popup> popup = Popup::Focused();
        if (answer == "ok") popup->OnOk();
        else popup->OnX();
    }

    SceneControl::FactoryFunc title_, lobby_;
    // How many account checks have become moves already; it carries on from one title to the next,
    // as the server's list does.
    size_t checksSeen_ = 0;
};

}

TEST_CASE_FIXTURE(SigningIn, "a provider's account is signed in to, or gets a player, or is signed out again") {
    // Refusing at 42 or failing to create the player signs the provider out again, and the chooser
    // returns with the last choice. The error -3102 from the check leads back to the prompt
    // without a sign-out.
    Choose("Google",
           {"sign in Google > no", "choose Google > Google", "sign in Google > ok", "checkSNS[0,token] > known",
            "42 > no", "sign out Google", "choose Google > Facebook", "sign in Facebook > ok",
            "checkSNS[1,token] > unknown", "create Facebook(token) [0100] > no", "sign out Facebook",
            "choose Facebook > Google", "sign in Google > ok", "checkSNS[0,token] > -3102", "prompt"});
    // A known account goes from the question straight to the login with step 2, while an unknown
    // one, in the next script, passes through step 1 and creation first.
    Choose("Google", {"sign in Google > ok", "checkSNS[0,token] > known", "42 > ok", "login Google(token) [2000] > ok",
                      "lobby with offer"});
    Choose("Facebook", {"sign in Facebook > ok", "checkSNS[1,token] > unknown", "create Facebook(token) [0100] > ok",
                        "login Facebook(token) [0200] > ok", "lobby with offer"});
    // Apple's failures have popups of their own, but a success without a user returns to the
    // chooser silently. A known account needs a second check, whose answer supplies the password
    // for the login.
    Choose("Apple", {"sign in Apple > NEED_IOS13",
                     "1002 > ok",
                     "choose Apple > Apple",
                     "sign in Apple > no",
                     "1006 > ok",
                     "choose Apple > Apple",
                     "sign in Apple > nameless",
                     "choose Apple > Apple",
                     "sign in Apple > ok",
                     "checkSNS[2,token] > unknown",
                     "create Apple(code) [0010] > no",
                     "sign out Apple",
                     "choose Apple > Apple",
                     "sign in Apple > ok",
                     "checkSNS[2,token] > known",
                     "checkAppleID[code] > -3114",
                     "sign out Apple",
                     "choose Apple > Apple",
                     "sign in Apple > ok",
                     "checkSNS[2,token] > known",
                     "checkAppleID[code] > secret",
                     "42 > ok",
                     "login Apple(secret) [0020] > -5002",
                     "49 > no",
                     "sign out Apple",
                     "forget",
                     "restart"});
}

TEST_CASE_FIXTURE(SigningIn, "the maker's account is checked with a renewed token, but not for ever") {
    // A mistyped entry opens the account page again at once, where "no" goes back to the chooser.
    // For -3119 the token is renewed at most three times: token, a, b and c make four checks, then
    // 1019 ends it. In the last round the second check succeeds, and the login uses the renewed
    // token a.
    Choose("Tolvan", {"account > mistyped",
                      "account > no",
                      "choose Tolvan > Tolvan",
                      "account > new",
                      "Tolvan account > ok",
                      "checkSNS[3,token] > -3120",
                      "1020 > ok",
                      "choose Tolvan > Tolvan",
                      "account > new",
                      "Tolvan account > ok",
                      "checkSNS[3,token] > -3118",
                      "renew > no",
                      "1019 > ok",
                      "forget",
                      "choose Tolvan > Tolvan",
                      "account > new",
                      "Tolvan account > ok",
                      "checkSNS[3,token] > -3119",
                      "renew > a",
                      "checkSNS[3,a] > -3119",
                      "renew > b",
                      "checkSNS[3,b] > -3119",
                      "renew > c",
                      "checkSNS[3,c] > -3119",
                      "1019 > ok",
                      "forget",
                      "choose Tolvan > Tolvan",
                      "account > ok",
                      "1017 > ok",
                      "checkSNS[3,token] > -3119",
                      "renew > a",
                      "checkSNS[3,a] > known",
                      "42 > ok",
                      "login Tolvan(a) [0002] > ok",
                      "lobby"});
    // The check knows this account but the login does not, so the player is created after all,
    // with the same token.
    Choose("Tolvan", {"account > new", "Tolvan account > ok", "checkSNS[3,token] > known", "42 > ok",
                      "login Tolvan(token) [0002] > -5002", "create Tolvan(token) [0001] > no", "sign out Tolvan",
                      "choose Tolvan > Tolvan", "account > restart", "1017 > ok", "1032 > ok", "restart"});
    // With this stored, the script expects no "forget" after the failed renewal: the chooser
    // returns directly, and the token is kept for a later attempt.
    StoredLogins::Change([](StoredLogins::Content& logins) { logins.makerRefreshToken = "of use after the outage"; });
    Choose("Tolvan",
           {"account > ok", "1017 > ok", "checkSNS[3,token] > -3119", "renew > no", "choose Tolvan > None", "prompt"});
}

TEST_CASE_FIXTURE(SigningIn, "guests get a player, and members become accounts of the maker") {
    // A login that answers -5002 right after creation leads to a second creation instead of an
    // error.
    Choose("Guest", {"create Guest() > no", "prompt > tap", "choose Guest > Guest", "create Guest() > ok",
                     "login > -5002", "create Guest() > ok", "login > ok", "lobby with offer"});
    Choose("Member", {"1004 > no", "choose Member > Member", "1004 > ok", "password > no", "choose Member > Member",
                      "1004 > ok", "password > ok", "convert > no", "choose Member > Member", "1004 > ok",
                      "password > ok", "convert > ok", "1017 > ok", "lobby"});

    // With an account stored the title logs in by itself, so the scripts from here on begin with
    // "login" and not with the prompt.
    LoginControl::SetAuthObjectId(1);
    LoginControl::SetupAccount(AuthProvider::GUEST, GOOGLE, "ada@example.org", "token");
    // "forget" is only noted by the scripted service, so the account is still there for the next
    // line.
    Play({"login > -3011", "forget", "prompt"});
    Play({"login > -1000", "Connection problem > ok", "login > -3120", "Connection problem > no", "prompt"});
    // Not linked to any provider, so -3011 must not lead to "forget" as it did for the linked
    // account above; the player is offered a retry or a restart.
    LoginControl::SetupAccount(AuthProvider::GUEST, NONE, "ada", "secret");  // whose login exists nowhere else
    Play({"login > -3011", "Connection problem > ok", "restart"});
    Files::Write(Folders::Realm() / "account", "rubbish");
    // Needed because the logins are held in memory; after it the damaged file is noticed and the
    // sign-in is restored.
    StoredLogins::Reload();
    Play({"Sign-in restored > ok", "login > ok", "lobby with offer"});
    // Clears the account for real. Choosing Guest now tries the earlier guest's login first, where
    // at the top of this case it went straight to creating a player.
    LoginControl::ClearAccount(true);
    Choose("Guest", {"login as guest > -5002", "Sign-in unknown here > ok", "create Guest() > no", "prompt > tap",
                     "choose Guest > Guest", "login as guest > ok", "lobby with offer"});
    LoginControl::SetAuthObjectId(1);
    LoginControl::SetupAccount(AuthProvider::MEMBERSHIP, NONE, "ada@example.org", "secret");
    Play({"1004 > no", "forget", "prompt"});
    Play({"1004 > ok", "login > ok", "convert > no", "forget", "prompt"});
    Play({"1004 > ok", "login > ok", "convert > new", "Tolvan account > ok", "1017 > ok",
          "login Tolvan(token) [0002] > ok", "lobby"});
}

TEST_CASE_FIXTURE(SigningIn, "what an earlier run left unfinished is undone or resumed, and only once") {
    LoginControl::SetConnectingStep(FACEBOOK, Connecting::Creating);
    LoginControl::SetConnectingStep(APPLE, Connecting::LoggingIn);
    LoginControl::SetConnectingStep(TOLVAN_ACCOUNT, Connecting::LoggingIn);
    Relaunch();
    // A player half created is cleaned up, a login under way is resumed, but just one per start:
    // the prompt still shows [0002], and that is taken up by the next title.
    Play({"clean up Facebook [0122]", "resume Apple [0022] > NEED_IOS13", "1002 > ok", "55 > ok", "prompt [0002]"});
    Play({"resume Tolvan [0002] > no", "55 > ok", "prompt"});
    LoginControl::SetConnectingStep(GOOGLE, Connecting::LoggingIn);
    Play({"resume Google [2000] > ok", "login Google(token) [2000] > -1000", "49 > ok", "restart"});
    // Set again because the failed login above has cleared it, as the "restart" without digits
    // shows.
    LoginControl::SetConnectingStep(GOOGLE, Connecting::LoggingIn);
    Play({"resume Google [2000] > ok", "login Google(token) [2000] > ok", "lobby with offer"});
}

TEST_CASE_FIXTURE(SigningIn, "a sign-in waits for the media and for a connection, and the maker's door may be shut") {
    // The login has succeeded but media are missing, so the prompt returns. The next tap enters
    // the lobby without a second login.
    Choose("Google", {"sign in Google > ok", "checkSNS[0,token] > known", "42 > ok",
                      "login Google(token) [2000] > early", "prompt > tap", "lobby with offer"});

    SignInTuning::IsEnableTolvanAccountJoin = false;
    // With this switched off, both the maker's account and the membership that would be converted
    // to one lead back to the chooser.
    Choose("Tolvan", {"choose Tolvan > Member", "1004 > ok"});
    CHECK(Toast::IsActive());
    Settings::Set("network.type", "none");
    // The last popup is seen but not answered, so it stays open while the network returns and is
    // answered in the next script.
    GoOn({"choose Member > Apple", "No connection > no", "choose Apple > Facebook", "No connection"});
    Settings::Unset("network.type");
    GoOn({"No connection > ok", "sign in Facebook"});
}

TEST_CASE_FIXTURE(SigningIn, "the queue lets the player in, unless it is too long or a restart is due") {
    Play({"prompt"});
    int admitted = 0;
    for (const bool isRestartDue : {false, true}) {
        // Decides what happens after the wait: in the first round the player is admitted, in the
        // second the count must stay at 1 although the queue gives the same answers.
        SystemControl::ForcedRestart = isRestartDue;
        LoginControl::SequentialLoginData = New<SequentialLogin>(SequentialLoginEntity{1, 1'799'999});
        Title().RequestSequentialLogin([&] { ++admitted; });
        GoOn({"queue > ok", "wait > ok"});
        CHECK(admitted == 1);
    }
    // One more than before, and the limit is reached: 1'799'999 still leads to "wait", 1'800'000
    // to popup 1001, after which the game quits.
    LoginControl::SequentialLoginData = New<SequentialLogin>(SequentialLoginEntity{1, 1'800'000});
    Title().RequestSequentialLogin([&] { ++admitted; });
    GoOn({"queue > ok", "1001 > ok"});
    WaitUntil(Platform::IsQuitting);
}
