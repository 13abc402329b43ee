#include "Scripts/Battle/Driver/BattleHolder.h"

#include "Engine/UI/Image.h"
#include "Scripts/Battle/Driver/BattleNormal.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/PlayerState/Sortie/BattleData.h"
#include "Scripts/Common/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(BattleHolder, m_panelGO, m_battlePanelGO, m_battleBackgroundImg, m_preBattleParentGO, m_buttonContentGO,
     m_battleSettingButtonPrefab)

namespace {

auto& eventDrivers()
{
    static std::map<int, const ComponentType& (*)()> s_drivers;
    return s_drivers;
}

const ComponentType& fittingDriver()
{
    const bool isSparring = MorvekSceneManager::Instance()->CheckIsCurrentScene(MorvekScene::Practice);
    if (const auto event = eventDrivers().find(BattleData::GetEventTypeByEventId());
        !isSparring && event != eventDrivers().end())
        return event->second();
    return PlayerData::Current().IsParallelPastSally() ? BattleParallelPast::StaticType() : BattleNormal::StaticType();
}

}

BattleHolder::EventDriver::EventDriver(int inEventType, const ComponentType& (*inType)())
{
    eventDrivers()[inEventType] = inType;
}

void BattleHolder::awake()
{
    if (!MorvekSceneManager::Instance() || &GetType() == &fittingDriver())
        return;
    auto& driver = static_cast<BattleHolder&>(GetGameObject().AddComponent(fittingDriver()));
    driver.m_panelGO = m_panelGO;
    driver.m_battlePanelGO = m_battlePanelGO;
    driver.m_battleBackgroundImg = m_battleBackgroundImg;
    driver.m_preBattleParentGO = m_preBattleParentGO;
    driver.m_buttonContentGO = m_buttonContentGO;
    driver.m_battleSettingButtonPrefab = m_battleSettingButtonPrefab;
    DestroyNow(this);
}

}
