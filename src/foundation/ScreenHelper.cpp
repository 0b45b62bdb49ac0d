#include "foundation/ScreenHelper.h"

#include "orrery/base/text/Format.h"
#include "orrery/base/time/Time.h"
#include "orrery/stage/Platform.h"
#include "orrery/stage/Screen.h"

namespace Ext {

Vec2 ScreenHelper::CalcResolutionWithAspectRatio(Vec2 reference, float aspectRatio, float matchWidthOrHeight) {
    return Lerp(Vec2{reference.x, reference.x * aspectRatio}, Vec2{reference.y / aspectRatio, reference.y},
                matchWidthOrHeight);
}

ScreenType ScreenHelper::GetScreenRatio() {
    using enum ScreenType;
    static constexpr std::pair<float, ScreenType> shapes[] = {
        {0.74f, ratio_4v3},  {0.66f, ratio_3v2},    {0.60f, ratio_16v10}, {0.54f, ratio_16v9},
        {0.50f, ratio_18v9}, {0.48f, ratio_18_5v9}, {0.47f, ratio_19v9},  {0.45f, ratio_19_5v9},
    };
    for (const auto& [least, type] : shapes)
        if (GetAspectRatio(Screen::Size()) >= least) return type;
    return Unkwoun;
}

bool ScreenHelper::IsEnableResolution() {
    return GetScreenRatio() != ScreenType::ratio_16v9 && GetScreenRatio() != ScreenType::Unkwoun;
}

SizeType ScreenHelper::GetSizeType() {
    if (GetScreenRatio() == ScreenType::ratio_16v9) return SizeType::Invalid;
    return GetAspectRatio(Screen::Size()) > GetAspectRatio(BaseSize) ? SizeType::Vertical : SizeType::Horizontal;
}

Vec2 ScreenHelper::GetCurrentScreenSize() {
    const Vec2 screen = Screen::Size();
    switch (GetSizeType()) {
    case SizeType::Horizontal: return {std::nearbyint(BaseSize.y * screen.x / screen.y), BaseSize.y};
    case SizeType::Vertical: return {BaseSize.x, std::nearbyint(BaseSize.x * screen.y / screen.x)};
    default: return BaseSize;
    }
}

Vec2 ScreenHelper::ConvertExtendSize(Vec2 origin, SizeType ignoredType) {
    const SizeType type = GetSizeType();
    if (type == ignoredType || type == SizeType::Invalid) return origin;
    const Vec2 current = GetCurrentScreenSize();
    const Vec2 grown{origin.x * (current.x / BaseSize.x), origin.y * (current.y / BaseSize.y)};
    return type == SizeType::Vertical ? Vec2{grown.y * 16 / 9, grown.y} : Vec2{grown.x, grown.x * 9 / 16};
}

Vec2 ScreenHelper::GetScreenPosition() {
    const Vec2 screen = Screen::Size();
    if (GetAspectRatio(screen) > RATIO_16V9) return {BaseSize.x, screen.y * BaseSize.x / screen.x + 1};
    return {screen.x * BaseSize.y / screen.y + 1, BaseSize.y};
}

// A window has the size that its player gave it: only a reduced one is made larger again.
void ScreenReducer::ResetResolution(int index) {
    static PerProcess<std::optional<Vec2>> reducedFrom;
    const Vec2 full = reducedFrom.value_or(Screen::Size());
    Vec2 wanted = full;
    if (index != -1) {
        if (index < 0 || index >= std::ssize(Resolutions)) return Log::Warning(Format("BAD RESOLUTION IDX:{0}", index));
        const Vec2 offered = Resolutions[size_t(index)];
        if (!ScreenHelper::IsGreat(offered, full)) return;
        const double shapes = double(full.x) / full.y / (double(offered.x) / offered.y);
        wanted.x = float(int(std::lerp(shapes, 1, 0.5) * offered.x));
        wanted.y = float(int(full.y / full.x * wanted.x));
    }
    reducedFrom = index == -1 ? std::nullopt : std::optional(full);
    if (wanted != Screen::Size()) Screen::SetSize(int(wanted.x), int(wanted.y));
}

void ScreenReducer::LogCurrentScreen() {
    Log::Info(Format("Screen.width:{0}, Screen.height:{1}, Screen.fullScreen:{2}", Screen::Width(), Screen::Height(),
                     Screen::IsFullScreen()));
}

static PerRun<std::optional<double>> sleepAskedAt;

void SleepTimeoutWrapper::SetNeverSleep() {
    Platform::AllowScreenSaver(false);
    sleepAskedAt.reset();
}

void SleepTimeoutWrapper::SetSystemSetting() {
    if (!Platform::IsScreenSaverAllowed() && !sleepAskedAt) sleepAskedAt = Time::Now();
}

void SleepTimeoutWrapper::UpdateSystemSetting() {
    if (!sleepAskedAt || Time::Now() - *sleepAskedAt <= 15) return;
    sleepAskedAt.reset();
    Platform::AllowScreenSaver(true);
}

}
