#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Events/Research/AbstractResearchMapUi.h"
#include "Scripts/Records/Sorties/ControllerResearch.h"

namespace Engine {
class Image;
}

namespace Morvek {

class TosaData;

// The steps that the party has left and, once the boss is out, how far he goes.
// View: MapUI/TosaMapUi.
class TosaMapUi final : public AbstractResearchMapUi {
    COMPONENT(TosaMapUi, AbstractResearchMapUi)
public:
    void UpdateMoveBossStatus(const Maybe<ControllerResearchTosa::RTagEnemyInfo>& inInfo);
    void UpdateBossStatusActive(); // his part is there while he is, in the place of the stage's name
    void ChangeHeadContentGo(bool inIsActive) { m_headContentGO->SetActive(inIsActive); }

private:
    void refresh() override;
    TosaData& tosa() const;

    Ref<GameObject> m_headContentGO;
    Ref<Image> m_actionPointBgImage;
    Ref<GameObject> m_moveBossStatusGO;
    Ref<Text> m_moveBossMovementText;
};

}
