#include "features/cardbook/scene/CardBookView.h"

#include "app/view/Pictures.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/CardBookPages.h"
#include "features/cardbook/GroupControl.h"
#include "foundation/OrreryExtension.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<CardBookView> cardBookView{
    "CardBookView",
    {
        {"OnClickAllCard", &CardBookView::OnClickAllCard},
        {"OnInventory", &CardBookView::OnInventory},
        {"OnClickHelp", &CardBookView::OnClickHelp},
        {"OnStore", &CardBookView::OnStore},
        {"OnLiveBook", &CardBookView::OnLiveBook},
        {"OnSelectGroup", &CardBookView::OnSelectGroup},
        {"OnBestGroup", &CardBookView::OnBestGroup},
        {"OnBack", &CardBookView::OnBack},
        {"OnTabView", &CardBookView::OnTabView},
    },
};

void CardBookView::Show() {
    SceneView::Show();
    ShowCanvases();
}

void CardBookView::Hide() {
    SceneView::Hide();
    HideCanvases();
}

void CardBookView::PlayEntrance() {
    OrreryExtension::ForcePlay(anim, true);
    for (const auto& ring : Object().GetAllBelow<CardBookStatusView>()) ring->Refill();
}

void CardBookView::SetOthers(const Ptr<DownloadPath>& face, const std::string& title) {
    header->SetActive(false);
    othersBase->SetActive(true);
    othersProfile->UpdateFace(face);
    othersNickname->text = title;
    for (const auto& button : ownButtons) button->SetActive(false);
    SetTabView(TABTYPE::GROUP_VIEW);
}

void CardBookView::SetBest(const Ptr<CardBookPage>& best, bool isMe) {
    bestGroupName->text = best ? best->GroupName() : LocaleControl::GetString(180701001);
    bestBadge->SetActive(bool(best));
    firstCards->SetActive(!best);
    bestEmblem->Object().SetActive(bool(best));
    if (best) bestEmblem->UpdateEmblem(best->GroupEmblemImagePath());
    ShowOrStandIn(*bestImage, best ? best->Group->BestCardbookImage() : nullptr);
    bestStatus->Refresh(CardBookStatusView::Param::Of(best, isMe));
}

bool CardBookView::SetTabView(TABTYPE type) {
    const bool isMain = type == TABTYPE::MAIN;
    if (mainView->IsActivate() == isMain) return false;
    tab_Main->SetOnWithoutNotify(isMain);
    tab_GroupView->SetOnWithoutNotify(!isMain);
    bestBase->SetActive(isMain);
    mainView->Object().SetActive(isMain);
    groupView->Object().SetActive(!isMain);
    return true;
}

void CardBookView::SetNewMarks(bool onMainTab, bool onGroupTab) {
    tab_Main->Object().Find("New")->SetActive(onMainTab);
    tab_GroupView->Object().Find("New")->SetActive(onGroupTab);
}

void CardBookView::OnTabView(Toggle& tab) {
    if (tab.IsOn()) DoEvent(EVENT::Tab, int(&tab == &*tab_Main ? TABTYPE::MAIN : TABTYPE::GROUP_VIEW));
}

}
