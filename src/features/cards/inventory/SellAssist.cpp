#include "features/cards/inventory/SellAssist.h"

#include "data/texts/LocalePopupControl.h"
#include "features/cards/InventoryControl.h"
#include "features/cards/ListedTexts.h"
#include "features/cards/inventory/CardListing.h"
#include "features/shared/ViewData.h"
#include "orrery/base/text/Format.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

namespace {

constexpr int conditionsPopup = 57, bundleQuestion = 58, soldNotice = 59, nothingToSellNotice = 60;
constexpr int anyLevel = 99, lowestFirst = 50203004;  // the other orders stand before it
constexpr BundleRule widestRule{CardGrade::A, true, anyLevel};
constexpr PopupTexts sellQuestion{
    .icon = 50601001, .title = 50602001, .message = 50603001, .ok = 50604001, .cancel = 50604002};

}

void SellAssist::BeginOne(const Ptr<CardItem>& card) {
    cards_ = {card};
    CardItem::PathList paths;
    card->ExtractLargeImagePath(paths);
    LoadPictures(paths, &SellAssist::AskForOne);
}

void SellAssist::AskForOne() {
    auto params = sellQuestion.ToParams<CardSellPopup::Params>();
    params.okLook = Popup::OkLook::Deletes;
    params.cardParam = ViewData::GetLargeCardViewData(cards_.front(), nullptr);
    params.price = TotalPrice();
    OpenPopup("Custom/Popup_Card_Sell", params, &SellAssist::SellOne);
}

void SellAssist::SellOne(bool isOk) {
    if (!isOk) return End();
    ShowLoading();
    InventoryControl::Sell(cards_.front(), Answer(&SellAssist::End));
}

void SellAssist::AskForConditions(const CardItems& listed) {
    if (!LocalePopupControl::Find(conditionsPopup)) return End();
    if (widestRule.Select(listed).empty()) return TellNothingToSell();
    cards_ = listed;
    OpenPopup("Custom/Popup_Card_Sell_Bundle", ListedQuestion(conditionsPopup), &SellAssist::AskForBundle);
}

void SellAssist::AskForBundle(const Ref<CardSellBundlePopup>& conditions, const Popup::Result& result) {
    if (!result.isOk) return End();
    const BundleRule rule{CardGrade(conditions->GradeIndex()), conditions->LimitedIndex() == 1,
                          conditions->LevelIndex() != 0 ? anyLevel : 1};
    const auto fitting = std::ranges::count_if(cards_, [&](const auto& card) { return rule.Fits(*card); });
    cards_ = rule.Select(cards_);
    if (cards_.empty()) return TellNothingToSell();

    Popup::Params params = ListedQuestion(bundleQuestion);
    params.message = Format(params.message, cards_.size(), Format("{0:N0}", TotalPrice()));
    if (std::cmp_less(cards_.size(), fitting))  // the list may begin with the best
        params.message +=
            "\n" + FormatOrLog(LocaleControl::GetString(bundleQuestion, LocaleType::Message, 1), fitting, cards_.size(),
                               LocaleControl::GetString(lowestFirst - int(CardListing::SortType())));
    params.okLook = Popup::OkLook::Deletes;
    OpenPopup("System/Popup_Notice_2Btn", params, &SellAssist::SellBundle);
}

void SellAssist::TellNothingToSell() {
    Own(ViewControl::OpenLocalePopup(nothingToSellNotice, Answer(&SellAssist::End)));
}

void SellAssist::SellBundle(bool isOk) {
    if (!isOk) return End();
    ShowLoading();
    InventoryControl::SellBundle(cards_, Answer(&SellAssist::OnBundleSold));
}

void SellAssist::OnBundleSold(int code) {
    if (code != ResponseCode::OK) return End();
    Own(ViewControl::OpenLocalePopupMessageFormat(soldNotice, Format("{0:N0}", TotalPrice()),
                                                  Answer(&SellAssist::End)));
}

int SellAssist::TotalPrice() const {
    int total = 0;
    for (const Ptr<CardItem>& card : cards_) total += card->SellPrice;
    return total;
}

}
