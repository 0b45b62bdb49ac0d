#pragma once

#include "app/view/popups/PopupAssist.h"

namespace kestrava {

/// Asks, and then deletes the songs, pictures and live themes that come again by themselves when they are needed.
/// It answers whether it has.
class ClearDataAssist : public PopupAssist<ClearDataAssist, bool> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &ClearDataAssist::Ask); }

    static AssetControl::FileList CachedFiles();

private:
    void Ask();
    void OnAnswered(bool clears);
};

}
