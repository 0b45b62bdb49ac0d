#include "features/cardbook/scene/CardBookAssist.h"

#include "features/cardbook/CardBookControl.h"
#include "features/cardbook/scene/CardBookGroupView.h"
#include "features/cardbook/scene/CardBookPopups.h"
#include "features/shared/ViewData.h"
#include "features/shared/cards/CardInfoPopup.h"
#include "features/shared/cards/ChangeGroupPopup.h"
#include "features/store/StoreAssist.h"

namespace kestrava {

static bool IsOwnBookShown() { return CardBookControl::SharedInfo->IsMine(); }

void CardBookAssist::OpenPage(const Ptr<CardBookPage>& page, Callback callback) {
    Start(std::move(callback), &CardBookAssist::Prepare, page);
}

void CardBookAssist::Prepare(const Ptr<CardBookPage>& page) {
    if (!page) return Complete();
    page_ = page;
    AssetControl::PathList pictures;
    for (const auto& member : page->SubGroupList) AssetControl::AddPathSafe(pictures, member->GroupEmblemImagePath());
    if (page->IsSubGroup()) return LoadPictures(pictures, &CardBookAssist::OpenSelectSubGroup);
    page->ExtractTexturePath(pictures);
    LoadPictures(pictures, &CardBookAssist::OpenDetailPopup);
}

void CardBookAssist::OpenSelectSubGroup() {
    const CardBookPage::List members = page_->SubGroupList;
    ChangeGroupPopup::Params params;
    params.title = page_->GroupName();
    params.itemCount = int(members.size());
    params.createItemCallback = [members](ChangeGroupPopup&, int index, GameObject& item) {
        item.GetBelow<CardBookGroupCellView>()->Refresh(
            CardBookGroupCellView::Param::Of(members.at(size_t(index)), IsOwnBookShown()));
    };
    params.groupClickedCallback = Answer([this, members](ChangeGroupPopup& popup, int index) {
        page_ = members.at(size_t(index));
        popup.OnOk();
    });
    OpenPopup("Custom/Popup_CardBook_SelectSubGroup", params, &CardBookAssist::OnSubGroupChosen);
}

void CardBookAssist::OnSubGroupChosen(bool isChosen) { Prepare(isChosen && !page_->IsSubGroup() ? page_ : nullptr); }

void CardBookAssist::OpenDetailPopup() {
    CardBookDetailPopup::Params params;
    params.page = page_;
    params.isMe = IsOwnBookShown();
    params.onClickEventHandler = Answer(&CardBookAssist::OnClickCard);
    params.callbackClickBadge = Answer(&CardBookAssist::OpenStore);
    popup_ = OpenPopup("Custom/Popup_CardBook_Detail", params, &CardBookAssist::OnDetailClosed);
}

void CardBookAssist::OnDetailClosed() {
    if (IsOwnBookShown()) page_->HideNew();
    CardBookControl::CheckCardGroupNewMark();
    Complete();
}

void CardBookAssist::OnAllCard() {
    auto params = PopupTexts{.icon = 181301001, .title = 181302001}.ToParams<CardBookAllPopup::Params>();
    params.book = CardBookControl::SharedInfo;
    params.onClickEventHandler = Answer(&CardBookAssist::OpenStore);
    popup_ = OpenPopup("Custom/Popup_CardBook_All", params, &CardBookAssist::Finish);
}

void CardBookAssist::OnClickCard(const Ptr<CardBookSlot>& slot) {
    if (!slot->IsVaild()) return OpenStore();
    Hide(popup_);
    Own(CardInfoPopup::Show(*slot->Data, ViewData::SetCardLarge(*slot->Data, slot->Grade(), 0),
                            Answer(&CardBookAssist::ComeBack)));
}

void CardBookAssist::OpenStore() {
    Hide(popup_);
    StoreAssist::Open(StoreAssist::TYPE::CardPack, Answer([this] { popup_->Refresh(); }));
}

}
