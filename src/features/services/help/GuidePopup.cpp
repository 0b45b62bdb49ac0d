#include "features/services/help/GuidePopup.h"

#include "data/texts/LocaleControl.h"
#include "features/services/GuideControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<GuidePopup> guidePopup{"GuidePopup", {{"OnHelpScreen", &GuidePopup::OnHelpScreen}}};

void GuidePopup::OnBuildContents() {
    Popup::OnBuildContents();
    selectedCode_ = GetParam<Params>().selectCode;
    helpScreenBtn->Object().SetActive(bool(GetParam<Params>().onHelpScreen));
    for (const int group : GuideControl::MenuList) AddGroup(group);
    Select(selectedCode_);
    AddTask(this, ScrollToSelection());
}

GuideParentMenuItemView::Param GuidePopup::GetMenuItemParam(int group) const {
    GuideControl::UpdateDisplayList(group);
    GuideParentMenuItemView::Param param{.title = GuideControl::DisplayList.at(0)->GroupName()};
    param.selectCode = int16_t(selectedCode_);
    for (const Ptr<GuideEntry>& entry : GuideControl::DisplayList) {
        param.codes.push_back(entry->Code());
        param.childTitle.push_back(entry->TabTitle());
    }
    return param;
}

void GuidePopup::AddGroup(int group) {
    GuideParentMenuItemView& item = parentItems.Add();
    item.Object().name = std::to_string(group);
    Toggle& head = *item.itemToggle;
    if (group == linkGroup) {
        item.SetItemText(GetMenuItemParam(group));
        head.SetGroup(nullptr);
        head.ValueChanged.Add({&item, [&item, open = GetParam<Params>().onWebsite](bool) {
            item.itemToggle->SetOnWithoutNotify(false);
            item.ChangeSelect(false);
            open();
        }});
        return;
    }
    item.SetItem(GetMenuItemParam(group), Method<&GuidePopup::Select>(this));
    head.SetOn(GuideControl::Find(selectedCode_)->Group() == group);
    head.ValueChanged.Add({this, [this, group](bool isOn) {
        if (isOn) OnParentMenu(group);
    }});
}

void GuidePopup::OnParentMenu(int group) {
    if (GuideControl::Find(selectedCode_)->Group() != group) Select(GetMenuItemParam(group).codes.front());
}

void GuidePopup::Select(int code) {
    selectedCode_ = code;
    for (GuideParentMenuItemView& item : parentItems)
        for (GuideChildMenuItemView& child : item.children) {
            child.itemToggle->SetOnWithoutNotify(child.code == code);
            child.ChangeSelect(code);
        }

    const Ptr<GuideEntry> entry = GuideControl::Find(code);
    std::vector<GuideListItemView::Param> paragraphs;
    for (const GuideEntry::Contents& paragraph : entry->ContentsList())
        paragraphs.push_back(
            {entry->ContentsImagePath().at(paragraphs.size()), LocaleControl::GetString(int(paragraph.description))});
    contentsTitle->text = entry->ContentTitle();
    listView->SetSlot(std::move(paragraphs));
}

// Once its group has unfolded, an entry far down the menu is brought into view.
Task GuidePopup::ScrollToSelection() {
    co_yield EndOfFrame();
    for (GuideParentMenuItemView& item : parentItems)
        if (item.itemToggle->IsOn() && item.GetRectTransform().WorldBounds().y < menu->GetRect().WorldBounds().y)
            menu->SetNormalizedPosition(Upright, 0);
}

}
