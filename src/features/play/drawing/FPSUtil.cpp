#include "features/play/drawing/FPSUtil.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<FPSUtil> fpsUtil{"FPSUtil"};

void FPSUtil::Set(float framesPerSecond) {
    const auto hundredths = uint32_t(std::max(0.f, framesPerSecond) * 100);
    High->SetValue(hundredths / 100);
    Low->SetValue(hundredths % 100);
}

}
