#include "features/services/help/HelpScene.h"

#include "app/frame/SceneControl.h"
#include "app/view/overlays/Fade.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "data/AssetSounds.h"
#include "data/texts/LocaleControl.h"
#include "data/texts/ServerNoticeControl.h"
#include "features/livetheme/LiveThemeTuning.h"
#include "features/services/help/HelpPages.h"
#include "features/services/help/HelpView.h"
#include "features/stage/GameControl.h"
#include "native/BgmPlayer.h"
#include "native/SoundFx.h"
#include "orrery/scene/Tasks.h"

namespace kestrava {

static const RegisterScene<HelpScene> helpScene{SCENE_TYPE::Help};

static PerRun<int> openTab, openPage;

void HelpScene::ResetOpenPage(int tab, int page) {
    openTab = tab;
    openPage = page;
}

void HelpScene::OnOpen() {
    BgmPlayer::PlaySingle(AssetSounds::BGM_MAIN);
    view_ = SceneViewComponent()->Object().Get<HelpView>();
    view_->SetButtonState(openTab);
    view_->tabButtons.at(size_t(HelpView::TabButtonTypes::LiveBook))
        ->Object()
        .SetActive(LiveThemeTuning::IsLiveThemeOpen);
    view_->BindEvent(HelpView::EVENT::Select, {this, [this](int tab) {
        if (tab == selectedIndex_) return;
        SoundFx::Play(AssetSounds::SOUND_SELECT);
        SetStateMenu(tab, 0);
    }});
    Fade::Close();
    GameControl::SetSelectedRehearsal(Rehearsal::STANDARD);
    SetStateWait();
}

void HelpScene::OnClose() {
    SceneControl::IsUpdateGC = true;
    helpItemList_.clear();
}

void HelpScene::OnBack() {
    SoundFx::Play(AssetSounds::SOUND_CLOSE);
    LoadingIndicator::Active();
    SetStateOpenScene(SceneControl::PrevSceneId);
}

void HelpScene::SetStateWait() {
    SetState(STATE::Wait);
    LoadingIndicator::Active();
    helpItemList_.resize(HelpControl::OrderList.size());
    for (int tab = 0; Item & item : helpItemList_) {
        item.ButtonText = HelpControl::FindButtonText(tab);
        const auto keep = [&item](HelpControl::Pages pages) {
            item.Pages = std::move(pages);
            item.IsWait = false;
        };
        AddTask(view_,
                LoadHelpPages(HelpControl::FindImages(tab++, LocaleControl::LanguageBuiltInType()), {this, keep}));
    }
    AddStateTask(Method<&HelpScene::WaitForPages>(this));
}

void HelpScene::WaitForPages() {
    if (std::ranges::any_of(helpItemList_, &Item::IsWait)) return;
    LoadingIndicator::Complete();
    SetState(STATE::WaitDone);
    SetStateMenu(std::exchange(openTab, 0), std::exchange(openPage, 0));
    ServerNoticeControl::StartServerNotice();
}

void HelpScene::SetStateMenu(int tab, int page) {
    SetState(STATE::Menu);
    selectedIndex_ = tab;
    if (tab >= std::ssize(helpItemList_)) return;
    const Item& item = helpItemList_.at(size_t(tab));
    view_->SetData(item.Pages, item.ButtonText, {}, page);
}

}
