#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/cards/enhance/MaterialChoice.h"

namespace kestrava {

class CardIntensifyPopup;

enum class IntensifyResult {
    None,           // nothing has changed
    Refresh,        // materials were used up
    MaxLevel,       // and the card is at its last level now
    NotEnough = 4,  // of rhythm points
};

/// One try to enhance a card or to raise its grade, from the player's confirmation to the card book's news.
class IntensifyAssist : public PopupAssist<IntensifyAssist, IntensifyResult> {
public:
    using RESULT = IntensifyResult;

    struct Params {
        Ptr<CardItem> selectedCardItem;
        CardItems materialCardItemList;
        MaterialChoice::Estimate estimate;
        InventoryControl::EventRates rates;
    };

    static void Open(Params params, Callback callback) { Start(std::move(callback), &IntensifyAssist::Begin, params); }
    static void Close();

private:
    void Begin(const Params& params);
    void OpenStage();
    void Request();
    void OnAnswered(int code, const std::vector<CardIntensifyResult>& results);
    void OnStageClosed();

    Params param_;
    CardItem::Record before_;
    Ref<CardIntensifyPopup> popup_;
    bool hasChanged_ = false;
};

}
