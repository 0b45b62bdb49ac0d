#include "features/cards/SelectCardControl.h"

#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "data/TimeControl.h"
#include "data/tables/ListInCell.h"
#include "data/texts/LocaleControl.h"
#include "features/cards/CardItem.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

SelectCardEntry::SelectCardEntry(Ptr<SelectCardData> row)
    : TableEntry(std::move(row)),
      ProductImagePath(AssetPathControl::ToImagePath(
          model->productImage, AssetPathControl::PATH_FOLDER_IMAGE_SELECT_CARD, std::to_string(Code()))) {
    const auto groups = TryListInCell<int16_t>(model->groupData);
    IsReadable = groups.has_value();
    if (!IsReadable) return;
    CardList = CardControl::FindAll([&](const CardEntry& card) {
        return groups->empty() || (card.GroupCode() > 0 && std::ranges::count(*groups, card.GroupCode()) > 0);
    });
    AssetControl::AddDownloadPath(ProductImagePath);
}

std::string SelectCardEntry::Name() const {
    constexpr int card = 626130005, artist = 626130002, group = 626130004;
    const int text = CardData() == "selectTicket" ? card : CardData() == "groupTicket" ? group : artist;
    return FormatOrLog(LocaleControl::GetString(text), LetterOf(Grade()));
}

bool SelectCardEntry::WithinPeriod() const {
    TimeSpan remaining;
    return TimeControl::WithinPeriod(StartAt(), EndAt(), remaining);
}

Ptr<SelectCardEntry> SelectCardControl::Find(PaymentCategory category, int code) {
    for (const auto& [key, ticket] : Map())
        if (ticket->IsReadable && ticket->CardData() == ConvertetCardDataName(category) &&
            ticket->Grade() == ConverterCodeToGrade(code))
            return ticket;
    return nullptr;
}

std::string_view SelectCardControl::ConvertetCardDataName(PaymentCategory category) {
    if (category == PaymentCategory::SELECT_CARD) return "selectTicket";
    return category == PaymentCategory::SELECT_GROUP ? "groupTicket" : "artistTicket";
}

CardGrade SelectCardControl::ConverterCodeToGrade(int code) {
    return code >= 0 && code < int(CardGrade::R) ? CardGrade(int(CardGrade::R) - code) : CardGrade::C;
}

}
