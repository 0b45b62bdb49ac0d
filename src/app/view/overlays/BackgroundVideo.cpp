#include "app/view/overlays/BackgroundVideo.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<BackgroundVideo> backgroundVideo{"BackgroundVideo"};

void BackgroundVideo::OnBuild() {
    instance = this;
    Focused = -1;
    image = Object().GetBelow<RawImage>();
}

void BackgroundVideo::AddUri(int key, std::string uri) {
    if (!uris_.emplace(key, std::move(uri)).second)
        throw std::logic_error("the background video " + std::to_string(key) + " has an address already");
}

bool BackgroundVideo::ReplaceUri(int key, std::string uri) {
    if (!uris_.contains(key)) return false;
    uris_[key] = std::move(uri);
    return true;
}

std::optional<std::string> BackgroundVideo::FindUri(int key) {
    if (!uris_.contains(key)) return {};
    return uris_[key];
}

void BackgroundVideo::ClearUris() {
    uris_.clear();
    UriDefault.clear();
}

}
