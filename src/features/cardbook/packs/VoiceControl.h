#pragma once

#include "foundation/tasks/CancellableSignal.h"

namespace kestrava {

/// Lets the artist of the player's voice pack speak at certain moments, and lowers the music meanwhile.
class VoiceControl {
public:
    enum class VoiceType {
        Lobby_Ready = 1000,
        SelectMusic_Start = 1100,
        InGame_Ready = 1200,
        InGame_Rave_Miss = 1300,
        InGame_Rave_Entry = 1400,
        Result_Clear = 1500,
        Game_Over = 1600,
        Game_Exit = 1700,
        Card_Upgrade = 1800,
        Store_Open = 1900,
        Challenge_Success = 2000,
        Challenge_Fail = 2100,
        Challenge_Game_Over = 2200,
        Game_Retry = 2300,
        Challenge_Retry = 2400,
        Attendance = 2500,
        Card_PowerUp = 2600,
        TierUp = 2700,
        WeeklyMissionClear = 2800,
        InSelectMusicScene = 2900,
    };

    static void Open();
    static void Close();
    static bool IsOpened();

    /// Ask this first, and play the moment's ordinary sound when it says no.
    static bool IsVoiceUse(VoiceType voice);
    /// Ends the line before. `signal` ends this one; `isSelect` lets pack 0 speak instead of the player's.
    static void PlayVoice(VoiceType voice, Ptr<CancellableSignal> signal = nullptr, bool isSelect = false);
    /// Both of these. True when there was a line for that moment.
    static bool Speak(VoiceType voice) { return IsVoiceUse(voice) && (PlayVoice(voice), true); }
    static bool IsVoicePlaying();
    static int CurrentPlaySoundID();
};

}
