#include "features/lobby/messages/MessageParams.h"

#include "app/view/popups/StandardPopups.h"
#include "data/texts/LocaleControl.h"
#include "features/goods/PaymentCategoryControl.h"
#include "features/lobby/MessageControl.h"
#include "features/lobby/MessageEntry.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

using GiftType = MessageContentsPopup::GiftType;

template <class... Values>
std::string TextWith(int code, const Values&... values) {
    return FormatOrLog(LocaleControl::GetString(code), values...);
}

std::string SubjectOf(const MessageEntry& message) {
    return message.IsGiftMsg() ? TextWith(70204001, message.Sender()) : message.Subject.Shown();
}

/// What stands in for its picture, if it has one.
Skin AttachmentIconOf(const MessageEntry& message) {
    using enum PaymentCategory;
    if (!message.IsReceipt()) return {};
    switch (*message.PaymentCat()) {
    case DIAMOND:
    case FREE_DIAMOND: return Skin::Named("cur-diamond");
    case RHYTHM_POINT:
    case FREE_RHYTHM_POINT: return Skin::Named("cur-rp");
    case HEADPHONE:
    case FREE_HEADPHONE: return Skin::Named("cur-headphone");
    case TOLVANCOIN:
    case FREE_TOLVANCOIN: return Skin::Named("cur-coin");
    default: break;
    }
    if (!message.IsCardProvideItem()) return Skin::Named("lobby-present");
    const bool isNormal = PaymentCategoryControl::PaymentCard::IsCardPackNormal(*message.PaymentCat());
    return Skin::Named(isNormal ? "pack-normal" : "pack-premium");
}

std::optional<GiftType> GiftTypeOf(const MessageEntry& message) {
    const std::optional<PaymentCategory> kind = message.PaymentCat();
    if (kind == PaymentCategory::RHYTHM_POINT) return GiftType::RhythmPoint;
    if (kind == PaymentCategory::HEADPHONE) return GiftType::Headphone;
    if (kind && PaymentCategoryControl::PaymentCard::IsPaymentTypePremiumCardPack(*kind))
        return GiftType::CardPackPremium;
    return {};
}

// Of another player's description only the words count: no picture, no link, and none of the game's texts.
void DescribeGift(const MessageEntry& message, MessageContentsPopup::Params& params) {
    constexpr std::array amountTexts{10700119, 10700125, 10700134};  // by GiftType
    params.isGift = true;
    params.giftType = GiftTypeOf(message);
    params.quantity = message.Quantity().value_or(0);
    const std::string amount =
        params.giftType ? TextWith(amountTexts.at(size_t(*params.giftType)), FormatValue(params.quantity, "N0")) : "";
    const std::string greeting = MessageControl::ConvertDescription(message.ObjectID(), message.Raw->description).text;
    params.message = TextWith(70203001, amount, message.Sender(), greeting);
}

}

MessageItem::Params RowOf(const MessageEntry& message) {
    const std::string sender = message.IsManagerSend() ? TextWith(70403006) : TextWith(70605001, message.Sender());
    return {.objectId = message.ObjectID(),
            .type = int(message.Type()),
            .giftIcon = AttachmentIconOf(message),
            .giftPicture = message.ProvideItemPicture(),
            .goods = message.ProvideItemName(),
            .subject = SubjectOf(message),
            .sender = sender + TextWith(70403005),
            .isReceipt = message.IsReceipt(),
            .expiredTime = message.Raw->isLimited ? std::optional(message.ExpiredTime()) : std::nullopt};
}

MessageContentsPopup::Params ContentsOf(const MessageEntry& message) {
    const PopupTexts texts{.icon = 70501001, .title = 70502001, .ok = message.IsReceipt() ? 0 : 631400012};
    auto params = texts.ToParams<MessageContentsPopup::Params>();
    params.subject = SubjectOf(message);
    params.isReceipt = message.IsReceipt();
    params.attachmentName = message.ProvideItemName();
    params.attachmentIcon = AttachmentIconOf(message);
    params.attachmentPicture = message.ProvideItemPicture();
    if (message.IsGiftMsg()) {
        DescribeGift(message, params);
    } else if (message.Description.IsLocale()) {
        params.message = message.Description.Shown();
    } else {
        const auto contents = MessageControl::ConvertDescription(message.ObjectID(), message.Raw->description);
        params.message = contents.text;
        params.imagePath = contents.image;
        params.imageURI = contents.link;
    }
    return params;
}

}
