#pragma once

#include "data/tables/TableControl.h"
#include "features/shared/players/NickNameParams.h"
#include "world/schema/AppRows.h"

namespace kestrava {

class SpecialUserEntry : public TableEntry<SpecialUserData> {
public:
    using TableEntry::TableEntry;

    const std::string& NicknameColor() const { return model->nicknameColor; }
    int16_t EffectCode() const { return model->effectCode; }
    Ptr<DownloadPath> ImageURL() const;
};

/// How the names of a few special players are decorated.
class SpecialUserControl : public TableControl<SpecialUserEntry> {
public:
    static NickNameParams GetNickNameParam();  // of the signed-in player
    static NickNameParams GetNickNameParam(std::string nickName, int specialUserCode);
};

}
