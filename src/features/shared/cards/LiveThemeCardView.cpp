#include "features/shared/cards/LiveThemeCardView.h"

#include "app/view/Pictures.h"
#include "features/shared/ViewData.h"
#include "orrery/base/files/Files.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LiveThemeCardSmallView> liveThemeCardSmallView{"LiveThemeCardSmallView"};
static const Register<LiveThemeCardLargeView> liveThemeCardLargeView{"LiveThemeCardLargeView"};
static const Register<AlternatingVideo> alternatingVideo{"AlternatingVideo"};

static void ShowIfAny(RawImage& image, const Ptr<DownloadPath>& path) {
    image.Object().SetActive(bool(path));
    if (path) ShowOrStandIn(image, path);
}

void LiveThemeCardView::ShowFace(const LiveThemeCardViewParams& params) {
    ShowOrStandIn(*photo, params.photoPath);
    ShowIfAny(*signature, params.signaturePath);
    frame->SetActive(params.isFrame);
    nonFrame->SetActive(!params.isFrame);
}

void LiveThemeCardSmallView::Refresh(const Params& params) {
    ShowFace(params);
    mark->SetActive(params.isNew);
}

void LiveThemeCardSmallView::Refresh(const Ptr<ThemeCardItem>& card) {
    Refresh(card ? ViewData::GetSmallLiveThemeViewData(*card) : Params());
}

void AlternatingVideo::OnBuild() {
    for (const auto& player : mediaPlayer) player->Events.Add(Method<&AlternatingVideo::OnVideoEvent>(this));
}

void AlternatingVideo::Open(const std::string& file, bool playsInLoop, Delegate<void(bool)> loaded) {
    if (!Files::Exists(file)) {
        Close();
        return loaded(false);
    }
    loaded_ = std::move(loaded);
    playsInLoop_ = playsInLoop;
    Next().loop = playsInLoop;
    Next().Open(file, false);
}

void AlternatingVideo::Close() {
    loaded_ = nullptr;
    for (const auto& player : mediaPlayer) player->Close();
    display->Show(nullptr);
    display->Object().SetActive(false);
}

void AlternatingVideo::OnVideoEvent(VideoPlayer& player, VideoPlayer::Event event) {
    if (event == VideoPlayer::Event::Finished) return Finished();
    const auto loaded = std::exchange(loaded_, nullptr);
    if (event == VideoPlayer::Event::Error) {
        Close();
        Finished();
        return loaded(false);
    }
    if (Current() && Current().Get() != &player) Current()->Close();
    display->Object().SetActive(true);
    display->Show(player);
    if (playsInLoop_) player.Play();
    loaded(true);
}

void LiveThemeCardLargeView::ShowPictures(const Params& params) {
    ShowFace(params);
    artistName->text = params.artistName;
}

void LiveThemeCardLargeView::Refresh(const Params& params, Delegate<void()> videoLoaded) {
    ShowPictures(params);
    if (params.backgroundViedeoPath.empty()) return video->Close();
    if (video->Current() && video->Current()->File() == params.backgroundViedeoPath) return videoLoaded();
    video->Open(params.backgroundViedeoPath, true, [videoLoaded](bool) { videoLoaded(); });
}

}
