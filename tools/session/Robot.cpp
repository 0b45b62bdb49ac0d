#include "tools/session/Robot.h"

#include "app/frame/SceneControl.h"
#include "app/frame/UriExecuteControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/popups/Popup.h"
#include "features/play/IngameView.h"
#include "features/player/UserControl.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "orrery/canvas/Canvas.h"
#include "orrery/canvas/Layout.h"
#include "orrery/canvas/controls/InputField.h"
#include "orrery/canvas/controls/Navigation.h"
#include "orrery/scene/Assist.h"
#include "orrery/scene/Frame.h"
#include "orrery/scene/Scene.h"
#include "orrery/stage/Platform.h"
#include "orrery/stage/Screen.h"
#include "tools/session/Holdings.h"
#include "tools/session/KeyboardPlayer.h"

#include <GLES3/gl3.h>
#include <malloc.h>

namespace kestrava {

namespace {

constexpr float stuckSeconds = 60;

bool IsSongRunning() {
    const Ref<IngameView>& view = IngameView::Instance();
    return view && view->State() == IngameView::STATE::Running && !view->IsPaused();
}

/// Also for the countdown after a pause: who presses whatever can be pressed would only pause again.
bool IsSongStarting() {
    const Ref<IngameView>& view = IngameView::Instance();
    return view && view->State() <= IngameView::STATE::Running && !IsSongRunning() &&
           view->pausePopup->GetActiveType() == IngamePaused::ACTIVE::DEACTIVATES && !view->gameOverPopup->IsActive();
}

bool IsIn(SCENE_TYPE scene) {
    return SceneControl::SceneId == scene && SceneControl::SceneObject && !Popup::IsShown() &&
           !LoadingIndicator::IsActive();
}

Vec2 MiddleOf(const Selectable& control) { return control.GetRect().WorldBounds().Center(); }

/// All rows of a list are alike.
std::string KindOf(const Selectable& control) {
    std::string path = control.Object().Path();
    std::erase_if(path, [](char letter) { return letter >= '0' && letter <= '9'; });
    return path;
}

/// Without waiting for what it starts, as a player does while the server is slow.
void Touch(Vec2 screen) {
    for (const TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended}) {
        Input::SendTouch(0, phase, screen);
        Frame::Run();
    }
}

std::vector<Ref<Selectable>> Pressable() {
    std::vector<Ref<Selectable>> controls = Scene::Root().GetAllBelow<Selectable>();
    std::erase_if(controls, [](const Ref<Selectable>& control) {
        if (!control->IsInteractable() || !control->Object().IsSeen()) return true;
        const Ref<GameObject> hit = Canvas::HitTest(MiddleOf(*control));
        return !hit || !hit->LiesIn(control->Object());
    });
    return controls;
}

/// Then the client can't know what the server has done, or not done.
bool LosesAnswer(const serving::Mishap& mishap) { return mishap.cut || mishap.damage || mishap.result; }

std::string CountHeld() {
    Screen::Screenshot();  // textures come when they are drawn

    constexpr GLuint mostTextures = 100'000;  // the device gives out low numbers first
    int textures = 0;
    for (GLuint id = 1; id < mostTextures; ++id) textures += glIsTexture(id);
    const auto memory = mallinfo2();
    return Format("{0} MB, {1} textures, {2} threads, {3} open files", (memory.uordblks + memory.hblkhd) >> 20,
                  textures, Files::ListFolders("/proc/self/task").size(),
                  std::distance(std::filesystem::directory_iterator("/proc/self/fd"), {}));
}

}

Robot::Robot(Session& game, uint32_t seed) : game_(game), seed_(seed), random_(seed) {
    Log::hook = [this](Log::Level level, const std::string& line) { OnLog(level, line); };
    Layout::Opened = [this](const std::string& path) { layouts_.insert(path); };
}

Robot::~Robot() {
    Log::hook = nullptr;
    Layout::Opened = nullptr;
}

void Robot::Play(int steps) {
    for (const int last = step_ + steps; step_ < last; ++step_) {
        Step();
        Observe();
    }
}

void Robot::Step() {
    static constexpr std::pair<int, void (Robot::*)()> deeds[] = {
        {700, &Robot::Press}, {110, &Robot::PressKey}, {60, &Robot::Scroll},
        {90, &Robot::Wait},   {4, &Robot::StayAway},   {8, &Robot::SpoilNextCall},
        {4, &Robot::Restart}, {20, &Robot::GoHome},    {8, &Robot::FollowLink},
    };
    if (Platform::IsQuitting()) return Restart();
    if ((IsSongStarting() || IsSongRunning()) && random_.Value() < 0.7) return Perform();
    if (Events::IsTyping() && random_.Value() < 0.4) return Type();
    int total = 0;
    for (const auto& [weight, deed] : deeds) total += weight;
    for (int lot = random_.Range(0, total); const auto& [weight, deed] : deeds)
        if ((lot -= weight) < 0) return (this->*deed)();
}

std::vector<Ref<Selectable>> Robot::AwaitControls() {
    constexpr float stride = 0.1f;
    for (float waited = 0; waited < stuckSeconds; waited += stride) {
        std::vector<Ref<Selectable>> controls = Pressable();
        if (!controls.empty() || IsSongRunning() || Platform::IsQuitting()) return controls;
        game_.Advance(stride);
    }
    Fail("for a minute nothing could be pressed");
}

void Robot::Tap(const Selectable& control, bool isHasty) {
    Note("tap " + control.Object().Path());
    Touch(Canvas::ToScreen(MiddleOf(control)));
    if (!isHasty) game_.Frames();
}

void Robot::Press() {
    const std::vector<Ref<Selectable>> controls = AwaitControls();
    if (controls.empty()) return;
    const std::array lots{AnyOf(controls), AnyOf(controls), AnyOf(controls), AnyOf(controls)};
    const Ref<Selectable> control =
        std::ranges::min(lots, {}, [this](const Ref<Selectable>& one) { return pressed_[KindOf(*one)]; });
    ++pressed_[KindOf(*control)];
    const Vec2 place = Canvas::ToScreen(MiddleOf(*control));
    const bool isHasty = random_.Value() < 0.1;
    Tap(*control, isHasty);
    if (isHasty) {
        Note("and again");
        Touch(place);
    }
    game_.Frames(random_.Value() < 0.3 ? 1 : 20);
}

void Robot::PressKey() {
    using enum Key;
    static constexpr Key keys[] = {Escape, Escape, Escape, Return, Return, Space, Tab, Up, Down, Left, Right};
    const Key key = AnyOf(keys);
    Note("key " + LabelOf(key));
    game_.Press(key);
}

// As one player does, who has an id and an address: or else it would hardly ever get past a form.
void Robot::Type() {
    static constexpr const char* oddities[] = {"ハヤブサ", "<b>{0}", "a b", "😀", ""};
    const std::string id = Format("robot{0}", seed_);
    std::vector<std::string> words{id, id + "@example.org", Format("Robot{0}", random_.Range(0, 100'000)),
                                   UserControl::Nickname(), AnyOf(oddities)};
    if (const auto letters = Session::Server().Letters(); !letters.empty()) words.push_back(letters.back().text);
    const std::string word = AnyOf(words);
    Note("type " + word);
    game_.Shortcut('a');
    game_.Type(word);
    if (random_.Value() < 0.3) return;

    Note("and into the other fields");
    for (const Ref<Selectable>& control : Pressable()) {
        const Ref<InputField> field = control ? control->Object().Get<InputField>() : nullptr;
        if (!field) continue;
        Touch(Canvas::ToScreen(MiddleOf(*control)));
        game_.Shortcut('a');
        game_.Type(field->secret ? "pass-word1" : word);
    }
}

// As the game's web pages do.
void Robot::FollowLink() {
    static constexpr const char* links[] = {
        "inventory",   "inventory?team=3",
        "cardbook",    "livethemebook",
        "selectmusic", "selectmusic?group=12&difficult=2",
        "kestrava",    "leaguetip",
        "mylobby",     "lobbybgstore",
        "store",       "store?menu=2001",
        "postbox",     "starpass?type=mission",
        "event",       "event?eventType=1&eventCode=1",
        "popupbanner", "event?eventType=2&eventCode=1",
        "signup",      "reward?type=sso",
        "relogin",     "userinfo",
        "messagelist", "offerwall",
        "store?menu=", "popup1?icon=1&title=1&msg=1&btnok=1",
        "bgm?play=x",  "fullpopup1?imageurl=/media/generated/news/free-cards-wide-en.jpg",
    };
    if (!IsIn(SCENE_TYPE::Lobby)) return Press();
    const std::string link = std::string("kv://") + AnyOf(links);
    Note("follow " + link);
    UriExecuteControl::OpenUri_AllPopupClose(link);
    game_.Frames();
}

void Robot::Scroll() {
    const Vec2 place = Vec2{float(random_.Value()), float(random_.Value())} * Screen::Size();
    Note(Format("wheel at {0} {1}", int(place.x), int(place.y)));
    Input::SendMouse(place);
    Input::SendWheel({0, float(random_.Range(-6, 4))});
    game_.Frames(20);
}

void Robot::Wait() {
    Note("wait");
    game_.Advance(random_.Range(0.2f, 3.f));
}

void Robot::StayAway() {
    static constexpr int64_t minutes[] = {1, 15, 15, 60, 24 * 60, 8 * 24 * 60, 40 * 24 * 60};
    const int64_t away = AnyOf(minutes);
    Note(Format("away for {0} minutes", away));
    game_.StayAway(float(away));
}

void Robot::SpoilNextCall() {
    static constexpr const char* requests[] = {"*", "*", "*", "/"};
    static const std::pair<const char*, serving::Mishap> mishaps[] = {
        {"fails", {.code = -1000}},
        {"is refused", {.code = -6007}},
        {"finds no room", {.code = -7010}},
        {"meets maintenance", {.code = -1008}},
        {"is dropped", {.drop = true}},
        {"is dropped for good", {.drop = true, .times = 6}},
        {"is cut", {.cut = true}},
        {"is garbled", {.damage = true}},
        {"is late", {.delayMs = 30}},
        {"answers nothing", {.result = "null"}},
        {"answers rubbish", {.result = "[[7],{}]"}},
        {"is not served", {.httpStatus = 503}},
    };
    const auto& [name, mishap] = AnyOf(mishaps);
    const std::string request = AnyOf(requests);
    Note(Format("the next {0} {1}", request == "*" ? "call" : "download", name));
    Session::Server().Next(request, mishap);
    mayHaveLostAnswer_ |= LosesAnswer(mishap);
}

void Robot::Restart() {
    Note("restart");
    game_.Relaunch(Session::Start::Entry);
}

// Mostly it only begins a song, for a whole one takes as long as a hundred other steps.
void Robot::Perform() {
    constexpr float frameSeconds = 0.05f;
    const bool isWhole = random_.Value() < 0.4;
    Note(isWhole ? "play the song" : "play a little");
    for (float waited = 0; IsSongStarting() && waited < stuckSeconds; waited += 1) game_.Advance(1);
    if (!IsSongRunning()) return;
    KeyboardPlayer player(IngameView::Instance()->Stage(), 0.09);
    Time::UseSteps(frameSeconds);
    for (int frame = 0; IsSongRunning() && (isWhole || frame < 60); ++frame) {
        player.Play(frameSeconds);
        game_.Frames();
    }
    Time::UseSteps(Pilot::frameSeconds);
    Input::ReleaseAll();
}

// Some popups want an answer, or to be read to their end: so Esc first, then the usual buttons, then any. A choice of
// several steps that has to be made, as that of the first picture, is made only while no Esc comes between.
void Robot::GoHome() {
    constexpr int hurriedTries = 100;
    for (int tries = 0; tries < 400; ++tries) {
        if (IsIn(SCENE_TYPE::Lobby) && !Pressable().empty()) return RestInLobby();
        if (IsIn(SCENE_TYPE::Title) || Platform::IsQuitting()) return;
        const std::vector<Ref<Selectable>> controls = AwaitControls();
        const auto leaves = std::ranges::find_if(controls, [](const Ref<Selectable>& control) {
            return std::ranges::count(std::array{"Close", "Back", "Confirm", "Leave", "Lobby"}, control->Object().name);
        });
        if (IsSongRunning() && tries > 20) {
            Perform();
        } else if (tries % (tries < hurriedTries ? 3 : 20) == 0 || controls.empty()) {
            Note("Esc, to go home");
            game_.Press(Key::Escape);
        } else if (Events::IsTyping() && tries % 3 == 1) {
            Type();
        } else {
            Tap(leaves != controls.end() && tries < hurriedTries ? **leaves : *AnyOf(controls));
        }
        game_.Advance(0.5f);
    }
    Fail("nothing leads back to the lobby or the title");
}

void Robot::RestInLobby() {
    game_.Advance(2);
    if (!IsIn(SCENE_TYPE::Lobby)) return;
    if (const float minutes = Minutes(); minutes >= nextCount_) {
        held_ += Format("held after {0} minutes: {1}\n", int(minutes), CountHeld());
        nextCount_ = minutes + 15;
    }
    for (const Ref<AnyAssist>& flow : Scene::Root().GetAllBelow<AnyAssist>())
        Fail(flow->Object().name + " has not answered, but nothing of it is seen");
    if (!mayHaveLostAnswer_) CompareHoldings();
    else if (random_.Value() < 0.5) Restart();  // to know again what the player has
}

void Robot::CompareHoldings() {
    ++comparisons_;
    if (const std::string dispute = HoldingsInDispute(); !dispute.empty())
        Fail("client and server do not agree:" + dispute);
}

void Robot::Observe() {
    if (!mistake_.empty()) Fail(mistake_);
    if (SceneControl::SceneId == SCENE_TYPE::Title && !Session::Server().HasMishaps()) mayHaveLostAnswer_ = false;
    if (step_ % 20 == 0) Screen::Screenshot();  // drawing makes mistakes too
    if (step_ % 100 != 99) return;
    for (const serving::Received& request : Session::Server().Requests("."))
        if (!request.name.starts_with('/')) calls_.insert(request.name);
}

void Robot::OnLog(Log::Level level, const std::string& line) {
    const bool isMistake = level == Log::Level::Exception || level == Log::Level::Assert ||
                           line.starts_with("the tick of") || line.starts_with("left out the card");
    if (isMistake && mistake_.empty()) mistake_ = line;
}

void Robot::Note(std::string step) {
    constexpr size_t kept = 25;
    lastSteps_.push_back(Format("{0}: {1}", step_, step));
    if (lastSteps_.size() > kept) lastSteps_.pop_front();
}

void Robot::Fail(const std::string& why) const {
    throw PilotError(Format("robot {0}: {1}\nThis is seen:\n{2}Its last steps:\n{3}\nrobot {0} failed: {1}", seed_, why,
                            game_.Dump(), Strings::Join(std::vector(lastSteps_.begin(), lastSteps_.end()), "\n")));
}

std::string Robot::Report() const {
    const auto list = [](const std::set<std::string>& names) {
        return Strings::Join(std::vector(names.begin(), names.end()), " ");
    };
    return Format(
        "{0} layouts: {1}\n{2} calls: {3}\n{4}{5} steps in {6} minutes of the game, {7} comparisons with the server\n",
        layouts_.size(), list(layouts_), calls_.size(), list(calls_), held_, step_, int(Minutes()), comparisons_);
}

}
