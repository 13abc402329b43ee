/*
 * Switches the map's panel between two looks by a single flag, HasTagEnemy. While it is set the
 * boss's status shows; otherwise the action point background and the map's title do. The boss's
 * movement is written separately.
 */
#include "Scripts/Events/Tosa/TosaMapUi.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Events/Tosa/QuestMapTosaNew.h"
#include "Scripts/Events/Tosa/TosaData.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"

namespace Morvek {

VIEW(TosaMapUi, m_headContentGO, m_actionPointBgImage, m_moveBossStatusGO, m_moveBossMovementText)

TosaData& TosaMapUi::tosa() const { return dynamic_cast<TosaData&>(research()); }

void TosaMapUi::refresh()
{
    AbstractResearchMapUi::refresh();
    UpdateBossStatusActive();
}

void TosaMapUi::UpdateMoveBossStatus(const Maybe<ControllerResearchTosa::RTagEnemyInfo>& inInfo)
{
    // Without info the last number stays; hiding it is left to UpdateBossStatusActive.
    if (inInfo)
        m_moveBossMovementText->SetText(std::to_string(inInfo->movement));
}

void TosaMapUi::UpdateBossStatusActive()
{
    const bool isBossOut = tosa().HasTagEnemy;
    m_actionPointBgImage->SetEnabled(!isBossOut);
    m_moveBossStatusGO->SetActive(isBossOut);
    if (const Shared<QuestMapTosaNew> map = QuestMapScene::Setter<QuestMapTosaNew>())
        map->ChangeTitleGoActive(!isBossOut);
}

}
