#pragma once

#include "app/view/View.h"
#include "orrery/base/OrderedMap.h"
#include "orrery/canvas/controls/Button.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/Text.h"

namespace kestrava {

/// The frame of a web page: its title, the way back and out, and how far it has loaded.
class WebviewView : public View {
public:
    enum class LOAD { Start, Loading, LoadEnd, Filling, FillEnd, Idle, Fail };
    using Pairs = OrderedMap<std::string, std::string>;

    Bound<GameObject> root{this, "root"};
    Bound<Text> titleText{this, "titleText"};
    Bound<Text> addressText{this, "addressText"};
    Bound<Image> backgroundImage{this, "backgroundImage"};
    Bound<Image> barImage{this, "barImage"};
    Bound<Image> progressImage{this, "progressImage"};
    Bound<Button> backBtn{this, "backBtn"};
    Bound<Button> browserBtn{this, "browserBtn"};

    Delegate<void()> btnBackAction, btnCloseAction, btnBrowserAction;
    LOAD loadState = LOAD::FillEnd;

    /// From RRGGBBAA. What is no such number is logged, and is no colour at all.
    static Color HexToColor(std::string_view text);

    void Init();
    void SetActiveRoot(bool isActive) { root->SetActive(isActive); }
    void SetViewByQuery(Pairs& pairs);  // it takes out those that are meant for it
    void ShowAddress(std::string address) { addressText->text = std::move(address); }
    bool CheckStateMessage(std::string_view message);  // false for one that is about something else
    void CheckStateLoadingFail() { loadState = LOAD::Fail; }
    bool CanGoBack() const { return backBtn->interactable; }

    void OnClickButtonBack() { btnBackAction(); }
    void OnClickButtonClose() { btnCloseAction(); }
    void OnClickButtonBrowser() { btnBrowserAction(); }

    void OnBuild() override;
    void OnUpdate() override;

private:
    struct Tint {
        const char* key;
        Ref<Graphic> part;
        Color designed;
    };

    void StepProgress();

    std::vector<Tint> tints_;
    float loadFillAmountEndAdd_ = 0.01f;
    float unstepped_ = 0;  // seconds
};

}
