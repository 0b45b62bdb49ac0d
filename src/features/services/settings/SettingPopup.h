#pragma once

#include "app/view/popups/Popup.h"
#include "features/services/settings/SettingItem.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

/// One line of the settings. It has a switch, named choices or a slider, a button, or a switch and a button.
class SettingItemView : public Component {
public:
    Field<SettingItem> item{this, "item"};
    Optional<Toggle> onOff{this, "onOff"};
    List<Bound<Toggle>> choices{this, "choices"};
    Optional<Slider> slider{this, "slider"};

    Delegate<void(SettingItem, int choice)> onChoice;
    Delegate<void(SettingItem)> onButton;

    void Show(int choice);

    void OnSwitch() { onChoice(item, onOff->IsOn() ? 0 : 1); }
    void OnChoice(int choice);
    void OnSlider() { onChoice(item, int(slider->Value())); }
    void OnButton() { onButton(item); }
};

/// All settings in one list, with a rail that leads to its sections and follows the list.
class SettingPopup : public Popup {
public:
    struct Params : Popup::Params {
        bool isOpenLiveTheme = false, isOpenArtistPack = false, isEnableHelp = false;
        std::string version;
        Delegate<int(SettingItem)> choiceOf;
        Delegate<void(SettingItem, int choice)> onChoice;
        Delegate<void(SettingItem)> onButton;
        Delegate<void()> onGuide;
    };

    Bound<GameObject> btnHelp{this, "btnHelp"};
    Bound<Text> version{this, "version"};
    Bound<ScrollRect> list{this, "list"};
    List<Bound<Rect>> sections{this, "sections"};
    List<Bound<Toggle>> rail{this, "rail"};  // by section

    void OnClickGuide() { GetParam<Params>().onGuide(); }
    void OnSection(int section);

    void OnUpdate() override;

protected:
    void OnBuildContents() override;
    void OnRefresh() override;

private:
    bool IsOffered(SettingItem item) const;
    float OffsetOf(size_t section) const;

    std::optional<float> aim_;  // where the list is gliding to
    float followed_ = 0;        // where it stood when the rail was last set
};

}
