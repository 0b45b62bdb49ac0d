#include "features/cards/CardPackYearControl.h"

#include "data/tables/ListInCell.h"
#include "data/texts/LocaleControl.h"
#include "features/goods/PaymentCategoryControl.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

CardPackYearEntry::CardPackYearEntry(Ptr<CardPackYearData> row)
    : TableEntry(std::move(row)), ThemeList(ListInCell<int16_t>(model->themeList)) {}

std::string CardPackYearEntry::DisplayName() const { return LocaleControl::TryParseString(model->name); }

Ptr<DownloadPath> CardPackYearEntry::GetIconPath(int count) const {
    const std::vector<std::string>& icons = model->iconExtra;
    if (icons.empty()) return nullptr;
    const size_t bySize = count == 30 ? 2 : count == 10 ? 1 : 0;
    const bool hasOwn = PaymentCard::IsCardPackYear(Category()) && bySize < icons.size();
    const int code = TryParseNumber<int>(icons[hasOwn ? bySize : 0]).value_or(0);
    return code != 0 ? ExtraResourceControl::FindPath(code) : nullptr;
}

Ptr<DownloadPath> CardPackYearControl::FindCategoryIconPath(PaymentCategory category, int count) {
    for (const auto& [code, pack] : Map())
        if (pack->Category() == category) return pack->GetIconPath(count);
    return nullptr;
}

}
