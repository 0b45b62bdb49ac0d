#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/cards/CardItem.h"

namespace kestrava {

class ThemeExchangePopup;

/// Spends a theme changer on a card: the server draws another theme of its artist. The caller gets the card that the
/// player has in the end, or none when the player has not gone into it.
class ThemeExchangeAssist : public PopupAssist<ThemeExchangeAssist, Ptr<CardItem>> {
public:
    static void Open(const Ptr<CardItem>& card, Callback callback) {
        Start(std::move(callback), &ThemeExchangeAssist::Begin, card);
    }

private:
    void Begin(const Ptr<CardItem>& card);
    void OnConfirmed(bool isOk);
    void Exchange();
    void OnExchanged(int code, const Ptr<CardItem>& card);
    void OnPopupClosed(bool isOk);

    void Tell(int notice);
    void OfferStore();
    void OnStoreAnswered(bool isOk);
    void OnNoticeClosed();

    Ptr<CardItem> targetCardItem_;
    Ref<ThemeExchangePopup> popup_;
};

}
