#pragma once

#include "Scripts/Widgets/Icons/IconManager.h"

namespace Morvek {

enum class EquipEnemyIconSize { Level0, MaxSizeCount, AllSize = MaxSizeCount };

// Icons of what enemies carry.
class EquipEnemyIconManager final : public LevelIconManager<EquipEnemyIconManager, EquipEnemyIconSize> {
    COMPONENT(EquipEnemyIconManager, AbstractIconManager)
public:
    // Always begins with empty tables.
    Task<> BundleLoad(SizeEnum inSize, CancellationToken inToken);

private:
    std::string_view getAtlasPattern() const override;
};

}
