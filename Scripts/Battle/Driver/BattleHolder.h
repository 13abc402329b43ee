#pragma once

#include "Scripts/Player/Sortie/RunningBattle.h"

namespace Engine {
class Image;
}

namespace Morvek {

class BattleHosts;

// What a scene places to have battles; view: UI/MainBattle/Battle. As it wakes it puts in its own place the driver that
// fits the sortie, which BattleBase::Instance() then finds.
class BattleHolder : public RunningBattle {
    COMPONENT(BattleHolder, RunningBattle)

public:
    // Finds the driver for battles of the running event, if it has one of its own. The events set it as the program
    // starts: a battle doesn't know them.
    static inline const ComponentType* (*FindEventDriver)() = nullptr;

    // Once a scene, before its first battle.
    virtual Task<> InitializeBattleClass(CancellationToken inToken) { return {}; }

    // Hidden and without a picture until the scene gives it one.
    const Ref<Image>& BattleBackground() const { return m_battleBackgroundImg; }
    const Ref<BattleHosts>& Hosts() const { return m_hosts; } // before the background, and hidden with it
    // Above the background, below the battle and its buttons.
    GameObject& PreBattleParent() const { return *m_preBattleParentGO; }

protected:
    void awake() override;

    Ref<GameObject> m_panelGO;       // effects are placed here
    Ref<GameObject> m_battlePanelGO; // and the line-up here
    Ref<Image> m_battleBackgroundImg;
    Ref<BattleHosts> m_hosts;
    Ref<GameObject> m_preBattleParentGO;
    Ref<GameObject> m_buttonContentGO;
    Ref<GameObject> m_battleSettingButtonPrefab;
};

}
