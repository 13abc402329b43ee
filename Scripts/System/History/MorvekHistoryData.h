#pragma once

#include "Scripts/Base/SceneData.h"
#include "Scripts/System/SceneArguments.h"

namespace Morvek {

// What a screen wants done when the player goes back within it.
struct ActionData {
    int Id;
    std::function<void()> Action; // may be none
};

// One scene of the way back, with the actions that come before leaving it.
class MorvekHistoryData {
public:
    MorvekHistoryData(MorvekScene inScene, Shared<SceneArguments> inArguments)
        : Scene(inScene), Arguments(std::move(inArguments))
    {
    }

    bool HasAction() const { return !m_actionStack.empty(); }
    // Returns the action's number, counted from 1.
    int PushAction(std::function<void()> inAction);
    // The newest. There must be one.
    ActionData PopAction();
    // Removes this action and all later ones; without a number, all.
    void ClearAction(int inActionId);
    void ClearAction() { m_actionStack.clear(); }
    void RemoveAction(int inActionId); // this one alone

    MorvekScene Scene;
    Shared<SceneArguments> Arguments;

private:
    int m_actionId = 0; // the last one given out
    std::vector<ActionData> m_actionStack;
};

}
