#include "features/lobby/parts/LobbyStageView.h"

#include "data/URLsControl.h"
#include "features/cardbook/GroupControl.h"
#include "features/cards/InventoryControl.h"
#include "features/lobby/parts/Still.h"
#include "features/shared/ViewData.h"
#include "features/shared/cards/CardLargeView.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LobbyStageView> lobbyStageView{"LobbyStageView"};

/// Each artist stands there once. For a player without cards, the first group stands in.
static CardItems BestCards(size_t count) {
    CardItems cards, best;
    for (const auto& [id, card] : InventoryControl::CardMap)
        if (!card->IsMaterialCard() && !card->IsUnAvailableCard() && card->Card->Artist) cards.push_back(card);
    if (cards.empty())
        for (const auto& entry :
             CardControl::FindAll([](const CardEntry& one) { return one.Artist && one.Theme && !one.IsMaterial(); }))
            cards.push_back(New<CardItem>(entry, CardGrade::S, 1));
    std::ranges::stable_sort(cards, std::greater(), [](const Ptr<CardItem>& card) {
        return std::tuple(card->Grade(), card->IsEquip(), card->Level());
    });
    const auto artistOf = [](const Ptr<CardItem>& card) { return card->Card->Artist; };
    for (const Ptr<CardItem>& card : cards)
        if (best.size() < count && std::ranges::count(best, artistOf(card), artistOf) == 0) best.push_back(card);
    return best;
}

void LobbyStageView::ExtractPath(std::vector<Ptr<DownloadPath>>& paths) const {
    for (const Ptr<CardItem>& card : BestCards(seats.size())) card->ExtractLargeImagePath(paths);
}

void LobbyStageView::Refresh() {
    Active();  // faces are filled only while they are awake
    const CardItems cards = BestCards(seats.size());
    for (size_t index = 0; index < seats.size(); ++index) {
        seats.at(index)->SetActive(index < cards.size());
        if (index >= cards.size()) continue;
        auto params = ViewData::GetLargeCardViewData(cards[index], cards[index]->Card->Artist);
        params.useReflection = false;  // a still picture would keep its shine half way
        params.backgroundAnimPathList.clear();
        for (const Ref<CardLargeView>& face : seats.at(index)->GetAllBelow<CardLargeView>()) face->Refresh(params);
    }
    Object().GetBelow<Still>()->Renew();

    const Ptr<CardEntry> lead = cards.empty() ? nullptr : cards.front()->Card;
    caption->SetActive(lead && lead->Group && lead->Theme);
    if (!caption->IsActive()) return;
    URLsControl::SetCdnTexture(emblem, lead->Group->EmblemImagePath());
    themeName->text = lead->Theme->Name();
    groupName->text = lead->Group->CardGroupName();
}

}
