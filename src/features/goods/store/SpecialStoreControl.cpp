#include "features/goods/store/SpecialStoreControl.h"

#include "data/texts/LocaleControl.h"

namespace kestrava {

std::string SpecialStoreEntry::Description() const {
    return model->description ? LocaleControl::GetString(*model->description) : "";
}

void SpecialStoreControl::Close() {
    ListedCatalogue::Close();
    DisplayListAll.clear();
}

void SpecialStoreControl::UpdateDisplayList(PaymentCategory onlyCategory, bool small, int16_t parents) {
    DisplayList = DisplayListAll = HideList = {};
    const auto isWanted = [&](const Data& row) {
        return onlyCategory == PaymentCategory::MAX || row.PaymentCat() == onlyCategory;
    };
    for (const Ptr<Data>& row : SortedWhere(isWanted)) {
        if (!IsOnShow(*row)) {
            HideList.push_back(row);
            continue;
        }
        if (IsSpecialStoreProduct(row->PaymentCat())) DisplayListAll.push_back(row);
        if (row->ParentsID() == -1 || (small && row->ParentsID() == parents)) DisplayList.push_back(row);
    }
}

bool SpecialStoreControl::IsSpecialStoreProduct(PaymentCategory paymentCategory) {
    return paymentCategory < PaymentCategory::SELECT_CARD_SELECTED_ARTIST_LARGE ||
           paymentCategory > PaymentCategory::SELECT_CARD_SELECTED_CARD_LARGE;
}

int SpecialStoreControl::GetSelectMapKey(PaymentCategory type) {
    const Ptr<Data> first = FirstWhere([&](const Data& row) { return row.PaymentCat() == type; });
    return first ? first->Code() : -1;
}

}
