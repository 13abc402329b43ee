/*
 * Icon manager with three levels, whose atlases come from its own pattern.
 */
#pragma once

#include "Scripts/Widgets/Icons/IconManager.h"

namespace Morvek {

// AllSize is 3, one past the last level.
enum class EquipIconSize { Level0, Level1, Level2, MaxSizeCount, AllSize = MaxSizeCount };

// Icons of soldiers.
class EquipIconManager final : public LevelIconManager<EquipIconManager, EquipIconSize> {
    COMPONENT(EquipIconManager, AbstractIconManager)
private:
    std::string_view getAtlasPattern() const override;
};

}
