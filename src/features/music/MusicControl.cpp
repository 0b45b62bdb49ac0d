#include "features/music/MusicControl.h"

#include "client/records/StageRecords.h"
#include "data/AssetControl.h"
#include "features/signin/LoginControl.h"
#include "foundation/TypeUtility.h"
#include "world/schema/MusicRows.h"

namespace kestrava {

static void WriteCounts(MusicControl::Counts counts, int MusicEntry::* member) {
    for (const auto& [code, count] : counts)
        if (const auto music = MusicControl::Find(code)) (*music).*member = count;
}

void MusicControl::Open() {
    Close();
    TableControl::Open();
    for (const auto& [code, music] : Map()) {
        AssetControl::AddDownloadPath(music->AlbumImagePath);
        AssetControl::AddDownloadPath(music->SoundPreviewDownloadPath);
        MusicCount += !music->IsHidden();
    }
    SortAlphabetCache();
    UpdateDisplayList();
}

void MusicControl::Close() {
    TableControl::Close();
    DisplayList.clear();
    MusicCount = 0;
}

void MusicControl::SetBuiltIn() {
    using Column = TypeUtility::CsvToJsonParseInfo;
    static constexpr Column columns[] = {
        {"code"},
        {"image", Column::String},
        {"sound", Column::String},
        {"previewSound", Column::String},
        {"seqEasy", Column::String},
        {"seqNormal", Column::String},
        {"seqHard", Column::String},
    };
    AssetControl::OpenStorage<MusicData>(TypeUtility::BuiltInCsvToJson("Data/tutorial_music_builtin", columns, 3, 3));
    TableControl::Open();
}

std::vector<int16_t> MusicControl::GetCodeList() {
    std::vector<int16_t> codes;
    for (const auto& [code, music] : Map()) codes.push_back(code);
    return codes;
}

void MusicControl::InitFavoriteLocalData() {
    for (const auto& [code, music] : Map())
        music->IndexMyOftenPlay = music->IndexWorldOftenPlay = music->IndexWorldFavorateCount = -1;
    FavoriteList.clear();
    PlayCount.clear();
}

void MusicControl::SetFavoriteList(std::span<const int16_t> codes) {
    FavoriteList.assign(codes.begin(), codes.end());
    UpdateFavorite();
}

void MusicControl::AddFavoriteMusic(int16_t code, bool isUserSet) {
    if (!std::ranges::count(FavoriteList, code)) FavoriteList.push_back(code);
    UpdateFavorite();
    if (isUserSet) SetFavoriteData(code, true);
}

void MusicControl::RemoveFavoriteMusic(int16_t code) {
    std::erase(FavoriteList, code);
    UpdateFavorite();
    SetFavoriteData(code, false);
}

void MusicControl::SetFavoriteData(int16_t code, bool isFavorite) {
    auto pending = LoginControl::MusicFavoriteList();
    pending[code] = isFavorite;
    LoginControl::SetMusicFavoriteList(pending);
}

void MusicControl::SetMusicPlayCount(Counts counts) {
    PlayCount.clear();
    for (const auto& [code, count] : counts) SetPlayCount(code, count);
}

void MusicControl::SetOftenPlayList(Counts counts) { WriteCounts(counts, &MusicEntry::IndexMyOftenPlay); }

void MusicControl::SetWorldOftenPlayCountList(Counts counts) { WriteCounts(counts, &MusicEntry::IndexWorldOftenPlay); }

void MusicControl::SetWorldFavoriteCountList(Counts counts) {
    WriteCounts(counts, &MusicEntry::IndexWorldFavorateCount);
}

void MusicControl::UpdateFavorite() {
    for (const auto& [code, music] : Map()) music->model->isFavorte = false;
    FavoriteCount = 0;
    for (const int16_t code : FavoriteList)
        if (const auto music = Find(code)) FavoriteCount += !std::exchange(music->model->isFavorte, true);
}

void MusicControl::UpdatePlayCount() {
    for (const auto& [code, music] : Map()) music->model->playCount = PlayCount.value_or(code);
}

}
