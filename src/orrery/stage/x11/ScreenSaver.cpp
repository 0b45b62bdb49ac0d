#include "orrery/stage/x11/ScreenSaver.h"

#include <SDL.h>
#include <SDL_syswm.h>

namespace orrery {

void ReleaseScreenSaver() {
    SDL_SysWMinfo window;
    SDL_VERSION(&window.version);
    const bool isKnown = SDL_GL_GetCurrentWindow() && SDL_GetWindowWMInfo(SDL_GL_GetCurrentWindow(), &window);
    if (!isKnown || window.subsystem != SDL_SYSWM_X11) return;

    void* const extension = SDL_LoadObject("libXss.so.1");  // it stays: the display keeps calls into it
    if (!extension) return;
    const auto exists =
        reinterpret_cast<Bool (*)(Display*, int*, int*)>(SDL_LoadFunction(extension, "XScreenSaverQueryExtension"));
    const auto suspend = reinterpret_cast<void (*)(Display*, Bool)>(SDL_LoadFunction(extension, "XScreenSaverSuspend"));
    int firstEvent = 0, firstError = 0;
    if (exists && suspend && exists(window.info.x11.display, &firstEvent, &firstError))
        suspend(window.info.x11.display, False);
}

}
