#pragma once

#include <SDL2/SDL_events.h>

namespace Engine {

// What reaches a text field on its way through an input method, where SDL says too much.
//
// One of the X server, such as uim, is asked about each key. SDL reports the key before the answer comes, although the
// method may keep it: the Enter that takes a word would close the field, and Backspace would eat what stands before the
// word. Only a key that is left to the program has a press of the X server as well, before or after.
//
// Others, such as IBus, give out a word that was being composed when its field was left, and it reaches the next one.
class InputMethod {
public:
    void EnterField();
    void LeaveField();

    // Whether a key that SDL reports is the program's. Else it waits for the answer.
    bool IsFree(const SDL_KeyboardEvent& inKey);
    // Gives the keys that have waited for this press of the X server.
    std::vector<SDL_KeyboardEvent> TakeAnswered(SDL_Scancode inKey);
    // By what the key means: servers have codes of their own. Unknown for anything but a press of a key that edits.
    static SDL_Scancode KeyOfPress(const SDL_SysWMEvent& inEvent);

    void Compose(std::string inText);
    // Whether a text is that of the field before.
    bool IsLate(std::string_view inText);

private:
    std::vector<SDL_KeyboardEvent> m_asked;
    SDL_Scancode m_next = SDL_SCANCODE_UNKNOWN; // its press came first: SDL reports it at once
    std::string m_composed;
    std::string m_left; // what was being composed when the last field was left
};

}
