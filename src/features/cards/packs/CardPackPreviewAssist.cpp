#include "features/cards/packs/CardPackPreviewAssist.h"

#include "features/cards/CardPackYearControl.h"
#include "features/cards/InventoryControl.h"
#include "features/cards/packs/CardPackPreviewPopup.h"

namespace kestrava {

CardControl::CardList CardPackPreviewAssist::CardsOf(int packCode) {
    const Ptr<CardPackYearEntry> pack = packCode >= 1 ? CardPackYearControl::Find(packCode) : nullptr;
    CardControl::CardList cards = CardControl::FindAll([&](const CardEntry& card) {
        return card.Theme && !card.Theme->IsLimitedTheme() && card.Percentage() > 0 &&
               (!pack || std::ranges::count(pack->ThemeList, card.ThemeCode()) > 0);
    });
    std::ranges::stable_sort(cards, {}, [](const Ptr<CardEntry>& card) {
        return std::tuple(card->Group ? card->Group->Index() : 0, card->GroupCode(), card->ThemeCode(),
                          card->ArtistIndex());
    });
    return cards;
}

void CardPackPreviewAssist::Begin(const Ref<Popup>& parent, int packCode, int descriptionId) {
    InventoryControl::OpenGroup();
    auto params = PopupTexts{.icon = 100704004, .title = 100704005, .message = descriptionId, .ok = 100704006}
                      .ToParams<CardPackPreviewPopup::Params>();
    params.cards = CardsOf(packCode);
    for (const Ptr<CardEntry>& card : params.cards) {
        const Ptr<GroupItem> entry = InventoryControl::GetMajorGroupItem(card->GroupCode());
        if (entry && std::ranges::count(params.groups, entry) == 0) params.groups.push_back(entry);
    }
    if (parent) Hide(parent);
    OpenPopup("Custom/Popup_CardPack_Preview", params, &CardPackPreviewAssist::OnPreviewClosed);
}

}
