#include "features/cardbook/CardBookPages.h"

#include "data/AssetControl.h"
#include "data/TimeControl.h"
#include "features/cardbook/CardBookTuning.h"
#include "features/cardbook/CollectionControls.h"
#include "features/cards/InventoryControl.h"
#include "features/player/UserPrefs.h"
#include "orrery/base/files/Preferences.h"
#include "world/schema/TimeExtension.h"

namespace kestrava {

namespace {

std::string NewMarkKey(const CardEntry& card) { return "card_book_new_" + std::to_string(card.Code()); }
std::string GradeKey(const GroupEntry& group) { return "cardbook_new_group_" + std::to_string(group.Code()); }

int CardBookValue(CardGrade grade) {
    const auto row = Storage<int16_t, CardGradeBonusData>::Find(int16_t(grade));
    return row ? row->cardBookValue : 0;
}

bool IsCollected(CardGrade grade) { return grade >= CardGrade::C && grade <= CardGrade::R; }

}

DateTime CardBookSlot::CreatedTime() const {
    return model ? TimeExtension::MsToDateTime(model->createdAt) : DateTime();
}

bool CardBookSlot::GetNewMark(bool isMe) {
    if (isMe) isNewMark = UserPrefs::GetInt(NewMarkKey(*Data)) == 1;
    return isNewMark;
}

void CardBookSlot::SetNewMark(bool value, bool isMe) {
    isNewMark = value;
    if (!isMe) return;
    if (value) UserPrefs::SetInt(NewMarkKey(*Data), 1);
    else UserPrefs::DeleteKey(NewMarkKey(*Data));
}

bool CardBookTheme::IsUpdated() const { return Data->Code() == CardBookTuning::UpdateNotice; }

Ptr<CardBookSlot> CardBookTheme::SlotOf(const CardEntry& card) const {
    const size_t seat = card.Artist ? size_t(card.Artist->Index()) : CardList.size();
    return seat < CardList.size() ? CardList[seat] : nullptr;
}

Ptr<CardBookSlot> CardBookTheme::SetCard(const Ptr<CardEntry>& card, const Ptr<CardBookCardData>& record) {
    if (!card->Artist || size_t(card->Artist->Index()) >= CardList.size()) return nullptr;
    Ptr<CardBookSlot>& slot = CardList[size_t(card->Artist->Index())];
    if (!slot) slot = New<CardBookSlot>();
    if (slot->IsVaild() && (!record || slot->Grade() >= record->grade)) return nullptr;
    Count += record && !slot->IsVaild();
    slot->Data = card;
    slot->model = record;
    return slot;
}

CardBookPage::CardBookPage(const GroupItem& entry, bool isMe, const RecordMap& records) : Group(entry.Group) {
    if (entry.IsSubGroup()) majorGroup = MajorGroupControl::Find(Group->MajorGroupCode());
    for (const auto& member : entry.SubGroupList) SubGroupList.push_back(New<CardBookPage>(*member, isMe, records));
    AddThemes(isMe, records);
    RefreshSetup(isMe, false);
    RefreshCount();
    RefreshTime();
}

void CardBookPage::AddThemes(bool isMe, const RecordMap& records) {
    for (const auto& [code, card] : CardControl::Map()) {
        if (card->model->group != Group->Code() || !card->Theme) continue;
        Ptr<CardBookTheme> theme = FindTheme(card->Theme->Code());
        if (!theme) {
            theme = ThemeList.emplace_back(New<CardBookTheme>(card->Theme));
            theme->CardList.resize(size_t(Group->MemberCount()));
            IsUpdatedTheme |= theme->IsUpdated();
        }
        const auto record = records.find(code);
        const auto slot = theme->SetCard(card, record == records.end() ? nullptr : record->second);
        if (slot && slot->IsVaild() && slot->GetNewMark(isMe)) IsNew = true;
    }
    std::ranges::stable_sort(ThemeList, std::greater(), [](const auto& theme) { return theme->Data->model->index; });
}

int CardBookPage::MaxCount() const { return int(ThemeList.size()) * Group->MemberCount(); }

std::string CardBookPage::GroupName() const { return majorGroup ? majorGroup->Name() : Group->CardGroupName(); }

Ptr<DownloadPath> CardBookPage::GroupEmblemImagePath() const {
    return majorGroup ? majorGroup->EmblemImagePath() : Group->EmblemImagePath();
}

Ptr<CardBookPage> CardBookPage::FindSubGroupItem(int groupCode) const {
    for (const auto& page : SubGroupList)
        if (page->Group->Code() == groupCode) return page;
    return nullptr;
}

Ptr<CardBookTheme> CardBookPage::FindTheme(int themeCode) const {
    for (const auto& theme : ThemeList)
        if (theme->Data->Code() == themeCode) return theme;
    return nullptr;
}

std::vector<Ptr<CardBookSlot>> CardBookPage::Slots() const {
    std::vector<Ptr<CardBookSlot>> slots;
    for (const auto& theme : ThemeList)
        for (const auto& slot : theme->CardList)
            if (slot) slots.push_back(slot);
    return slots;
}

CardGrade CardBookPage::GetGrade(bool isMe) {
    if (isMe) grade_ = CardGrade(UserPrefs::GetInt(GradeKey(*Group), int(CardGrade::EMPTY)));
    return grade_;
}

void CardBookPage::SetGrade(CardGrade value, bool isMe) {
    if (value == GetGrade(isMe)) return;
    grade_ = value;
    if (isMe) UserPrefs::SetInt(GradeKey(*Group), int(value));
}

std::vector<Ptr<CardBookTheme>> CardBookPage::CountedThemes() const {
    std::vector<Ptr<CardBookTheme>> themes;
    for (const auto& page : SubGroupList) std::ranges::copy(page->CountedThemes(), std::back_inserter(themes));
    if (IsSubGroup()) return themes;
    for (const auto& theme : ThemeList)
        if (CardBookTuning::IsAddLimitedThemePoint || !theme->Data->IsLimitedTheme()) themes.push_back(theme);
    return themes;
}

int CardBookPage::GetThemePoint() const {
    int sum = 0;
    for (const auto& theme : CountedThemes()) sum += theme->themeGradePoint;
    return sum;
}

int CardBookPage::GetThemeTotalPoint() const {
    return int(CountedThemes().size()) * CollectionPointDataControl::ThemeTotalPoint;
}

void CardBookPage::HideNew() {
    IsNew = false;
    for (const auto& slot : Slots()) slot->SetNewMark(false, true);
    for (const auto& page : SubGroupList) page->HideNew();
}

void CardBookPage::AddCard(const CardItem& card) {
    const auto theme = FindTheme(card.Card->model->theme);
    const auto record = New<CardBookCardData>(card.Card->Code(), card.Grade(), TimeControl::CurrentTimeMs());
    const auto slot = theme ? theme->SetCard(card.Card, record) : nullptr;
    if (!slot) return;
    slot->SetNewMark(true, true);
    IsNew = true;
}

void CardBookPage::RefreshSetup(bool isMe, bool ignoreGradeup) {
    const CardGrade before = GetGrade(isMe), grade = Measure();
    SetGrade(grade, isMe);
    if (!ignoreGradeup && grade != CardGrade::NON && (before == CardGrade::NON || before < grade)) IsGradeup = true;
}

/// Works out gauge and level, and gives the grade that goes with them.
CardGrade CardBookPage::Measure() {
    int rCards = 0, points = 0;
    for (const auto& slot : Slots()) {
        if (slot->IsRCard()) ++rCards;
        else if (slot->IsVaild()) points += CardBookValue(slot->Grade());
    }
    const int members = Group->MemberCount();
    Level = rCards > 0 ? (rCards - 1) / members + 1 : 0;
    Point = rCards > 0 ? rCards : points;
    const CardGrade grade = rCards > 0   ? CardGrade::R
                            : points < 1 ? CardGrade::NON
                                         : std::min(CardGrade((points - 1) / MaxCount()), CardGrade::S);
    GradeNext = grade == CardGrade::NON ? CardGrade::C : std::min(CardGrade(int(grade) + 1), CardGrade::R);
    NextPoint = rCards > 0 ? Level * members : MaxCount() * (points < 1 ? 1 : std::max(CardBookValue(grade), 1));
    Gauge = Point > 0 ? float(Point) / float(NextPoint) : 0;
    // The ring would look closed although cards are missing.
    if (rCards == 0 && Gauge > 0.95f && Gauge < 1 && NextPoint >= 60) Gauge -= 0.015f;
    return grade;
}

void CardBookPage::RefreshCount() {
    Count = 0;
    for (const auto& theme : ThemeList) Count += theme->Count;
}

void CardBookPage::RefreshTime() {
    UpdatedTime = {};
    for (const auto& slot : Slots()) UpdatedTime = std::max(UpdatedTime, slot->CreatedTime());
}

void CardBookPage::ExtractTexturePath(PathList& paths) const {
    AssetControl::AddPathSafe(paths, Group->EmblemImagePath());
    for (const auto& slot : Slots()) {
        AssetControl::AddPathSafe(paths, slot->Data->PhotoPath(slot->Grade(), ThemeTypeEntry::TYPE::Collection));
        if (const auto& type = slot->Data->ThemeType)
            AssetControl::AddPathSafe(paths, type->GetGradeImagePath(slot->Grade(), ThemeTypeEntry::TYPE::Collection));
    }
}

void CardBookPage::AllCardPopupTexturePath(PathList& paths) const {
    for (const auto& slot : Slots()) {
        const Ptr<DownloadPath> photo = slot->Data->PhotoPath(slot->Grade(), ThemeTypeEntry::TYPE::Collection);
        if (std::ranges::count(paths, photo) == 0) AssetControl::AddPathSafe(paths, photo);
    }
}

CardBookContents::CardBookContents(bool isMe, const Records<CardBookCardData>& records) {
    CardBookPage::RecordMap best;
    for (const auto& record : records) {
        if (!record || !IsCollected(record->grade)) continue;
        Ptr<CardBookCardData>& kept = best[record->cardID];
        if (!kept || kept->grade < record->grade) kept = record;
    }
    InventoryControl::OpenGroup();
    for (const auto& entry : InventoryControl::DisplayGroupList)
        GroupList.push_back(New<CardBookPage>(*entry, isMe, best));
    if (isMe) Preferences::Save();
    Sort();
    RefreshBestCard(isMe);
    RefreshMaxCount();
    RefreshCount();
}

CardBookPage::List CardBookContents::Pages() const {
    CardBookPage::List pages;
    for (const auto& page : GroupList) {
        if (page->IsSubGroup()) std::ranges::copy(page->SubGroupList, std::back_inserter(pages));
        else pages.push_back(page);
    }
    return pages;
}

void CardBookContents::Sort() {
    std::ranges::stable_sort(GroupList, {}, [](const auto& page) { return page->Group->Index(); });
}

void CardBookContents::RefreshBestCard(bool isMe) {
    const auto merit = [isMe](CardBookPage& page) {
        return std::tuple(page.GetGrade(isMe), page.Level, page.Gauge, page.UpdatedTime);
    };
    if (BestCardBook && !IsCollected(BestCardBook->GetGrade(isMe))) BestCardBook = nullptr;
    for (const auto& page : Pages())
        if (IsCollected(page->GetGrade(isMe)) && (!BestCardBook || merit(*page) > merit(*BestCardBook)))
            BestCardBook = page;
}

void CardBookContents::RefreshMaxCount() {
    MaxCount = 0;
    for (const auto& page : Pages()) MaxCount += page->MaxCount();
}

void CardBookContents::RefreshCount() {
    Count = 0;
    for (const auto& page : Pages()) Count += page->Count;
}

}
