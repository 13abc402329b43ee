#pragma once

#include "Engine/Core/Maybe.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Records/Rows/RGuide.h"

namespace Morvek {

class Asset;

// What the fox explains on the map and around its battles: the first sortie, and two maps of the sixth era. Each step
// is done when it has been read.
class QuestMapTutorial final : public Component {
    COMPONENT(QuestMapTutorial, Component)
public:
    // Settled when the map loads, so that it still holds when the battle's reply has raised the progress.
    bool IsMainTutorialAvailable = false;

    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    Task<> StartTutorial(Maybe<RGuide> inRGuide, CancellationToken inToken);

    // For the battle and its result, while IsMainTutorialAvailable.
    Task<> ShowPrebattleTutorial(CancellationToken inToken);
    Task<> ShowBattleStartTutorial(CancellationToken inToken);
    Task<> ShowBattleSeriousTutorial(CancellationToken inToken);
    Task<> ShowResultFirstTutorial(CancellationToken inToken);
    Task<> ShowResultSecondTutorial(CancellationToken inToken);

private:
    Ref<GameObject> m_prebattleTutorialGO;
    Ref<GameObject> m_resultTutorialPrefabGO;
};

}
