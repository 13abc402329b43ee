/*
 * Keeps a list of actions under a mutex and runs a copy of it in each update.
 */
#include "Scripts/Base/Logger/JovDebugExecuter.h"

namespace Morvek {

VIEW(JovDebugExecuter)

void JovDebugExecuter::AddOnUpdateAction(Action inAction)
{
    const std::lock_guard lock(m_mutex);
    m_onUpdateActions.push_back(std::move(inAction));
}

void JovDebugExecuter::RemoveOnUpdateAction(const Action& inAction)
{
    const std::lock_guard lock(m_mutex);
    // Compares the shared pointers and not the functions, so removal needs the very pointer that
    // was added. Only the first match goes.
    const auto found = std::ranges::find(m_onUpdateActions, inAction);
    if (found != m_onUpdateActions.end())
        m_onUpdateActions.erase(found);
}

void JovDebugExecuter::update()
{
    std::vector<Action> actions;
    {
        // Held for the copy only: an action that adds or removes would otherwise lock the same
        // mutex twice. One removed after the copy still runs this time.
        const std::lock_guard lock(m_mutex);
        actions = m_onUpdateActions; // an action may add or remove some
    }
    for (const Action& action : actions)
        (*action)();
}

}
