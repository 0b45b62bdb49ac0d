#pragma once

#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/video/VideoPlayer.h"

namespace orrery {

/// Shows a player's pictures: `<film fit="cover"/>`. While it is not drawn, none is decoded.
class VideoDisplay : public RawImage {
public:
    void Show(const Ref<VideoPlayer>& player) { player_ = player; }
    const Ref<VideoPlayer>& Player() const { return player_; }

    void Draw(Painter& painter) override;

private:
    Ref<VideoPlayer> player_;
};

}
