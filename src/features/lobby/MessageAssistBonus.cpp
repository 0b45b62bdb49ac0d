#include "features/lobby/MessageAssist.h"

#include "app/frame/TimeControl.h"
#include "features/goods/ADAssist.h"
#include "features/goods/ADControl.h"
#include "features/goods/AdTimeAssist.h"
#include "features/lobby/messages/MessageListPopup.h"

namespace kestrava {

/// None once it is ready, which it is called a moment early: the video takes longer than that.
static std::optional<TimeSpan> WaitForBonus() {
    const TimeSpan wait = ADControl::RemainingTime(ADType::Message) - TimeControl::CurrentTime().AddSeconds(3);
    const bool isReady = wait <= TimeSpan();
    ADControl::IsAdEnable.at(size_t(ADType::Message)) = isReady;
    return isReady ? std::nullopt : std::optional(wait);
}

bool MessageAssist::IsBonusOffered() const {
    const auto bonus = ADControl::GetData(ADType::Message);
    return bonus && bonus->adInfoData->isEnable;
}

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
