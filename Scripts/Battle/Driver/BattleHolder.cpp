/*
 * Chooses the driver by type: the running event's own if FindEventDriver gives one, else one of
 * the two plain drivers by the player's data.
 */
#include "Scripts/Battle/Driver/BattleHolder.h"

#include "Engine/UI/Image.h"
#include "Scripts/Battle/Driver/BattleNormal.h"
#include "Scripts/Battle/Views/BattleHosts.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(BattleHolder, m_panelGO, m_battlePanelGO, m_battleBackgroundImg, m_hosts, m_preBattleParentGO, m_buttonContentGO,
     m_battleSettingButtonPrefab)

namespace {

const ComponentType& fittingDriver()
{
    if (const ComponentType* const eventDriver = BattleHolder::FindEventDriver())
        return *eventDriver;
    return PlayerData::Current().IsParallelPastSally() ? BattleParallelPast::StaticType() : BattleNormal::StaticType();
}

}

void BattleHolder::awake()
{
    // An object that is already the fitting driver stays, so a replacement isn't replaced again.
    if (MorvekSceneManager::Instance() && &GetType() != &fittingDriver())
        GetGameObject().Replace(*this, fittingDriver());
}

}
