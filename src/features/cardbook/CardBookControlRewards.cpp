#include "features/cardbook/CardBookControl.h"

#include "app/view/popups/PopupAssist.h"
#include "client/commands/Cards.h"
#include "features/cardbook/GroupControl.h"
#include "features/cards/CardTuning.h"
#include "features/goods/ProvideControl.h"
#include "features/services/TrackingBusinessControl.h"

namespace kestrava {

namespace {

using Achievements = CollectionAchievementDataControl;

/// Claims the reward of a track's current rung, and shows it.
class CollectionRewardAssist : public PopupAssist<CollectionRewardAssist> {
public:
    static void Open(Achievements::TYPE type) { Start({}, &CollectionRewardAssist::Claim, type); }

private:
    void Claim(Achievements::TYPE type) {
        type_ = type;
        const auto rung = Achievements::CurrentLevel(type);
        ShowLoading();
        CardBook::getReward(Answer(&CollectionRewardAssist::OnClaimed), rung->Code(), rung->CollectionPointType());
    }

    void OnClaimed(const NetworkHandler& handle, Rewards rewards) {
        if (!handle.isSucceed()) return Complete();
        // The server has moved on, however the showing ends.
        UntilEnd([type = type_] { Achievements::SetNextLevel(type); });
        rewards_ = ProvideControl::CreateList(rewards);
        ShowLoading();
        CardBookControl::RegistWithProvideList(rewards_, Answer(&CollectionRewardAssist::Show));
    }

    void Show() {
        const bool isTheme = type_ == Achievements::TYPE::THEME;
        TrackingBusinessControl::SendProvideList(rewards_, isTheme ? "cardbook_RP" : "cardbook_Dia", "");
        const PopupTexts texts{
            .icon = 30121001, .title = isTheme ? 181414021 : 30122001, .message = 15, .ok = 30124001};
        ProvideControl::Grant(rewards_, ProvideControl::Param::Of(texts), Answer([this] { Complete(); }));
    }

    Achievements::TYPE type_{};
    Rewards rewards_;
};

int SumOverPages(int (CardBookPage::*points)() const) {
    int sum = 0;
    for (const auto& page : CardBookControl::MyInfo->GroupList)
        if (page->Group->Code() != CardTuning::NotAvailableGroupCode) sum += ((*page).*points)();
    return sum;
}

bool IsReached(Achievements::TYPE type) {
    const auto rung = Achievements::CurrentLevel(type);
    return rung && !Achievements::TrackOf(type).AllClear && CardBookControl::GetProgress(type) >= rung->PointValue();
}

}

int CardBookControl::GetThemePoint() { return SumOverPages(&GroupItem::GetThemePoint); }
int CardBookControl::GetTotalThemePoint() { return SumOverPages(&GroupItem::GetThemeTotalPoint); }

int CardBookControl::GetProgress(Achievements::TYPE type) {
    return type == Achievements::TYPE::CARD ? MyInfo->Count : GetThemePoint();
}

void CardBookControl::CheckCollectionNewMark() {
    IsCollectionNewMark = IsReached(Achievements::TYPE::CARD) || IsReached(Achievements::TYPE::THEME);
}

void CardBookControl::GetReward(Achievements::TYPE type) {
    if (IsReached(type) && !CollectionRewardAssist::Instance()) CollectionRewardAssist::Open(type);
}

}
