#pragma once

#include "app/view/popups/PopupAssist.h"
#include "client/records/Reward.h"
#include "features/shared/goods/ArtistPackItem.h"

namespace kestrava {

class ArtistStoreEntry;
class StorePopup;

/// Lists the artist packs for the store, and buys one.
class ArtistPackAssist : public PopupAssist<ArtistPackAssist> {
public:
    using ParamList = std::vector<Ptr<ArtistPackItemParams>>;
    using CodeHandler = Delegate<void(int16_t code)>;

    static inline PerRun<ParamList> artistPackItemList;  // of the menu that is shown

    static const ParamList& SetParams(int menuID, CodeHandler onBuy,
                                      Delegate<void(int16_t code, ArtistPackPlace type)> onDetail, CodeHandler onEquip);
    static Ptr<ArtistPackItemParams> GetParam(int code);
    static Ptr<ArtistPackItemParams> GetParamSetting(int index) { return artistPackItemList.at(size_t(index)); }
    static int GetDisplayItemCount();
    static void Close();  // with the store

    /// The store is hidden meanwhile, and comes back whatever happens.
    static void OnItemBuyPopup(int16_t code, const Ref<StorePopup>& storePopup, Callback callback = {});

private:
    void Begin(int16_t code, const Ref<StorePopup>& storePopup);
    void Ask();
    void OnConfirmed(bool isOk);
    void OnBought(int code, const Rewards& rewards);
    void OpenRefusal(int code);
    void DoBuyResult(const Rewards& rewards);
    void Finish();

    Ref<StorePopup> storePopup_;
    Ptr<ArtistStoreEntry> row_;
    Ptr<ArtistPackItemParams> offer_;
};

}
