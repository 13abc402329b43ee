#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class SpriteRenderer;
}

namespace Morvek {

// Enemies that show themselves for a moment, here and there on the battlefront, for as long as it stands.
class RaidEnemyIconController final : public Component {
    COMPONENT(RaidEnemyIconController, Component)
public:
    void Initialize(bool inIsBoss);

private:
    Task<> spawnEnemies(CancellationToken inToken);
    Vec3 generateEnemySpawnPos() const;

    int m_minEnemyIcons = 3, m_maxEnemyIcons = 4; // never the second
    int m_minEnemyIconsBoss = 3, m_maxEnemyIconsBoss = 4;
    float m_minEnemySpawnDistance = 3;
    Ref<GameObject> m_enemyPrefab; // plays once
    Ref<GameObject> m_enemyRootGO;
    Ref<SpriteRenderer> m_circle; // they stand within it

    float m_circleRadius = 0;
    std::vector<Vec3> m_usedPoints;
};

}
