#include "features/services/help/HelpView.h"

#include "app/frame/Scene.h"
#include "features/services/help/HelpPages.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<HelpItemView> helpItemView{"HelpItemView", {{"OnClick", &HelpItemView::OnClick}}};
static const Register<HelpView> helpView{"HelpView", {{"OnTab", &HelpView::OnTab}, {"OnBack", &HelpView::OnBack}}};

void HelpItemView::SetItem(const HelpPage& page, const std::string& buttonText, Delegate<void()> callback) {
    sheet->SetPage(page);
    button.SetText(buttonText);
    button.SetActive(!buttonText.empty());
    callback_ = std::move(callback);
}

void HelpView::OnBuild() { TurnByArrows(*keys, Method<&Carousel::Turn>(&*pages)); }

void HelpView::SetData(const HelpControl::Pages& sheets, const std::string& buttonText, Delegate<void()> callback,
                       int pageIndex) {
    if (sheets.empty()) return;
    pages->SetPages(sheets.size(), *page, [=](HelpItemView& cell, int index) {
        cell.SetItem(sheets.at(size_t(index)), buttonText, callback);
    });
    pages->JumpToDataIndex(pageIndex, false);
}

void HelpView::OnTab(int tab) {
    if (tabButtons.at(size_t(tab))->IsOn()) DoEvent(EVENT::Select, tab);
}

void HelpView::OnBack() { DoEvent(SYSTEM_EVENT::Back); }

}
