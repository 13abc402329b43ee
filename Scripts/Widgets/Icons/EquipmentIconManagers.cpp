/*
 * Names the atlas pattern of four icon managers, from which the base class builds the path for a
 * level, and registers each manager for unloading. Artifacts add a size check, and enemy equipment
 * a load that starts afresh.
 */
#include "Scripts/Base/ResetHook.h"
#include "Scripts/System/AssetBundleManager/Paths/IconPaths.h"
#include "Scripts/Widgets/Icons/ArtifactIconManager.h"
#include "Scripts/Widgets/Icons/EquipEnemyIconManager.h"
#include "Scripts/Widgets/Icons/EquipIconManager.h"
#include "Scripts/Widgets/Icons/HorseIconManager.h"

namespace Morvek {

static const auto s_unloadHorses = ResetHook::UnloadAssetsOf<HorseIconManager>();
static const auto s_unloadEquips = ResetHook::UnloadAssetsOf<EquipIconManager>();
static const auto s_unloadArtifacts = ResetHook::UnloadAssetsOf<ArtifactIconManager>();
static const auto s_unloadEquipEnemys = ResetHook::UnloadAssetsOf<EquipEnemyIconManager>();

VIEW(EquipIconManager)
VIEW(HorseIconManager)
VIEW(ArtifactIconManager)
VIEW(EquipEnemyIconManager)

using Icon = AssetData::Common::Icon;

std::string_view EquipIconManager::getAtlasPattern() const { return Icon::EQUIP; }
std::string_view HorseIconManager::getAtlasPattern() const { return Icon::HORSE; }
std::string_view ArtifactIconManager::getAtlasPattern() const { return Icon::ARTIFACT; }
std::string_view EquipEnemyIconManager::getAtlasPattern() const { return Icon::ENEMY_EQUIP; }

void ArtifactIconManager::SetAssetLoad(std::vector<Asset>& outAssetList, SizeCategory inSize)
{
    // The base class takes 3, the number of levels, to mean all of them, and a larger size would
    // silently load nothing.
    if (int(inSize) >= MAX_SIZE_COUNT)
        throw std::out_of_range(Format("Artifacts have no icons of size {}", int(inSize)));
    setAssetLoad(outAssetList, int(inSize));
}

Task<> EquipEnemyIconManager::BundleLoad(SizeEnum inSize, CancellationToken inToken)
{
    // This is no coroutine, so the old sprites are dropped at the call itself. Until the load is
    // done, lookups find no sprite instead of throwing.
    createIconDic();
    return loadAssets(int(inSize), std::move(inToken));
}

}
