#pragma once

#include "orrery/video/VideoPlayer.h"

namespace orrery {

/// Shows a player's pictures in the raw image beside it. While nothing is drawn, nothing is decoded.
class VideoDisplay : public Component {
public:
    void Show(const Ref<VideoPlayer>& player) { player_ = player; }
    const Ref<VideoPlayer>& Player() const { return player_; }

    void OnLateUpdate() override;

private:
    Ref<VideoPlayer> player_;
};

}
