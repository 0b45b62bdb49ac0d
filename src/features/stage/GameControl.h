#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

class MusicEntry;

/// What the screens around a stage tell each other.
class GameControl {
public:
    enum class LEAGUE_TYPE { Weekly, Kestrava, Arena };
    enum class URI_MUSIC_TYPE { None, Music, Group };

    static inline LEAGUE_TYPE LeagueMode = LEAGUE_TYPE::Weekly;
    static inline LEAGUE_TYPE LeagueViewMode = LEAGUE_TYPE::Weekly;
    static inline Ptr<MusicEntry> SelectedMusic;
    static inline int SelectedDifficult = 0;
    // What a link has named for the song selection.
    static inline URI_MUSIC_TYPE UriMusicType = URI_MUSIC_TYPE::None;
    static inline int16_t UriCode = 0;
    // 1 is the player's own lobby, 0 the league's: as chosen, and as shown.
    static inline int MyLobbyTypeState = 0;
    static inline int MyLobbyViewType = 0;

    static int GetMusicStarCount(int16_t /*musicCode*/, int /*difficulty*/) {
        NotBuilt("The records of songs");
        return 0;
    }
    static bool IsCleared(const MusicEntry&, int /*difficulty*/) {
        NotBuilt("The records of songs");
        return false;
    }

    // The jokes of the first of April: mirrored lanes, and faster notes.
    static inline bool isAprilHardOn = false, isFoolHardOn = false;
    static inline float RehearsalProgress = 1;  // how far a rehearsal had come when the life ran out

    static bool RehearsalModeState();
    /// Wireless earphones play late: while they are in use, a song starts earlier by their delay.
    static bool IsBluetooth();
    static void SetIsBluetooth(bool on);
    static float BluetoothEarphonesDelayTime();
    static void SetBluetoothEarphonesDelayTime(float seconds);

    static bool IsKestravaLeague() { return LeagueMode == LEAGUE_TYPE::Kestrava; }
    static bool IsArenaView() { return LeagueViewMode == LEAGUE_TYPE::Arena; }
};

}
