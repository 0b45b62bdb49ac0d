#pragma once

#include "features/cards/CardControl.h"
#include "features/cards/CardTuning.h"

namespace kestrava {

/// A card that a player owns, or one that is only shown. The store, the decks and the screens all hold the same one.
class CardItem {
public:
    using Record = kestrava::Card;
    using PathList = std::vector<Ptr<DownloadPath>>;

    /// Throws when the tables do not know its card.
    explicit CardItem(Ptr<Record> record);
    /// One that the server does not know: without id and values.
    CardItem(Ptr<CardEntry> card, CardGrade grade, int level);
    /// Absent, and named in the log, when the tables lack its card or its grade.
    static Ptr<CardItem> From(const Ptr<Record>& record);

    /// Takes the server's new record. The old one stays as it was, for those who still hold it.
    void SetAccount(Ptr<Record> record);

    int64_t ObjectID() const { return Raw->objectID; }
    int16_t CardID() const { return Raw->cardID; }
    CardGrade Grade() const { return Raw->grade; }
    int Level() const { return Raw->level; }
    int Score() const { return Raw->score; }
    int Energy() const { return Raw->energy; }
    bool IsEquip() const { return Raw->isEquip; }
    bool IsLock() const { return Raw->isLock; }

    bool IsRCard() const { return Grade() == CardGrade::R; }
    bool IsMaxLevel() const { return Level() >= (IsRCard() ? CardTuning::MaxRCardLevel : CardTuning::MaxCardLevel); }
    bool IsReflection() const { return Grade() > CardGrade::B; }
    bool IsMaterialCard() const { return Card->IsMaterial(); }
    bool IsUnAvailableCard() const { return Card->GroupCode() == CardTuning::NotAvailableGroupCode; }
    int StatSummary() const { return Score() + Energy(); }
    Ptr<CardBalanceData> FindBalanceData() const;

    // Add the pictures that its face will need.
    void ExtractLargeImagePath(PathList& paths) const;
    void ExtractSmallImagePath(PathList& paths) const;

    /// Negative when `left` is the better one, or the older of two equal ones.
    static int Compare(const CardItem& left, const CardItem& right);
    std::string ToString() const;

    Ptr<Record> Raw;
    const Ptr<CardEntry> Card;
    int16_t IntensifyCode = -1;
    float CardGradeBonusValue = 0;
    int SellPrice = 0;
    bool IsMaterial = false;  // it is chosen to enhance another
    const int SortCardIndex;  // by group, theme and artist
    bool IsNew = false;
    int ThemeLevel = 0;  // of its theme in its deck
};

using CardItems = std::vector<Ptr<CardItem>>;

/// "C" to "R"; empty for what is no grade.
std::string LetterOf(CardGrade grade);

}
