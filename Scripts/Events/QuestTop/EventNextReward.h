#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Common/Engine.h"

namespace Engine {
class Text;
}

namespace Morvek {

// Names the next floor that gives something, and what. It hides when none is left.
class EventNextReward final : public Component {
    COMPONENT(EventNextReward, Component)
public:
    // The text is a format for that floor.
    void SetFromEventLayer(const std::string& inNextRewardLayerText, int inCurrentEventLayer,
                           const std::vector<int>& inPossessionItemList);

private:
    Ref<Text> m_nextRewardPointsText, m_nextRewardItemsText;
};

}
