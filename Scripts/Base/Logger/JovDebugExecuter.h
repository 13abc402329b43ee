#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Runs what developer tools want done in every frame.
class JovDebugExecuter final : public Component {
    COMPONENT(JovDebugExecuter, Component)
public:
    using Action = std::shared_ptr<const std::function<void()>>;

    // Both on any thread.
    void AddOnUpdateAction(Action inAction);
    void RemoveOnUpdateAction(const Action& inAction);

protected:
    void update() override;

private:
    std::mutex m_mutex;
    std::vector<Action> m_onUpdateActions;
};

}
