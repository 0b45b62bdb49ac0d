#include "orrery/video/VideoDisplay.h"

#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/scene/Register.h"
#include "orrery/stage/Screen.h"

namespace orrery {

static const Register<VideoDisplay> videoDisplay{"VideoDisplay"};

void VideoDisplay::OnLateUpdate() {
    if (!player_ || !Object().IsSeen()) return;
    if (Screen::IsDrawing()) player_->Watch();
    Object().Get<RawImage>()->texture = player_->GetTexture();
}

}
