#include "features/lobby/MessageAssist.h"

#include "features/goods/ads/ADAssist.h"
#include "features/goods/ads/ADControl.h"
#include "features/goods/ads/AdTimeAssist.h"
#include "features/lobby/messages/MessageListPopup.h"

namespace kestrava {

/// None once it is ready.
static std::optional<TimeSpan> WaitForBonus() {
    const TimeSpan wait = ADControl::TimeToWait(ADType::Message);
    const bool isReady = wait <= TimeSpan();
    ADControl::IsAdEnable.at(size_t(ADType::Message)) = isReady;
    return isReady ? std::nullopt : std::optional(wait);
}

bool MessageAssist::IsBonusOffered() const { return ADControl::IsOn(ADType::Message); }

void MessageAssist::RefreshAdButton() { list_->RefreshAdButton(WaitForBonus()); }

void MessageAssist::OnClickedAd() {
    constexpr int questionPopup = 16;
    StepAside();
    if (WaitForBonus()) return AdTimeAssist::Open(ADType::Message, Answer(&MessageAssist::RefreshAdButton));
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
