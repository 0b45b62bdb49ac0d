#include "features/services/help/HelpView.h"

#include "app/frame/Scene.h"
#include "features/services/help/HelpPages.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<HelpItemView> helpItemView{"HelpItemView", {{"OnClick", &HelpItemView::OnClick}}};
static const Register<HelpView> helpView{"HelpView", {{"OnTab", &HelpView::OnTab}, {"OnBack", &HelpView::OnBack}}};

void HelpItemView::SetItem(Ptr<Texture> texture, const std::string& buttonText, Delegate<void()> callback) {
    image->texture = std::move(texture);
    button.SetText(buttonText);
    button.SetActive(!buttonText.empty());
    callback_ = std::move(callback);
}

void HelpView::OnBuild() { TurnByArrows(*keys, Method<&Carousel::Turn>(&*pages)); }

void HelpView::SetData(const std::vector<Ptr<Texture>>& textures, const std::string& buttonText,
                       Delegate<void()> callback, int pageIndex) {
    if (textures.empty()) return;
    pages->SetPages(textures.size(), *page, [=](HelpItemView& cell, int index) {
        cell.SetItem(textures.at(size_t(index)), buttonText, callback);
    });
    pages->JumpToDataIndex(pageIndex, false);
}

void HelpView::OnTab(int tab) {
    if (tabButtons.at(size_t(tab))->IsOn()) DoEvent(EVENT::Select, tab);
}

void HelpView::OnBack() { DoEvent(SYSTEM_EVENT::Back); }

}
