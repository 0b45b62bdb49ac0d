#include "orrery/stage/wayland/ScreenSaver.h"

#include <SDL.h>
#include <SDL_syswm.h>
#include <string_view>
#include <utility>
#include <wayland-client.h>

namespace orrery {

namespace {

// The protocol idle-inhibit-unstable-v1: the screen saver stays away from a surface while it has an inhibitor.
enum Request { Destroy, CreateInhibitor };
const wl_message inhibitorRequests[]{{"destroy", "", nullptr}};
const wl_interface inhibitorKind{"zwp_idle_inhibitor_v1", 1, 1, inhibitorRequests, 0, nullptr};
const wl_interface* creationTypes[]{&inhibitorKind, &wl_surface_interface};
const wl_message managerRequests[]{{"destroy", "", nullptr}, {"create_inhibitor", "no", creationTypes}};
const wl_interface managerKind{"zwp_idle_inhibit_manager_v1", 1, 2, managerRequests, 0, nullptr};

void NoteManager(void* manager, wl_registry* registry, uint32_t name, const char* kind, uint32_t) {
    if (managerKind.name == std::string_view(kind))
        *static_cast<void**>(manager) = wl_registry_bind(registry, name, &managerKind, 1);
}

wl_proxy* FindManager(wl_display* display) {
    static constexpr wl_registry_listener listener{NoteManager, [](void*, wl_registry*, uint32_t) {}};
    void* manager = nullptr;
    wl_registry* const registry = wl_display_get_registry(display);
    wl_registry_add_listener(registry, &listener, &manager);
    wl_display_roundtrip(display);
    wl_registry_destroy(registry);
    return static_cast<wl_proxy*>(manager);
}

}

bool AllowScreenSaverOnWayland(bool allowed) {
    SDL_SysWMinfo window;
    SDL_VERSION(&window.version);
    const bool isKnown = SDL_GL_GetCurrentWindow() && SDL_GetWindowWMInfo(SDL_GL_GetCurrentWindow(), &window);
    if (!isKnown || window.subsystem != SDL_SYSWM_WAYLAND) return false;
    static wl_proxy* const manager = FindManager(window.info.wl.display);
    static wl_proxy* inhibitor = nullptr;
    if (manager && allowed && inhibitor)
        wl_proxy_marshal_flags(std::exchange(inhibitor, nullptr), Destroy, nullptr, 1, WL_MARSHAL_FLAG_DESTROY);
    if (manager && !allowed && !inhibitor)
        inhibitor =
            wl_proxy_marshal_flags(manager, CreateInhibitor, &inhibitorKind, 1, 0, nullptr, window.info.wl.surface);
    return manager;
}

}
