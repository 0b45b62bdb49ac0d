#pragma once

#include "foundation/Prelude.h"
#include "world/schema/Enumerations.h"

#include <unordered_map>

namespace kestrava {

struct CommonData;

/// The terms of the star league: fees, free plays and each day's bonus.
class CommonControl {
public:
    static void Open();
    static void Close();
    static bool IsOpened() { return isOpened_; }

    static Ptr<CommonData> Find(CommonCodes code);
    // Empty or 0 for what is not there, also for an index beyond the five.
    static std::string GetString(CommonCodes code, int index);
    static int GetValue(CommonCodes code, int index);

private:
    static inline bool isOpened_ = false;
    static inline std::unordered_map<int, Ptr<CommonData>> map_;
};

}
