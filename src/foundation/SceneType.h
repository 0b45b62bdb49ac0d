#pragma once

#include <string_view>

namespace kestrava {

enum class SCENE_TYPE {
    None,
    Entry,
    Title,
    Lobby,
    Inventory,
    CardBook,
    Help,
    SelectMusic,
    SelectMusicStar,
    IngameLoading,
    Ingame,
    Result,
    LiveThemeBook
};

std::string_view NameOf(SCENE_TYPE type);  // "Lobby"

constexpr bool IsSelectMusic(SCENE_TYPE type) {
    return type == SCENE_TYPE::SelectMusic || type == SCENE_TYPE::SelectMusicStar;
}

}
