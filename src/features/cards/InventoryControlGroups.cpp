#include "features/cards/InventoryControl.h"

#include "data/TimeControl.h"
#include "features/player/UserPrefs.h"
#include "foundation/Setting.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

constexpr const char* selectedGroupKey = "select_group_code";
std::string SubGroupKey(int groupCode) { return Format("select_group_code_{0}", groupCode); }

CardItems EquippedCards() {
    return InventoryControl::FindAll([](const CardItem& card) { return card.IsEquip(); });
}

int PlaceAmong(const std::vector<Ptr<GroupItem>>& entries, const Ptr<GroupItem>& entry) {
    const auto found = std::ranges::find(entries, entry);
    return found != entries.end() ? int(found - entries.begin()) : 0;
}

}

void InventoryControl::OpenGroup() {
    if (!IsOpened()) return;
    const CardItems equipped = EquippedCards();
    GroupMap.clear();
    for (const auto& [code, group] : GroupControl::Map()) GroupMap.try_emplace(code, New<GroupItem>(group, equipped));
    UpdateDisplayGroupList();
}

std::vector<int16_t> InventoryControl::GetDisplayGroupIndexList() {
    std::vector<int16_t> codes;
    for (const auto& [code, entry] : GroupMap) codes.push_back(code);
    return codes;
}

Ptr<GroupItem> InventoryControl::GetMajorGroupItem(int groupCode) {
    const auto found =
        std::ranges::find_if(DisplayGroupList, [=](const auto& entry) { return entry->Covers(groupCode); });
    return found != DisplayGroupList.end() ? *found : nullptr;
}

int InventoryControl::GetGradeThemeBonus(int key) {
    return IsOpened() && size_t(key) < CardTuning::GradeThemeBonus.size() ? CardTuning::GradeThemeBonus[size_t(key)]
                                                                          : 0;
}

void InventoryControl::SetLiveThemeData() {
    for (const auto& [code, entry] : GroupMap) {
        entry->SetupLiveThemeItems();
        entry->SetupCurrentLiveTheme();
    }
}

Ptr<GroupItem> InventoryControl::CreateRehearsalCard(int groupCode) {
    constexpr int level = 50;
    CardItems deck;
    for (const Ptr<CardEntry>& entry : CardControl::FindRehearsalCardList(groupCode)) {
        const Ptr<CardItem>& card = deck.emplace_back(New<CardItem>(entry, CardGrade::R, level));
        if (const Ptr<CardBalanceData> range = card->FindBalanceData()) {
            card->Raw->score = range->maxScore;
            card->Raw->energy = range->maxEnergy;
        }
    }
    return New<GroupItem>(GroupControl::Find(groupCode), deck);
}

void InventoryControl::UpdateDisplayGroupList() {
    DisplayGroupList.clear();
    const CardItems equipped = EquippedCards();
    std::map<int, Ptr<GroupItem>> labels;
    for (const auto& [code, entry] : GroupMap) {
        if (!entry->IsDisplayed(TimeControl::CurrentTime())) continue;
        const int label = entry->Group->MajorGroupCode();
        if (label < 1) DisplayGroupList.push_back(entry);
        else if (labels.contains(label)) labels[label]->SubGroupList.push_back(entry);
        else DisplayGroupList.push_back(labels[label] = New<GroupItem>(entry->Group, equipped, entry));
    }
    SortDisplayGroupList();
}

void InventoryControl::SortDisplayGroupList() {
    std::ranges::stable_sort(DisplayGroupList, {}, [](const Ptr<GroupItem>& entry) {
        return Setting::InventorySort() ? entry->Group->OrderIndexAlphabet() : entry->Group->OrderIndexDebutDate();
    });
    for (const Ptr<GroupItem>& entry : DisplayGroupList)
        std::ranges::stable_sort(entry->SubGroupList, {}, [](const auto& sub) { return sub->Group->Index(); });
}

bool InventoryControl::IsGroupType(const GroupItem& entry, GROUP_TYPE type) { return entry.Group->GroupType() == type; }

int16_t InventoryControl::SelectedGroupCode() {
    const auto code = int16_t(UserPrefs::GetInt(selectedGroupKey));
    return code != 0 ? code : GroupControl::GetFirstGroupCode();
}

void InventoryControl::SetSelectedGroupCode(int code) {
    UserPrefs::SetInt(selectedGroupKey, code);
    const Ptr<GroupItem> entry = GetMajorGroupItem(code);
    if (entry && entry->IsSubGroup()) SetSubGroupCode(entry->Group->Code(), code);
}

int16_t InventoryControl::GetSubGroupCode(int groupCode) { return int16_t(UserPrefs::GetInt(SubGroupKey(groupCode))); }
void InventoryControl::SetSubGroupCode(int groupCode, int subCode) {
    UserPrefs::SetInt(SubGroupKey(groupCode), subCode);
}

InventoryControl::Place InventoryControl::GetCurrentGroup() {
    if (DisplayGroupList.empty()) return {};
    if (!GetMajorGroupItem(SelectedGroupCode())) SetCurrentGroup(0, -1);
    const int16_t code = SelectedGroupCode();
    const Ptr<GroupItem> entry = GetMajorGroupItem(code);
    if (!entry) return {};  // nobody is signed in, so the choice could not be kept
    return {PlaceAmong(DisplayGroupList, entry), PlaceAmong(entry->SubGroupList, entry->FindSubGroupItem(code))};
}

void InventoryControl::SetCurrentGroup(int index, int subIndex) {
    if (size_t(index) >= DisplayGroupList.size()) return;
    const GroupItem& entry = *DisplayGroupList[size_t(index)];
    if (!entry.IsSubGroup()) return SetSelectedGroupCode(entry.Group->Code());
    if (size_t(subIndex) >= entry.SubGroupList.size())
        subIndex = PlaceAmong(entry.SubGroupList, entry.FindSubGroupItem(GetSubGroupCode(entry.Group->Code())));
    SetSelectedGroupCode(entry.SubGroupList[size_t(subIndex)]->Group->Code());
}

}
