#include "app/view/overlays/TopViewControl.h"

#include "app/frame/SceneControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "data/AssetSounds.h"
#include "features/events/AttendanceAssist.h"
#include "features/leagues/ArenaControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/lobby/MessageAssist.h"
#include "features/lobby/MessageControl.h"
#include "features/lobby/UpdateNoticeAssist.h"
#include "features/player/hub/InfoAssist.h"
#include "features/services/GuideAssist.h"
#include "features/services/SettingAssist.h"
#include "features/stage/result/ResultScene.h"
#include "features/store/StoreAssist.h"
#include "foundation/BusKeys.h"
#include "native/SoundFx.h"
#include "wiring/TopView.h"

namespace kestrava {

namespace {

using EVENT = TopView::EVENT;

void OpenHelp() {
    LoadingIndicator::Active();
    GuideAssist::Open(GuideType::GamePlay, {});
}

void OpenMessages() {
    MessageAssist::Open([](bool) {
        MainBus::Notify(BusKey::UserMessage);
        MainBus::Notify(BusKey::EventRefresh);
    });
}

constexpr std::pair<EVENT, void (*)()> buttons[]{
    {EVENT::Info, [] { InfoAssist::Open(LeagueControl::MyRanking, ArenaControl::MyRanking); }},
    {EVENT::Diamond, [] { StoreAssist::Open(StoreAssist::TYPE::Diamond, {}); }},
    {EVENT::RhythmPoint, [] { StoreAssist::Open(StoreAssist::TYPE::RhythmPoint, {}); }},
    {EVENT::Headphone, [] { StoreAssist::Open(StoreAssist::TYPE::Headphone, {}); }},
    {EVENT::Special, [] { StoreAssist::Open(StoreAssist::TYPE::Special, {}); }},
    {EVENT::Help, OpenHelp},
    {EVENT::Attendance, [] { AttendanceAssist::Open(true, {}); }},
    {EVENT::UpdateNotice, [] { UpdateNoticeAssist::Open(true, false, {}); }},
    {EVENT::Edit, [] { SettingAssist::Open(); }},
    {EVENT::Message, OpenMessages},
    {EVENT::Cancel, [] {}},  // the bar has closed its menu already
};

}

void TopViewControl::BindButtons() {
    topView_->BindEvent(EVENT::RefreshAll, Method<&TopViewControl::OnRefreshAll>(this));
    topView_->BindEvent(EVENT::More, [view = topView_] {
        SoundFx::Play(AssetSounds::SOUND_SELECT);
        view->SwitchMore();
    });
    for (const auto& button : buttons)
        topView_->BindEvent(button.first, Delegate<void()>(this, [this, action = button.second] {
            SoundFx::Play(AssetSounds::SOUND_SELECT);
            if (!QuitResuleScene()) action();
        }));
}

bool TopViewControl::CloseMenu() {
    if (!topView_ || !topView_->openedArea->IsAwake()) return false;
    SoundFx::Play(AssetSounds::SOUND_CANCEL);
    topView_->SetCancelArea(false);
    return true;
}

bool TopViewControl::QuitResuleScene() {
    if (SceneControl::SceneId != SCENE_TYPE::Result) return false;
    if (auto* result = dynamic_cast<ResultScene*>(SceneControl::SceneInstance().Get())) result->OnLobby();
    return true;
}

}
