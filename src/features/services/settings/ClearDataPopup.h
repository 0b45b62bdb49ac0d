#pragma once

#include "features/services/settings/CacheClearPopup.h"

namespace kestrava {

/// Asks before the cache is cleared, and tells how large it is. Opened without a size, it does the clearing itself.
class ClearDataPopup : public CacheClearPopup {
public:
    struct Params : Popup::Params {
        int64_t clearMemorySize = 0;
    };

    Bound<GameObject> memoryBase{this, "memoryBase"};
    Bound<Text> clearMemoryText{this, "clearMemoryText"};

    static std::string GetMemorySize(int64_t bytes);  // "12 MB"

protected:
    void OnBuildContents() override;
    bool OnClickOverride(GameObject& clicked) override;
};

}
