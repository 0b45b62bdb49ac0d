#pragma once

#include "app/view/SceneView.h"
#include "app/view/parts/Carousel.h"
#include "features/services/help/HelpSheet.h"
#include "orrery/canvas/ScreenKeys.h"
#include "widgets/canvas/ButtonCache.h"

namespace kestrava {

/// One page of the help.
class HelpItemView : public CellView {
public:
    Bound<HelpSheet> sheet{this, "sheet"};
    ButtonCache button{this, "button"};

    /// The button is there only with a text.
    void SetItem(const HelpPage& page, const std::string& buttonText, Delegate<void()> callback);
    void OnClick() { callback_(); }

private:
    Delegate<void()> callback_;
};

/// The help: tabs, and below them the pages of the current one.
class HelpView : public SceneView {
public:
    enum class EVENT { Select };  // with the tab
    enum class TabButtonTypes { Main, SelectMusic, Card, CardBook, LiveBook, FAQ, Probability };

    List<Bound<Toggle>> tabButtons{this, "tabButtons"};
    Bound<Carousel> pages{this, "pages"};
    Bound<HelpItemView> page{this, "page"};
    Bound<ScreenKeys> keys{this, "keys"};

    void SetButtonState(int tab) { tabButtons.at(size_t(tab))->SetOnWithoutNotify(true); }
    /// Without pages it keeps those that it has.
    void SetData(const HelpControl::Pages& sheets, const std::string& buttonText, Delegate<void()> callback,
                 int pageIndex);

    void OnTab(int tab);
    void OnBack();
    void OnBuild() override;
};

}
