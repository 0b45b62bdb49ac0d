#include "features/store/StoreAssist.h"

#include "client/NetworkControl.h"
#include "features/goods/ads/ADAssist.h"
#include "features/goods/ads/ADControl.h"
#include "features/goods/ads/AdTimeAssist.h"
#include "features/store/Checkout.h"
#include "features/store/StorePopup.h"
#include "features/store/offers/PopupListStoreAssist.h"

namespace kestrava {

void StoreAssist::OnClickedAd() {
    constexpr int bonusQuestion = 16;  // in the table of popups
    const Delegate<void()> back = StepAside();
    if (!ADControl::IsDue(ADType::Lobby)) return AdTimeAssist::Open(ADType::Lobby, back);
    ADAssist::Open(ADType::Lobby, bonusQuestion, Answer([back](bool isAccepted) {
        if (isAccepted) ADAssist::GetAdReward(ADType::Lobby, [back](bool) { back(); });
        else back();
    }));
}

void StoreAssist::OnClickedAdOfferwall() {
    const Delegate<void()> back = StepAside();
    const auto goOn = [back] {
        back();
        ADAssist::Open(ADType::Offerwall, 0, {});
    };
    ViewControl::OpenDateOfBirthPopup(Answer(goOn), back);
}

void StoreAssist::OnClickedTransaction() { Checkout::OpenPage(NetworkControl::TransactionUrl, storePopup_); }
void StoreAssist::OnClickedProbability() { Checkout::OpenPage(NetworkControl::ProbabilityUrl, storePopup_); }
void StoreAssist::OnClickedPopupStore() { PopupListStoreAssist::Open(StepAside(), false); }

}
