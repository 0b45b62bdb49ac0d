#include "features/cards/packs/CardPackPreviewPopup.h"

#include "app/view/Pictures.h"
#include "features/shared/ViewData.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<CardPackPreviewPopup> cardPackPreviewPopup{
    "CardPackPreviewPopup",
    {{"OnValueChanged", &CardPackPreviewPopup::OnValueChanged}, {"OnClickArrow", &CardPackPreviewPopup::OnClickArrow}}};

void CardPackPreviewPopup::OnBuildContents() {
    Popup::OnBuildContents();
    selectedIndex_ = 0;
    AddMenuEntry(nullptr);
    for (const Ptr<GroupItem>& group : GetParam<Params>().groups) AddMenuEntry(group);
    menuObjects.at(0).SetOnWithoutNotify(true);
    RefreshItem();
}

void CardPackPreviewPopup::AddMenuEntry(const Ptr<GroupItem>& group) {
    GameObject& entry = menuObjects.Add().Object();
    ShowOrStandIn(*entry.GetBelow<RawImage>(), group ? group->GroupEmblemPath() : nullptr);
    if (group) entry.GetBelow<Text>()->text = group->ProfileGroupName();
}

void CardPackPreviewPopup::RefreshItem() {
    itemObjects.Clear();
    themeObjects.Clear();
    groupObjects.Clear();
    const Params& params = GetParam<Params>();
    const Ptr<GroupItem> chosen = selectedIndex_ > 0 ? params.groups.at(size_t(selectedIndex_ - 1)) : nullptr;
    Ptr<CardEntry> last;
    Ref<GameObject> shelf;
    for (const Ptr<CardEntry>& card : params.cards) {
        if (chosen && !chosen->Covers(card->GroupCode())) continue;
        const bool beginsGroup = !last || last->GroupCode() != card->GroupCode();
        if (beginsGroup) AddGroupHeader(*card);
        if (beginsGroup || last->ThemeCode() != card->ThemeCode()) shelf = AddTheme(*card);
        itemObjects.Add(*shelf).Refresh(ViewData::SetCardSmall(*card, CardGrade::EMPTY, 0, true));
        last = card;
    }
    none->SetActive(!last);
    cardScroll->SetNormalizedPosition(Upright, 1);
}

void CardPackPreviewPopup::AddGroupHeader(const CardEntry& card) {
    GameObject& header = groupObjects.Add(*itemBase);
    ShowOrStandIn(*header.GetBelow<RawImage>(), card.Group ? card.Group->EmblemImagePath() : nullptr);
    header.GetBelow<Text>()->text = card.GroupName();
}

Ref<GameObject> CardPackPreviewPopup::AddTheme(const CardEntry& card) {
    GameObject& section = themeObjects.Add(*itemBase);
    section.GetBelow<Text>()->text = card.Theme->Name();
    return section.Find("Cards");
}

void CardPackPreviewPopup::OnValueChanged(Toggle& toggle) {
    const int index = menuObjects.IndexOf(toggle);
    if (toggle.IsOn() && std::exchange(selectedIndex_, index) != index) RefreshItem();
}

void CardPackPreviewPopup::OnClickArrow(int step) {
    const int visible = int(menuScroll->GetRect().Width() / menuIntervalX + 0.5f);
    const int steps = std::max(int(menuObjects.size()) - visible, 1);
    menuScroll->SetNormalizedPosition(Across,
                                      Clamp01(menuScroll->NormalizedPosition(Across) + float(step) / float(steps)));
}

}
