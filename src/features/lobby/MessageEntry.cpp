#include "features/lobby/MessageEntry.h"

#include "features/goods/GoodsNames.h"
#include "features/goods/PaymentCategoryControl.h"
#include "features/player/UserControl.h"
#include "world/schema/TimeExtension.h"

namespace kestrava {

namespace {

/// The code of a ticket counts from its best grade.
int ConverterGrade(const std::string& letter) {
    constexpr std::array<std::string_view, 4> grades{"R", "S", "A", "B"};
    return int(std::ranges::find(grades, letter) - grades.begin());
}

}

MessageEntry::MessageEntry(Ptr<Message> record)
    : Raw(std::move(record)), Subject(Raw->subject), Description(Raw->description),
      expiredTime_(TimeExtension::MsToDateTime(Raw->expiredAt)) {}

bool MessageEntry::IsCardProvideItem() const {
    return PaymentCat() && PaymentCategoryControl::PaymentCard::IsPaymentTypeCard(*PaymentCat());
}

bool MessageEntry::CheckSelectCardFull() const {
    constexpr int mostTickets = 999;
    const bool isTicket =
        PaymentCat() == PaymentCategory::SELECT_ARTIST || PaymentCat() == PaymentCategory::SELECT_GROUP;
    return isTicket && Quantity() &&
           *Quantity() + UserControl::FindSelectCardCount(*PaymentCat(), ConverterGrade(Raw->provideItemSub)) >
               mostTickets;
}

std::string MessageEntry::ProvideItemName() const {
    return PaymentCat() ? NameOfGoods(*PaymentCat(), Quantity(), Raw->provideItemSub) : "";
}

Ptr<DownloadPath> MessageEntry::ProvideItemPicture() const {
    return PaymentCat() ? PictureOfGoods(*PaymentCat(), ConverterGrade(Raw->provideItemSub)) : nullptr;
}

}
