#include "app/view/ViewControl.h"

#include "data/VideoControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/GroupControl.h"
#include "features/player/ProfileControl.h"
#include "features/services/TutorialControl.h"
#include "features/stage/GameControl.h"
#include "foundation/SceneType.h"
#include "orrery/base/Random.h"

#include <numeric>

namespace kestrava {

static constexpr int firstTip = 170103001, firstStarTip = 171103017;

static PerRun<std::vector<int>> tipOrder;
static PerRun<size_t> nextTip;

std::string ViewControl::GetLoadingTip() {
    const bool isStar = GameControl::IsKestravaLeague();
    const int count = isStar ? LoadingTipStarCount : LoadingTipCount;
    if (int(tipOrder.size()) != count || nextTip >= tipOrder.size()) {
        tipOrder = GenerateLoadingTip(count);
        nextTip = 0;
    }
    if (tipOrder.empty()) return "";
    return LocaleControl::GetString((isStar ? firstStarTip : firstTip) + tipOrder[nextTip++]);
}

std::vector<int> ViewControl::GenerateLoadingTip(int count) {
    std::vector<int> order(size_t(std::max(count, 0)));
    std::iota(order.begin(), order.end(), 0);
    Random::Shared().Shuffle(order);
    return order;
}

Ptr<DownloadPath> ViewControl::ToProfilePath(int code) {
    const auto profile = code < 0 ? nullptr : ProfileControl::Find(code);
    return profile ? profile->ProfileImagePath() : nullptr;
}

Ptr<DownloadPath> ViewControl::ToEmblemPath(int16_t code) {
    const auto group = code < 0 ? nullptr : GroupControl::Find(code);
    return group ? group->EmblemImagePath() : nullptr;
}

VideoControl::MOVIE_TYPE VideoControl::GetMovieType(SCENE_TYPE scene) {
    using enum MOVIE_TYPE;
    switch (scene) {
    case SCENE_TYPE::Entry:
    case SCENE_TYPE::SelectMusic: return std::array{Easy, Normal, Hard}.at(size_t(GameControl::SelectedDifficult()));
    case SCENE_TYPE::Title: return Title;
    case SCENE_TYPE::Lobby: return Main;
    case SCENE_TYPE::SelectMusicStar: return RozaVoraruMusic;
    default:
        if (GameControl::IsKestravaLeague()) return RozaVoraruLobby;
        if (GameControl::IsArenaView()) return ArenaLeagueLobby;
        return TutorialControl::Step() == -1 ? Title : Main;
    }
}

}
