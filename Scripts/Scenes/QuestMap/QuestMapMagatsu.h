#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class Asset;

// The fox's warnings of the strong enemy that patrols a map.
class QuestMapMagatsu final : public Component {
    COMPONENT(QuestMapMagatsu, Component)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    // He has a text for each status from 1 to 3, and says nothing to any other.
    Task<> PlayPowerfulTutorial(int inStatus, CancellationToken inToken);
};

}
