/*
 * Builds a kind of artifact that can be created from its master row, and compares its cost with
 * what the player holds.
 */
#include "Scripts/Scenes/Artifact/ArtifactCreateData.h"

#include "Engine/Data/JsonValue.h"
#include "Scripts/MasterData/MasterTable/Swords/ArtifactMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/UserItemDataManager.h"

namespace Morvek {

ArtifactCreateData::ArtifactCreateData(int inArtifactId, bool inCanCreate)
    : AbstractArtifactData(inArtifactId), CanCreate(inCanCreate)
{
    takeFirstLevelParameters();
    // Only the first entry of the list is kept, and an empty list throws at at(0). Without a
    // master row Pieces stays at 0 and 0.
    if (const ArtifactMaster* const master = ArtifactMasterTable::GetData(ArtifactId))
        Pieces = JsonValue::Parse(master->RequiredItems).To<std::vector<RequiredItemInfo>>().at(0);
}

bool ArtifactCreateData::CheckPossessionIsEnough() const
{
    // With Pieces.num at 30, it takes one binding agent and 30 pieces.
    return CanCreate && UserItemDataManager::GetItemNum(ItemData::ID_BINDING_AGENT) >= BINDING_AGENT_COST
        && UserItemDataManager::GetItemNum(Pieces.consumable_id) >= Pieces.num;
}

}
