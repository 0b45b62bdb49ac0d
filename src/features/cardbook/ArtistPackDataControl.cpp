#include "features/cardbook/ArtistPackDataControl.h"

#include "data/AssetPathControl.h"
#include "orrery/base/Random.h"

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

}

const std::vector<Ptr<DownloadPath>>& ArtistPackEntry::GetVoiceList(VoiceControl::VoiceType type) {
    std::vector<Ptr<DownloadPath>>& paths = voices_[type];
    const auto moment = moments.find(type);
    if (!paths.empty() || moment == moments.end()) return paths;

    if (const std::string& addresses = (*model).*moment->second.addresses; !addresses.empty())
        for (const std::string& address : FromJson<std::vector<std::string>>(Json::Parse(addresses)))
            paths.push_back(AssetPathControl::ToSoundPath(address, AssetPathControl::PATH_FOLDER_SOUND_VOICE,
                                                          std::to_string(Code()),
                                                          moment->second.fileSuffix + std::to_string(paths.size())));
    return paths;
}

std::vector<Ptr<DownloadPath>> ArtistPackEntry::InstallPaths() {
    std::vector<Ptr<DownloadPath>> paths;
    const std::pair<std::string, const char*> signatures[] = {
        {model->uiReadyBtn, "_rb"}, {model->uiStartBtn, "_sb"}, {model->uiMusicSelectBtn, "_mb"}};
    for (const auto& [address, suffix] : signatures)
        if (SignatureUse() && !address.empty())
            paths.push_back(AssetPathControl::ToImagePath(address, AssetPathControl::PATH_FOLDER_IMAGE_SIGNATURE,
                                                          std::to_string(Code()), suffix));
    for (const auto& [type, moment] : moments)
        if (VoiceUse()) std::ranges::copy(GetVoiceList(type), std::back_inserter(paths));
    return paths;
}

int ArtistPackEntry::GetCurrentPlayVoiceResourceCode(VoiceControl::VoiceType type) {
    constexpr int inTurn = 1, any = 2;
    const int count = int(GetVoiceList(type).size());
    if (count <= 1) return 0;
    if (model->playType == any) return Random::Shared().Range(0, count);
    if (model->playType != inTurn) return 0;
    int& next = nextPlayIndex_[type];
    return std::exchange(next, (next + 1) % count);
}

}
