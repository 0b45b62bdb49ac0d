#pragma once

#include "client/records/CardRecords.h"
#include "data/tables/TableControl.h"
#include "world/schema/Enhancing.h"
#include "world/schema/Term.h"

namespace kestrava {

/// The chance and the price of enhancing a card of each grade and level with a card of each grade and level.
class CardIntensifyControl : public TableControl<TableEntry<CardIntensifyData>> {
public:
    using Item = Enhancing::Cell;

    static constexpr int MaterialIntensifyPrice = 0;  // material cards cost nothing to use

    static int16_t GetCode(CardGrade grade, int level) { return Enhancing::CodeOf(int(grade), level); }

    using TableControl::Find;
    static std::optional<Item> Find(int code, int subCode) {
        const auto row = Find(code);
        return row ? Enhancing::CellOf(*row->model, subCode) : std::nullopt;
    }
    static std::optional<Item> Find(CardGrade grade, int level, CardGrade subGrade, int subLevel) {
        return Find(GetCode(grade, level), GetCode(subGrade, subLevel));
    }
};

/// Better chances or lower prices, for a while.
class IntensifyEventEntry : public TableEntry<IntensifyEventData> {
public:
    using TableEntry::TableEntry;

    double ProbabilityRate() const { return model->probabilityRate; }
    double PriceRate() const { return model->priceRate; }
    Ptr<Term> DisplayTerm() const { return TypeUtility::ToTerm(*model, 5, -5); }
    bool IsDisplayed(DateTime now) const { return DisplayTerm()->Contains(now); }
};

/// The event of which the server has last told the lobby.
class IntensifyEventControl : public TableControl<IntensifyEventEntry> {
public:
    /// 1 stands for no change.
    static void Open(double probability, double priceRate);
};

}
