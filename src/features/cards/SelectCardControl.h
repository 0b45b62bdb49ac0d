#pragma once

#include "features/cards/CardControl.h"

namespace kestrava {

/// A ticket of one kind and grade, for which the player chooses a card or a group.
class SelectCardEntry : public TableEntry<SelectCardData> {
public:
    explicit SelectCardEntry(Ptr<SelectCardData> row);

    // Of the cards that it grants.
    CardGrade Grade() const { return CardGrade(model->grade); }
    int Level() const { return model->level; }
    const std::string& CardData() const { return model->cardData; }  // its kind
    int64_t StartAt() const { return model->timeStartAt.value_or(0); }
    int64_t EndAt() const { return model->timeEndAt.value_or(0); }
    bool WithinPeriod() const;
    std::string Name() const;  // as in the store

    const Ptr<DownloadPath> ProductImagePath;
    CardControl::CardList CardList;  // those of its groups, whether they can be chosen now or not
    bool IsReadable = true;
};

/// The tickets. A player's ticket is named by its category and a code: 0 is grade R, 1 S, 2 A, 3 B, any other C.
class SelectCardControl : public TableControl<SelectCardEntry> {
public:
    static Ptr<SelectCardEntry> Find(PaymentCategory category, int code);
    static std::string_view ConvertetCardDataName(PaymentCategory category);
    static CardGrade ConverterCodeToGrade(int code);
};

}
