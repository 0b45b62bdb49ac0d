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

void SpecialStoreControl::UpdateDisplayList() {
    ListedCatalogue::UpdateDisplayList();
    DisplayListAll = DisplayList;
    std::erase_if(DisplayListAll, [](const Ptr<Data>& row) { return !IsSpecialStoreProduct(row->PaymentCat()); });
    std::erase_if(DisplayList, [](const Ptr<Data>& row) { return row->ParentsID() != -1; });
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
