/*
 * Builds the battlefront from its prefab and starts its enemies and banners, while awake tints the
 * landscape for the hour.
 */
#include "Scripts/Events/Raid/QuestTopRaid/Battlefront/RaidBattlefront.h"

#include "Engine/UI/SpriteRenderer.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Events/Raid/QuestTopRaid/Battlefront/RaidEnemyIconController.h"
#include "Scripts/Events/Raid/QuestTopRaid/Battlefront/RaidServerLabelController.h"

namespace Morvek {

VIEW(RaidBattlefront, m_landGO, m_light)

RaidBattlefront& RaidBattlefront::Make(GameObject& inPrefab, GameObject& inRoot,
                                       const OrderedMap<int, ControllerRaid::RField>& inLines)
{
    auto& battlefront = *ObjectUtil::InstantiatePrefabToObject<RaidBattlefront>(inPrefab, inRoot);
    // A single boss among the lines is enough to choose the boss range for the number of enemies.
    battlefront.GetComponent<RaidEnemyIconController>()->Initialize(
        std::ranges::any_of(inLines, [](const auto& line) { return line.second.enemy_type == EnemyType::Boss; }));
    battlefront.GetComponent<RaidServerLabelController>()->Initialize();
    return battlefront;
}

void RaidBattlefront::awake()
{
    // The light is multiplied into the present colour, so 0.8 under a light of 0.5 becomes 0.4.
    // Running this twice would darken the land twice.
    for (SpriteRenderer* const thing : m_landGO->GetComponentsInChildren<SpriteRenderer>(true))
        thing->SetColor(thing->GetColor() * m_light);
}

}
