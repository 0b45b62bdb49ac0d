#include "features/events/pass/StarPassTierBuyAssist.h"

#include "app/view/Pictures.h"
#include "app/view/parts/Price.h"
#include "data/texts/LocaleControl.h"
#include "features/events/StarPassControl.h"
#include "features/player/UserControl.h"
#include "features/store/Checkout.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

static const Register<StarPassTierCellView> starPassTierCellView{"StarPassTierCellView"};
static const Register<StarPassTierBuyPopup> starPassTierBuyPopup{
    "StarPassTierBuyPopup", {{"OnClickBuyCount", &StarPassTierBuyPopup::OnClickBuyCount}}};

int StarPassTierBuyPopup::MaxBuyCount() const {
    const StarPassState& pass = *GetParam<Params>().pass;
    return std::max(pass.PassMaxTier - pass.CurrentStarPassTier(), 1);
}

void StarPassTierBuyPopup::OnClickBuyCount(int step) {
    selectBuyCount_ = std::clamp(selectBuyCount_ + step, 1, MaxBuyCount());
    Refresh();
}

void StarPassTierBuyPopup::OnRefresh() {
    Popup::OnRefresh();
    const Params& params = GetParam<Params>();
    quantity->text = Format("{0} / {1}", selectBuyCount_, MaxBuyCount());
    const int total = params.tierPrice * selectBuyCount_;
    price->text = Format("{0:N0}", total);
    ShowAffordable(*btnOk.gameObject, UserControl::Diamond() >= total);
    cells.Resize(size_t(selectBuyCount_));
    for (int tier = params.pass->CurrentStarPassTier(); StarPassTierCellView & cell : cells) {
        const auto reward = params.pass->RewardOf(++tier).premiumData;
        ShowOrStandIn(*cell.icon, reward ? reward->PremiumPassitemIcon() : nullptr);
        cell.quantity->text = Format("{0:N0}", reward ? reward->model->premiumPassQuantity.value_or(0) : 0);
        cell.tier->text = std::to_string(tier);
    }
    strip->GetRect().Rebuild();
    strip->SetOffset(strip->Range());  // to the one that was added last
}

bool StarPassTierBuyPopup::OnClickOverride(GameObject& button) {
    if (!btnOk.Is(button)) return true;
    GetParam<Params>().onBuy(selectBuyCount_);
    return false;
}

void StarPassTierBuyAssist::OpenChoice() {
    constexpr PopupTexts texts{.icon = 181450016, .title = 181450017, .message = 181450019, .ok = 181450020};
    auto params = texts.ToParams<StarPassTierBuyPopup::Params>();
    params.okLook = Popup::OkLook::Pays;
    params.pass = StarPassControl::DisplayData;
    params.tierPrice = tierPrice_ = params.pass->GetData()->TierPrice();
    params.onBuy = Answer(&StarPassTierBuyAssist::OnBuy);
    fromTier_ = params.pass->CurrentStarPassTier();
    popup_ = OpenPopup("Custom/Popup_StarPassTier_Buy", params, &StarPassTierBuyAssist::End);
}

void StarPassTierBuyAssist::OnBuy(int count) {
    constexpr int question = 106;
    targetTier_ = int16_t(fromTier_ + count);
    price_ = tierPrice_ * count;
    const std::string format = LocaleControl::GetString(question, LocaleType::Message);
    Hide(popup_);
    Own(ViewControl::OpenPriceQuestion(question, FormatOrLog(format, targetTier_, price_),
                                       UserControl::Diamond() >= price_, Answer(&StarPassTierBuyAssist::OnConfirmed)));
}

void StarPassTierBuyAssist::OnConfirmed(bool isOk) {
    if (!isOk) return;
    Hide(popup_);
    if (UserControl::Diamond() < price_) {
        outcome_ = TierBuyOutcome::LeavesPass;
        Own(Checkout::LeadToStore(ResponseCode::NOT_ENOUGH_DIAMOND, Answer(&StarPassTierBuyAssist::End)));
    } else {
        ShowLoading();
        StarPassControl::GetBuyTier(Answer(&StarPassTierBuyAssist::OnBought), targetTier_);
    }
}

// After any other failure the choice is simply there again.
void StarPassTierBuyAssist::OnBought(int code) {
    constexpr int notOpenNow = 71;
    if (code == ResponseCode::NOT_STARPASS_PERIOD) {
        outcome_ = TierBuyOutcome::LeavesPass;
        Hide(popup_);
        Own(ViewControl::OpenLocalePopup(notOpenNow, Answer(&StarPassTierBuyAssist::End)));
    } else if (code == ResponseCode::OK) {
        UntilEnd([price = price_] { UserControl::DecreaseDiamond(price); });
        Hide(popup_);
        const std::string tier = std::to_string(targetTier_);
        ViewControl::StarPassTierBuyReward(tier, tier, Answer(&StarPassTierBuyAssist::End));
    }
}

}
