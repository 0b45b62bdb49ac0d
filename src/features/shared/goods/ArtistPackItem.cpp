#include "features/shared/goods/ArtistPackItem.h"

#include "app/view/Pictures.h"
#include "app/view/parts/Price.h"
#include "app/view/parts/TimeLeft.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/player/UserControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<ArtistPackItem> artistPackItem{
    "ArtistPackItem",
    {
        {"OnClickBuy", &ArtistPackItem::OnClickBuy},
        {"OnClickDetail", &ArtistPackItem::OnClickDetail},
        {"OnClickEquip", &ArtistPackItem::OnClickEquip},
    },
};

bool ArtistPackItemParams::HasStarted() const { return startAt <= TimeControl::CurrentTimeMs(); }

void ArtistPackItemParams::UpdatePeriod() {
    const int64_t left = endAt - TimeControl::CurrentTimeMs();
    const bool ends = endAt >= 1 && !purchased;
    isLock = bottomOn = ends && left <= 0;
    equipOn = purchased;
    buyOn = !purchased && !isLock;
    renew = !HasStarted() || (ends && !isLock);
    bottomText = isLock ? LocaleControl::GetString(181600005) : "";
    periodText = ends && !isLock ? TimeLeft::InWords(TimeSpan::FromMilliseconds(double(left)), TimeLeft::leftWord) : "";
}

void ArtistPackItemParams::SetPurchasedState() {
    purchased = true;
    UpdatePeriod();
}

void ArtistPackItem::Refresh(Ptr<Params> params, TYPE type) {
    paramBuffer_ = std::move(params);
    type_ = type;
    Refresh();
}

void ArtistPackItem::Refresh() {
    Object().SetActive(paramBuffer_ && paramBuffer_->isShow);
    if (!IsActivate()) return;
    const Params& shown = *paramBuffer_;
    const bool isInStore = type_ == TYPE::StorePopup;

    ShowOrStandIn(*productImage, shown.productImagePath);
    productName->text = shown.productName;
    period->SetActive(!shown.periodText.empty());
    periodText->text = shown.periodText;
    voiceIcon->SetActive(shown.voiceOn);
    signIcon->SetActive(shown.signOn);
    lockIcon->SetActive(shown.isLock);
    bottomText->Object().SetActive(shown.bottomOn);
    bottomText->text = shown.bottomText;

    btnBuy.SetActive(shown.buyOn && isInStore);
    ShowLabel(*btnBuy.gameObject, shown.priceSymbolText + shown.priceText + shown.notPriceText, "gold");
    ShowAffordable(*btnBuy.gameObject, shown.canPay);
    priceIconImage->Object().SetActive(bool(shown.priceIconImagePath));
    ShowOrStandIn(*priceIconImage, shown.priceIconImagePath);
    btnEquip.SetActive(shown.equipOn && isInStore);
    RefreshUseState();
}

void ArtistPackItem::RefreshUseState() {
    const bool isUsed = paramBuffer_->purchased && paramBuffer_->artistPackID == UserControl::ArtistPackCode();
    btnEquip.SetText(LocaleControl::GetString(isUsed ? 181500002 : 181500001));
    const int shown = isUsed ? int(badgeIcon.size()) : paramBuffer_->badgeType;
    for (int type = 1; const auto& badge : badgeIcon) badge->SetActive(type++ == shown);
}

}
