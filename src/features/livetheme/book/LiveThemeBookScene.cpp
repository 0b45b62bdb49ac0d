#include "app/frame/SceneControl.h"
#include "app/view/Pictures.h"
#include "data/texts/LocaleControl.h"
#include "data/texts/ServerNoticeControl.h"
#include "features/cardbook/ChangeGroupAssist.h"
#include "features/cards/InventoryControl.h"
#include "features/livetheme/LiveThemeAssist.h"
#include "features/livetheme/LiveThemeControl.h"
#include "features/livetheme/book/LiveThemeBookView.h"
#include "features/livetheme/book/LiveThemePreviews.h"
#include "features/services/GuideAssist.h"
#include "features/services/HelpAssist.h"
#include "features/store/StoreAssist.h"
#include "foundation/BusKeys.h"
#include "native/BgmPlayer.h"
#include "native/SoundFx.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

/// The book in which the player leafs through all live themes, and puts their cards to use.
class LiveThemeBookScene : public based::Scene {
public:
    enum class STATE { Help, LoadingData, Wait, WaitDone, Default, LiveThemeDetail };

    void Refresh() override;

private:
    using PAGE_TYPE = LiveThemeBookView::PAGE_TYPE;
    using Done = Delegate<void()>;

    // Rows of the table of popups.
    static constexpr int askLeader = 91, askEquip = 93, askBackground = 94, changeFailed = 96;

    void OnOpen() override;
    void OnClose() override;
    void OnBack() override;
    void BindEvents();
    void SetStateWait();
    void SetStateWaitDone();
    bool IsIn(STATE state) const { return State() == int(state); }

    LiveThemeItemView::Params GetLiveThemeItemData(int displayIndex);
    void OnUpdateThemeCount(int page);
    void OnGroup();
    void OnExit();

    void OnTouchLiveTheme(int displayIndex, int seat);
    void OpenThemeSelectView();
    void CloseThemeSelectView();
    void RefreshLeader();

    void OnLeader(int16_t themeCode);
    void OnEquipToggle(Done proceed);
    void OnBackgroundToggle(Done proceed);
    void AskIf(bool isNeeded, int question, Done then);
    LiveThemeControl::Callback WhenAgreed(Done then);

    Ref<LiveThemeBookView> view_;
    Ptr<ThemeCardItem> currentLiveThemeCard_;  // while its panel is open
    int selectGroupID_ = -1;
};

static const RegisterScene<LiveThemeBookScene> liveThemeBookScene{SCENE_TYPE::LiveThemeBook};

void LiveThemeBookScene::OnOpen() {
    BgmPlayer::PlaySingle(AssetSounds::BGM_LIVETHEME);
    view_ = dynamic_cast<LiveThemeBookView&>(*SceneViewComponent());
    MainBus::Add(BusKey::LiveThemeCardGet, Method<&LiveThemeBookScene::Refresh>(this));
    BindEvents();
    view_->helpButton->SetActive(HelpControl::IsEnableHelp);
    LoadingIndicator::Complete();
    view_->Hide();
    SetState(STATE::Help);
    HelpAssist::Open(HelpControl::STATE::LiveTheme, Method<&LiveThemeBookScene::SetStateWait>(this));
}

void LiveThemeBookScene::BindEvents() {
    using enum LiveThemeBookView::EVENT;
    const auto on = [this](EventKey event, auto action) { view_->BindEvent(event, Done(this, action)); };
    LiveThemeView& pages = *view_->themeView;
    on(LiveThemeBookView::EVENT::Back, [this] { OnBack(); });
    on(Exit, [this] { OnExit(); });
    on(Group, [this] { OnGroup(); });
    on(Store, [this] {
        CloseThemeSelectView();
        StoreAssist::OpenFor(PaymentCategory::LIVE_THEME_CARD, {});
    });
    on(CardBook, ViewControl::OpenCardBook);
    on(PreviewMyCard, [] { LiveThemePreviewCardAssist::Open({}); });
    on(LiveMode, [this] { LiveThemeAssist::Open(currentLiveThemeCard_, {}); });
    on(Help, [] { GuideAssist::Open(GuideType::LiveTheme, {}); });
    on(Previous, [&pages] { pages.JumpToDataIndex(pages.CurrentPage() - 1, true); });
    on(Next, [&pages] { pages.JumpToDataIndex(pages.CurrentPage() + 1, true); });
    pages.PageJumpComplete = Method<&LiveThemeBookScene::OnUpdateThemeCount>(this);

    LiveThemeSelectView& panel = *view_->themeSelectView;
    panel.BindEvent(LiveThemeSelectView::EVENT::Background, Done([] { LiveThemeBackgroundAssist::Open({}); }));
    panel.liveThemeToggle->onPopupOpenEvent = Method<&LiveThemeBookScene::OnEquipToggle>(this);
    panel.backgroundToggle->onPopupOpenEvent = Method<&LiveThemeBookScene::OnBackgroundToggle>(this);
}

void LiveThemeBookScene::OnClose() {
    SceneControl::IsUpdateGC = true;
    MainBus::Remove(BusKey::LiveThemeCardGet, Method<&LiveThemeBookScene::Refresh>(this));
}

void LiveThemeBookScene::SetStateWait() {
    SetState(STATE::Wait);
    ThemeCardItem::PathList pictures;
    for (const auto& theme : LiveThemeControl::AllLiveThemeList) theme->PreloadSmall(pictures);
    PreloadPictures(pictures, Method<&LiveThemeBookScene::SetStateWaitDone>(this));
}

void LiveThemeBookScene::SetStateWaitDone() {
    SetState(STATE::Default);
    Refresh();
    view_->Show();
    ServerNoticeControl::StartServerNotice();
}

void LiveThemeBookScene::Refresh() {
    CloseThemeSelectView();
    LiveThemeControl::UpdateDisplayLiveThemeList(selectGroupID_ == -1, selectGroupID_);
    const auto group = GroupControl::Find(selectGroupID_);
    view_->selectGroupButton.SetText(group ? group->Name() : LocaleControl::GetString(181417002));
    view_->themeView->SetData(int(LiveThemeControl::DisplayLiveThemeList.size() + 1) / 2,
                              Method<&LiveThemeBookScene::GetLiveThemeItemData>(this));
}

LiveThemeItemView::Params LiveThemeBookScene::GetLiveThemeItemData(int displayIndex) {
    if (displayIndex >= std::ssize(LiveThemeControl::DisplayLiveThemeList)) return {};
    const Ptr<LiveThemeItem> theme = LiveThemeControl::DisplayLiveThemeList[size_t(displayIndex)];
    return {.theme = theme,
            .isLeader = LiveThemeControl::IsLiveThemeLeaderCode(theme->Code()),
            .selected = currentLiveThemeCard_,
            .callbackEvent = {this, [this, displayIndex](int seat) { OnTouchLiveTheme(displayIndex, seat); }},
            .leaderCallbackEvent = {this, [this, code = theme->Code()] { OnLeader(code); }}};
}

void LiveThemeBookScene::OnUpdateThemeCount(int page) {
    if (page == view_->themeView->CurrentPage()) return;
    CloseThemeSelectView();
    view_->themeView->SetCurrentPage(page);
    SoundFx::Play(AssetSounds::SOUND_SLIDEGROUPLIST);
}

void LiveThemeBookScene::OnGroup() {
    InventoryControl::OpenGroup();
    ChangeGroupAssist::Open(true, selectGroupID_, {this, [this](bool isOk, int code) {
        if (!isOk) return;
        selectGroupID_ = code;
        Refresh();
    }});
}

void LiveThemeBookScene::OnBack() {
    if (IsIn(STATE::Default)) return OnExit();
    SoundFx::Play(AssetSounds::SOUND_CLOSE);
    if (IsIn(STATE::LiveThemeDetail)) CloseThemeSelectView();
}

void LiveThemeBookScene::OnExit() {
    SoundFx::Play(AssetSounds::SOUND_CLOSE);
    LiveThemeControl::HideNewMark();
    LoadingIndicator::Active();
    SetStateOpenScene(SceneControl::PrevSceneId);
}

void LiveThemeBookScene::OnTouchLiveTheme(int displayIndex, int seat) {
    const auto card = LiveThemeControl::DisplayLiveThemeList.at(size_t(displayIndex))->GetLiveThemeCard(seat);
    if (!card) return;
    view_->themeView->JumpToDataIndex(displayIndex / 2, false);  // it may have been sliding
    LiveThemeControl::SelectedLiveThemeIndex = int16_t(displayIndex);
    LiveThemeControl::SelectedLiveThemeCardCode = card->CardID();
    currentLiveThemeCard_ = card;
    ThemeCardItem::PathList pictures;
    card->PreloadLarge(pictures);
    PreloadPictures(pictures, Method<&LiveThemeBookScene::OpenThemeSelectView>(this));
}

void LiveThemeBookScene::OpenThemeSelectView() {
    if (!currentLiveThemeCard_) return;
    SetState(STATE::LiveThemeDetail);
    RefreshLeader();
    view_->themeSelectView->Refresh(*currentLiveThemeCard_, {this, [this] {
        view_->SetPageAnchor(LiveThemeControl::SelectedLiveThemeIndex % 2 ? PAGE_TYPE::Right : PAGE_TYPE::Left);
        view_->SetButtonActive(currentLiveThemeCard_->isHave, true);
    }});
}

void LiveThemeBookScene::CloseThemeSelectView() {
    if (IsIn(STATE::LiveThemeDetail)) SetState(STATE::Default);
    view_->SetPageAnchor(PAGE_TYPE::Normal);
    if (std::exchange(currentLiveThemeCard_, nullptr)) view_->themeView->Refresh();
}

void LiveThemeBookScene::RefreshLeader() {
    view_->themeView->Refresh();
    if (currentLiveThemeCard_)
        view_->themeSelectView->RefreshLeader(
            LiveThemeControl::IsLiveThemeLeaderCode(currentLiveThemeCard_->LiveThemeCard->LiveThemeID()));
}

void LiveThemeBookScene::OnLeader(int16_t themeCode) {
    const bool isSet = !LiveThemeControl::IsLiveThemeLeaderCode(themeCode);
    AskIf(isSet && LiveThemeControl::LiveThemeLeaderCode != -1, askLeader, [=, this] {
        LiveThemeControl::SetLeader(WhenAgreed(Method<&LiveThemeBookScene::RefreshLeader>(this)), themeCode, isSet);
    });
}

void LiveThemeBookScene::OnEquipToggle(Done proceed) {
    const Ptr<ThemeCardItem> card = currentLiveThemeCard_;
    const bool isOn = !card->IsEquip();
    AskIf(isOn && card->GetGroupItem()->IsExistLiveThemeCard(card->GetArtistIndex()), askEquip,
          [=, this] { LiveThemeControl::Equip(WhenAgreed(proceed), card->CardID(), isOn); });
}

void LiveThemeBookScene::OnBackgroundToggle(Done proceed) {
    const Ptr<ThemeCardItem> card = currentLiveThemeCard_;
    const bool isOn = !card->IsBackground();
    AskIf(isOn && card->GetGroupItem()->IsEquipBackground(), askBackground,
          [=, this] { LiveThemeControl::ApplyBackground(WhenAgreed(proceed), card->CardID(), isOn); });
}

void LiveThemeBookScene::AskIf(bool isNeeded, int question, Done then) {
    if (!isNeeded) return then();
    ViewControl::OpenLocalePopup(question, {this, [then](bool isOk) {
        if (isOk) then();
    }});
}

/// The answer to a call that is about to be made. The screen is locked until it comes.
LiveThemeControl::Callback LiveThemeBookScene::WhenAgreed(Done then) {
    LoadingIndicator::Active();
    return [then](int code) {
        LoadingIndicator::Complete();
        if (code == ResponseCode::OK) return then();
        auto params = ViewControl::MakeSimplePopupParam(changeFailed);
        if (!params) return;
        params->btnOkText = LocaleControl::GetString(changeFailed, LocaleType::Button, 1);
        ViewControl::OpenNoticePopup(*params);
    };
}

}
