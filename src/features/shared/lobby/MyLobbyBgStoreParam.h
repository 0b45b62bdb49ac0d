#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/Color.h"
#include "orrery/draw/Skin.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// What a store, a purchase or a reward shows of a backdrop.
struct MyLobbyBgStoreParam {
    enum class ITEM_TYPE { Normal, Limited, Event, Free };
    enum class SELL_TYPE { Diamond = 1, RhythmPoint, ArenaCoin, None };
    enum class OPEN_TYPE { STORE, STORE_BUY, REWARD };

    std::string bgName, sellName;
    int64_t startAt = 0, endAt = 0;  // Unix milliseconds; below 1 there is no end
    Ptr<DownloadPath> bgPath;
    ITEM_TYPE itemType{};
    SELL_TYPE sellType = SELL_TYPE::None;
    std::string price;
    bool canPay = true;
    Skin cashIcon;
    Color bgColor, titleColor;
    OPEN_TYPE openType{};
    bool haveState = false, usingState = false, newitem = false;
    std::string haveName, usingName, eventName;
    int16_t storeCode = -1;  // not its place in the list, which another store may sort meanwhile
    Delegate<void(int16_t storeCode)> onClickListener;
};

}
