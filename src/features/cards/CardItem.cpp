#include "features/cards/CardItem.h"

#include "features/shared/ViewData.h"
#include "orrery/base/text/Format.h"
#include "world/schema/Enhancing.h"

namespace kestrava {

namespace {

using GradeBonuses = Storage<int16_t, CardGradeBonusData>;
using SellPrices = Storage<int16_t, CardSellData>;

int SortIndexOf(const CardEntry& card) {
    if (card.IsMaterial()) return 0;
    return card.GroupIndex * 10'000 + (card.Theme ? card.Theme->Index() : 0) * 100 + card.ArtistIndex();
}

}

CardItem::CardItem(Ptr<Record> record) : Card(CardControl::Find(record->cardID)), SortCardIndex(SortIndexOf(*Card)) {
    SetAccount(std::move(record));
}

CardItem::CardItem(Ptr<CardEntry> card, CardGrade grade, int level)
    : Card(std::move(card)), SortCardIndex(SortIndexOf(*Card)) {
    SetAccount(New<Record>(Record{.level = int16_t(level), .cardID = Card->Code(), .grade = grade}));
}

Ptr<CardItem> CardItem::From(const Ptr<Record>& record) {
    if (!record) return nullptr;
    const auto grade = int16_t(record->grade);
    if (CardControl::Find(record->cardID) && GradeBonuses::Contains(grade) && SellPrices::Contains(grade))
        return New<CardItem>(record);
    Log::Warning(Format("left out the card {0}: the tables lack the code {1} or the grade {2}", record->objectID,
                        record->cardID, grade));
    return nullptr;
}

void CardItem::SetAccount(Ptr<Record> record) {
    Raw = std::move(record);
    IntensifyCode = Enhancing::CodeOf(int(Grade()), Level());
    const auto bonus = GradeBonuses::Find(int16_t(Grade()));
    CardGradeBonusValue = bonus ? bonus->gradeValue : 0;
    const auto sale = SellPrices::Find(int16_t(Grade()));
    SellPrice = sale ? sale->price : 0;
}

Ptr<CardBalanceData> CardItem::FindBalanceData() const {
    return Storage<int16_t, CardBalanceData>::Find(int16_t(Enhancing::BalanceCode(int(Grade()), Level())));
}

void CardItem::ExtractLargeImagePath(PathList& paths) const {
    if (!IsMaterialCard()) ViewData::ExtractLargeImagePath(paths, *Card, Grade());
}

void CardItem::ExtractSmallImagePath(PathList& paths) const { ViewData::ExtractSmallImagePath(paths, *Card, Grade()); }

int CardItem::Compare(const CardItem& left, const CardItem& right) {
    const auto worth = [](const CardItem& card) {
        return std::tuple(card.Grade(), card.Level(), card.Score(), card.Energy());
    };
    if (worth(left) != worth(right)) return worth(left) > worth(right) ? -1 : 1;
    return (left.ObjectID() > right.ObjectID()) - (left.ObjectID() < right.ObjectID());
}

std::string CardItem::ToString() const {
    return Format("[CardItem: ObjectID={0}, CardID={1}, Energy={2}, Score={3}, Grade={4}, Level={5}, ThemeLevel={6}]",
                  ObjectID(), CardID(), Energy(), Score(), LetterOf(Grade()), Level(), ThemeLevel);
}

std::string LetterOf(CardGrade grade) {
    return grade >= CardGrade::C && grade <= CardGrade::R ? std::string(1, "CBASR"[int(grade)]) : "";
}

}
