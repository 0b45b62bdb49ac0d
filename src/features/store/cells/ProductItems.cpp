#include "features/store/cells/ProductItems.h"

#include "app/view/Pictures.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

static const Register<DiamondStoreItem> diamondStoreItem{"DiamondStoreItem"};
static const Register<RecommendStoreItem> recommendStoreItem{"RecommendStoreItem"};
static const Register<SpecialStoreItem> specialStoreItem{"SpecialStoreItem"};
static const Register<CardPackStoreItem> cardPackStoreItem{"CardPackStoreItem"};
static const Register<InvenExpandStoreItem> invenExpandStoreItem{"InvenExpandStoreItem"};

void DiamondStoreItem::OnRefresh() {
    const bool isSignpost = GetParam<Param>().isSignpost;
    RemainTxt->Object().SetActive(!isSignpost);
    infoText_Desc->Object().SetActive(isSignpost);
}

void TimedStoreItem::OnRefresh() {
    const Param& param = GetParam<Param>();
    objTimeLimit->SetActive(param.isTimeLimit);
    headerTimeLimit->SetActive(param.isTimeLimit && param.IsBuyable() && !param.IsSmall());
    if (param.isTimeLimit) textTimeLimit->CountDownTo(param.endAt, param.timeEnd);
}

void TimedStoreItem::MakeRoom(bool isLabelled) {
    const Param& param = GetParam<Param>();
    isLabelled |= param.isTimeLimit && !param.IsSmall();
    Rect::Of(rawImageBox->Object()).SetOffsets(isLabelled ? labelRoom.value : Vec2(), {});
}

void RecommendStoreItem::OnRefresh() {
    TimedStoreItem::OnRefresh();
    const Param& param = GetParam<Param>();
    const bool isGone = param.isSoldout && !param.remainDays;
    objSoldOut->SetActive(isGone);
    objCompleted->SetActive(!isGone && !param.IsBuyable());
    rawImageBox->SetAlpha(param.IsBuyable() ? 1 : 0.6f);
    if (!param.IsBuyable()) RemainTxt->text = param.remainDays.value_or("");
    pointRewardObj->SetActive(param.pointState);
    pointValue->text = param.pointRewardValue;
    pointRewardCircle->color = Color::Of(param.pointRewardColor);
    MakeRoom(param.pointState);
}

void SpecialStoreItem::OnRefresh() {
    TimedStoreItem::OnRefresh();
    const Param& param = GetParam<Param>();
    countBackground->SetActive(param.isInventory);
    MakeRoom(param.isInventory);
    countNumber->text = Format("{0:N0}", param.ownedCount);
    countNumber->color = Palette::Named(param.ownedCount > 0 ? "cyanhi" : "muted");
    btnUse->SetActive(param.isUse);
    ShowLabel(*btnUse, LocaleControl::GetString(631610005), param.ownedCount > 0 ? "cyan" : "second");
    if (!param.usedCount.empty()) RemainTxt->text = FormatOrLog(LocaleControl::GetString(631610006), param.usedCount);
    ShowSecondPrice(param.payments);

    storebutton->Object().SetActive(!param.largeButton);
    if (!param.largeButton) return;
    const bool isOfCards = param.category == PaymentCategory::SELECT_CARD_SELECTED_CARD_LARGE;
    infoText_Title->text = param.largeTitle;
    RemainTxt->text = FormatOrLog(LocaleControl::GetString(631610014), isOfCards ? "A" : "C", "R");
}

// Both prices are charged, so both are shown.
void SpecialStoreItem::ShowSecondPrice(const Payments& payments) {
    secondPrice->SetActive(payments.size() > 1);
    if (payments.size() == 1 && payments.front().price == 0)
        ShowLabel(storebutton->Object(), LocaleControl::GetString(181600041), "green");
    if (payments.size() < 2) return;
    costImage_2->sprite = Currency(payments[1].type).Icon();
    secondPriceText->text = Format("{0:N0}", payments[1].price);
    RemainTxt->text = "";
    const bool canPay = Checkout::PayCheck(payments) == ResponseCode::OK;
    ShowPrice(storebutton->Object(), {payments[0].type, payments[0].price, canPay});
}

void CardPackStoreItem::OnRefresh() {
    const Param& param = GetParam<Param>();
    cardPack->Object().SetActive(!param.productPath);  // else the product's own picture shows its packs
    ShowOrStandIn(*cardPack, param.productPath ? nullptr : param.iconPath);
    reflection->SetActive(param.isReflection);
    previewIcon->Object().SetActive(bool(param.previewPath));
    ShowOrStandIn(*previewIcon, param.previewPath);
    RemainTxt->Object().SetActive(!param.isAD);
    remainTime->Object().SetActive(param.isAD);
    remainTime->Stop();
    if (param.isAD) ShowBonus();
}

void CardPackStoreItem::ShowBonus() {
    const Param& param = GetParam<Param>();
    const bool isDue = TimeControl::CurrentTime() > param.nextOpenTime;
    ShowLabel(storebutton->Object(), LocaleControl::GetString(40103061), "green");
    storebutton->interactable = isDue;
    remainTime->text = param.OpenText;
    if (isDue) return;
    remainTime->wording = [](TimeSpan left) {
        left += TimeSpan::FromMinutes(1);  // a minute that has begun counts
        return FormatOrLog(LocaleControl::GetString(40103062),
                           Format("{0:D2}:{1:D2}", int(left.TotalHours()), left.Minutes()));
    };
    remainTime->CountDownTo(param.nextOpenTime, {this, [this] {
        ShowBonus();
        GetParam<Param>().timeEnd();
    }});
}

void InvenExpandStoreItem::OnRefresh() {
    const Param& param = GetParam<Param>();
    currentQuantity->text = param.currentQuantity;
    room->text = Format("{0:N0}", param.room);
    increasedQuantity->text = Format("{0:N0}", param.increasedQuantity);
    for (const auto& part : growth) part->SetActive(!param.isPriceMax);
    cardCount->text = Format("{0:N0} / {1:N0}", param.cardCount, param.room);
    cardGauge->fillAmount = Clamp01(float(param.cardCount) / float(std::max(param.room, 1)));
    roomGauge->fillAmount = Clamp01(float(param.room) / float(std::max(param.mostRoom, 1)));
}

}
