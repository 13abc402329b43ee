/*
 * Keeps a few enemies appearing on the battlefront. Initialize measures the circle and starts a
 * number of independent endless tasks, each with one marker that it moves and replays. The tasks
 * share m_usedPoints, through which a new position keeps its distance from those in use.
 */
#include "Scripts/Events/Raid/QuestTopRaid/Battlefront/RaidEnemyIconController.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Core/Random.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/SpriteRenderer.h"

namespace Morvek {

VIEW(RaidEnemyIconController, m_minEnemyIcons, m_maxEnemyIcons, m_minEnemyIconsBoss, m_maxEnemyIconsBoss,
     m_minEnemySpawnDistance, m_enemyPrefab, m_enemyRootGO, m_circle)

namespace {
constexpr int MAX_SPAWN_ATTEMPTS = 20;
constexpr float CASTLE_HALF_WIDTH = 2.5f;
constexpr float SHORTEST_WAIT = 1, LONGEST_WAIT = 5;
constexpr const char* APPEARANCE = "Play";
}

void RaidEnemyIconController::Initialize(bool inIsBoss)
{
    // Half the width, less a margin of 1: a circle 12 wide gives a radius of 5. It must be known
    // before the tasks start, as they scale their positions by it.
    m_circleRadius = m_circle->WorldSize().x / 2 - 1;
    // The upper bound is excluded, so 3 and 4 always give 3. This is also the largest number of
    // enemies visible at once.
    const int count = inIsBoss ? Random::Range(m_minEnemyIconsBoss, m_maxEnemyIconsBoss)
                               : Random::Range(m_minEnemyIcons, m_maxEnemyIcons);
    for (int i = 0; i < count; ++i)
        spawnEnemies(DestroyToken()).Forget();
}

Task<> RaidEnemyIconController::spawnEnemies(CancellationToken inToken)
{
    Ref<GameObject> marker;
    while (true) {
        co_await Delay(Random::Range(SHORTEST_WAIT, LONGEST_WAIT), inToken);
        const Vec3 point = generateEnemySpawnPos();
        // Entered before the next wait, so that the other tasks see the place as taken while this
        // enemy is shown.
        m_usedPoints.push_back(point);

        // Cloned on the first round only; later rounds reuse the same object, so the animation is
        // started again from 0 each time.
        if (!marker)
            marker = &Clone(*m_enemyPrefab, m_enemyRootGO.Get());
        marker->SetActive(true);
        marker->GetTransform().SetLocalPosition(point);
        const Ref<Animator> animator = marker->GetComponent<Animator>();
        animator->Play(APPEARANCE, 0, 0);
        co_await WaitUntil([animator] { return animator->GetCurrentState().normalizedTime >= 1; }, inToken);
        marker->SetActive(false);
        std::erase(m_usedPoints, point);
    }
}

// Neither on the castle nor close to another; after too many tries, anywhere.
Vec3 RaidEnemyIconController::generateEnemySpawnPos() const
{
    Vec3 point;
    for (int attempt = 0; attempt < MAX_SPAWN_ATTEMPTS; ++attempt) {
        // More of them come near the castle than far from it: what counts is a ball seen from above.
        do {
            // Drawn from a cube and repeated until it lies within the unit ball, which accepts
            // about 52% of the draws. Dropping the height then leaves a point within the unit
            // disc, denser towards the middle.
            point = {Random::Range(-1.f, 1.f), Random::Range(-1.f, 1.f), Random::Range(-1.f, 1.f)};
        } while (point.Length() > 1);
        point = Vec3(point.x, 0, point.z) * m_circleRadius;
        // The castle is a square 5 wide around the origin: (2, 0, 2) is on it, (3, 0, 0) is not.
        const bool isOnCastle = std::abs(point.x) < CASTLE_HALF_WIDTH && std::abs(point.z) < CASTLE_HALF_WIDTH;
        const bool isCrowded = std::ranges::any_of(
            m_usedPoints, [&](Vec3 used) { return (used - point).Length() < m_minEnemySpawnDistance; });
        if (!isOnCastle && !isCrowded)
            break;
    }
    return point;
}

}
