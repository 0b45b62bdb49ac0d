#include "app/view/overlays/TopViewControl.h"

#include "app/frame/SceneControl.h"
#include "app/view/SceneView.h"
#include "app/view/ViewControl.h"
#include "client/Client.h"
#include "data/AssetControl.h"
#include "data/TimeControl.h"
#include "data/VideoControl.h"
#include "data/texts/LocaleControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/lobby/MessageControl.h"
#include "features/player/SpecialUserControl.h"
#include "features/player/UserControl.h"
#include "features/services/HelpControl.h"
#include "features/signin/LoginControl.h"
#include "features/signin/TolvanAccountControl.h"
#include "features/store/StorePopup.h"
#include "foundation/BusKeys.h"
#include "foundation/OrreryExtension.h"
#include "foundation/_2DSystem.h"
#include "native/SoundFx.h"
#include "orrery/canvas/graphics/Backdrop.h"
#include "orrery/scene/Register.h"
#include "orrery/scene/Scene.h"
#include "orrery/stage/Screen.h"
#include "wiring/TopView.h"

namespace kestrava {

static const Register<TopViewControl> topViewControl{"TopViewControl"};

namespace {

constexpr int firstLockKey = Popup::SCREEN_LOCK, lastLockKey = SceneControl::SCREEN_LOCK;

enum class Video { Paused, Playing, OfScene, Closed };
enum class Bar { Hidden, Plain, WithButtons, BesideBack };  // a back button and a title take the profile's place

struct SceneLook {
    SCENE_TYPE scene;
    Video video;
    Bar bar;
};

constexpr SceneLook sceneLooks[]{
    {SCENE_TYPE::None, Video::Paused, Bar::Hidden},
    {SCENE_TYPE::Entry, Video::Playing, Bar::Hidden},
    {SCENE_TYPE::Title, Video::OfScene, Bar::Hidden},
    {SCENE_TYPE::Lobby, Video::OfScene, Bar::WithButtons},
    {SCENE_TYPE::Inventory, Video::OfScene, Bar::BesideBack},
    {SCENE_TYPE::CardBook, Video::OfScene, Bar::Hidden},
    {SCENE_TYPE::Help, Video::Paused, Bar::Hidden},
    {SCENE_TYPE::SelectMusic, Video::Paused, Bar::BesideBack},
    {SCENE_TYPE::SelectMusicStar, Video::Paused, Bar::BesideBack},
    {SCENE_TYPE::IngameLoading, Video::OfScene, Bar::Hidden},
    {SCENE_TYPE::Ingame, Video::Closed, Bar::Hidden},
    {SCENE_TYPE::Result, Video::OfScene, Bar::Plain},
    {SCENE_TYPE::LiveThemeBook, Video::OfScene, Bar::Hidden},
};

void ShowVideo(const SceneLook& look) {
    const Ref<VideoControl> video = VideoControl::Instance();
    if (!video) return;
    video->Hide();
    if (look.video == Video::OfScene) video->Open(look.scene);
    if (look.video == Video::Playing || look.scene == SCENE_TYPE::Lobby) video->Show();
    if (look.video == Video::Closed) video->Close();
}

}

Ref<TopViewControl> TopViewControl::Instance() {
    if (instance_) return instance_;
    const Ref<GameObject> game = OrreryExtension::Search(Scene::Root(), "Game");
    if (!game) return {};
    instance_ = game->GetOrAdd<TopViewControl>();
    instance_->topView_ = game->GetBelow<TopView>();
    return instance_;
}

void TopViewControl::Open() {
    Close();
    isOpened_ = true;
    if (topView_ && !topView_->FindEvent(TopView::EVENT::RefreshAll)) BindButtons();
    Subscribe();
    Popup::CloseSound = AssetSounds::SOUND_CLOSE;
    Popup::CancelSound = AssetSounds::SOUND_CANCEL;
    Popup::DecideSound = AssetSounds::SOUND_DECIDE;
    Popup::SelectSound = AssetSounds::SOUND_SELECT;
    Selectable::playSound = [](const std::string& name) { SoundFx::Play(AssetSounds::Named(name)); };
    StorePopup::BGM_SHOP = AssetSounds::BGM_SHOP;
    _2DSystem::Resize(0, 0);
    ViewControl::InnerOpen();
}

void TopViewControl::Subscribe() {
    for (int key = firstLockKey; key <= lastLockKey; ++key) {
        const Delegate<void(bool)> receiver{this, [this, key](bool locked) { OnScreenLocked(key, locked); }};
        ScreenLockBus::Add(key, receiver);
        unsubscribe_.push_back([key, receiver] { ScreenLockBus::Remove(key, receiver); });
    }
    const auto onPopup = Method<&TopViewControl::OnShowPopupEvent>(this);
    Popup::OnPopupShowEvents.Add(onPopup);
    unsubscribe_.push_back([onPopup] { Popup::OnPopupShowEvents.Remove(onPopup); });
    const auto onResized = Method<&TopViewControl::OnResized>(this);
    Screen::Resized.Add(onResized);
    unsubscribe_.push_back([onResized] { Screen::Resized.Remove(onResized); });
    if (!topView_) return;

    const std::pair<std::string_view, Delegate<void()>> receivers[]{
        {BusKey::UserProfile, Method<&TopViewControl::OnRefreshProfile>(this)},
        {BusKey::UserNickname, Method<&TopViewControl::OnRefreshNickname>(this)},
        {BusKey::UserLeague, Method<&TopViewControl::OnRefreshLeague>(this)},
        {BusKey::UserMessage, Method<&TopViewControl::OnRefreshMessageNewMark>(this)},
        {BusKey::TopViewText, Method<&TopViewControl::OnRefreshMoreButton>(this)},
        {BusKey::UserDiamond, Method<&TopViewControl::OnRefreshDiamond>(this)},
        {BusKey::UserRhythmPoint, Method<&TopViewControl::OnRefreshRhythmPoint>(this)},
        {BusKey::UserHeadphone, Method<&TopViewControl::OnRefreshHeadphone>(this)},
        {BusKey::UserTolvanCoin, Method<&TopViewControl::OnRefreshTolvanCoin>(this)},
        {BusKey::UserRemainingTime, Method<&TopViewControl::OnRefreshRemainingTime>(this)},
        {BusKey::UserTolvanIdReward, Method<&TopViewControl::OnRefreshTolvanIDReward>(this)},
    };
    for (const auto& one : receivers) {
        MainBus::Add(one.first, one.second);
        unsubscribe_.push_back([one] { MainBus::Remove(one.first, one.second); });
    }
}

void TopViewControl::Close() {
    isOpened_ = false;
    pendingHides_ = 0;
    for (const auto& unsubscribe : std::exchange(unsubscribe_, {})) unsubscribe();
}

void TopViewControl::UpdateScene(SCENE_TYPE scene) {
    const SceneLook& look = *std::ranges::find(sceneLooks, scene, &SceneLook::scene);
    ShowVideo(look);
    if (!topView_) return;
    topView_->Hide();
    if (look.bar == Bar::Hidden || (scene == SCENE_TYPE::Lobby && !AssetControl::IsResourceDownloadComplete)) return;
    topView_->Show();
    topView_->infoButton->SetActive(look.bar != Bar::BesideBack);
    topView_->moreButton->SetActive(look.bar != Bar::Plain);
    topView_->messageButton->SetActive(look.bar != Bar::Plain);
}

void TopViewControl::SetSceneLayoutShown(bool shown) {
    ScreenLockBus::Notify(SceneControl::SCREEN_LOCK, !shown);
    const Ref<based::Scene> scene = SceneControl::SceneInstance();
    if (!scene) return;
    if (const Ref<SceneView> view = scene->SceneViewComponent()) shown ? view->ShowCanvases() : view->HideCanvases();
    if (topView_ && scene->Capabilities.contains("topView")) shown ? topView_->Show() : topView_->Hide();
}

// The scene stays for the popup's first frame: that is when the backdrop takes its picture.
void TopViewControl::OnShowPopupEvent(bool show) {
    if (show) {
        ++pendingHides_;
        AddTask(this, HideSceneWhenDrawn());
    } else if (pendingHides_ > 0) {
        --pendingHides_;
    } else {
        SceneControl::ShowScene();
    }
}

// The backdrops take new pictures, for which the scene comes back for a frame.
void TopViewControl::OnResized() {
    for (const Ref<Backdrop>& backdrop : Scene::Root().GetAllBelow<Backdrop>()) backdrop->Renew();
    if (!SceneControl::IsHideScene()) return;
    for (; SceneControl::IsHideScene(); ++pendingHides_) SceneControl::ShowScene();
    AddTask(this, HideSceneWhenDrawn());
}

Task TopViewControl::HideSceneWhenDrawn() {
    co_yield EndOfFrame();
    for (; pendingHides_ > 0; --pendingHides_) SceneControl::HideScene();
}

void TopViewControl::OnScreenLocked(int key, bool locked) {
    if (key < firstLockKey || key > lastLockKey) return;
    const unsigned flag = 1u << (key - firstLockKey);
    screenLockFlags_ = locked ? screenLockFlags_ | flag : screenLockFlags_ & ~flag;
}

void TopViewControl::PlayConsumeTicket(int count, int minus, Delegate<void()> callback) {
    topView_->PlayConsumeTicket(count, minus, std::move(callback));
}

int TopViewControl::GetPlayItemCount() const { return UserControl::Headphone(); }
void TopViewControl::TouchLockEnable(bool enable) { topView_->touchLock->SetActive(enable); }
bool TopViewControl::IsTouchLocked() const { return topView_->touchLock->IsActive(); }
void TopViewControl::RefreshHelpButton(bool isShow) { topView_->helpButton->SetActive(isShow); }

void TopViewControl::DayStartTimer() {
    const int elapsed = int(TimeControl::CurrentTime().TimeOfDay().TotalSeconds());
    midnight_.Once(this, float(24 * 60 * 60 - elapsed), [this] { isRewardMicrophone = true; });
}

Task TopViewControl::DelayedTimer(float remainSeconds, Delegate<void()> callback) {
    co_await Seconds(remainSeconds);
    callback();
}

void TopViewControl::OnRefreshAll() {
    OnRefreshProfile();
    OnRefreshNickname();
    OnRefreshLeague();
    OnRefreshDiamond();
    OnRefreshRhythmPoint();
    OnRefreshHeadphone();
    OnRefreshTolvanCoin();
    OnRefreshRemainingTime();
    OnRefreshTolvanIDReward();
}

void TopViewControl::OnRefreshNickname() { topView_->RefreshNickname(SpecialUserControl::GetNickNameParam()); }
void TopViewControl::OnRefreshDiamond() { topView_->RefreshDiamond(UserControl::Diamond()); }
void TopViewControl::OnRefreshRhythmPoint() { topView_->RefreshRhythmPoint(UserControl::RhythmPoint()); }
void TopViewControl::OnRefreshTolvanCoin() { topView_->RefreshTolvanCoin(UserControl::TolvanCoin()); }
void TopViewControl::OnRefreshRemainingTime() { topView_->RefreshRemainingTime(UserControl::HeadphoneRemainingTime()); }

void TopViewControl::OnRefreshProfile() {
    topView_->RefreshProfile(ViewControl::ToProfilePath(UserControl::ProfileCode()));
}

void TopViewControl::OnRefreshLeague() {
    topView_->RefreshLeague(LeagueControl::LeagueClass, LeagueControl::ClassName());
}

void TopViewControl::OnRefreshHeadphone() {
    const int count = UserControl::Headphone();
    topView_->RefreshHeadphone(count, count < UserControl::MaxRechagableHeadphone);
}

void TopViewControl::OnRefreshTolvanIDReward() {
    topView_->newMark->SetActive(LoginControl::IsTolvanAccount() && TolvanAccountControl::GetEnableReward());
}

void TopViewControl::OnRefreshMoreButton() {
    const auto text = [](int code) { return LocaleControl::GetString(code); };
    topView_->SetMoreButton(
        {text(31015009), text(31015007), text(31015006), text(31015015), text(31015004), text(43003034)});
    RefreshHelpButton(HelpControl::IsEnableHelp);
}

// While it is dark, something may have come.
void TopViewControl::OnRefreshMessageNewMark() {
    if (MessageControl::IsOpened && !MessageControl::IsNewMark()) MessageControl::GetMessageList(true, {});
}

void TopViewControl::OnUpdate() {
    if (topView_) topView_->messageNewMark->SetActive(MessageControl::IsNewMark());
}

}
