#include "features/store/ArtistPackAssist.h"

#include "data/ExtraResourceControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/ArtistPackDataControl.h"
#include "features/cardbook/GroupControl.h"
#include "features/goods/ProvideControl.h"
#include "features/goods/store/ArtistStoreDataControl.h"
#include "features/goods/store/StoreControl.h"
#include "features/services/TrackingControl.h"
#include "features/shared/goods/StoreBuyPopup.h"
#include "features/store/Checkout.h"
#include "features/store/StorePopup.h"
#include "orrery/base/text/Format.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

namespace {

struct PackCurrency {
    int icon;  // among the extra resources
    const char* spendEvent;
};
const std::map<ArtistPaymentType, PackCurrency> packCurrencies{
    {ArtistPaymentType::Dia, {608, "useDia"}},
    {ArtistPaymentType::RhythmPoint, {609, "useRP"}},
    {ArtistPaymentType::ArenaCoin, {611, "useArenacoin"}},
    {ArtistPaymentType::TolvanCoin, {610, "useTolvanCoin"}},
};

Ptr<ArtistPackItemParams> OfferOf(const ArtistStoreEntry& row) {
    const auto group = GroupControl::Find(row.Group());
    const auto pack = ArtistPackDataControl::Find(row.ArtistPackID());
    const auto offer = New<ArtistPackItemParams>(ArtistPackItemParams{
        .code = row.Code(),
        .orderIndex = row.OrderIndex(),
        .startAt = row.model->timeStartAt.value_or(0),
        .endAt = row.model->timeEndAt.value_or(0),
        .purchased = row.Purchased,
        .artistPackID = row.ArtistPackID(),
        .group = row.Group(),
        .groupOrderIndex = group ? group->OrderIndexAlphabet() : 0,
        .productImagePath = row.ProductImagePath(),
        .productName = LocaleControl::GetString(row.model->productName),
        .voiceOn = pack && pack->VoiceUse(),
        .signOn = pack && pack->SignatureUse(),
        .badgeType = row.BgdgeIconType(),
    });
    offer->isShow = offer->HasStarted();
    offer->UpdatePeriod();

    offer->canPay = Checkout::PayCheck(StoreControl::PriceOf(row)) == ResponseCode::OK;
    if (row.PaymentType() == ArtistPaymentType::Free) offer->notPriceText = LocaleControl::GetString(181500006);
    else offer->priceText = Format("{0:N0}", row.Price());
    if (row.PaymentType() == ArtistPaymentType::Cash) offer->priceSymbolText = LocaleControl::GetString(62503013);
    if (const auto currency = packCurrencies.find(row.PaymentType()); currency != packCurrencies.end())
        offer->priceIconImagePath = ExtraResourceControl::FindPath(currency->second.icon);
    return offer;
}

}

const ArtistPackAssist::ParamList& ArtistPackAssist::SetParams(int menuID, CodeHandler onBuy,
                                                               Delegate<void(int16_t, ArtistPackPlace)> onDetail,
                                                               CodeHandler onEquip) {
    artistPackItemList.clear();
    for (const auto& [code, row] : ArtistStoreDataControl::Map()) {
        if (code < 0 || row->model->storeMenuID != menuID) continue;
        const auto& offer = artistPackItemList.emplace_back(OfferOf(*row));
        offer->onClickListener = onBuy;
        offer->onClickDetailListener = onDetail;
        offer->onClickEquipListener = onEquip;
    }
    std::ranges::stable_sort(artistPackItemList, {}, &ArtistPackItemParams::orderIndex);
    return artistPackItemList;
}

Ptr<ArtistPackItemParams> ArtistPackAssist::GetParam(int code) {
    const auto found = std::ranges::find(artistPackItemList, code, &ArtistPackItemParams::code);
    return found == artistPackItemList.end() ? nullptr : *found;
}

int ArtistPackAssist::GetDisplayItemCount() {
    return int(std::ranges::count(artistPackItemList, true, &ArtistPackItemParams::isShow));
}

void ArtistPackAssist::Close() {
    if (Instance()) Instance()->Complete();
    artistPackItemList.clear();
}

void ArtistPackAssist::OnItemBuyPopup(int16_t code, const Ref<StorePopup>& storePopup, Callback callback) {
    Start(std::move(callback), &ArtistPackAssist::Begin, code, storePopup);
}

void ArtistPackAssist::Begin(int16_t code, const Ref<StorePopup>& storePopup) {
    constexpr int notForSale = 2062;
    storePopup_ = storePopup;
    row_ = ArtistStoreDataControl::FindData(code);
    offer_ = GetParam(code);
    if (!row_ || !offer_) return Complete();
    if (row_->PaymentType() != ArtistPaymentType::Free) {
        AssetControl::PathList pictures;
        AssetControl::AddPathSafe(pictures, offer_->productImagePath);
        return LoadPictures(pictures, &ArtistPackAssist::Ask);
    }
    HideUntilShown(storePopup_);
    Own(ViewControl::OpenLocalePopup(notForSale, Answer(&ArtistPackAssist::Finish)));
}

void ArtistPackAssist::Ask() {
    HideUntilShown(storePopup_);
    Own(ViewControl::OpenStoreBuyPopup(StoreBuyType::ArtistPack, nullptr, nullptr, -1, {},
                                       [this](StoreBuyParams& params) { params.artistPackItemParam = offer_; },
                                       OnClosed(&ArtistPackAssist::OnConfirmed)));
}

void ArtistPackAssist::OnConfirmed(bool isOk) {
    if (!isOk) return Finish();
    if (row_->PaymentType() == ArtistPaymentType::Cash)
        return void(Own(Checkout::OpenNotSoldPopup(Answer(&ArtistPackAssist::Finish))));
    ShowLoading();
    StoreControl::BuyArtistPack(row_, Answer(&ArtistPackAssist::OnBought));
}

void ArtistPackAssist::OnBought(int code, const Rewards& rewards) {
    if (code != ResponseCode::OK) return OpenRefusal(code);
    const int price = int(row_->Price());
    TrackingControl::TrackEvent("01_economy", packCurrencies.at(row_->PaymentType()).spendEvent, {"normal"},
                                {{"quantity", price}, {row_->model->analyticsData, price}});
    offer_->SetPurchasedState();
    DoBuyResult(rewards);
}

void ArtistPackAssist::OpenRefusal(int code) {
    constexpr int alreadyOwned = 2060;
    const auto leadOn = [this, code] {
        Finish();
        const std::optional<StoreType> tab = Checkout::TabThatHelps(code);
        if (tab && storePopup_) storePopup_->SetState(*tab);
    };
    if (code == ResponseCode::ALEADY_HAVE_ARTIST_PACK)
        Own(ViewControl::OpenLocalePopup(alreadyOwned, Answer(&ArtistPackAssist::Finish)));
    else Own(Checkout::OpenBuyResultPopup(code, Answer(leadOn)));
}

void ArtistPackAssist::DoBuyResult(const Rewards& rewards) {
    ProvideControl::Param param = ProvideControl::Param::Of({.title = 64000008, .ok = 21700324});
    param.type = ProvideControl::TYPE::ArtistPack;
    param.isStore = true;  // it can be used at once
    param.message = FormatOrLog(LocaleControl::GetString(181500003), offer_->productName) + "/" +
                    LocaleControl::GetString(181500004);
    ProvideControl::Grant(rewards, param, Answer(&ArtistPackAssist::Finish), "buyArtistPack");
}

void ArtistPackAssist::Finish() {
    if (storePopup_) storePopup_->ArtistPackRefresh_OnlyScroll();
    Complete();
}

}
