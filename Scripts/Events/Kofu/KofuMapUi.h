#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Events/Research/AbstractResearchMapUi.h"

namespace Engine {
class Image;
}

namespace Morvek {

class KofuData;

// What the tower defence counts: how far the party can move, when the enemies come and how many have fallen. It also
// asks the questions that only this survey has.
class KofuMapUi final : public AbstractResearchMapUi {
    COMPONENT(KofuMapUi, AbstractResearchMapUi)
public:
    void ChangeTowerDefenseUI(); // as the stage needs it, with every number
    void UpdateTowerDefenseUIText();

    Task<bool> ShowLinkPopupProcess(CancellationToken inToken);    // along the bases, for one movement point
    Task<bool> ShowSameSquareProcess(CancellationToken inToken);   // wait where the piece stands
    Task<bool> ShowForwardPopupProcess(CancellationToken inToken); // on to the next stage, or home

private:
    void refresh() override { ChangeTowerDefenseUI(); }
    KofuData& kofu() const;

    Ref<Image> m_normalFrameImage, m_borderImage; // outside the defence, and in it
    Ref<GameObject> m_diceEnemyFrameContentGO;
    Ref<Text> m_enemyRemainMovementText, m_enemyDefeatCountText, m_enemyMaxDefeatCountText;
};

}
