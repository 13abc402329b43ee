/*
 * Holds back editing keys until the input method has answered, and catches words that arrive after
 * their field was left. IsFree stores such keys in m_asked; KeyOfPress reads the key from an X
 * press, and TakeAnswered then releases the stored events, or notes the key in m_next if SDL
 * hasn't reported it yet. Compose tracks the unfinished word, LeaveField moves it to m_left, and
 * IsLate checks incoming text against that.
 */
#include "Engine/Graphics/X11/InputMethod.h"

#include "Engine/Core/Ranges.h"

#include <SDL2/SDL_syswm.h>
#include <X11/keysym.h>

namespace Engine {

namespace {

// The keys that edit a text, by their names on X servers.
constexpr std::pair<unsigned long, SDL_Scancode> KEYS[] {
    {XK_Escape, SDL_SCANCODE_ESCAPE}, {XK_BackSpace, SDL_SCANCODE_BACKSPACE}, {XK_Tab, SDL_SCANCODE_TAB},
    {XK_Return, SDL_SCANCODE_RETURN}, {XK_KP_Enter, SDL_SCANCODE_KP_ENTER},   {XK_Home, SDL_SCANCODE_HOME},
    {XK_Up, SDL_SCANCODE_UP},         {XK_Left, SDL_SCANCODE_LEFT},           {XK_Right, SDL_SCANCODE_RIGHT},
    {XK_End, SDL_SCANCODE_END},       {XK_Down, SDL_SCANCODE_DOWN},           {XK_Delete, SDL_SCANCODE_DELETE},
};

SDL_Scancode scancodeOf(const SDL_KeyboardEvent& inEvent) { return inEvent.keysym.scancode; }

}

void InputMethod::EnterField()
{
    m_asked.clear();
    m_next = SDL_SCANCODE_UNKNOWN;
}

void InputMethod::LeaveField()
{
    if (!m_composed.empty())
        m_left = std::exchange(m_composed, {});
}

bool InputMethod::IsFree(const SDL_KeyboardEvent& inKey)
{
    const SDL_Scancode key = scancodeOf(inKey);
    // A release waits only while an event of its key does, so it can't overtake its press. Any
    // press uses up m_next, even that of another key.
    const bool isFree = inKey.type == SDL_KEYUP ? !Contains(m_asked, key, scancodeOf)
                                                : std::exchange(m_next, SDL_SCANCODE_UNKNOWN) == key
            || !Contains(KEYS, key, &std::pair<unsigned long, SDL_Scancode>::second);
    if (!isFree)
        m_asked.push_back(inKey);
    return isFree;
}

std::vector<SDL_KeyboardEvent> InputMethod::TakeAnswered(SDL_Scancode inKey)
{
    const auto press = std::ranges::find(m_asked, inKey, scancodeOf);
    m_next = press == m_asked.end() ? inKey : SDL_SCANCODE_UNKNOWN;
    if (press == m_asked.end())
        return {};
    std::vector<SDL_KeyboardEvent> answered {*press};
    m_asked.erase(m_asked.begin(), press + 1); // answers come in order: the method has kept those before
    const auto release = std::ranges::find(m_asked, inKey, scancodeOf);
    // With Enter held down, the next stored event may be a repeated press. It needs an answer of
    // its own, and the release stays for the last one.
    if (release != m_asked.end() && release->type == SDL_KEYUP) {
        answered.push_back(*release);
        m_asked.erase(release);
    }
    return answered;
}

SDL_Scancode InputMethod::KeyOfPress(const SDL_SysWMEvent& inEvent)
{
#ifdef SDL_VIDEO_DRIVER_X11
    if (inEvent.msg->subsystem == SDL_SYSWM_X11 && inEvent.msg->msg.x11.event.type == KeyPress) {
        XKeyEvent press = inEvent.msg->msg.x11.event.xkey;
        const auto known = Find(KEYS, XLookupKeysym(&press, 0), &std::pair<unsigned long, SDL_Scancode>::first);
        return known ? known->second : SDL_SCANCODE_UNKNOWN;
    }
#endif
    return SDL_SCANCODE_UNKNOWN;
}

void InputMethod::Compose(std::string inText)
{
    m_composed = std::move(inText);
    if (!m_composed.empty())
        m_left.clear();
}

bool InputMethod::IsLate(std::string_view inText)
{
    // If "hello" was left, the pieces "hel" and "lo" are both late. A text that doesn't fit clears
    // the rest, so later ones pass.
    const bool isLate = m_left.starts_with(inText); // a long one comes in pieces
    m_left = isLate ? m_left.substr(inText.size()) : "";
    return isLate;
}

}
