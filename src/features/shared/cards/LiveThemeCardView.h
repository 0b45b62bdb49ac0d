#pragma once

#include "app/view/View.h"
#include "features/livetheme/LiveThemeCard.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"
#include "orrery/video/VideoDisplay.h"

namespace kestrava {

/// What every face of a live card has. It fills whatever size it is given.
class LiveThemeCardView : public View {
public:
    Bound<RawImage> photo{this, "photo"};
    Bound<RawImage> signature{this, "signature"};
    Bound<GameObject> frame{this, "frame"};        // of a card that is owned,
    Bound<GameObject> nonFrame{this, "nonFrame"};  // and of its empty seat

    bool FrameVisible() const { return frame->IsActive(); }
    bool SignatureVisible() const { return signature->Object().IsActive(); }

protected:
    void ShowFace(const LiveThemeCardViewParams& params);
};

/// Its layout is "Widgets/LiveThemeCardSmallView".
class LiveThemeCardSmallView : public LiveThemeCardView {
public:
    using Params = LiveThemeCardSmallViewParams;

    Bound<GameObject> mark{this, "mark"};  // it is new

    using View::Refresh;
    void Refresh(const Params& params);
    void Refresh(const Ptr<ThemeCardItem>& card);  // without one, the seat is bare
    bool MarkVisible() const { return mark->IsActive(); }
};

/// Two players that take turns: a new film loads in one while the other is still seen.
class AlternatingVideo : public Component {
public:
    List<Bound<VideoPlayer>> mediaPlayer{this, "mediaPlayer"};
    Bound<VideoDisplay> display{this, "display"};

    Delegate<void()> Finished;

    /// Tells once whether its first picture has come. A film that is replaced before then tells nothing.
    void Open(const std::string& file, bool playsInLoop, Delegate<void(bool isShown)> loaded);
    void Close();
    Ref<VideoPlayer> Current() const { return display->Player(); }  // absent before a first picture

    void OnBuild() override;

private:
    VideoPlayer& Next() const { return *mediaPlayer.at(Current() == Ref<VideoPlayer>(mediaPlayer.at(0))); }
    void OnVideoEvent(VideoPlayer& player, VideoPlayer::Event event);

    Delegate<void(bool)> loaded_;
    bool playsInLoop_ = false;
};

/// Its layout is "Widgets/LiveThemeCardLargeView".
class LiveThemeCardLargeView : public LiveThemeCardView {
public:
    using Params = LiveThemeCardLargeViewParams;

    Bound<Text> artistName{this, "artistName"};
    Bound<AlternatingVideo> video{this, "video"};

    using View::Refresh;
    /// Calls back when the theme's film is ready, has failed or is missing; never for a card without one.
    void Refresh(const Params& params, Delegate<void()> videoLoaded = {});
    /// The same, and leaves the film to the caller.
    void ShowPictures(const Params& params);
};

}
