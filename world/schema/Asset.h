#pragma once

#include "orrery/base/data/Record.h"
#include "world/schema/Enumerations.h"

// What the rows of all tables share. In a row, names and descriptions that are numbers are codes of `LocaleData`,
// icons are codes of `ExtraResourceData`, and pictures and sounds are addresses. A text or list that the table
// leaves out is empty. Of a `KR` and `US` pair, the first is for Traditional Chinese, the second for all others.

namespace kestrava {

using orrery::Keyed;
using orrery::Numbered;

/// A row with a 16-bit key.
struct IAsset {
    int16_t code = 0;
    int16_t Key() const { return code; }
    RECORD(code)
};

/// A row with a 32-bit key. The tables that are packed with the game call it "code".
struct IAsset32 {
    int32_t code32 = 0;
    int32_t Key() const { return code32; }
    RECORD(Keyed(code32, "code32", "code"))
};

/// A row with a 64-bit key.
struct IAsset64 {
    int64_t code64 = 0;
    int64_t Key() const { return code64; }
    RECORD(Keyed(code64, "code64", "code"))
};

/// A row with a text for its key.
struct IAssetStr {
    std::string codeStr;
    const std::string& Key() const { return codeStr; }
    RECORD(Keyed(codeStr, "codeStr", "code"))
};

/// When a row is shown or sold, in Unix milliseconds. Without a value the period is open at that end; 0 is a value.
struct ITiming {
    std::optional<int64_t> timeStartAt, timeEndAt;
};

/// Rows with a smaller index are shown first.
struct ISorted {
    int16_t index = 0;
};

/// Something that is sold.
struct IStoreAsset : IAsset, ITiming {
    int quantity = 0, bonusQuantity = 0;
    RECORD_EXTENDS(IAsset, quantity, bonusQuantity, timeStartAt, timeEndAt)
};

/// Something that is sold in a list.
struct IOrderedStoreAsset : IStoreAsset, ISorted {
    RECORD_EXTENDS(IStoreAsset, index)
};

/// Something that is paid in a currency of the game.
struct IOrderedStoreGameMoneyAsset : IOrderedStoreAsset {
    int price = 0;
    RECORD_EXTENDS(IOrderedStoreAsset, price)
};

/// Something that is paid in money.
struct IOrderedStoreRealMoneyAsset : IOrderedStoreAsset {
    std::string sku;  // its name in the platform's store
    std::optional<Channel> targetDevice;
    double price = 0;
    std::optional<double> analyticsPrice;
    RECORD_EXTENDS(IOrderedStoreAsset, sku, targetDevice, price, analyticsPrice)
};

}
