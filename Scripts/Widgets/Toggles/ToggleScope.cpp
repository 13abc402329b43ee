/*
 * Calls a function with a value on construction and with the opposite on destruction.
 */
#include "Scripts/Widgets/Toggles/ToggleScope.h"

#include "Engine/Core/Log.h"

namespace Morvek {

ToggleScope::ToggleScope(bool inIsOn, Callback inCallback) : m_isOn(inIsOn), m_toggleCallBack(std::move(inCallback))
{
    if (m_toggleCallBack)
        m_toggleCallBack(m_isOn);
}

ToggleScope::ToggleScope(ToggleScope&& inOther) noexcept
    : m_isOn(inOther.m_isOn), m_toggleCallBack(std::exchange(inOther.m_toggleCallBack, {}))
{
}

ToggleScope::~ToggleScope()
{
    // An exception that left a destructor would end the program.
    try {
        if (m_toggleCallBack)
            m_toggleCallBack(!m_isOn);
    } catch (...) {
        ReportFailure(std::current_exception(), "the end of a toggle scope");
    }
}

}
