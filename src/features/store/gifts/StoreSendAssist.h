#pragma once

#include "app/view/popups/PopupAssist.h"

namespace kestrava {

class InputPopup;
class StoreSendPopup;
struct User;

/// A product as a gift, which always costs diamonds.
struct StoreGift {
    enum class TYPE { RhythmPoint, Headphone, CardPack };

    TYPE type{};
    Ptr<DownloadPath> productPath;
    int16_t code = 0;
    int price = 0, quantity = 0;
    std::string eventCode, analyticsData;
    Ptr<DownloadPath> packPath;  // of a card pack without a picture of its own
};

/// Sends a product to another player. The caller learns whether the diamonds were too few to begin.
class StoreSendAssist : public PopupAssist<StoreSendAssist, bool> {
public:
    static void Open(const StoreGift& gift, Callback callback) {
        Start(std::move(callback), &StoreSendAssist::Begin, gift);
    }

private:
    void Begin(const StoreGift& gift);
    void FindRecipient();
    void OnFound(int code, const Ptr<User>& user);
    void Send();
    void OnSent(int code);
    void ShowResult();
    void OpenRefusal(const std::string& message, Delegate<void()> closed);
    void Finish() { Complete(false); }

    StoreGift gift_;
    Ref<StoreSendPopup> popup_;
    Ptr<User> otherUser_;
};

}
