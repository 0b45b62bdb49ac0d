#pragma once

#include "app/view/SceneView.h"
#include "app/view/parts/ButtonToggle.h"
#include "features/livetheme/book/LiveThemeView.h"
#include "widgets/canvas/ButtonCache.h"

namespace kestrava {

/// Whether the player has a card's sound, or its live photo. It is gone when the card has none.
class LiveThemeItemStateView : public View {
public:
    Bound<GameObject> onObject{this, "onObject"}, offObject{this, "offObject"};

    using View::Refresh;
    void Refresh(LiveThemeItemState state);
};

/// One card, large, with all that can be done with it.
class LiveThemeSelectView : public View {
public:
    enum class EVENT { Background };

    Bound<LiveThemeCardLargeView> card{this, "card"};
    Bound<ButtonToggle> liveThemeToggle{this, "liveThemeToggle"}, backgroundToggle{this, "backgroundToggle"};
    Bound<LiveThemeItemStateView> soundItem{this, "soundItem"}, movieItem{this, "movieItem"};
    Bound<Text> artistName{this, "artistName"}, mainInfo{this, "mainInfo"}, extraInfo{this, "extraInfo"};
    Bound<GameObject> leader{this, "leader"}, missing{this, "missing"};

    using View::Refresh;
    /// Calls back when it is ready to be seen: a new film must have begun.
    void Refresh(const ThemeCardItem& item, const Delegate<void()>& ready);
    void RefreshLeader(bool isLeader) { leader->SetActive(isLeader); }

    void OnBackground() { DoEvent(EVENT::Background); }
};

/// All that is seen of the book of live themes. Its layout is "Scenes/LiveThemeBookScene".
class LiveThemeBookView : public SceneView {
public:
    enum class EVENT { Back, Exit, Group, Store, CardBook, PreviewMyCard, LiveMode, Help, Previous, Next };
    using PAGE_TYPE = LiveThemeCellView::PAGE_TYPE;

    Bound<LiveThemeView> themeView{this, "themeView"};
    Bound<LiveThemeSelectView> themeSelectView{this, "themeSelectView"};
    ButtonCache selectGroupButton{this, "selectGroupButton"};
    Bound<GameObject> myCardButton{this, "myCardButton"}, liveModeButton{this, "liveModeButton"};
    Bound<GameObject> previousButton{this, "previousButton"}, nextButton{this, "nextButton"};
    Bound<GameObject> helpButton{this, "helpButton"};
    Bound<Animation> entrance{this, "entrance"}, panelEntrance{this, "panelEntrance"};

    void Show() override;
    void SetPageAnchor(PAGE_TYPE type);
    void SetButtonActive(bool isHave, bool isMycard);

    template <EVENT event>
    void Raise() {
        DoEvent(event);
    }

    void OnBuild() override;
};

}
