#include "features/cardbook/ArtistPackDataControl.h"

#include "app/view/ViewControl.h"
#include "app/view/overlays/Toast.h"
#include "client/commands/Store.h"
#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "data/tables/ListInCell.h"
#include "data/texts/LocaleControl.h"
#include "features/goods/store/ArtistStoreDataControl.h"
#include "features/player/UserControl.h"
#include "orrery/base/Random.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

using enum VoiceControl::VoiceType;

struct Moment {
    std::string ArtistPackData::* addresses;
    const char* fileSuffix;
};

const std::map<VoiceControl::VoiceType, Moment> moments{
    {Lobby_Ready, {&ArtistPackData::voiceReady, "_r"}},
    {SelectMusic_Start, {&ArtistPackData::voiceStart, "_s"}},
    {InGame_Ready, {&ArtistPackData::voiceIngame, "_i"}},
    {InGame_Rave_Miss, {&ArtistPackData::voiceMiss, "_m"}},
    {InGame_Rave_Entry, {&ArtistPackData::voiceUltrarave, "_u"}},
    {Result_Clear, {&ArtistPackData::voiceClear, "_c"}},
    {Game_Over, {&ArtistPackData::voiceGameover, "_o"}},
    {Game_Exit, {&ArtistPackData::voiceExit, "_e"}},
    {Card_Upgrade, {&ArtistPackData::voiceUpgrade, "_g"}},
    {Store_Open, {&ArtistPackData::voiceShop, "_h"}},
    {Challenge_Success, {&ArtistPackData::voiceChallClear, "_l"}},
    {Challenge_Fail, {&ArtistPackData::voiceChallFailed, "_lf"}},
    {Challenge_Game_Over, {&ArtistPackData::voiceChallGameover, "_lo"}},
    {Game_Retry, {&ArtistPackData::voiceRetry, "_t"}},
    {Challenge_Retry, {&ArtistPackData::voiceChallRetry, "_lt"}},
    {Attendance, {&ArtistPackData::voiceAttendance, "_a"}},
    {Card_PowerUp, {&ArtistPackData::voicePowerUp, "_p"}},
    {TierUp, {&ArtistPackData::voiceTierUp, "_ti"}},
    {WeeklyMissionClear, {&ArtistPackData::voiceMissionClear, "_mc"}},
    {InSelectMusicScene, {&ArtistPackData::voiceMusicSelect, "_ms"}},
};

ArtistPackEntry::PathList ToClips(const std::string& addresses, const AssetPath& folder, int16_t pack,
                                  const char* suffix) {
    ArtistPackEntry::PathList paths;
    for (const std::string& address : ListInCell<std::string>(addresses))
        paths.push_back(AssetPathControl::ToSoundPath(address, folder, std::to_string(pack),
                                                      suffix + std::to_string(paths.size())));
    return paths;
}

bool AreInstalled(const ArtistPackEntry::PathList& paths) {
    return std::ranges::all_of(paths, [](const auto& path) { return !path || WWWFile::DownloadPathExists(path); });
}

void AnnounceEquipped(int16_t code, bool isEquip) {
    if (const auto product = ArtistStoreDataControl::ArtistCodeFindData(code))
        Toast::Active(FormatOrLog(LocaleControl::GetString(isEquip ? 63230002 : 63230001),
                                  LocaleControl::GetString(product->model->productName)));
}

}

ArtistPackEntry::ArtistPackEntry(Ptr<ArtistPackData> row)
    : TableEntry(std::move(row)),
      previews_(ToClips(model->voicePreview, AssetPathControl::PATH_FOLDER_SOUND_PREVOICE, Code(), "_")) {
    for (const auto& path : previews_) AssetControl::AddDownloadPath(path);
    const std::pair<std::string, const char*> signatures[] = {
        {model->uiReadyBtn, "_rb"}, {model->uiStartBtn, "_sb"}, {model->uiMusicSelectBtn, "_mb"}};
    for (const auto& [address, suffix] : signatures)
        signatures_.push_back(
            address.empty() ? nullptr
                            : AssetPathControl::ToImagePath(address, AssetPathControl::PATH_FOLDER_IMAGE_SIGNATURE,
                                                            std::to_string(Code()), suffix));
}

std::vector<std::string> ArtistPackEntry::VoicePreviewList() const {
    return ListInCell<std::string>(model->voicePreview);
}

const ArtistPackEntry::PathList& ArtistPackEntry::GetVoiceList(VoiceControl::VoiceType type) {
    const auto [voices, isFirstTime] = voices_.try_emplace(type);
    if (const auto moment = moments.find(type); isFirstTime && moment != moments.end())
        voices->second = ToClips((*model).*moment->second.addresses, AssetPathControl::PATH_FOLDER_SOUND_VOICE, Code(),
                                 moment->second.fileSuffix);
    return voices->second;
}

bool ArtistPackEntry::CanSpeak(VoiceControl::VoiceType type) {
    const auto isHere = [](const auto& clip) { return clip->IsBuiltIn() || Files::Exists(clip->FilePath()); };
    return VoiceUse() && !GetVoiceList(type).empty() && std::ranges::all_of(GetVoiceList(type), isHere);
}

ArtistPackEntry::PathList ArtistPackEntry::VoiceResourcePathList() {
    PathList paths;
    for (const auto& [type, moment] : moments) std::ranges::copy(GetVoiceList(type), std::back_inserter(paths));
    return paths;
}

ArtistPackEntry::PathList ArtistPackEntry::InstallPaths() {
    PathList paths;
    if (SignatureUse())
        for (const auto& path : signatures_) AssetControl::AddPathSafe(paths, path);
    if (VoiceUse()) std::ranges::copy(VoiceResourcePathList(), std::back_inserter(paths));
    return paths;
}

bool ArtistPackEntry::IsInstalledSign() const { return !SignatureUse() || AreInstalled(signatures_); }
bool ArtistPackEntry::IsInstalledVoice() { return !VoiceUse() || AreInstalled(VoiceResourcePathList()); }

int ArtistPackEntry::GetNextPlayIndex(VoiceControl::VoiceType type) {
    return moments.contains(type) ? nextPlayIndex_[type] : -1;
}

void ArtistPackEntry::SetNextPlayIndex(VoiceControl::VoiceType type, int index) {
    if (moments.contains(type)) nextPlayIndex_[type] = index;
}

int ArtistPackEntry::GetCurrentPlayVoiceResourceCode(VoiceControl::VoiceType type) {
    constexpr int inTurn = 1, any = 2;
    const int count = int(GetVoiceList(type).size());
    if (count <= 1) return 0;
    if (PlayType() == any) return Random::Shared().Range(0, count);
    if (PlayType() != inTurn) return 0;
    const int index = GetNextPlayIndex(type);
    SetNextPlayIndex(type, (index + 1) % count);
    return index;
}

Ptr<ArtistPackEntry> ArtistPackDataControl::CurrentUsingArtistPack() { return Find(UserControl::ArtistPackCode()); }

void ArtistPackDataControl::ChangePurchased(int16_t code, bool isPurchased) {
    const auto pack = Find(code);
    if (!pack) return;
    pack->Purchased = isPurchased;
    ArtistStoreDataControl::ChangePurchasedState(code, isPurchased);
}

void ArtistPackDataControl::EquipArtistPack(int16_t code, bool isEquip, bool skipToast, Delegate<void(bool)> callback) {
    Store::equipArtistPack([=](const NetworkHandler& handle) {
        if (handle.code() == ResponseCode::ARTIST_PACK_NOT_EXIST)
            return void(ViewControl::OpenLocalePopup(2061, [=](bool) { callback(false); }));
        if (!handle.isSucceed()) return callback(false);
        UserControl::SetArtistPackCode(isEquip ? code : -1);
        callback(true);
        if (!skipToast) AnnounceEquipped(code, isEquip);
    }, code, isEquip);
}

void ArtistPackDataControl::GetMyArtistPack(Delegate<void(int)> callback) {
    Store::getMyArtistPack([callback](const NetworkHandler& handle, const Records<ArtistPackContext>& packs) {
        for (const auto& pack : packs)
            if (pack) ChangePurchased(pack->artistPackCode, true);
        callback(handle.code());
    });
}

}
