#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/Bound.h"
#include "orrery/video/VideoDisplay.h"

#include <map>
#include <optional>

namespace kestrava {

enum class SCENE_TYPE;

/// The film behind the menus. A new one is opened on the idle player and takes over with its first picture.
/// Its layout is "System/VideoPlayer".
class VideoControl : public Component {
public:
    enum class MOVIE_TYPE {
        Empty,
        Main,
        Easy,
        Normal,
        Hard,
        RozaVoraruLobby,
        RozaVoraruMusic,
        ArenaLeagueLobby = 10,
        Title,
        End
    };

    List<Bound<VideoPlayer>> mediaPlayer{this, "mediaPlayer"};
    Bound<VideoDisplay> display{this, "display"};

    bool isForcedSetVideo = false;  // the graphics quality has changed

    static const Ref<VideoControl>& Instance();  // absent while there is none
    static MOVIE_TYPE GetMovieType(SCENE_TYPE scene);

    void StartVideoPlayer();

    /// Chooses the packed film that stands in for missing ones, and opens the title's. `path` is the downloaded one.
    void SetURI(int titleEnable, const std::string& path);
    void SetDefaultURI();
    void SetDefaultUri(const std::string& uri) { uriDefault_ = uri; }
    const std::string& UriDefault() const { return uriDefault_; }

    // The downloaded film of each type, as a file address or a plain path.
    void AddUri(int key, const std::string& uri) { uris_[key] = uri; }
    bool ReplaceUri(int key, const std::string& uri);  // false for a type that is not registered
    std::optional<std::string> FindUri(int key) const;
    void ClearUris();  // the default too

    void Open(MOVIE_TYPE type);
    void Open(SCENE_TYPE scene) { Open(GetMovieType(scene)); }
    void Show();
    void Hide();  // only pauses
    void Close();
    void Resume(size_t activeIndex);  // one of the two players, while a film is open
    void Stop(size_t activeIndex);
    bool IsOpened() const { return focused_ != -1; }
    int Focused() const { return focused_; }

    void OnBuild() override;

private:
    VideoPlayer& Current() const { return *mediaPlayer.at(currentMediaIndex_); }
    void OnVideoEvent(VideoPlayer& player, VideoPlayer::Event event);
    void CheckPauseState();

    std::map<int, std::string> uris_;
    std::string uriDefault_;
    std::string uriOpen_;
    std::filesystem::path failed_;  // a film in whose place the packed one is being opened
    size_t currentMediaIndex_ = 0;
    int focused_ = -1;
    bool isInit_ = false;
};

}
