#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/goods/store/StoreControl.h"
#include "features/store/StoreType.h"
#include "orrery/scene/Timer.h"

namespace kestrava {

class StoreDetailPopup;
class StorePopup;
enum class ArtistPackPlace;
struct StoreOrder;

/// The store, from opening it to closing it. It answers whatever is clicked there.
class StoreAssist : public PopupAssist<StoreAssist> {
public:
    using TYPE = StoreType;

    static inline PerRun<Listeners<void(bool isOpen)>> OnStoreOpen;

    // The visit (StoreAssist.cpp).

    /// At that menu, or with -1 at the first of that type. Calls back when the store has closed.
    static void Open(TYPE type, Callback callback, int code = -1, Popup::OnLoadedCallback loadedCallback = {});
    /// Where those tickets, changers or live themes are sold.
    static void OpenFor(PaymentCategory goods, Callback callback);
    static void Close();
    static bool IsViewingStore();
    /// To that tab, when `popup` is a store that was hidden for a question.
    static void Return(const Ref<Popup>& popup, TYPE tab);
    static void ResetAudio();
    static void CheckNewMark(int menuCode);  // counts a visit
    static void KeepPoints(const StoreControl::PointRewardData& gauges);

    /// Asks whether to buy it when the store is open, and goes there otherwise (StoreAssistProducts.cpp).
    static void BuyTicket(int code);

    // Bonus points (StoreAssistProducts.cpp).
    static Ref<Popup> OpenPointRewardSelectPopup(bool isOpenFromStore, Callback callback);

    // Backdrops (StoreAssistCollections.cpp).
    static void DisplayTapSortSetting(int16_t menuCode);
    static void DisplayHaveSortSetting(int ownership);
    /// `callBack` shows `detailPopup` again, or with false closes it.
    static void OStoreBuyPopup(Delegate<void(bool isBought)> hideCallBack, Delegate<void(bool)> callBack,
                               const Ref<Popup>& detailPopup, int16_t storeCode);

private:
    struct Visit {
        TYPE type;
        int code;
        Popup::OnLoadedCallback loadedCallback;
    };

    void Prepare(const Visit& visit);
    void OnBackdropsListed(int code);
    void OnPointsKnown(const StoreControl::PointRewardData& gauges);
    void OnPrepared();
    void OpenStorePopup();
    void OnLoaded(const Ref<Popup>& popup);
    void OnSellTimeEndTold();
    void OnStoreClosed() { Complete(); }
    void TidyUp();
    void Update();
    void UpdateRecommend();
    void FetchLimitedCounts();
    /// Hides the store until the answer that this gives is called.
    Delegate<void()> StepAside();
    void ComeBack();

    // Products (StoreAssistProducts.cpp).
    void OnItemClicked(int code, TYPE type);
    void OnItemDetail(int code, TYPE type);
    void OnBuyRecommend(int code);
    void OnBuyCardPack(int code);
    void OnDiamondsClicked(int code);
    void Buy(const StoreOrder& order);
    void OnFreePackAccepted(const Ptr<CardStoreEntry>& pack);
    void OnUseSpecial(int code);
    void OpenSelectCard(const Ptr<SpecialStoreEntry>& ticket);
    void OnClickPointRewardDetail(int part);

    // Backdrops and artist packs (StoreAssistCollections.cpp).
    void OnClickBGStoreItem(int storeCode);
    void DisplayGroupSortSetting();
    void OnClickArtistPackGroup();
    void OnClickArtistPackCell(int16_t code);
    void OnClickArtistPackEquip(int16_t code);
    void ProcessEquipArtistPack(int16_t packCode, bool isEquip);
    void OnClickArtistPackDetail(int16_t code, ArtistPackPlace opener);
    void OnPreviewListen(int16_t packCode);

    // The buttons at its foot (StoreAssistButtons.cpp).
    void OnClickedAd();
    void OnClickedAdOfferwall();
    void OnClickedTransaction();
    void OnClickedProbability();
    void OnClickedPopupStore();

    Visit visit_{};
    Ref<StorePopup> storePopup_;
    Ref<StoreDetailPopup> detailPopup_;
    int awaited_ = 0;  // answers, before it can open
    Timer otherPictures_;
    bool hasMusic_ = false;
};

}
