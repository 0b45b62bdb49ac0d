#include "data/CommonControl.h"

#include "data/Storage.h"
#include "world/schema/AppRows.h"

namespace kestrava {

void CommonControl::Open() {
    Close();
    isOpened_ = true;
    for (const auto& [code, row] : Storage<int16_t, CommonData>::KeyValues()) map_[code] = row;
}

void CommonControl::Close() {
    isOpened_ = false;
    map_.clear();
}

Ptr<CommonData> CommonControl::Find(CommonCodes code) {
    const auto found = map_.find(int(code));
    return found == map_.end() ? nullptr : found->second;
}

std::string CommonControl::GetString(CommonCodes code, int index) {
    const Ptr<CommonData> row = Find(code);
    return row && size_t(index) < row->strValue.size() ? row->strValue.at(index) : "";
}

int CommonControl::GetValue(CommonCodes code, int index) {
    const Ptr<CommonData> row = Find(code);
    return row && size_t(index) < row->value.size() ? row->value.at(index).value_or(0) : 0;
}

}
