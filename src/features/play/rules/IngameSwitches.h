#pragma once

namespace kestrava {

enum class DIFFICULT_MODE { Easy, Normal, Hard };

enum class INGAME_SFX {
    RAVE1,
    RAVE2,
    RAVE3,
    RAVE4,
    RAVEFAIL,
    PAUSE,
    RESUMEBEEP,
    SELECT,
    CANCEL,
    GAMEOVER,
    APRILFOOLSFAIL,
    MaxNum
};

/// What a stage shows and which rules it keeps. Whoever loads the stage sets them.
struct IngameSwitches {
    /// For tap calibration and the tutorial: lanes and notes only, and an overlay that says when to begin.
    static IngameSwitches ForLesson();

    bool IsGameOverReachability() const { return !EnableNetwork || !(IsTutorialPlay || IsSyncMode || IsInvincible); }

    bool EnableHud = true, EnableLeftHud = true, EnableRightHud = true;
    bool EnableMiss = true, EnableJudgement = true;
    bool EnableCoolbomb = true, EnableCoolbombLong = true;  // the effects of a hit, and of a hold
    bool EnableNoteGuide = true;
    bool EnableCardData = true, EnableCardBonus = true, EnableCardAction = true, EnableCardChange = true;
    bool EnableTopScore = true, EnableMission = true;
    bool EnableRaveAndGauge = true, EnableRaveFx = true, EnableRaveParticle = true;
    bool EnableThemeBonus = true;
    bool EnableNetwork = true;
    bool EnableCollectEvent = false;
    bool IsCustomMode = false;  // an overlay starts the chart and deals with its end
    bool IsTutorialPlay = false, IsSyncMode = false, IsInvincible = false;
    bool IsLogin = false;
    float CardRotation = 4;  // measures that a card stays in front
};

inline IngameSwitches IngameSwitches::ForLesson() {
    return {.EnableLeftHud = false,
            .EnableRightHud = false,
            .EnableCardData = false,
            .EnableCardBonus = false,
            .EnableCardChange = false,
            .EnableTopScore = false,
            .EnableMission = false,
            .EnableRaveAndGauge = false,
            .EnableRaveFx = false,
            .EnableRaveParticle = false,
            .EnableThemeBonus = false,
            .IsCustomMode = true,
            .IsInvincible = true};
}

}
