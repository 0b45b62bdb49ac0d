#include "features/goods/GoodsNames.h"

#include "data/ExtraResourceControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cards/CardItem.h"
#include "features/cards/SelectCardControl.h"
#include "features/goods/ProvideRecords.h"
#include "orrery/base/OrderedMap.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

/// What the text of a name is filled in with.
enum class Blanks { Quantity, LabelAndQuantity };

struct GoodsName {
    int text;
    Blanks blanks = Blanks::Quantity;
};

GoodsName TextOf(PaymentCategory category) {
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

std::string GradeOf(const ProvideData& goods) {
    const auto tickets =
        goods.PaymentCat() == PaymentCategory::SELECT_CARD ? goods.ToConsumableItem() : Records<ConsumableItemCount>();
    return tickets.empty() ? "" : LetterOf(SelectCardControl::ConverterCodeToGrade(tickets.front()->code));
}

}

std::string NameOfGoods(PaymentCategory category, std::optional<int> quantity, const std::string& grade) {
    const GoodsName name = TextOf(category);
    const std::string format = LocaleControl::GetString(name.text), number = FormatValue(quantity, "N0");
    if (name.blanks == Blanks::Quantity) return FormatOrLog(format, number);
    return FormatOrLog(format, grade, number);
}

Ptr<DownloadPath> PictureOfGoods(PaymentCategory category, int ticketCode) {
    using enum PaymentCategory;
    static constexpr std::pair<PaymentCategory, int> icons[]{
        {NICKNAME_CHANGER, 210},
        {THEME_CHANGER, 211},
        {JUMPUP_TICKET, 212},
        {CARD_PACK_MATERIAL, 220},
        {PROFILE, 227},
        {CARD_INVENTORY_EXPAND, 226},
        {VIDEO, 229},
        {LIVE_THEME_CARD, 228},
        {SOUND, 230},
        {MYLOBBY_BG, 231},
        {ARTIST_PACK, 232},
        {TIER_POINT, 233},
    };
    if (category == LIMITED_CARD_SELECT) category = SELECT_CARD;
    if (category == SELECT_CARD || category == SELECT_ARTIST || category == SELECT_GROUP) {
        const Ptr<SelectCardEntry> ticket = SelectCardControl::Find(category, ticketCode);
        return ticket ? ticket->ProductImagePath : nullptr;
    }
    const auto icon = std::ranges::find(icons, category, &std::pair<PaymentCategory, int>::first);
    return icon != std::end(icons) ? ExtraResourceControl::FindPath(icon->second) : nullptr;
}

std::vector<std::string> NamesOfGoods(const Rewards& granted) {
    OrderedMap<PaymentCategory, int> quantities;
    std::string grade;
    for (const ProvideData goods : granted) {
        quantities[goods.PaymentCat()] += goods.Quantity();
        if (grade.empty()) grade = GradeOf(goods);
    }
    std::vector<std::string> names;
    for (const auto& [category, quantity] : quantities) names.push_back(NameOfGoods(category, quantity, grade));
    return names;
}

}
