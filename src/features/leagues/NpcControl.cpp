#include "features/leagues/NpcControl.h"

#include "data/texts/LocaleControl.h"
#include "features/cards/CardItem.h"
#include "features/cards/CardTuning.h"
#include "features/cards/InventoryControl.h"
#include "features/music/MusicControl.h"
#include "features/player/UserPrefs.h"
#include "orrery/base/Random.h"
#include "orrery/base/text/Format.h"

#include <cmath>
#include <numeric>

namespace kestrava {

namespace {

constexpr const char* rosterNames[] = {"weekly"};
constexpr std::array RatioList{1.2f, 1.1f, 1.0f, 0.9f, 0.8f};  // of a rival's first to fifth song

std::string BuildingKey(NpcControl::TYPE type) { return Format("npc_create_{0}", rosterNames[int(type)]); }
std::string SlotKey(NpcControl::TYPE type, int slot) {
    return Format("npc_code_{0}_{1}", rosterNames[int(type)], slot);
}

int CalcScore(int above) {
    const int least = std::max(Ranking::Narrow(float(above) * 0.95f), 0);
    return Random::Shared().Range(least, above);
}

/// Each from another group: fewer than asked for when there are not that many.
std::vector<int16_t> DrawSongs(int count) {
    std::vector<Ptr<MusicEntry>> eligible;
    for (const auto& [code, song] : MusicControl::Map())
        if (!song->model->isHidden && song->GroupCode() != InventoryControl::NotAvailableGroupCode)
            eligible.push_back(song);

    std::vector<int16_t> songs;
    while (std::ssize(songs) < count && !eligible.empty()) {
        const Ptr<MusicEntry> drawn = eligible[size_t(Random::Shared().Range(0, int(eligible.size())))];
        songs.push_back(drawn->Code());
        std::erase_if(eligible, [&](const Ptr<MusicEntry>& song) { return song->GroupCode() == drawn->GroupCode(); });
    }
    return songs;
}

std::vector<RecordInfo> GetRecord(int songCount, int slotCount, int totalScore) {
    if (songCount < 1 || totalScore < 1) return {};
    const int most = std::min(slotCount, int(RatioList.size()));
    const auto songs = DrawSongs(std::clamp(Random::Shared().Range(songCount - 1, songCount + 2), 1, most));
    if (songs.empty()) return {};

    const float weightSum = std::accumulate(RatioList.begin(), RatioList.begin() + std::ssize(songs), 0.f);
    std::vector<RecordInfo> records(size_t(slotCount), RecordInfo{});
    int64_t rest = totalScore;
    for (size_t slot = 0; slot < songs.size(); ++slot) {
        const float weight = float(std::nearbyint(double(RatioList[slot] / weightSum) * 100) / 100);
        records[slot] = {songs[slot], Ranking::Narrow(weight * float(totalScore))};
        rest -= records[slot].Score;
    }
    records.front().Score += int(std::max<int64_t>(rest, 0));
    return records;
}

Ptr<LeaderCard> GetCard(const Ptr<CardItem>& model, const std::vector<RecordInfo>& records) {
    if (!model || records.empty()) return nullptr;
    const auto cards = CardControl::FindToCardList(MusicControl::Find(records.front().MusicID)->GroupCode());
    if (cards.empty()) return nullptr;
    Random& random = Random::Shared();
    const int level = random.Range(1, model->IsRCard() ? model->Level() + 1 : int(CardTuning::MaxCardLevel));
    return New<LeaderCard>(cards[size_t(random.Range(0, int(cards.size())))]->Code(), model->Grade(), int16_t(level));
}

Ptr<User> RivalOf(const Ptr<NpcEntry>& npc, Ptr<LeaderCard> card) {
    const auto user = New<User>();
    user->objectID = -1;
    user->leaderCard = std::move(card);
    if (npc) {
        user->nickname = npc->Nickname();
        user->profileCode = npc->model->profileCode;
    }
    return user;
}

}

std::string NpcEntry::Nickname() const { return LocaleControl::GetString(model->nickname); }

bool NpcControl::GetBuilding(TYPE type) { return UserPrefs::GetInt(BuildingKey(type), 1) == 1; }
void NpcControl::SetBuilding(TYPE type, bool isBuilding) { UserPrefs::SetInt(BuildingKey(type), isBuilding); }
int NpcControl::GetNpc(TYPE type, int slot) { return UserPrefs::GetInt(SlotKey(type, slot)); }
void NpcControl::SetNpc(TYPE type, int slot, int code) { UserPrefs::SetInt(SlotKey(type, slot), code); }

void NpcControl::InitNpc(int groupSize, TYPE type) {
    if (!GetBuilding(type) || Map().empty()) return;
    std::vector<int> codes;
    for (const auto& [code, npc] : Map()) codes.push_back(code);
    Random::Shared().Shuffle(codes);
    for (int slot = 0; slot < groupSize; ++slot) SetNpc(type, slot, codes[size_t(slot) % codes.size()]);
    SetBuilding(type, false);
}

void NpcControl::SetupNpc(const RankingRows& rows, TYPE type) {
    InitNpc(int(rows.size()), type);
    Ranking last;
    Ptr<CardItem> lastCard;
    for (const Ptr<Ranking>& row : rows) {
        if (row->User) last = *row;
        if (row->CardItem()) lastCard = row->CardItem();
    }
    const int slotCount = int(last.RecordList.size());
    const int songCount = slotCount - int(std::ranges::count(last.RecordList, -1, &RecordInfo::MusicID));

    for (int rival = 0, score = last.Score; const Ptr<Ranking>&row : rows) {
        if (row->User) continue;
        row->Score = score = CalcScore(score);
        row->RecordList = GetRecord(songCount, slotCount, score);
        Ptr<NpcEntry> npc = Find(GetNpc(type, rival++));
        if (!npc && !Map().empty()) npc = Map().begin()->second;  // the table has changed during the week
        row->UpdateUser(RivalOf(npc, GetCard(lastCard, row->RecordList)));
    }
}

}
