#pragma once

#include "server/calls/Call.h"

namespace serving {

/// The row that the first parameter names, when it is sold now.
template <class Row>
const Row& OnSale(Call& call) {
    const Row* const row = call.content.Find<Row>(call.Param<int16_t>(0));
    Require(row, Code::NOT_EXIST_PRODUCT);
    Require(Content::IsOpen(*row, call.now), Code::NOT_AVAILABLE_PRODUCT);
    return *row;
}

// The tables name the currency of a price in two ways. What costs anything else, such as money, is not sold here.

inline Currency CurrencyOfType(int64_t paymentType) {
    constexpr int diamonds = 1, rhythmPoints = 3, coins = 65;
    if (paymentType == diamonds) return Currency::Diamond;
    if (paymentType == rhythmPoints) return Currency::RhythmPoint;
    Require(paymentType == coins, Code::NOT_AVAILABLE_PRODUCT);
    return Currency::Coin;
}

inline Currency CurrencyOfCategory(int category) {
    if (PaymentCategory(category) == PaymentCategory::DIAMOND) return Currency::Diamond;
    if (PaymentCategory(category) == PaymentCategory::RHYTHM_POINT) return Currency::RhythmPoint;
    Require(PaymentCategory(category) == PaymentCategory::TOLVANCOIN, Code::NOT_AVAILABLE_PRODUCT);
    return Currency::Coin;
}

}
