#pragma once

#include "features/livetheme/MyLobbyControl.h"
#include "features/shared/lobby/MyLobbyBgStroreItem.h"

namespace kestrava {

/// A backdrop that the player has just got. Its layout is "Widgets/MyLobbyRewardView".
class MyLobbyRewardView : public View {
public:
    Bound<MyLobbyBgStroreItem> item{this, "item"};

    void SetData(const MyLobbyControl::StoreRow& row) {
        item->Refresh(MyLobbyControl::GetMyLobbyBgStoreItemParm(row, MyLobbyBgStroreItem::OPEN_TYPE::REWARD));
    }
};

}
