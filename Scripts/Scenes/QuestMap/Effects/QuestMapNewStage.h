#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

class Asset;
class OpenNextStageEffect;

// Tells, at the end of a result, which map the victory has opened.
class QuestMapNewStage final : public Component {
    COMPONENT(QuestMapNewStage, Component)
public:
    // Not 0 and 0, which stands for none, and not beyond the last map of the table.
    static bool CheckIsFieldAvailable(int inEpisodeId, int inFieldId);

    void SetAssetLoad(int inEpisodeId, int inFieldId, bool inIsParallelPast, std::vector<Asset>& ioAssetList);
    // Begins behind the screen's fade, and is done when the player has tapped it. It stays on the screen.
    Task<> PlayNewStage(CancellationToken inToken);
    void DestroyNewStageEffect();

private:
    Ref<OpenNextStageEffect> m_openNextStageEffectClass;
    Ref<Sprite> m_eraSprite;
};

}
