#pragma once

#include "features/cards/CardItem.h"

namespace kestrava {

/// Which of the player's cards the inventory lists, and in which order.
struct CardListing {
    enum class EXTRACT_TYPE { All, Artist, Material };
    enum class SORT_TYPE { LowGrade, HighGrade, Newest };

    /// One of the choices that are kept for each player.
    struct Switch {
        const char* key;

        bool IsOn() const;
        void Set(bool isOn) const;
    };

    static constexpr Switch IsSortGroup{"asefygacbgfyawef"};       // only the selected group
    static constexpr Switch IsSortIntensify{"vawevfawyugcfawku"};  // the same among materials
    static constexpr Switch IsSortMaterial{"mjyhgrfeduyhpolx"};    // material cards first, instead of last
    static constexpr Switch IsSortLock{"jwduffkwamradwdw"};        // locked cards first
    static SORT_TYPE SortType();
    static void SetSortType(SORT_TYPE type);

    CardItems List() const;

    EXTRACT_TYPE type = EXTRACT_TYPE::All;
    bool isGroup = false;
    Ptr<ArtistEntry> artist;
    Ptr<CardItem> selected;  // it is not among its artist's other cards, nor among its own materials

private:
    bool Wants(const CardItem& card) const;
    bool ServesAsMaterial(const CardItem& card) const;
};

/// Which of the listed cards go when the player sells many at once.
struct BundleRule {
    static constexpr size_t mostCards = 100;

    bool Fits(const CardItem& card) const;
    CardItems Select(const CardItems& listed) const;  // the first that fit

    CardGrade maxGrade = CardGrade::C;
    bool limitedTheme = false;
    int maxLevel = 1;
};

}
