#pragma once

#include "client/records/StoreRecords.h"
#include "features/goods/store/Catalogue.h"

namespace kestrava {

enum class MYSTORE_BESTPRODUCT_TYPE { Nomal, Best, Event };
enum class MYSTORE_GOODS_TYPE { None = -1, FixCard, ProvidableItem, RandomBox };

class MyStoreEntry : public TableEntry<MyStoreData> {
public:
    explicit MyStoreEntry(Ptr<MyStoreData> row);

    int ProductType() const { return model->productType; }
    int64_t PaymentType() const { return model->paymentType; }
    int Price() const { return model->price; }
    int Quantity() const { return model->quantity; }
    std::string DescLocale() const;
    MYSTORE_BESTPRODUCT_TYPE BestProduct() const { return MYSTORE_BESTPRODUCT_TYPE(model->bestProduct); }
    MYSTORE_GOODS_TYPE GoodsType() const { return MYSTORE_GOODS_TYPE(model->goodsType); }
    int16_t Grade() const { return model->grade.value_or(5); }
    int16_t Limited() const { return model->limited.value_or(0); }
    Ptr<DownloadPath> ProductIcon() const;
    Ptr<DownloadPath> PriceIcon() const;
    Ptr<DownloadPath> ProductBgImage() const { return background_.Path(); }

private:
    StorePicture background_;
};

/// All that the player's own store may offer.
class MyStoreControl : public Catalogue<MyStoreEntry> {
public:
    static Ptr<Data> Find(int code);  // an unknown code is logged
};

/// A period of the player's own store.
class MyStoreInfoEntry : public TimedEntry<MyStoreInfoData> {
public:
    using TimedEntry::TimedEntry;

    static constexpr int RESET_PAGE_PRICE_ASSET_COUNT = 5;

    struct ResetPagePrice {
        int16_t ResetPaymentType = 0;
        Ptr<DownloadPath> ResetIcon;
        int ResetPrice = 0;
    };

    int16_t Resetlimited() const { return model->resetlimited; }
    int16_t StoreMenuID() const { return model->storeMenuID; }
    std::string DescLocale() const;
    DateTime EndTime() const { return DisplayTerm().EndAt(); }
    bool IsUnlimited() const { return !IsTimeLimit(); }

    const Ptr<MyStoreInfo>& GetInfo() const { return info_; }  // today's page; absent until it is fetched
    /// Boxes come last. False when it is the page of another period.
    bool SetInfo(Ptr<MyStoreInfo> page);
    void SetItemsRefresh(Records<MyStoreInfo::MyStore> offers);  // counts one reset
    int RemainCount() const { return Resetlimited() - (info_ ? info_->resetCount : 0); }
    ResetPagePrice GetResetPagePrice(int resetCount) const;

private:
    Ptr<MyStoreInfo> info_;
};

/// The player's own store: a page of offers that is new each day, or for a price.
class MyStoreInfoControl : public Catalogue<MyStoreInfoEntry> {
public:
    using Callback = Delegate<void(int code)>;

    static inline PerRun<Ptr<Data>> DisplayData;  // the current period
    // The least date stands for none.
    static inline PerRun<DateTime> RefreshTime;           // when the page renews by itself
    static inline PerRun<DateTime> UnableRefreshTime;     // from then on it is too late to pay for that
    static inline PerRun<DateTime> NextEventRefreshTime;  // when the next period begins
    static inline PerRun<bool> IsNew{true};
    static inline PerRun<bool> IsSellTimeEndPopup;  // the player is still to be told that the period is over

    static void Open();
    static void Close();

    static void GetMyStoreInfo(Callback callback);
    /// The caller takes the price off and grants the goods.
    static void BuyMyStore(const Ptr<MyStoreInfo::MyStore>& offer, Delegate<void(int code, const Rewards&)> callback);
    static void ResetMyStoreList(Callback callback);

    // Both say whether there is a period now.
    static bool UpdateDisplayList();
    static bool SetDisplayData(Ptr<Data> period);
    static void DisplayDataInit();
    static void SetTime();
    static void SetSellTimeEnd();

    static bool IsItemRefreshTime(DateTime time) { return DisplayData && RefreshTime < time; }
    static DateTime GetItemRefreshRemainTime();  // counted from the least date
    static bool IsSellEndTime() { return DisplayData && !IsOnShow(*DisplayData); }
    static bool IsSellNextEvent();
    /// The pictures of the page.
    static std::vector<Ptr<DownloadPath>> GetPathList();

private:
    static void Choose(Ptr<Data> period);
    static Ptr<Data> CurrentPeriod();
    static int TakePage(const Ptr<MyStoreInfo>& page);
    static void AnnounceNewPage();
};

}
