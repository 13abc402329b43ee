#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Events/QuestMap/AbstractEventMapUI.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

class KofuData;
class VisibleAnimator;

// What the tower defence counts: how far the party can move, when the enemies come and how many have fallen. It also
// asks the two questions that only this survey has.
class KofuMapUi final : public AbstractEventMapUI {
    COMPONENT(KofuMapUi, AbstractEventMapUI)
public:
    void Initialize(Shared<KofuData> inKofuData);
    void ChangeTowerDefenseUI(); // as the stage needs it, with every number
    void UpdateActionPointAmount();
    void UpdateTowerDefenseUIText();
    Task<> ShowUI(CancellationToken inToken);
    Task<> HideUI(CancellationToken inToken);
    void SetParentPointUI(GameObject& inParent) { m_headContentGO->SetParent(&inParent); }

    Task<bool> ShowLinkPopupProcess(CancellationToken inToken);               // along the bases, for one movement point
    Task<bool> ShowSameSquareProcess(CancellationToken inToken);              // wait where the piece stands
    Task<bool> ShowGoHomePopupProcess(CancellationToken) { co_return false; } // there is no such question

private:
    Ref<GameObject> m_headContentGO;
    Ref<Image> m_normalFrameImage, m_borderImage; // outside the defence, and in it
    Ref<GameObject> m_diceEnemyFrameContentGO;
    Ref<Text> m_enemyRemainMovementText, m_enemyDefeatCountText, m_enemyMaxDefeatCountText, m_actionPointText;
    Ref<VisibleAnimator> m_visibleAnimator;

    Shared<KofuData> m_kofuData;
};

}
