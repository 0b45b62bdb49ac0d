#include "features/lobby/MessageAssist.h"

#include "features/goods/ads/ADAssist.h"
#include "features/goods/ads/ADControl.h"
#include "features/goods/ads/AdTimeAssist.h"
#include "features/lobby/messages/MessageListPopup.h"

namespace kestrava {

bool MessageAssist::IsBonusOffered() const { return ADControl::IsOn(ADType::Message); }

void MessageAssist::RefreshAdButton() {
    ADControl::IsAdEnable[int(ADType::Message)] = ADControl::IsDue(ADType::Message);
    list_->RefreshAdButton(ADControl::TimeToWait(ADType::Message));
}

void MessageAssist::OnClickedAd() {
    constexpr int questionPopup = 16;
    StepAside();
    if (!ADControl::IsDue(ADType::Message))
        return AdTimeAssist::Open(ADType::Message, Answer(&MessageAssist::RefreshAdButton));
    ADAssist::Open(ADType::Message, questionPopup, Answer([this](bool hasWatched) {
        if (!hasWatched) return;
        StepAside();
        ADAssist::GetAdReward(ADType::Message, Answer([this] {
            MessageControl::MessageListSaveForClient();
            ShowRows();
            RefreshAdButton();
        }));
    }));
}

void MessageAssist::OnClickedAdOfferwall() {
    StepAside();
    ADAssist::Open(ADType::Offerwall, 0, Answer(&MessageAssist::RefreshAdButton));
}

}
