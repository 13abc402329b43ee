#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class CanvasGroup;
class Image;
}

namespace Morvek {

class QuestMapResearchNew;

// An enemy's cannon. View: MapUI/CannonSquareIcon.
class KofuCannonSquareIcon final : public Component {
    COMPONENT(KofuCannonSquareIcon, Component)
public:
    Task<> Shot(CancellationToken inToken);
    void ShowBossIcon() { m_bossIconGO->SetActive(true); } // for good

protected:
    void awake() override;

private:
    Ref<GameObject> m_bombEffectGO; // the flash
    Ref<GameObject> m_bossIconGO;
};

// A shell that bursts; whoever has placed it takes it away. View: MapUI/KofuBombEffect.
class KofuBombEffect final : public Component {
    COMPONENT(KofuBombEffect, Component)
public:
    Task<> Bomb(Vec3 inPosition, CancellationToken inToken);
    // Flies there in an arc, which the map follows, and bursts.
    Task<> Shot(Shared<QuestMapResearchNew> inQuestMap, Vec3 inStart, Vec3 inEnd, CancellationToken inToken);
};

// Announces the enemies' turn, once. View: Telop/EnemyInvasionTelop.
class EnemyInvasionTelop final : public Component {
    COMPONENT(EnemyInvasionTelop, Component)
public:
    Task<> StartEffect(CancellationToken inToken);

private:
    Ref<Image> m_textBackgroundImage;
    Ref<CanvasGroup> m_textCG;
};

}
