#pragma once

#include "features/store/offers/PopupListStorePopup.h"

namespace kestrava {

class PopupOfferEntry;

/// What the daily shop and the single offers share. An offer is sold as the package of the store that has its `sku`;
/// one without such a package has a price in money.
class Offers {
public:
    static Ptr<RecommendStoreEntry> PackageOf(const PopupOfferEntry& offer);
    static Ptr<PopupListStoreItem::Param> CellOf(const PopupOfferEntry& offer);
    /// Asks, saying how often it may still be had, and buys. The code is 0 when nothing was ordered.
    static void Buy(const Ptr<PopupOfferEntry>& offer, std::optional<int> buyCount, Delegate<void(int code)> callback);
    /// Whether the player really wants to leave an offer.
    static Ref<Popup> OpenWarningPopup(Delegate<void(bool leaves)> callback);
};

}
