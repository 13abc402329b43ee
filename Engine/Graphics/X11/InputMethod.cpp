#include "Engine/Graphics/X11/InputMethod.h"

#include <SDL2/SDL_syswm.h>

namespace Engine {

namespace {

// The keys that edit a text, by the codes that X servers on Linux have for them.
constexpr std::pair<unsigned, SDL_Scancode> KEYS[] {
    {9, SDL_SCANCODE_ESCAPE},     {22, SDL_SCANCODE_BACKSPACE}, {23, SDL_SCANCODE_TAB},   {36, SDL_SCANCODE_RETURN},
    {104, SDL_SCANCODE_KP_ENTER}, {110, SDL_SCANCODE_HOME},     {111, SDL_SCANCODE_UP},   {113, SDL_SCANCODE_LEFT},
    {114, SDL_SCANCODE_RIGHT},    {115, SDL_SCANCODE_END},      {116, SDL_SCANCODE_DOWN}, {119, SDL_SCANCODE_DELETE},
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
    const bool isFree = inKey.type == SDL_KEYUP ? std::ranges::find(m_asked, key, scancodeOf) == m_asked.end()
                                                : std::exchange(m_next, SDL_SCANCODE_UNKNOWN) == key
            || std::ranges::find(KEYS, key, &std::pair<unsigned, SDL_Scancode>::second) == std::end(KEYS);
    if (!isFree)
        m_asked.push_back(inKey);
    return isFree;
}

std::vector<SDL_KeyboardEvent> InputMethod::TakeAnswered(unsigned inCode)
{
    const auto* const known = std::ranges::find(KEYS, inCode, &std::pair<unsigned, SDL_Scancode>::first);
    const SDL_Scancode key = known == std::end(KEYS) ? SDL_SCANCODE_UNKNOWN : known->second;
    const auto press = std::ranges::find(m_asked, key, scancodeOf);
    m_next = press == m_asked.end() ? key : SDL_SCANCODE_UNKNOWN;
    if (press == m_asked.end())
        return {};
    std::vector<SDL_KeyboardEvent> answered {*press};
    m_asked.erase(m_asked.begin(), press + 1); // answers come in order: the method has kept those before
    const auto release = std::ranges::find(m_asked, key, scancodeOf);
    if (release != m_asked.end() && release->type == SDL_KEYUP) {
        answered.push_back(*release);
        m_asked.erase(release);
    }
    return answered;
}

unsigned InputMethod::CodeOfPress(const SDL_SysWMEvent& inEvent)
{
#ifdef SDL_VIDEO_DRIVER_X11
    if (inEvent.msg->subsystem == SDL_SYSWM_X11 && inEvent.msg->msg.x11.event.type == KeyPress)
        return inEvent.msg->msg.x11.event.xkey.keycode;
#endif
    return 0;
}

void InputMethod::Compose(std::string inText)
{
    m_composed = std::move(inText);
    if (!m_composed.empty())
        m_left.clear();
}

bool InputMethod::IsLate(std::string_view inText)
{
    const bool isLate = m_left.starts_with(inText); // a long one comes in pieces
    m_left = isLate ? m_left.substr(inText.size()) : "";
    return isLate;
}

}
