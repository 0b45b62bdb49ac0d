#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/Math.h"

namespace Ext {

enum class ScreenType {
    Invaild,
    ratio_3v2,
    ratio_4v3,
    ratio_16v10,
    ratio_16v9,
    ratio_18v9,
    ratio_18_5v9,
    ratio_19v9,
    ratio_19_5v9,
    Unkwoun
};

/// What a screen has more of than the design: width, or height.
enum class SizeType { Invalid, Horizontal, Vertical };

/// Tells the shape of the screen, and what becomes of the design's sizes on it.
class ScreenHelper {
public:
    static constexpr Vec2 BaseSize{1136, 640};
    static constexpr Vec2 MaxSize{1514, 852};
    static constexpr float RATIO_16V9 = 0.54f;  // heights by widths
    static constexpr float RATIO_16V10 = 0.62f;

    static constexpr float GetAspectRatio(Vec2 size) { return size.y / size.x; }
    static constexpr bool IsGreat(Vec2 reference, Vec2 size) { return reference.x * reference.y < size.x * size.y; }
    /// A size of this height by width: a match of 0 keeps the reference's width, one of 1 its height.
    static Vec2 CalcResolutionWithAspectRatio(Vec2 reference, float aspectRatio, float matchWidthOrHeight);

    static ScreenType GetScreenRatio();
    /// Whether it has a known shape other than that of the design.
    static bool IsEnableResolution();
    static SizeType GetSizeType();
    static Vec2 GetCurrentScreenSize();  // in design units
    /// A 16:9 size that has grown with the screen, unless that has grown the ignored way.
    static Vec2 ConvertExtendSize(Vec2 origin, SizeType ignoredType = SizeType::Invalid);
    /// In design units, with one to spare.
    static Vec2 GetScreenPosition();
};

/// Makes the screen smaller for a slow machine, and as large again as it was.
class ScreenReducer {
public:
    static inline PerProcess<std::vector<Vec2>> Resolutions;  // none are offered yet

    /// One of them, in the shape of the screen; -1 for the full size.
    static void ResetResolution(int index);
    static void LogCurrentScreen();
};

/// Keeps the screen saver away from a song, and for a little while after it.
class SleepTimeoutWrapper {
public:
    static void SetNeverSleep();
    static void SetSystemSetting();     // comes true 15 seconds later
    static void UpdateSystemSetting();  // each frame
};

}
