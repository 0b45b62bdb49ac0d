#pragma once

#include "data/files/AssetFolders.h"
#include "data/tables/TableControl.h"
#include "world/schema/StoreRows.h"
#include "world/schema/Term.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// A picture of which there is one for Traditional Chinese and one for all other languages.
class StorePicture {
public:
    /// Of a pair of names; of none, there is no picture. Its file is the code, the language and the suffix.
    StorePicture(const std::vector<std::string>& names, const AssetPath& folder, int code,
                 const std::string& suffix = "");
    /// A banner, which has a folder for each language.
    StorePicture(std::array<std::string, 2> names, const AssetPath& folderKR, const AssetPath& folderUS, int code);

    Ptr<DownloadPath> Path() const;  // for the language of now
    /// Has it fetched before the lobby opens.
    void Register() const;

private:
    struct Branch {
        std::string name;
        const AssetPath* folder = nullptr;
        std::string file;
        mutable Ptr<DownloadPath> path{};
    };

    std::array<Branch, 2> branches_;
};

/// The rules that all catalogues share.
namespace StoreRules {

/// Most products are listed a little shorter than they are sold, so that the server never refuses what is on show.
inline constexpr int margin = 5;

DateTime Now();
bool IsForThisDevice(std::optional<Channel> target);
/// A time of the tables; one that is not given is the Unix epoch.
DateTime ToDate(std::optional<int64_t> unixMs);
/// Of a cell such as "[301,302]"; throws for what is no such list.
std::vector<int16_t> ToCodes(const std::string& cell);
/// Whether it lies between the player's last visit and now. A visit that cannot be read was never made.
bool BeganSince(DateTime start, const std::string& checktime);

}

/// A row that is on show for a time.
template <class Model, int marginSeconds = 0>
class TimedEntry : public TableEntry<Model> {
public:
    explicit TimedEntry(Ptr<Model> row)
        : TableEntry<Model>(row), term_(row->timeStartAt, row->timeEndAt, marginSeconds, -marginSeconds) {}

    const Term& DisplayTerm() const { return term_; }
    bool IsDisplayed(DateTime now) const { return term_.Contains(now); }
    bool IsTimeLimit() const { return this->model->timeEndAt.has_value(); }
    int64_t StartAt() const { return this->model->timeStartAt.value_or(0); }
    int64_t EndAt() const { return this->model->timeEndAt.value_or(0); }

private:
    Term term_;
};

/// Something that is sold. Of these properties, a row has those for which its table has a column.
template <class Model, int marginSeconds = StoreRules::margin>
class ProductEntry : public TimedEntry<Model, marginSeconds> {
public:
    using TimedEntry<Model, marginSeconds>::TimedEntry;
    using TableEntry<Model>::model;

    int16_t Index() const { return model->index; }
    int Quantity() const { return std::optional<int>(model->quantity).value_or(0); }
    int BonusQuantity() const { return std::optional<int>(model->bonusQuantity).value_or(0); }
    auto Price() const { return model->price; }
    const std::string& Sku() const { return model->sku; }
    const std::string& EventCode() const { return model->eventCode; }
    const std::string& AnalyticsData() const { return model->analyticsData; }
    int16_t StoreMenuID() const { return model->storeMenuID; }
    auto ProductName() const { return model->productName; }  // text codes
    auto ProductDescription() const { return model->productDescription; }
};

/// A product that has a cell in the store.
template <class Model, int marginSeconds = StoreRules::margin>
class StoreCellEntry : public ProductEntry<Model, marginSeconds> {
public:
    using TableEntry<Model>::model;

    StoreCellEntry(Ptr<Model> row, const AssetPath& folder) : StoreCellEntry(row, folder, folder) {}
    StoreCellEntry(Ptr<Model> row, const AssetPath& folder, const AssetPath& backgroundFolder)
        : ProductEntry<Model, marginSeconds>(row), picture_(row->productImage, folder, row->code),
          background_(row->productBgImage, backgroundFolder, row->code, "_s") {
        picture_.Register();
        background_.Register();
    }

    int16_t BuyCount() const { return model->buyCount; }  // how often a player may buy it; 0 is no limit
    std::optional<int16_t> badgeIconType() const { return model->badgeIconType; }
    int16_t PaymentIcon() const { return std::optional<int16_t>(model->paymentIcon).value_or(-1); }
    int16_t SizeType() const { return model->sizeType; }
    Ptr<DownloadPath> ProductImagePath() const { return picture_.Path(); }
    Ptr<DownloadPath> ProductBGImagePath() const { return background_.Path(); }

private:
    StorePicture picture_, background_;
};

/// The base of a controller over one table of the store. An entry may turn rows down by `static bool Takes(row)`, and
/// be found by something other than its code through `MapKey()`. A row that is broken is logged and left out.
template <class Entry>
class Catalogue {
public:
    using Data = Entry;
    using List = std::vector<Ptr<Entry>>;

    static void Open() {
        Close();
        isOpened_ = true;
        for (const auto& row : Storage<int16_t, typename Entry::Row>::Values()) {
            try {
                Add(row);
            } catch (...) {
                Log::Caught("row " + std::to_string(row->code) + " of " + TypeName(typeid(*row)));
            }
        }
    }

    static void Close() {
        isOpened_ = false;
        map_.clear();
    }

    static bool IsOpened() { return isOpened_; }
    static Ptr<Entry> Find(int code) { return map_.value_or(code); }  // absent while it is closed
    static const OrderedMap<int, Ptr<Entry>>& Map() { return map_; }  // in the table's order

protected:
    template <class Test>
    static List Where(Test holds) {
        List list;
        for (const auto& [code, entry] : map_)
            if (holds(*entry)) list.push_back(entry);
        return list;
    }

    template <class Test>
    static Ptr<Entry> FirstWhere(Test holds) {
        const List list = Where(holds);
        return list.empty() ? nullptr : list.front();
    }

    template <class Test>
    static List SortedWhere(Test holds) {
        List list = Where(holds);
        std::ranges::stable_sort(list, {}, [](const Ptr<Entry>& entry) { return entry->Index(); });
        return list;
    }

    static bool IsOnShow(const Entry& entry) { return entry.IsDisplayed(StoreRules::Now()); }
    static bool AnyIsOnShow(const List& list) {
        return std::ranges::any_of(list, [](const Ptr<Entry>& entry) { return IsOnShow(*entry); });
    }

private:
    static void Add(const Ptr<typename Entry::Row>& row) {
        if constexpr (requires { Entry::Takes(*row); })
            if (!Entry::Takes(*row)) return;
        const auto entry = New<Entry>(row);
        int key = entry->Code();
        if constexpr (requires { entry->MapKey(); }) key = entry->MapKey();
        if (!map_.try_emplace(key, entry).second) throw std::invalid_argument("an earlier row has its key");
    }

    static inline PerRun<bool> isOpened_;
    static inline PerRun<OrderedMap<int, Ptr<Entry>>> map_;
};

/// A catalogue that lists its rows. `Self` may have an `UpdateDisplayList` of its own.
template <class Self, class Entry>
class ListedCatalogue : public Catalogue<Entry> {
public:
    using Base = Catalogue<Entry>;

    /// Those on show, in their order, and the others: both as of the last update.
    static inline PerRun<std::vector<Ptr<Entry>>> DisplayList, HideList;

    static void Open() {
        Base::Open();
        Self::UpdateDisplayList();
    }

    static void Close() {
        Base::Close();
        DisplayList.clear();
        HideList.clear();
    }

    static void UpdateDisplayList() {
        DisplayList = Base::SortedWhere(Base::IsOnShow);
        HideList = Base::SortedWhere([](const Entry& entry) { return !Base::IsOnShow(entry); });
    }

    /// Whether a hidden row has come on show.
    static bool IsUpdateDisplayList() { return Base::AnyIsOnShow(HideList); }

    /// The last row on show in that menu.
    static Ptr<Entry> FindStoreMenuID(int storemenuid) {
        Ptr<Entry> last;
        for (const Ptr<Entry>& entry : DisplayList)
            if (entry->StoreMenuID() == storemenuid) last = entry;
        return last;
    }

    /// Whether a row has come on show in that menu since the player's last visit.
    static bool HasNewItem(const std::string& checktime, int storemenuid) {
        return std::ranges::any_of(DisplayList, [&](const Ptr<Entry>& entry) {
            return entry->StoreMenuID() == storemenuid &&
                   StoreRules::BeganSince(entry->DisplayTerm().StartAt(), checktime);
        });
    }
};

}
