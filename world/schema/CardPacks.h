/*
 * Sorts card packs by PaymentCategory into premium packs and packs of a year, and derives from the
 * two whether a pack is paid in diamonds.
 */
#pragma once

#include "world/schema/Enumerations.h"

namespace kestrava {

constexpr bool IsPremiumPack(PaymentCategory pack) {
    using enum PaymentCategory;
    // The ranges compare enumerator values, so a new category counts as premium if its value falls
    // between a range's ends.
    return pack == CARD_PACK_PREMIUM || pack == AD_CARD_PACK_PREMIUM ||
           (pack >= CARD_PACK_PREMIUM_5 && pack <= CARD_PACK_PREMIUM_30) ||
           (pack >= LIMITED_CARD_PACK_PREMIUM && pack <= LIMITED_CARD_PACK_PREMIUM_30);
}

constexpr bool IsPackOfAYear(PaymentCategory pack) {
    using enum PaymentCategory;
    return (pack >= CARD_PACK_YEAR_2015 && pack <= CARD_PACK_YEAR_2018) ||
           (pack >= CARD_PACK_YEAR_2019 && pack <= CARD_PACK_YEAR_2030);
}

/// The other packs cost rhythm points.
constexpr bool CostsDiamonds(PaymentCategory pack) { return IsPremiumPack(pack) || IsPackOfAYear(pack); }

}
