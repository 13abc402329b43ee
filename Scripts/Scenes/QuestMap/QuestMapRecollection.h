#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Records/Sorties/SallyForwardApi.h"

namespace Morvek {

class AbstractSallyData;

// What becomes of the stories that a sortie opens: those that are placed on the map are played and announced here, the
// others wait at home.
class QuestMapRecollection final : public Component {
    COMPONENT(QuestMapRecollection, Component)
public:
    // Announces what the start of the sortie has opened, once.
    Task<> PlaySceneOnEnter(Shared<AbstractSallyData> inSallyData, CancellationToken inToken);
    Task<> PlaySceneByForward(Maybe<AbstractSallyForwardApi> inForwardApi, CancellationToken inToken);

private:
    Task<> activatePopup(std::vector<int> inRecollectionArray, CancellationToken inToken);
};

}
