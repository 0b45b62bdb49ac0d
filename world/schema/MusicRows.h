#pragma once

#include "world/schema/Asset.h"

namespace kestrava {

/// A song. Its media are addresses, or codes of the `URLs` table written as text.
struct MusicData : IAsset, ISorted {
    bool isLocked = false;  // until it, or the linked song, has been cleared
    std::optional<int16_t> linkedMusic;
    int localeName = 0, localeDisplayGroupName = 0;
    std::string composer;  // names with commas between them
    std::string album, albumBgColor, albumFontColor;
    std::string previewSound, sound, image, seqEasy, seqNormal, seqHard;
    std::string analyticsData;
    bool isHidden = false, challengable = false;
    int16_t index2 = 0, indexAlphabet = 0;  // the order by difficulty, and by name
    int16_t easyPatternCount = 0, normalPatternCount = 0, hardPatternCount = 0;
    int16_t group = 0;
    float oneStarMaxMiss = 0, twoStarMaxMiss = 0, threeStarMaxMiss = 0;  // per cent
    float cardRotation = 0;                                              // measures until the next card comes on stage
    int albumName = 0;
    int16_t trackNumber = 0;
    std::optional<int64_t> releaseDate;
    std::string musicType;   // genre numbers with commas between them
    bool isFavorte = false;  // this and the next are set while the game runs
    int playCount = 0;
    std::string artistCode;  // JSON array
    int myrecordQualifyingScore = 0, worldrecordQualifyingScore = 0;
    bool isMultiTempo = false;
    RECORD_EXTENDS(IAsset, index, isLocked, linkedMusic, localeName, localeDisplayGroupName, composer, album,
                   albumBgColor, albumFontColor, previewSound, sound, image, seqEasy, seqNormal, seqHard, analyticsData,
                   isHidden, challengable, index2, indexAlphabet, easyPatternCount, normalPatternCount,
                   hardPatternCount, group, oneStarMaxMiss, twoStarMaxMiss, threeStarMaxMiss, cardRotation, albumName,
                   trackNumber, releaseDate, musicType, isFavorte, playCount, artistCode, myrecordQualifyingScore,
                   worldrecordQualifyingScore, isMultiTempo)
};

/// A bonus stage that the result screen may offer.
struct HiddenGameData : IAsset, ITiming {
    int16_t musicCode = 0;
    std::string loadingImage;
    std::optional<Difficult> forceDifficult;
    float rate = 0;               // the chance of the offer, 0 to 1
    std::string conditionScript;  // lines of Keyword=value
    RECORD_EXTENDS(IAsset, timeStartAt, timeEndAt, musicCode, loadingImage, forceDifficult, rate, conditionScript)
};

/// An artist; `index` is the place inside the group.
struct ArtistData : IAsset, ISorted {
    int localeName = 0;
    int16_t group = 0;
    std::optional<PositionType> position;
    std::string nameImage, profileImage, emptyImageSmall, emptyImageLarge;
    int birthday = 0, debut = 0, debutAlbum = 0;  // text codes
    bool isProfileImage = false;
    std::string analyticsData;
    std::string artistName;  // not translated
    RECORD_EXTENDS(IAsset, index, localeName, group, position, nameImage, profileImage, emptyImageSmall,
                   emptyImageLarge, birthday, debut, debutAlbum, isProfileImage, analyticsData, artistName)
};

/// A group or solo artist; `index` is its place in the alphabet.
struct GroupData : IAsset, ITiming, ISorted {
    std::optional<int16_t> majorGroupCode;
    int16_t memberCount = 0;
    int localeName = 0, cardLocaleName = 0;
    std::string emblemImage;
    std::optional<int16_t> emblemIndex;
    std::string emblemBuiltInResId;
    std::optional<int16_t> groupType;
    std::string analyticsData;
    int profileGroupName = 0;
    std::string bestCardbookImage;
    int16_t index2 = 0;  // the order of debut
    RECORD_EXTENDS(IAsset, timeStartAt, timeEndAt, index, majorGroupCode, memberCount, localeName, cardLocaleName,
                   emblemImage, emblemIndex, emblemBuiltInResId, groupType, analyticsData, profileGroupName,
                   bestCardbookImage, index2)
};

/// A label that gathers groups.
struct MajorGroupData : IAsset {
    int localeName = 0;
    std::string emblemImage, analyticsData;
    RECORD_EXTENDS(IAsset, localeName, emblemImage, analyticsData)
};

/// An artist's voice clips and signed buttons. Each voice is a JSON array of addresses.
struct ArtistPackData : IAsset {
    int16_t playType = 0;  // which of several clips: 0 first, 1 in turn, 2 any
    int16_t artist = 0;
    bool voiceUse = false, signatureUse = false;
    std::string uiReadyBtn, uiStartBtn, uiMusicSelectBtn;
    std::string voicePreview, voiceReady, voiceStart, voiceIngame, voiceMiss, voiceUltrarave, voiceClear;
    std::string voiceGameover, voiceExit, voiceUpgrade, voiceShop, voiceChallClear, voiceChallFailed;
    std::string voiceChallGameover, voiceRetry, voiceChallRetry, voiceAttendance, voicePowerUp, voiceTierUp;
    std::string voiceMissionClear, voiceMusicSelect;
    RECORD_EXTENDS(IAsset, playType, artist, voiceUse, signatureUse, uiReadyBtn, uiStartBtn, uiMusicSelectBtn,
                   voicePreview, voiceReady, voiceStart, voiceIngame, voiceMiss, voiceUltrarave, voiceClear,
                   voiceGameover, voiceExit, voiceUpgrade, voiceShop, voiceChallClear, voiceChallFailed,
                   voiceChallGameover, voiceRetry, voiceChallRetry, voiceAttendance, voicePowerUp, voiceTierUp,
                   voiceMissionClear, voiceMusicSelect)
};

}
