#pragma once

#include "app/view/SceneView.h"
#include "app/view/parts/Carousel.h"
#include "orrery/canvas/ScreenKeys.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "widgets/canvas/ButtonCache.h"

namespace kestrava {

/// One picture of the help.
class HelpItemView : public CellView {
public:
    Bound<RawImage> image{this, "image"};
    ButtonCache button{this, "button"};

    /// The button is there only with a text.
    void SetItem(Ptr<Texture> texture, const std::string& buttonText, Delegate<void()> callback);
    void OnClick() { callback_(); }

private:
    Delegate<void()> callback_;
};

/// The help: tabs, and below them the pictures of the current one.
class HelpView : public SceneView {
public:
    enum class EVENT { Select };  // with the tab
    enum class TabButtonTypes { Main, SelectMusic, Card, CardBook, LiveBook, FAQ, Probability };

    List<Bound<Toggle>> tabButtons{this, "tabButtons"};
    Bound<Carousel> pages{this, "pages"};
    Bound<HelpItemView> page{this, "page"};
    Bound<ScreenKeys> keys{this, "keys"};

    void SetButtonState(int tab) { tabButtons.at(size_t(tab))->SetOnWithoutNotify(true); }
    /// Without pictures it keeps those that it has.
    void SetData(const std::vector<Ptr<Texture>>& textures, const std::string& buttonText, Delegate<void()> callback,
                 int pageIndex);

    void OnTab(int tab);
    void OnBack();
    void OnBuild() override;
};

}
