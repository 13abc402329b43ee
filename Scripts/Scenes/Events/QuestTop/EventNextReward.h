#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Text;
}

namespace Morvek {

struct EventReward;

// Names the next floor or number of points that gives something, and what. It hides when none is left.
class EventNextReward final : public Component {
    COMPONENT(EventNextReward, Component)
public:
    // The text is a format for that floor.
    void SetFromEventLayer(const std::string& inNextRewardLayerText, int inCurrentEventLayer,
                           const std::vector<int>& inPossessionItemList);
    // Counting down, it tells the points that are missing; otherwise those that the player has.
    void SetFromEventPoints(int inCurrentPoints, int inPointId, const std::string& inUnit, bool inIsCountDown,
                            const std::vector<int>& inPossessionItemList);

private:
    std::optional<int> showNextItems(std::vector<EventReward> inRewards, int inReached); // answers what they take

    Ref<Text> m_nextRewardPointsText, m_nextRewardItemsText;
};

}
