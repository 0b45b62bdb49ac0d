#include "features/cards/GroupItem.h"

#include "features/cards/InventoryControl.h"
#include "features/livetheme/LiveThemeControl.h"
#include "foundation/BusKeys.h"

#include <cmath>

namespace kestrava {

namespace {

/// By how many percent the bonus grows when so many cards share the deck's theme.
float ExtraThemePercent(int cards) {
    static PerRun<std::optional<std::string>> parsedText;
    static PerRun<std::vector<float>> percents;
    if (parsedText != CardTuning::ExtraThemeBonus) {
        parsedText = CardTuning::ExtraThemeBonus;
        try {
            percents = FromJson<std::vector<float>>(Json::Parse(*parsedText));
        } catch (...) {
            Log::Caught("the extra bonus of themes");
            percents = FromJson<std::vector<float>>(Json::Parse(CardTuning::DefaultExtraThemeBonus));
        }
    }
    return percents.empty() ? 0 : percents[size_t(std::clamp(cards, 1, int(percents.size())) - 1)];
}

int ThemeLevelOfCard(int cardsOfTheme, int members) {
    int level = 0;
    while (level < CardTuning::MaxThemeLevel &&
           std::ceil(float(members) / float(CardTuning::MaxThemeLevel) * float(level + 1)) <= float(cardsOfTheme))
        ++level;
    return level;
}

}

GroupItem::GroupItem(Ptr<GroupEntry> group, const CardItems& deck, const Ptr<GroupItem>& subItem)
    : Group(std::move(group)), CardItemList(size_t(std::max(Group->MemberCount(), 0))) {
    for (const Ptr<CardItem>& card : deck) {
        const auto seat = card->Card->GroupCode() == Group->Code() ? SeatOf(card->Card->Artist) : std::nullopt;
        if (!seat) continue;
        CardItemList[*seat] = card;
        BonusCheck(card->Card->ThemeCode());
    }
    SetupLiveThemeItems();
    SetupCurrentLiveTheme();
    if (!subItem) return;
    majorGroup = MajorGroupControl::Find(subItem->Group->MajorGroupCode());
    SubGroupList = {subItem};
}

Ptr<GroupItem> GroupItem::FindSubGroupItem(int groupCode) const {
    const auto found = std::ranges::find(SubGroupList, groupCode, [](const auto& sub) { return sub->Group->Code(); });
    return found != SubGroupList.end() ? *found : nullptr;
}

bool GroupItem::IsDisplayed(DateTime now) const {
    const auto isTaken = [](const Ptr<ArtistEntry>& seat) { return bool(seat); };
    return std::ranges::any_of(Group->ArtistList, isTaken) && Group->IsDisplayed(now);
}

bool GroupItem::IsFavorite() const { return Group->IsFavorite; }
void GroupItem::SetIsFavorite(bool isFavorite) { Group->IsFavorite = isFavorite; }
int GroupItem::PlayCount() const { return Group->PlayCount; }
void GroupItem::SetPlayCount(int count) { Group->PlayCount = count; }

std::string GroupItem::ProfileGroupName() const { return majorGroup ? majorGroup->Name() : Group->ProfileGroupName(); }
std::string GroupItem::CardGroupName() const { return majorGroup ? majorGroup->Name() : Group->CardGroupName(); }

Ptr<DownloadPath> GroupItem::GroupEmblemPath() const {
    return majorGroup ? majorGroup->EmblemImagePath() : Group->EmblemImagePath();
}

std::optional<size_t> GroupItem::SeatOf(const Ptr<ArtistEntry>& artist) const {
    if (!artist || size_t(artist->Index()) >= CardItemList.size()) return {};
    return size_t(artist->Index());
}

void GroupItem::Vacate(size_t seat) {
    const Ptr<CardItem> card = std::exchange(CardItemList[seat], nullptr);
    if (!card) return;
    card->ThemeLevel = 0;
    card->Raw->isEquip = false;
}

void GroupItem::EquipCard(const Ptr<CardItem>& card, bool isNotify) {
    const Ptr<CardItem> newcomer = card;  // `card` may be the very seat that is vacated
    const auto seat = SeatOf(newcomer->Card->Artist);
    if (!seat) return;
    Vacate(*seat);
    CardItemList[*seat] = newcomer;
    newcomer->Raw->isEquip = true;
    BonusCheck(newcomer->Card->ThemeCode());
    if (isNotify) MainBus::Notify(BusKey::InventoryCardEquip);
}

void GroupItem::UnequipCard(const Ptr<CardItem>& card, bool isNotifyEvent) {
    const Ptr<CardEntry> entry = card->Card;
    const auto seat = SeatOf(entry->Artist);
    if (!seat || !CardItemList[*seat]) return;
    Vacate(*seat);
    BonusCheck(entry->ThemeCode());
    if (isNotifyEvent) MainBus::Notify(BusKey::InventoryCardUnequip);
}

// All fractions are floats, taken from left to right: the bonus depends on how they round.
void GroupItem::BonusCheck(int16_t themeCode) {
    OrderedMap<int16_t, int> cardsByTheme;
    for (const Ptr<CardItem>& card : CardItemList)
        if (card) ++cardsByTheme[card->Card->ThemeCode()];

    int most = 0;
    ThemeCode = -1;
    for (const auto& [theme, count] : cardsByTheme)
        if (count > most || (count == most && theme == themeCode)) std::tie(ThemeCode, most) = std::pair(theme, count);

    const int members = std::max(int(CardItemList.size()), 1), levels = CardTuning::MaxThemeLevel;
    CheckGrade();
    ThemeLevel = int(std::floor(float(levels) / float(members) * float(most)));
    GradeBonusValue = InventoryControl::GetGradeThemeBonus((GradeCode + 1) * (levels + 1) + ThemeLevel);
    ThemeMemberCountBonusValue = int(ExtraThemePercent(most) * 0.01f * float(GradeBonusValue) + 0.5f);
    for (const Ptr<CardItem>& card : CardItemList)
        if (card) card->ThemeLevel = ThemeLevelOfCard(cardsByTheme.at(card->Card->ThemeCode()), members);
}

void GroupItem::CheckGrade() {
    float sum = 0;
    for (const Ptr<CardItem>& card : CardItemList) {
        if (!card) {
            GradeCode = -1;
            return;
        }
        sum += card->CardGradeBonusValue;
    }
    const float average = sum / float(CardItemList.size());
    constexpr float open = -1;
    for (const Ptr<CardGradeBonusData>& band : Storage<int16_t, CardGradeBonusData>::Values()) {
        const auto &least = band->minGradeValue, &most = band->maxGradeValue;
        if (least && most && (*least < average || *least == open) && (average <= *most || *most == open))
            GradeCode = band->code;
    }
}

void GroupItem::ExtractPath(CardItem::PathList& paths) const {
    for (const Ptr<CardItem>& card : CardItemList)
        if (card) card->ExtractSmallImagePath(paths);
}

void GroupItem::SetupLiveThemeItems() {
    if (!LiveThemeControl::IsOpened) return;
    LiveThemeItemList.assign(CardItemList.size(), nullptr);
    BackgroundLiveThemeCardCode = -1;
    for (const auto& [code, card] : LiveThemeControl::LiveThemeCardMap) {
        if (card->LiveThemeCard->GroupCode() != Group->Code()) continue;
        if (const auto seat = SeatOf(card->LiveThemeCard->ArtistData); seat && card->IsEquip())
            LiveThemeItemList[*seat] = card;
        if (card->IsBackground()) BackgroundLiveThemeCardCode = card->CardID();
    }
}

void GroupItem::SetupCurrentLiveTheme() {
    if (!LiveThemeControl::IsOpened) return;
    for (const auto& item : LiveThemeControl::AllLiveThemeList)
        if (item->Group->Code() == Group->Code() &&
            (CurrentLiveThemeCode == -1 || CurrentLiveThemeCode < item->LiveTheme->OrderIndex()))
            CurrentLiveThemeCode = item->LiveTheme->Code();
}

Ptr<ThemeCardItem> GroupItem::GetLiveThemeCard(int artistIndex) const {
    return size_t(artistIndex) < LiveThemeItemList.size() ? LiveThemeItemList[size_t(artistIndex)] : nullptr;
}

}
