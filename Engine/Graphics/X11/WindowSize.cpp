/*
 * Measures a window by asking the X server directly, and falls back on SDL's own figure under
 * other video systems or when SDL can't give the window's details.
 */
#include "Engine/Graphics/X11/WindowSize.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_syswm.h>

namespace Engine {

Vec2 SizeOfWindow(SDL_Window* inWindow)
{
#ifdef SDL_VIDEO_DRIVER_X11
    SDL_SysWMinfo info {};
    // SDL reads the version first and fails without it.
    SDL_VERSION(&info.version);
    if (SDL_GetWindowWMInfo(inWindow, &info) && info.subsystem == SDL_SYSWM_X11) {
        XWindowAttributes facts {};
        XGetWindowAttributes(info.info.x11.display, info.info.x11.window, &facts);
        return {float(facts.width), float(facts.height)};
    }
#endif
    return SizeForSdl(inWindow);
}

Vec2 SizeForSdl(SDL_Window* inWindow)
{
    int width = 0, height = 0;
    SDL_GetWindowSize(inWindow, &width, &height);
    return {float(width), float(height)};
}

}
