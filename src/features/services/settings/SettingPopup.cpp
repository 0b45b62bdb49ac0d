#include "features/services/settings/SettingPopup.h"

#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<SettingItemView> settingItemView{
    "SettingItemView",
    {
        {"OnSwitch", &SettingItemView::OnSwitch},
        {"OnChoice", &SettingItemView::OnChoice},
        {"OnSlider", &SettingItemView::OnSlider},
        {"OnButton", &SettingItemView::OnButton},
    },
};
static const Register<SettingPopup> settingPopup{
    "SettingPopup",
    {{"OnClickGuide", &SettingPopup::OnClickGuide}, {"OnSection", &SettingPopup::OnSection}},
};

void SettingItemView::Show(int choice) {
    if (onOff) onOff->SetOnWithoutNotify(choice == 0);
    if (slider) slider->SetValueWithoutNotify(float(choice));
    if (!choices.empty()) choices.at(std::min(size_t(choice), choices.size() - 1))->SetOnWithoutNotify(true);
}

void SettingItemView::OnChoice(int choice) {
    if (choices.at(size_t(choice))->IsOn()) onChoice(item, choice);
}

void SettingPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    btnHelp->SetActive(params.isEnableHelp);
    version->text = params.version;
    for (const Ref<SettingItemView>& line : Object().GetAllBelow<SettingItemView>()) {
        line->Object().SetActive(IsOffered(line->item));
        line->onChoice = params.onChoice;
        line->onButton = params.onButton;
    }
}

bool SettingPopup::IsOffered(SettingItem item) const {
    if (item == SettingItem::LiveTheme) return GetParam<Params>().isOpenLiveTheme;
    return GetParam<Params>().isOpenArtistPack ||
           (item != SettingItem::ArtistVoice && item != SettingItem::ArtistLettering);
}

void SettingPopup::OnRefresh() {
    for (const Ref<SettingItemView>& line : Object().GetAllBelow<SettingItemView>())
        line->Show(GetParam<Params>().choiceOf(line->item));
}

// The last sections can't reach the top.
float SettingPopup::OffsetOf(size_t section) const {
    const float below = sections.at(0)->LocalPosition().y - sections.at(section)->LocalPosition().y;
    return std::min(below, list->Range().y);
}

void SettingPopup::OnSection(int section) {
    if (!rail.at(size_t(section))->IsOn()) return;
    list->StopMovement();
    aim_ = OffsetOf(size_t(section));
}

void SettingPopup::OnUpdate() {
    constexpr float glideSpeed = 14, lookAhead = 120;
    Popup::OnUpdate();
    const float offset = list->Offset().y;
    if (std::abs(offset - followed_) > 1) {  // the player has scrolled
        aim_.reset();
        followed_ = offset;
        size_t current = 0;
        while (current + 1 < sections.size() && OffsetOf(current + 1) <= offset + lookAhead) ++current;
        rail.at(current)->SetOnWithoutNotify(true);
    } else if (aim_) {
        followed_ = std::lerp(offset, *aim_, std::min(1.f, Time::Delta() * glideSpeed));
        if (std::abs(followed_ - *aim_) < 0.5f) followed_ = *std::exchange(aim_, std::nullopt);
        list->SetOffset({0, followed_});
    }
}

}
