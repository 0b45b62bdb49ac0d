#include "data/texts/WordFilterControl.h"

#include "foundation/containers/Storage.h"
#include "world/schema/AppRows.h"

namespace kestrava {

void WordFilterControl::Open() {
    Close();
    isOpened_ = true;
    for (const Ptr<WordFilterData>& row : Storage<int16_t, WordFilterData>::Values()) words_.push_back(row->keyword);
}

void WordFilterControl::Close() {
    isOpened_ = false;
    words_.clear();
}

}
