#include "features/livetheme/book/LiveThemeBookView.h"

#include "features/shared/ViewData.h"
#include "foundation/OrreryExtension.h"
#include "orrery/canvas/ScreenKeys.h"
#include "orrery/canvas/controls/Navigation.h"
#include "orrery/scene/Register.h"
#include "orrery/stage/Input.h"

namespace kestrava {

static const Register<LiveThemeItemStateView> liveThemeItemStateView{"LiveThemeItemStateView"};
static const Register<LiveThemeSelectView> liveThemeSelectView{"LiveThemeSelectView",
                                                               {{"OnBackground", &LiveThemeSelectView::OnBackground}}};

using BookEvent = LiveThemeBookView::EVENT;
static const Register<LiveThemeBookView> liveThemeBookView{
    "LiveThemeBookView",
    {
        {"OnBack", &LiveThemeBookView::Raise<BookEvent::Back>},
        {"OnExit", &LiveThemeBookView::Raise<BookEvent::Exit>},
        {"OnGroup", &LiveThemeBookView::Raise<BookEvent::Group>},
        {"OnStore", &LiveThemeBookView::Raise<BookEvent::Store>},
        {"OnCardBook", &LiveThemeBookView::Raise<BookEvent::CardBook>},
        {"OnPreviewMyCard", &LiveThemeBookView::Raise<BookEvent::PreviewMyCard>},
        {"OnLiveMode", &LiveThemeBookView::Raise<BookEvent::LiveMode>},
        {"OnHelp", &LiveThemeBookView::Raise<BookEvent::Help>},
        {"OnPrevious", &LiveThemeBookView::Raise<BookEvent::Previous>},
        {"OnNext", &LiveThemeBookView::Raise<BookEvent::Next>},
    },
};

void LiveThemeItemStateView::Refresh(LiveThemeItemState state) {
    Object().SetActive(state != LiveThemeItemState::NONE);
    onObject->SetActive(state == LiveThemeItemState::ON);
    offObject->SetActive(state == LiveThemeItemState::OFF);
}

void LiveThemeSelectView::Refresh(const ThemeCardItem& item, const Delegate<void()>& ready) {
    const auto setUp = [&](ButtonToggle& toggle, bool isOn) {
        toggle.Setup(isOn);
        toggle.SetButton(item.isHave);
        toggle.GetRectTransform().alpha = item.isHave ? 1 : 0.4f;
    };
    setUp(*liveThemeToggle, item.IsEquip());
    setUp(*backgroundToggle, item.IsBackground());
    missing->SetActive(!item.isHave);
    soundItem->Refresh(item.soundState);
    movieItem->Refresh(item.videoState);

    const LiveThemeEntry& theme = *item.LiveThemeCard->LiveTheme;
    artistName->text = item.LiveThemeCard->ArtistData->Name();
    mainInfo->text = theme.LocaleName();
    mainInfo->color = Color::Of(theme.LiveThemeAuraColor()).WithAlpha(1);
    extraInfo->text = theme.SaleLocaleName();
    extraInfo->Object().SetActive(theme.SaleLocaleName() != theme.LocaleName());

    const LiveThemeCardLargeViewParams face = ViewData::GetLargeLiveThemeViewData(item);
    card->Refresh(face, ready);
    if (face.backgroundViedeoPath.empty()) ready();
}

void LiveThemeBookView::OnBuild() {
    themeView->leftButton = previousButton;
    themeView->rightButton = nextButton;
    Object().GetBelow<ScreenKeys>()->OnKey = {this, [this](const KeyEvent& event) {
        // The arrows turn pages unless they are moving the focus.
        const bool arrowsTurn = !Events::IsSelectedByKey();
        const bool goesBack = event.key == Key::PageUp || (arrowsTurn && event.key == Key::Left);
        const bool goesOn = event.key == Key::PageDown || (arrowsTurn && event.key == Key::Right);
        if (goesBack && themeView->leftButton->IsActive()) DoEvent(EVENT::Previous);
        else if (goesOn && themeView->rightButton->IsActive()) DoEvent(EVENT::Next);
        else return false;
        return true;
    }};
}

void LiveThemeBookView::Show() {
    if (!IsShown()) OrreryExtension::ForcePlay(entrance, true);
    SceneView::Show();
}

void LiveThemeBookView::SetPageAnchor(PAGE_TYPE type) {
    const bool isSpread = type == PAGE_TYPE::Normal;
    themeView->SetPageAnchor(type);
    selectGroupButton.SetActive(isSpread);
    if (!isSpread) {
        if (!themeSelectView->IsShown()) OrreryExtension::ForcePlay(panelEntrance, true);
        return themeSelectView->Show();
    }
    // Hidden, it can still wait for a film.
    themeSelectView->Hide();
    themeSelectView->card->video->Close();
    SetButtonActive(false, false);
}

void LiveThemeBookView::SetButtonActive(bool isHave, bool isMycard) {
    liveModeButton->SetActive(isHave);
    myCardButton->SetActive(isMycard);
}

}
