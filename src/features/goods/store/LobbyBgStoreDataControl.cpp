/*
 * Offers lobby backgrounds for sale by joining each row of the store table to a background of
 * another catalogue. Opening drops rows for other devices or without a background, then collects
 * the groups and raises the lobby's new mark. LobbyBgDataControl must already know the backgrounds
 * by then.
 */
#include "features/goods/store/LobbyBgStoreDataControl.h"

#include "data/texts/LocaleControl.h"
#include "features/livetheme/LobbyBgDataControl.h"
#include "features/livetheme/MyLobbyControl.h"
#include "features/stage/GameControl.h"

namespace kestrava {

namespace {

// Both ends of a run count: 33 passes and 34 does not. An absent category arrives as -1, which
// passes too and is not turned into RHYTHM_POINT.
bool HasName(PaymentCategory category) {
    constexpr std::pair<int, int> named[] = {{-1, 21}, {25, 33}, {39, 39}, {50, 60}, {62, 63}, {83, 94}};
    return std::ranges::any_of(named,
                               [&](auto run) { return run.first <= int(category) && int(category) <= run.second; });
}

}

LobbyBgStoreEntry::LobbyBgStoreEntry(Ptr<LobbyBgStoreData> row) : TimedEntry(std::move(row)) {
    if (!LobbyBgDataControl::Find(LobbyBgID()))
        throw std::invalid_argument("there is no background " + std::to_string(LobbyBgID()));
}

bool LobbyBgStoreEntry::Takes(const Row& row) {
    // The first test also covers an absent target, so the cell is dereferenced only when it holds
    // a value.
    return row.targetDevice.value_or(-1) == -1 || StoreRules::IsForThisDevice(Channel(*row.targetDevice));
}

std::string LobbyBgStoreEntry::SellName() const {
    return model->sellName ? LocaleControl::GetString(*model->sellName) : "";
}

std::string LobbyBgStoreEntry::Description() const { return LocaleControl::GetString(model->description); }

PaymentCategory LobbyBgStoreEntry::PaymentCategory() const {
    const auto category = kestrava::PaymentCategory(model->paymentCategory.value_or(-1));
    return HasName(category) ? category : kestrava::PaymentCategory::RHYTHM_POINT;
}

void LobbyBgStoreDataControl::Open() {
    Close();
    ListedCatalogue::Open();
    for (const auto& [code, offer] : Map()) {
        if (IsOnShow(*offer) && MyLobbyControl::GetNewItem(offer->Code())) GameControl::MyLobbyNewMark = true;
        // Find needs no null test here: the constructor throws for a missing background, so such a
        // row never enters the map.
        const auto group = int16_t(LobbyBgDataControl::Find(offer->LobbyBgID())->model->groupID);
        if (std::ranges::count(GroupIdList, group) == 0) GroupIdList.push_back(group);
    }
}

void LobbyBgStoreDataControl::Close() {
    ListedCatalogue::Close();
    GroupIdList.clear();
}

Ptr<LobbyBgStoreEntry> LobbyBgStoreDataControl::GetStoreData(int lobbyBgId) {
    return FirstWhere([&](const Data& offer) { return offer.LobbyBgID() == lobbyBgId; });
}

}
