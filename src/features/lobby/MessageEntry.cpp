#include "features/lobby/MessageEntry.h"

#include "data/texts/LocaleControl.h"
#include "features/goods/PaymentCategoryControl.h"
#include "features/player/UserControl.h"
#include "orrery/base/text/Format.h"
#include "world/schema/TimeExtension.h"

namespace kestrava {

namespace {

/// What the text of an attachment's name is filled in with.
enum class Blanks { Quantity, LabelAndQuantity };

struct AttachmentName {
    int text;
    Blanks blanks = Blanks::Quantity;
};

AttachmentName NameOfAttachment(PaymentCategory category) {
    using enum PaymentCategory;
    switch (category) {
    case CARD_PACK_NORMAL:
    case CARD_PACK_NORMAL_1:
    case CARD_PACK_NORMAL_2:
    case CARD_PACK_NORMAL_3: return {308};
    case CARD_PACK_PREMIUM:
    case LIMITED_CARD_PACK_PREMIUM: return {317};
    case CARD_PACK_SPECIAL:
    case LIMITED_THEME_CARD: return {310, Blanks::LabelAndQuantity};
    case DIAMOND:
    case FREE_DIAMOND: return {300};
    case HEADPHONE:
    case FREE_HEADPHONE: return {302};
    case RHYTHM_POINT:
    case FREE_RHYTHM_POINT: return {301};
    case TOLVANCOIN:
    case FREE_TOLVANCOIN: return {303};
    case THEME_CHANGER: return {316};
    case CARD_PACK_MATERIAL: return {312};
    case SELECT_CARD:
    case SELECT_CARD_SELECTED: return {313, Blanks::LabelAndQuantity};
    case CARD_PACK_PREMIUM_5:
    case LIMITED_CARD_PACK_PREMIUM_5: return {305};
    case CARD_PACK_PREMIUM_10:
    case LIMITED_CARD_PACK_PREMIUM_10: return {306};
    case CARD_PACK_PREMIUM_30:
    case LIMITED_CARD_PACK_PREMIUM_30: return {307};
    case SELECT_ARTIST:
    case SELECT_ARTIST_CARD_SELECTED: return {314, Blanks::LabelAndQuantity};
    case SELECT_GROUP:
    case SELECT_GROUP_CARD_SELECTED: return {315, Blanks::LabelAndQuantity};
    case MYLOBBY_BG: return {321};
    case LIVE_THEME_CARD: return {320};
    case VIDEO: return {323};
    case SOUND: return {322};
    case LIMITED_CARD_SELECT: return {330, Blanks::LabelAndQuantity};
    default: return {399};
    }
}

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
    if (!PaymentCat()) return {};
    const AttachmentName name = NameOfAttachment(*PaymentCat());
    const std::string format = LocaleControl::GetString(name.text), quantity = FormatValue(Quantity(), "N0");
    if (name.blanks == Blanks::Quantity) return FormatOrLog(format, quantity);
    return FormatOrLog(format, Raw->provideItemSub, quantity);
}

}
