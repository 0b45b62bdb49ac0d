#include "features/store/StoreAssist.h"

#include "app/frame/SceneControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cards/SelectCardControl.h"
#include "features/cards/packs/CardPackPreviewAssist.h"
#include "features/cards/tickets/SelectGroupAssist.h"
#include "features/goods/ads/ADAssist.h"
#include "features/goods/store/CardInvenExpandStoreControl.h"
#include "features/goods/store/CardStoreControl.h"
#include "features/goods/store/DiamondStoreControl.h"
#include "features/goods/store/HeadphoneStoreControl.h"
#include "features/goods/store/PointRewardControl.h"
#include "features/goods/store/RecommendStoreControl.h"
#include "features/goods/store/RhythmPointStoreControl.h"
#include "features/goods/store/SpecialStoreControl.h"
#include "features/player/UserControl.h"
#include "features/store/PointRewardCardSelectPopup.h"
#include "features/store/StoreCells.h"
#include "features/store/StorePopup.h"
#include "features/store/StorePurchaseAssist.h"

namespace kestrava {

namespace {

// In the table of popups.
constexpr int freePackQuestion = 16, limitReached = 48, aboutBonusPoints = 2001;

void GoToInventory() {
    if (SceneControl::SceneId == SCENE_TYPE::Inventory) return StoreAssist::Close();
    LoadingIndicator::Active();
    SceneControl::OpenScene(SCENE_TYPE::Inventory, [] {
        LoadingIndicator::Complete();
        StoreAssist::Close();
        Popup::CloseAll(false);
    });
}

}

void StoreAssist::OnItemClicked(int code, TYPE type) {
    const auto buyIfSold = [this](const auto& row) {
        if (row) Buy(StoreOrder::Of(row));
    };
    switch (type) {
    case TYPE::Recommend: return OnBuyRecommend(code);
    case TYPE::Diamond: return OnDiamondsClicked(code);
    case TYPE::CardPack: return OnBuyCardPack(code);
    case TYPE::RhythmPoint: return buyIfSold(RhythmPointStoreControl::Find(code));
    case TYPE::Headphone: return buyIfSold(HeadphoneStoreControl::Find(code));
    case TYPE::InvenExpand: return buyIfSold(CardInvenExpandStoreControl::Find(UserControl::CardInvenExpandCount()));
    case TYPE::Special: return buyIfSold(SpecialStoreControl::Find(code));
    default: return;
    }
}

void StoreAssist::Buy(const StoreOrder& order) {
    const Delegate<void()> back = StepAside();
    StorePurchaseAssist::Open(order, Answer([this, order, back](int code, bool isUsing) {
        if (code == ResponseCode::OK && PointRewardControl::CheckDataCode(order.pointRewardCode))
            return PointRewardAssist::Open(back);
        back();
        if (isUsing) OpenSelectCard(order.ticket);
        else if (const std::optional<TYPE> tab = Checkout::TabThatHelps(code)) storePopup_->SetState(*tab);
    }));
}

void StoreAssist::OnBuyRecommend(int code) {
    const Ptr<RecommendStoreEntry> row = RecommendStoreControl::Find(code);
    if (!row) return;
    if (row->BuyCount() < 1 || StoreControl::FindCount(row->Code()) < row->BuyCount()) return Buy(StoreOrder::Of(row));
    if (row->SellType() == 1) Own(ViewControl::OpenLocalePopup(limitReached, [back = StepAside()](bool) { back(); }));
}

// The cell tells where diamonds are earned, or names a price in money, which nobody here can take.
void StoreAssist::OnDiamondsClicked(int code) {
    const Ptr<DiamondStoreEntry> row = DiamondStoreControl::Find(code);
    if (!row) return;
    if (row->Price() > 0) return void(Own(Checkout::OpenNotSoldPopup(StepAside())));
    Popup::Params params = PopupTexts{.title = row->ProductName().value_or(0), .ok = 60404001}.ToParams();
    params.icon = "ic-spark";
    params.message =
        LocaleControl::GetString(row->ProductDescription().value_or(0)) + "\n" + LocaleControl::GetString(631610004);
    Own(ViewControl::OpenNoticePopup(params, [back = StepAside()](bool) { back(); }));
}

void StoreAssist::OnBuyCardPack(int code) {
    const Ptr<CardStoreEntry> pack = CardStoreControl::Find(code);
    if (!pack) return;
    if (!pack->IsAD()) return Buy(StoreOrder::Of(pack));
    HideUntilShown(storePopup_);
    ADAssist::Open(pack->AdType(), freePackQuestion,
                   Answer([this, pack](bool isAccepted) { isAccepted ? OnFreePackAccepted(pack) : ComeBack(); }));
}

void StoreAssist::OnFreePackAccepted(const Ptr<CardStoreEntry>& pack) {
    ADAssist::GetAdReward(pack->AdType(), Answer([this] {
        CardStoreControl::SortDisplayList();
        ComeBack();
    }));
}

void StoreAssist::OnItemDetail(int code, TYPE type) {
    const auto describe = [this](const auto& row) {
        const auto openDetail = row ? StoreOrder::Of(row).openDetail : nullptr;
        if (openDetail) openDetail(StepAside());
    };
    if (type == TYPE::Recommend) return describe(RecommendStoreControl::Find(code));
    if (type == TYPE::Special) return describe(SpecialStoreControl::Find(code));
    const Ptr<CardStoreEntry> pack = type == TYPE::CardPack ? CardStoreControl::Find(code) : nullptr;
    if (!pack) return;
    HideUntilShown(storePopup_);
    const int packCode = PaymentCard::IsCardPackYear(pack->PaymentCat()) ? pack->CardPackCode() : 0;
    CardPackPreviewAssist::Open(storePopup_, packCode, pack->Description(), 0,
                                Answer([this, code](bool buys) { buys ? OnBuyCardPack(code) : ComeBack(); }));
}

void StoreAssist::OnUseSpecial(int code) {
    using enum PaymentCategory;
    const Ptr<SpecialStoreEntry> row = SpecialStoreControl::Find(code);
    const PaymentCategory category = row ? row->PaymentCat() : NONE;
    if (category == THEME_CHANGER || category == CARD_PACK_MATERIAL) GoToInventory();
    else if (category == SELECT_CARD || category == SELECT_ARTIST || category == SELECT_GROUP) OpenSelectCard(row);
}

void StoreAssist::OpenSelectCard(const Ptr<SpecialStoreEntry>& ticket) {
    const PaymentCategory category = ticket->PaymentCat();
    const int detail = ticket->ItemDetailCode();
    const int64_t tickets = UserControl::FindSelectCardCount(category, detail);
    const bool hasEnough = tickets >= Ticket{category, detail}.UsedCount();  // or else is told of that first
    if (hasEnough && category != PaymentCategory::SELECT_GROUP &&
        !Checkout::HasRoomFor(ticket->Quantity() + ticket->BonusQuantity())) {
        Own(ViewControl::OpenBuyFailedByInvenFullPopup(Answer([this, back = StepAside()] {
            back();
            storePopup_->SetState(TYPE::InvenExpand);
        })));
        return;
    }
    const Ptr<SelectCardEntry> choice = SelectCardControl::Find(category, detail);
    if (!choice || !choice->WithinPeriod()) return;
    const Delegate<void()> back = Answer([this, category, comeBack = StepAside()] {
        comeBack();
        storePopup_->slotView->JumpToDataIndex(StoreCells::LargeIndexOf(category, storePopup_->CurrentCode()), false);
    });
    const auto chosen = [category, detail, back](bool isChosen) {
        if (!isChosen) return back();
        UserControl::AddSelectCardCount(category, detail, -1);
        ViewControl::OpenCardBookGradeupPopup(back, true);
    };
    SelectGroupAssist::Open_Store(ticket->Code(), detail, tickets, category, storePopup_, Answer(chosen));
}

void StoreAssist::BuyTicket(int code) {
    if (IsViewingStore()) return Instance()->OnItemClicked(code, TYPE::Special);
    if (const Ptr<SpecialStoreEntry> ticket = SpecialStoreControl::Find(code)) OpenFor(ticket->PaymentCat(), {});
}

// The first part of the panel is its title; the others are the rewards of its gauges.
void StoreAssist::OnClickPointRewardDetail(int part) {
    if (part == 0) Own(ViewControl::OpenLocalePopup(aboutBonusPoints, [back = StepAside()](bool) { back(); }));
    else if (const Ptr<PointRewardEntry> gauge = PointRewardControl::FindDisplayIndex(part - 1))
        Own(ViewControl::OpenPointRewardItemDetail(gauge->Description(), StepAside()));
}

Ref<Popup> StoreAssist::OpenPointRewardSelectPopup(bool isOpenFromStore, Callback callback) {
    auto params = PopupTexts{.title = 181471003}.ToParams<PointRewardCardSelectPopup::Params>();
    params.laterButton = LocaleControl::GetString(181471004);
    params.portraitOkText = LocaleControl::GetString(21600000);
    params.isOpenFromStore = isOpenFromStore;
    return ViewControl::OpenPopup("Custom/Popup_PointReward", params, ViewControl::WhenClosed(std::move(callback)));
}

}
