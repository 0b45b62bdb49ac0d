#pragma once

#include "features/goods/store/Catalogue.h"

namespace kestrava {

enum class ArtistPaymentType { Free = -91, Cash = 0, Dia = 1, RhythmPoint = 3, ArenaCoin = 17, TolvanCoin = 65 };

class ArtistStoreEntry : public ProductEntry<ArtistStoreData, 0> {
public:
    explicit ArtistStoreEntry(Ptr<ArtistStoreData> row);

    static bool Takes(const Row& row) { return StoreRules::IsForThisDevice(row.targetDevice); }

    bool Purchased = false;

    ArtistPaymentType PaymentType() const { return ArtistPaymentType(model->paymentType); }
    int16_t OrderIndex() const { return Index(); }
    int Product() const { return model->product; }
    int16_t Group() const { return model->group; }
    int16_t ArtistPackID() const { return model->artistPackID; }
    int16_t BgdgeIconType() const { return model->badgeIconType.value_or(0); }
    Channel TargetDevice() const { return model->targetDevice.value_or(Channel()); }
    int Description() const { return model->description; }  // a text code
    Ptr<DownloadPath> ProductImagePath() const;
    Ptr<DownloadPath> DescriptionImagePath() const;
};

/// The artist packs that are on sale.
class ArtistStoreDataControl : public Catalogue<ArtistStoreEntry> {
public:
    using PaymentType = ArtistPaymentType;

    static Ptr<Data> FindData(int code) { return Find(code); }
    static Ptr<Data> ArtistCodeFindData(int16_t artistPackCode);
    static void ChangePurchasedState(int16_t artistPackCode, bool state);
    static bool HasNewItem(const std::string& checktime, int storemenuid);
};

}
