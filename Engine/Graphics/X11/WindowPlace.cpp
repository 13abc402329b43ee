#include "Engine/Graphics/X11/WindowPlace.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_syswm.h>

namespace Engine {

void PlaceWindow(SDL_Window* inWindow, const Rect& inPlace)
{
    const int x = int(inPlace.x), y = int(inPlace.y), width = int(inPlace.width), height = int(inPlace.height);
#ifdef SDL_VIDEO_DRIVER_X11
    // SDL would believe the size that it asks for, also where the desktop refuses it, and drop each click beyond.
    SDL_SysWMinfo info {};
    SDL_VERSION(&info.version);
    if (SDL_GetWindowWMInfo(inWindow, &info) && info.subsystem == SDL_SYSWM_X11) {
        int top = 0, left = 0;
        SDL_GetWindowBordersSize(inWindow, &top, &left, nullptr, nullptr);
        XMoveResizeWindow(info.info.x11.display, info.info.x11.window, x - left, y - top, unsigned(width),
                          unsigned(height));
        return;
    }
#endif
    SDL_SetWindowSize(inWindow, width, height);
    SDL_SetWindowPosition(inWindow, x, y);
}

}
