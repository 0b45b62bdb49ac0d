#include "features/cardbook/GroupControl.h"

#include "app/view/parts/EmblemInfo.h"
#include "client/records/StageRecords.h"
#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cards/InventoryControl.h"
#include "features/music/MusicControl.h"
#include "features/signin/LoginControl.h"
#include "foundation/TypeUtility.h"

#include <set>

namespace kestrava {

namespace {

Ptr<DownloadPath> QueuedEmblem(const std::string& address, int code) {
    const auto path =
        AssetPathControl::ToImagePath(address, AssetPathControl::PATH_FOLDER_IMAGE_EMBLEM, std::to_string(code));
    AssetControl::AddDownloadPath(path);
    return path;
}

/// A label stands for all its groups, in the place of the first.
EmblemInfo::List CollectEmblems() {
    EmblemInfo::List emblems;
    std::set<int16_t> majorsHandled;
    for (const auto& [code, group] : GroupControl::Map()) {
        if (!group->EmblemIndex()) continue;
        const auto add = [&, &group = group](int emblemCode, const Ptr<DownloadPath>& path) {
            emblems.push_back(
                New<EmblemInfo>(group->EmblemBuiltInResId(), emblemCode, *group->EmblemIndex(), path->Url()));
        };
        const auto major = MajorGroupControl::Find(group->MajorGroupCode());
        if (group->MajorGroupCode() < 1) add(code, group->EmblemImagePath());
        else if (major && majorsHandled.insert(major->Code()).second)
            add(major->Code() + MajorGroupControl::MAJOR_EMBLEM_CODE, major->EmblemImagePath());
    }
    return emblems;
}

}

GroupEntry::GroupEntry(Ptr<GroupData> row)
    : TableEntry(std::move(row)), ArtistList(size_t(std::max<int>(model->memberCount, 0))),
      emblemImagePath_(QueuedEmblem(model->emblemImage, Code())) {
    for (const auto& [code, artist] : ArtistControl::Map()) {
        if (artist->GroupCode() != Code()) continue;
        if (artist->Index() >= 0 && artist->Index() < MemberCount()) ArtistList[size_t(artist->Index())] = artist;
        if (artist->Position() && std::ranges::count(Summary, *artist->Position()) == 0)
            Summary.push_back(*artist->Position());
    }
}

std::string GroupEntry::Name() const { return LocaleControl::GetString(model->localeName); }
std::string GroupEntry::CardGroupName() const { return LocaleControl::GetString(model->cardLocaleName); }
std::string GroupEntry::ProfileGroupName() const { return LocaleControl::GetString(model->profileGroupName); }

std::optional<GROUP_TYPE> GroupEntry::GroupType() const {
    return model->groupType ? std::optional(GROUP_TYPE(*model->groupType)) : std::nullopt;
}

int GroupEntry::GetArtistIndex(int artistCode) const {
    const auto artist = ArtistControl::Find(artistCode);
    return artist ? artist->Index() : -1;
}

int GroupEntry::Index() const {
    return LoginControl::GroupSorting() != 0 ? OrderIndexDebutDate() : OrderIndexAlphabet();
}

Ptr<DownloadPath> GroupEntry::BestCardbookImage() const {
    if (model->bestCardbookImage.empty()) return nullptr;
    return AssetPathControl::ToImagePath(model->bestCardbookImage, AssetPathControl::PATH_FOLDER_IMAGE_BESTCARD_BG,
                                         std::to_string(Code()));
}

MajorGroupEntry::MajorGroupEntry(Ptr<MajorGroupData> row)
    : TableEntry(std::move(row)),
      emblemImagePath_(QueuedEmblem(model->emblemImage, Code() + MajorGroupControl::MAJOR_EMBLEM_CODE)) {}

std::string MajorGroupEntry::Name() const { return LocaleControl::GetString(model->localeName); }

void GroupControl::Open() {
    Close();
    TableControl::Open();
    const auto version = WWWFile::ReadVersion(WWWFile::MakeVersionPath(AssetPathControl::TableFile("GroupData")));
    EmblemInfo::UpdateNewEmblems(New<CancellableSignal>([] { return !IsOpened(); }), version.value_or(""),
                                 CollectEmblems(), [] { IsDone = true; });
}

void GroupControl::Close() {
    TableControl::Close();
    IsDone = false;
}

void GroupControl::SetBuiltIn() {
    static constexpr TypeUtility::CsvToJsonParseInfo columns[] = {{"code"}, {"localeName"}};
    AssetControl::OpenStorage<GroupData>(TypeUtility::BuiltInCsvToJson("Data/tutorial_group_builtin", columns, 3, 2));
}

void GroupControl::UpdatePlayCount() {
    for (const auto& [code, group] : Map()) group->PlayCount = 0;
    for (const auto& [code, music] : MusicControl::Map())
        if (music->PlayCount() > 0) AddGroupPlayCount(music->GroupCode(), music->PlayCount());
}

void GroupControl::AddGroupPlayCount(int16_t code, int count) {
    if (const auto group = Find(code)) group->PlayCount += count;
}

void GroupControl::UpdateFavorite() {
    InventoryControl::FavoriteCount = 0;
    for (const auto& [code, group] : Map()) {
        group->IsFavorite = FavoriteList.contains(code);
        InventoryControl::FavoriteCount += group->IsFavorite;
    }
}

void GroupControl::AddFavoriteGroup(int16_t code, bool isUserSet) {
    FavoriteList.try_emplace(code, true);
    UpdateFavorite();
    if (isUserSet) SetFavoriteData(code, true);
}

void GroupControl::RemoveFavoriteGroup(int16_t code) {
    FavoriteList.erase(code);
    UpdateFavorite();
    SetFavoriteData(code, false);
}

void GroupControl::SetFavoriteData(int16_t code, bool isFavorite) {
    auto stored = LoginControl::GroupFavoriteList();
    stored[code] = isFavorite;
    LoginControl::SetGroupFavoriteList(stored);
}

void GroupControl::InitFavoriteLocalData() {
    for (const auto& [code, group] : Map()) group->OrderIndexMyOftenPlay = -1;
    FavoriteList.clear();
}

void GroupControl::SetFavoriteList(const std::vector<int16_t>& codes) {
    FavoriteList.clear();
    for (const int16_t code : codes) FavoriteList.try_emplace(code, true);
    UpdateFavorite();
}

void GroupControl::SetWorldOftenPlayCountList(const std::vector<GroupCountInfo>& list) {
    for (const auto& often : list)
        if (const auto group = Find(often.code)) group->OrderIndexMyOftenPlay = often.count;
}

}
