#pragma once

namespace serving {

/// What a call answers. The numbers are those of the wire.
enum class Code {
    Ok = 1000,
    Failed = -1000,  // what no honest client asks for, and our own mistakes
    NoDatabase = -1004,
    TablesAreOld = -2002,
    ClientIsOld = -2003,

    TokenExpired = -3000,
    UnknownLogin = -3001,
    WrongPassword = -3002,  // of one who is signed in
    LoginInUse = -3006,
    NoEmailAddress = -3008,
    TokenInvalid = -3009,
    UnknownPlatform = -3100,
    GoogleNotVerified = -3101,
    LinkedToAnother = -3104,
    FacebookNotVerified = -3105,
    AppleNotVerified = -3110,
    MakerNotVerified = -3118,
    MakerTokenExpired = -3119,
    MakerNotLinked = -3121,
    MakerRewardTaken = -3122,
    MakerAlreadyLinked = -3124,

    NicknameTaken = -5000,
    NicknameRefused = -5001,
    NoSuchPlayer = -5002,
    AccountExists = -5007,
    ProfileOwned = -5101,
    NotLinked = -5104,
    NoRoomForTickets = -5106,
    BackdropNotOwned = -5107,
    BackdropOwned = -5108,
    NoSuchBackdrop = -5109,
    NoSuchArtistPack = -5110,
    TooManyBackdrops = -5111,
    BadWord = -5113,

    NotEnoughDiamonds = -6001,
    NotEnoughHeadphones = -6002,
    NotEnoughRhythmPoints = -6004,
    NoSuchProduct = -6006,
    NotAvailable = -6007,
    AlreadyDone = -6009,
    NotEnoughCoins = -6031,
    NoThemeChanger = -6032,
    NoThemeToChoose = -6038,
    NoMyStore = -6050,
    MyStoreSoldOut = -6051,
    NoMyStoreReset = -6052,
    OtherResetCount = -6053,
    NoResetsLeft = -6055,
    ArtistPackOwned = -6056,

    NoSeatForCard = -7002,
    NoRoomForCards = -7010,
    OtherEnhancingPrice = -7012,
    NoOtherTheme = -7013,
    AchievementNotReached = -7019,

    TutorialOutOfOrder = -8008,
    WrongLeagueDay = -8026,
    EventBoxRefused = -9005,
    EventIsOver = -9008,
    OtherEvent = -9014,
    LeagueStillRuns = -11001,
    NoLeagueReward = -11002,
    LeagueRewardTaken = -11003,
    AttendedAlready = -12009,
    NoSuchMission = -13002,

    NoResultForArena = -14001,
    ClassTooLowForArena = -14002,
    ArenaNotEntered = -14003,
    ArenaEntered = -14005,
    ArenaEntryClosed = -14006,
    DailyMicsTaken = -14008,
    ScoreTooLowForArena = -14009,
    NoArenaReward = -14011,
    NoArenaRuns = -14015,

    NoPassRuns = -15001,
    WrongTier = -15002,
    NoTierReward = -15003,
};

/// Thrown to answer a call with a code. Nothing that the call has changed stays.
struct Refusal {
    Code code;
};

inline void Require(bool holds, Code otherwise) {
    if (!holds) throw Refusal{otherwise};
}

}
