#pragma once

#include "app/view/popups/PopupAssist.h"

#include <functional>

namespace kestrava {

/// Asks, and then deletes the songs, pictures and live themes that come again by themselves when they are needed.
/// It answers whether it has.
class ClearDataAssist : public PopupAssist<ClearDataAssist, bool> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &ClearDataAssist::Measure); }

    static AssetControl::FileList CachedFiles();

private:
    void WaitFor(std::function<void()> work, Delegate<void()> then);
    void Measure();
    void Ask(int64_t size);
    void OnAnswered(bool clears);
};

}
