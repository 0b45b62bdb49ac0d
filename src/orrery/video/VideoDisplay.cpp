#include "orrery/video/VideoDisplay.h"

#include "orrery/canvas/graphics/Painter.h"
#include "orrery/scene/Register.h"
#include "orrery/stage/Screen.h"

namespace orrery {

static const Register<VideoDisplay> film{"film"};

void VideoDisplay::Draw(Painter& painter) {
    if (player_ && painter.IsInView(GetRect().Bounds())) {
        if (Screen::IsDrawing()) player_->Watch();
        texture = player_->GetTexture();
    }
    RawImage::Draw(painter);
}

}
