#include "features/cardbook/CardBookControl.h"

#include "client/commands/Cards.h"
#include "features/cards/CardItem.h"
#include "features/goods/ProvideControl.h"
#include "foundation/BusKeys.h"
#include "orrery/base/files/Preferences.h"

namespace kestrava {

namespace {

CardBookControl::Callback SucceedingAnyway(CardBookControl::Callback callback) {
    return [callback](int code) {
        if (code != ResponseCode::OK) Log::Warning("the card book has refused new cards with " + std::to_string(code));
        callback(ResponseCode::OK);
    };
}

void AnnounceNewCards() {
    CardBookBus::Notify(BusKey::CardBookCardNew, false);
    for (const auto key : {BusKey::CardBookCollection, BusKey::CardBookBestCard, BusKey::CardBookFavoriteGroup})
        CardBookBus::Notify(key, true);
}

}

void CardBookControl::RegistWithProvideList(const Rewards& provideList, Callback callback, const std::string& tag,
                                            bool ignoreGradeup) {
    Cards cards;
    for (const auto& goods : provideList)
        if (goods && (tag.empty() || goods->tag == tag))
            std::ranges::copy(ProvideControl::CollectCards(ProvideControl::Data(goods)), std::back_inserter(cards));
    Regist(cards, SucceedingAnyway(std::move(callback)), ignoreGradeup, false);
}

void CardBookControl::RegistCard(const Ptr<CardItem>& card, Callback callback) {
    Regist({card}, SucceedingAnyway(std::move(callback)), false, true);
}

void CardBookControl::RegistWithCardItemMap(const CardMap& map, Callback callback, bool ignoreGradeup) {
    Cards cards;
    for (const auto& [objectID, card] : map) cards.push_back(card);
    Regist(cards, std::move(callback), ignoreGradeup, true);
}

void CardBookControl::Regist(const Cards& cards, Callback callback, bool ignoreGradeup, bool isItemMap) {
    const auto succeed = [=] {
        // What was collected before this sign-in, on whatever device, is no news.
        if (ignoreGradeup && isItemMap)
            for (const auto& page : MyInfo->Pages()) page->IsGradeup = false;
        callback(ResponseCode::OK);
    };
    const Cards extracted = ExtractCardItemMap(cards);
    if (extracted.empty()) return succeed();

    std::vector<int64_t> objectIDs;
    for (const auto& card : extracted) objectIDs.push_back(card->ObjectID());
    CardBook::regist([=](const NetworkHandler& handle, const Records<CardBookThemePointData>& points) {
        if (!handle.isSucceed()) return callback(handle.code());
        AddCardList(extracted, ignoreGradeup);
        RefreshGroupThemePoint(*MyInfo, points);
        CheckCardGroupNewMark();
        CheckCollectionNewMark();
        AnnounceNewCards();
        succeed();
    }, objectIDs);
}

/// Of several that are the same card, the one of the best grade.
CardBookControl::Cards CardBookControl::ExtractCardItemMap(const Cards& cards) {
    OrderedMap<int16_t, Ptr<CardItem>> best;
    for (const auto& card : cards) {
        if (!card || !ExtractCardItem(*card)) continue;
        Ptr<CardItem>& kept = best[card->Card->Code()];
        if (!kept || kept->Grade() < card->Grade()) kept = card;
    }
    Cards extracted;
    for (const auto& [code, card] : best) extracted.push_back(card);
    return extracted;
}

/// Whether the book has a slot for it that it would improve. There is none for a material card.
bool CardBookControl::ExtractCardItem(const CardItem& card) {
    const auto page = GetGroupItem(MyInfo->GroupList, card.Card->model->group);
    const auto theme = page ? page->FindTheme(card.Card->model->theme) : nullptr;
    const auto slot = theme ? theme->SlotOf(*card.Card) : nullptr;
    return slot && (!slot->IsVaild() || slot->Grade() < card.Grade());
}

void CardBookControl::AddCardList(const Cards& cards, bool ignoreGradeup) {
    bool isRegraded = false;
    for (const auto& card : cards) {
        const auto page = GetGroupItem(MyInfo->GroupList, card->Card->model->group);
        if (!page) continue;
        const CardGrade before = page->GetGrade(true);
        page->AddCard(*card);
        page->RefreshSetup(true, ignoreGradeup);
        isRegraded |= page->GetGrade(true) != before;
        page->RefreshCount();
        page->RefreshTime();
    }
    if (isRegraded) Preferences::Save();
    MyInfo->RefreshBestCard(true);
    MyInfo->RefreshMaxCount();
    MyInfo->RefreshCount();
}

}
