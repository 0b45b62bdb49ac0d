#include "features/cardbook/scene/CardBookGroupView.h"

#include "app/view/Pictures.h"
#include "features/cardbook/CardBookPages.h"
#include "features/cardbook/GroupControl.h"
#include "features/livetheme/LobbyBgDataControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<CardBookGroupCellView> cardBookGroupCellView{"CardBookGroupCellView"};
static const Register<CardBookGroupView> cardBookGroupView{
    "CardBookGroupView",
    {
        {"OnLeft", &CardBookGroupView::OnLeft},
        {"OnRight", &CardBookGroupView::OnRight},
        {"OnSelectGroupItem", &CardBookGroupView::OnSelectGroupItem},
    },
};

CardBookGroupCellView::Param CardBookGroupCellView::Param::Of(const Ptr<CardBookPage>& page, bool isMe) {
    const auto scenery = LobbyBgDataControl::SceneryOf(page->IsSubGroup() ? 0 : page->Group->Code());
    Param param{.emblemPath = page->GroupEmblemImagePath(),
                .sceneryPath = scenery ? scenery->BgImageLarge() : nullptr,
                .groupName = page->GroupName(),
                .statusParams = CardBookStatusView::Param::Of(page, isMe),
                .isNew =
                    page->IsSubGroup() ? std::ranges::any_of(page->SubGroupList, &CardBookPage::IsNew) : page->IsNew,
                .isMajor = page->IsSubGroup()};
    param.statusParams.useEffect = true;
    return param;
}

void CardBookGroupCellView::Refresh(const Param& param) {
    ShowOrStandIn(*scenery, param.sceneryPath);
    for (const auto& part : majorFrame) part->SetActive(param.isMajor);
    status->Object().SetActive(!param.isMajor);
    status->Refresh(param.statusParams);
    emblem->Object().SetActive(!param.isMajor);
    (param.isMajor ? majorEmblem : emblem)->UpdateEmblem(param.emblemPath);
    groupName->text = param.groupName;
    newMark->SetActive(param.isNew);
}

void CardBookGroupCellView::OnLateUpdate() {
    const float scale = std::min(GetRectTransform().Width() / badges->Width(), 1.f);
    if (scale != badges->LocalScale().x) badges->SetScale(scale);
}

void CardBookGroupView::SetGroupPageSlot(const Param& param) {
    const int before = std::exchange(nowPage_, param.page);
    pageText->text = Format("{0} / {1}", param.page + 1, param.pageMax);
    pageText->Object().Parent()->SetActive(param.pageMax > 1);
    arrowLeftBtn->SetActive(param.page > 0);
    arrowRightBtn->SetActive(param.page < param.pageMax - 1);
    cardBookGroupCellSlot.Fill(param.groupList,
                               [](CardBookGroupCellView& cell, const auto& group) { cell.Refresh(group); });
    if (before != nowPage_) slide->Play(nowPage_ > before ? "next" : "previous");
}

}
