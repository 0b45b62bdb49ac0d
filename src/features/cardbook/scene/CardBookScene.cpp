#include "app/frame/SceneControl.h"
#include "app/view/Pictures.h"
#include "app/view/overlays/Fade.h"
#include "client/records/PlayerRecords.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "data/texts/ServerNoticeControl.h"
#include "features/cardbook/CardBookControl.h"
#include "features/cardbook/ChangeGroupAssist.h"
#include "features/cardbook/scene/CardBookAssist.h"
#include "features/cardbook/scene/CardBookView.h"
#include "features/cards/CardControl.h"
#include "features/livetheme/LiveThemeTuning.h"
#include "features/player/UserControl.h"
#include "features/services/GuideAssist.h"
#include "features/services/HelpAssist.h"
#include "features/store/StoreAssist.h"
#include "foundation/BusKeys.h"
#include "native/BgmPlayer.h"
#include "native/SoundFx.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

/// Shows `CardBookControl::SharedInfo`: the player's own book with its rewards, or the groups of another's.
class CardBookScene : public based::Scene {
public:
    enum class STATE { LoadingData, Help, Wait, WaitDone };

    void Refresh() override;

private:
    using Track = CollectionAchievementDataControl::TYPE;

    static constexpr std::string_view busKeys[] = {BusKey::CardBookCardNew, BusKey::CardBookCollection,
                                                   BusKey::CardBookFavoriteGroup, BusKey::CardBookBestCard};

    void OnOpen() override;
    void OnClose() override;
    void OnBack() override;
    void BindEvents();
    void SetStateWait();
    void SetStateHelp();
    void SetStateWaitDone();

    void OnBookChanged(bool) { Refresh(); }
    void RefreshSetMainView();
    void RefreshSetGroupViewPage(int page);
    void Decorate();

    void OnTabButton(CardBookView::TABTYPE tab);
    void OnFavoriteGroupFive(int groupCode);
    void OnSelectGroup();
    void OpenPage(const Ptr<CardBookPage>& page) {
        CardBookAssist::OpenPage(page, Method<&CardBookScene::Refresh>(this));
    }
    void Leave(SCENE_TYPE scene);

    Ptr<CardBookPage> PageOf(int groupCode) const { return CardBookControl::GetGroupItem(book_->GroupList, groupCode); }

    Ref<CardBookView> view_;
    Ptr<CardBookContents> book_;
};

static const RegisterScene<CardBookScene> cardBookScene{SCENE_TYPE::CardBook};

void CardBookScene::OnOpen() {
    BgmPlayer::PlaySingle(AssetSounds::BGM_MAIN);
    if (!CardBookControl::SharedInfo) CardBookControl::SharedInfo = CardBookControl::MyInfo;
    book_ = CardBookControl::SharedInfo;
    view_ = dynamic_cast<CardBookView&>(*SceneViewComponent());
    for (const auto key : busKeys) CardBookBus::Add(key, Method<&CardBookScene::OnBookChanged>(this));
    BindEvents();
    // If the sign-in could not fetch them, a new favourite would take the place of all that the server has.
    if (!UserControl::CardFavoriteGroupList()) CardBookControl::LoadFavoriteList();

    view_->helpButton->SetActive(HelpControl::IsEnableHelp);
    view_->btnLiveBook->SetActive(LiveThemeTuning::IsLiveThemeOpen);
    if (const Ptr<User>& owner = book_->Person)
        view_->SetOthers(ViewControl::ToProfilePath(owner->profileCode.value_or(-1)),
                         FormatOrLog(LocaleControl::GetString(181101001), owner->nickname));
    LoadingIndicator::Complete();
    Fade::Close();
    view_->Hide();
    SetStateWait();
}

void CardBookScene::BindEvents() {
    const auto on = [this](View& view, EventKey event, auto action) {
        if constexpr (std::is_invocable_v<decltype(action)>) view.BindEvent(event, Delegate<void()>(this, action));
        else view.BindEvent(event, View::Handler(this, action));
    };
    using Event = CardBookView::EVENT;
    on(*view_, Event::AllCard, [] { CardBookAssist::OpenAllCards({}); });
    on(*view_, Event::Inventory, [this] { Leave(SCENE_TYPE::Inventory); });
    on(*view_, Event::LiveBook, [this] { Leave(SCENE_TYPE::LiveThemeBook); });
    on(*view_, Event::Help, [] { GuideAssist::Open(GuideType::CardBook, {}); });
    on(*view_, Event::Store, [] { StoreAssist::Open(StoreAssist::TYPE::CardPack, {}); });
    on(*view_, Event::SelectGroup, [this] { OnSelectGroup(); });
    on(*view_, Event::BestCardBook, [this] {
        if (book_->BestCardBook) OpenPage(book_->BestCardBook);
        else StoreAssist::Open(StoreAssist::TYPE::CardPack, {});
    });
    on(*view_, Event::Tab, [this](int tab) { OnTabButton(CardBookView::TABTYPE(tab)); });

    using MainEvent = CardBookMainView::EVENT;
    CardBookMainView& overview = *view_->mainView;
    on(overview, MainEvent::SelectFavoriteGroup, [this](int code) { OnFavoriteGroupFive(code); });
    on(overview, MainEvent::FreePlace, [this] { OnSelectGroup(); });  // whose page has the star
    on(overview, MainEvent::CardReward, [] { CardBookControl::GetReward(Track::CARD); });
    on(overview, MainEvent::ThemeReward, [] { CardBookControl::GetReward(Track::THEME); });

    using GroupEvent = CardBookGroupView::EVENT;
    CardBookGroupView& groups = *view_->groupView;
    on(groups, GroupEvent::LeftPage, [this, &groups] { RefreshSetGroupViewPage(groups.NowPage() - 1); });
    on(groups, GroupEvent::RightPage, [this, &groups] { RefreshSetGroupViewPage(groups.NowPage() + 1); });
    on(groups, GroupEvent::SelectGroupItem, [this, &groups](int slot) {
        OpenPage(book_->GroupList.at(size_t(groups.NowPage() * groups.GROUP_SLOT_MAX + slot)));
    });
}

void CardBookScene::OnClose() {
    CardBookControl::SaveFavoriteList();
    for (const auto key : busKeys) CardBookBus::Remove(key, Method<&CardBookScene::OnBookChanged>(this));
}

void CardBookScene::SetStateWait() {
    SetState(STATE::Wait);
    AssetControl::PathList pictures;
    if (book_->IsMine() && book_->BestCardBook)
        AssetControl::AddPathSafe(pictures, book_->BestCardBook->Group->BestCardbookImage());
    PreloadPictures(pictures, Method<&CardBookScene::SetStateHelp>(this));
}

void CardBookScene::SetStateHelp() {
    SetState(STATE::Help);
    Decorate();
    Refresh();
    HelpAssist::Open(HelpControl::STATE::CardBook, Method<&CardBookScene::SetStateWaitDone>(this));
}

void CardBookScene::SetStateWaitDone() {
    SetState(STATE::WaitDone);
    view_->Show();
    view_->PlayEntrance();
    ServerNoticeControl::StartServerNotice();
}

void CardBookScene::Refresh() {
    book_->Sort();
    RefreshSetGroupViewPage(view_->groupView->NowPage());
    view_->SetNewMarks(CardBookControl::IsCollectionNewMark, book_->IsMine() && CardBookControl::IsGroupNewMark);
    if (book_->IsMine()) RefreshSetMainView();
}

void CardBookScene::RefreshSetMainView() {
    view_->SetBest(book_->BestCardBook, true);

    CardBookPage::List favorites;
    for (const int16_t code : CardBookControl::FavoriteGroups())
        if (const auto page = PageOf(code)) favorites.push_back(page);
    CardBookMainView& overview = *view_->mainView;
    overview.SetFavoriteGroup(favorites);

    overview.cardCollectionPoint->SetCollection({Track::CARD, book_->Count, book_->MaxCount});
    overview.themeCollectionPoint->SetCollection({Track::THEME, CardBookControl::GetThemePoint(),
                                                  CardBookControl::GetTotalThemePoint(),
                                                  CollectionAchievementDataControl::CardBookThemeBuffBonusScore});
}

void CardBookScene::RefreshSetGroupViewPage(int page) {
    constexpr int slots = CardBookGroupView::GROUP_SLOT_MAX;
    const int count = int(book_->GroupList.size());
    CardBookGroupView::Param param{.page = page, .pageMax = (count + slots - 1) / slots};
    for (int index = page * slots; index < std::min(count, (page + 1) * slots); ++index)
        param.groupList.push_back(
            CardBookGroupCellView::Param::Of(book_->GroupList.at(size_t(index)), book_->IsMine()));
    view_->groupView->SetGroupPageSlot(param);
}

/// A card of each of some groups stands for the cards, and some of one theme for the themes.
void CardBookScene::Decorate() {
    std::vector<Ptr<CardEntry>> ofGroups, ofTheme;
    for (const auto& page : book_->Pages()) {
        const auto slots = page->Slots();
        if (slots.empty()) continue;
        ofGroups.insert(ofGroups.begin(), slots.back()->Data);
        if (ofTheme.empty()) std::ranges::transform(slots, std::back_inserter(ofTheme), &CardBookSlot::Data);
    }
    view_->mainView->cardCollectionPoint->SetFan(ofGroups, CardGrade::C);
    view_->mainView->themeCollectionPoint->SetFan(ofTheme, CardGrade::A);
}

void CardBookScene::OnTabButton(CardBookView::TABTYPE tab) {
    if (!view_->SetTabView(tab)) return;
    SoundFx::Play(AssetSounds::SOUND_SELECT);
    if (tab == CardBookView::TABTYPE::GROUP_VIEW) RefreshSetGroupViewPage(0);
    view_->PlayEntrance();
}

void CardBookScene::OnFavoriteGroupFive(int groupCode) {
    const auto page = PageOf(groupCode);
    if (page && page->Group->IsDisplayed(TimeControl::CurrentTime())) OpenPage(page);
    else CardBookControl::DisplayCheckFavoriteList();
}

void CardBookScene::OnSelectGroup() {
    ChangeGroupAssist::Open(-1,
                            {this,
                             [this](bool isOk, int code) {
        if (isOk) OpenPage(PageOf(code));
    }},
                            false);
}

void CardBookScene::OnBack() {
    SoundFx::Play(AssetSounds::SOUND_CLOSE);
    if (book_->IsMine())
        for (const auto& page : book_->GroupList) page->HideNew();
    CardBookControl::CheckCardGroupNewMark();
    Leave(SceneControl::PrevSceneId);
}

void CardBookScene::Leave(SCENE_TYPE scene) {
    LoadingIndicator::Active();
    SetStateOpenScene(scene);
}

}
