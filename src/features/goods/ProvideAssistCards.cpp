#include "features/goods/ProvideAssist.h"

#include "data/ExtraResourceControl.h"
#include "features/cards/InventoryControl.h"
#include "features/goods/PaymentCategoryControl.h"
#include "features/goods/ProvideControl.h"
#include "features/lobby/MessageControl.h"
#include "features/services/TrackingControl.h"
#include "features/shared/ViewData.h"
#include "orrery/base/Random.h"

namespace kestrava {

namespace {

/// The tutorial's pack goes on stage without a question.
constexpr const char* tutorialPackTag = "tutorialNormalCardPack30";

bool IsTutorialPack(const std::string& tag) { return tag.find(tutorialPackTag) != tag.npos; }

CardGetPopup::TYPE OpeningOf(PaymentCategory category) {
    if (PaymentCard::IsCardPackNormal(category) || category == PaymentCategory::CARD_PACK_MATERIAL)
        return CardGetPopup::TYPE::Normal;
    return PaymentCard::IsPaymentTypePremiumCardPack(category) ? CardGetPopup::TYPE::Premium : CardGetPopup::TYPE::One;
}

/// A normal pack is torn open, so it is a single one even where the store shows a heap of them.
Ptr<DownloadPath> PictureOf(const CardRaw& raw) {
    if (!raw.iconPath || OpeningOf(raw.PaymentCat) != CardGetPopup::TYPE::Normal) return raw.iconPath;
    const Ptr<DownloadPath> single = ExtraResourceControl::FindPath(int(ProvideControl::CARDPACK_ICON::Normal1));
    return single ? single : raw.iconPath;
}

}

void ProvideAssist::OpenCard() {
    const Provide& totals = Totals();
    cards_.clear();
    packsLeft_ = totals.CardPack.size();
    for (const auto* list : {&totals.CardPack, &totals.NormalCardSheet, &totals.PremiumCardSheet,
                             &totals.SuperCardSheet, &totals.SpecialCardSheet, &totals.EventCardSheet})
        cards_.insert(cards_.end(), list->begin(), list->end());
    NextCards();
}

void ProvideAssist::NextCards() {
    if (cards_.empty()) return EndCards();
    if (packsLeft_ == 0 || !IsTutorialPack(grant_->tag)) return LoadCards();
    ShowLoading();
    InventoryControl::AutoEquipCard(cards_.front().CardItems, Answer(&ProvideAssist::LoadCards));
}

void ProvideAssist::LoadCards() {
    AssetControl::PathList paths;
    for (const Ptr<CardItem>& card : cards_.front().CardItems) card->ExtractLargeImagePath(paths);
    AssetControl::AddPathSafe(paths, PictureOf(cards_.front()));
    LoadPictures(paths, &ProvideAssist::OpenCardGetPopup);
}

void ProvideAssist::OpenCardGetPopup() {
    const CardRaw& raw = cards_.front();
    const auto params = New<CardGetPopup::Params>();
    params->icon = Info().icon;
    params->title = Info().title;
    params->message = Info().message;
    for (const Ptr<CardItem>& card : raw.CardItems)
        params->itemParams.push_back(ViewData::GetLargeCardViewData(card, card->Card->Artist));
    if (packsLeft_ > 0) Random::Shared().Shuffle(params->itemParams);
    params->isMaterialCard = raw.PaymentCat == PaymentCategory::CARD_PACK_MATERIAL;
    params->isForDeck = !InventoryControl::BetterCards(raw.CardItems).empty();
    params->iconPath = PictureOf(raw);
    params->cardKind = raw.CardRawProductName;
    params->itemType = OpeningOf(raw.PaymentCat);
    params->preEquip = packsLeft_ > 0 && IsTutorialPack(grant_->tag);

    const std::string kind = params->preEquip ? tutorialPackTag : params->cardKind;
    TrackingControl::TrackEvent("08_connecting", "CardPackOpen", {kind}, {{"total_value", 1}, {kind, 1}});
    const bool holdsManyPictures = params->itemType != CardGetPopup::TYPE::One;
    Own(ViewControl::OpenPopup("Custom/Popup_Card_Get", params, OnClosed(&ProvideAssist::OnCardsSeen), {}, {},
                               holdsManyPictures));
}

void ProvideAssist::OnCardsSeen(const CardGetPopup::Result& result) {
    const CardItems seen = std::move(cards_.front().CardItems);
    cards_.pop_front();
    if (packsLeft_ > 0) --packsLeft_;
    if (!result.isEquip) return NextCards();
    ShowLoading();
    InventoryControl::AutoEquipCard(seen, Answer(&ProvideAssist::NextCards));
}

void ProvideAssist::EndCards() {
    if (std::exchange(MessageControl::IsNewInventoryFullMessage, false))
        Own(ViewControl::OpenInventoryFullPopup(Answer(&ProvideAssist::EndCards)));
    else if (Totals().CardPack.empty()) OpenGradeUps();
    else AddTask(RemoveUnused());
}

// The popup of a pack lets go of its pictures first.
Task ProvideAssist::RemoveUnused() {
    co_yield EndOfFrame();
    OpenGradeUps();
}

void ProvideAssist::OpenGradeUps() {
    ViewControl::OpenCardBookGradeupPopup(Answer(&ProvideAssist::NextKind), Info().gradeUp);
}

}
