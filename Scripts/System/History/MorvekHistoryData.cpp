/*
 * Keeps a scene's back actions as a stack whose numbers rise towards the top.
 */
#include "Scripts/System/History/MorvekHistoryData.h"

namespace Morvek {

int MorvekHistoryData::PushAction(std::function<void()> inAction)
{
    // Clearing doesn't reset the counter, so an old number can't hit a newer action.
    m_actionStack.push_back({++m_actionId, std::move(inAction)});
    return m_actionId;
}

ActionData MorvekHistoryData::PopAction()
{
    if (!HasAction())
        throw std::logic_error("This scene has no back action");
    ActionData newest = std::move(m_actionStack.back());
    m_actionStack.pop_back();
    return newest;
}

void MorvekHistoryData::ClearAction(int inActionId)
{
    // Of 1, 2 and 3, ClearAction(2) leaves 1. An unknown number finds the end and removes nothing.
    m_actionStack.erase(std::ranges::find(m_actionStack, inActionId, &ActionData::Id), m_actionStack.end());
}

void MorvekHistoryData::RemoveAction(int inActionId)
{
    std::erase_if(m_actionStack, [inActionId](const ActionData& action) { return action.Id == inActionId; });
}

}
