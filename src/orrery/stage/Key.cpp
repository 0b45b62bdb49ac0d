#include "orrery/stage/Key.h"

#include "orrery/stage/Window.h"

#include <SDL.h>

namespace orrery {

static_assert(int(Key::Slash) == SDL_SCANCODE_SLASH && int(Key::F12) == SDL_SCANCODE_F12 &&
              int(Key::Up) == SDL_SCANCODE_UP && int(Key::RightSystem) == SDL_SCANCODE_RGUI);

Key KeyNamed(std::string_view name) { return Key(SDL_GetScancodeFromName(std::string(name).c_str())); }

std::string LabelOf(Key key) {
    const auto place = SDL_Scancode(key);
    return Window::IsOpen() ? SDL_GetKeyName(SDL_GetKeyFromScancode(place)) : SDL_GetScancodeName(place);
}

}
