/*
 * Icon manager with two levels, whose atlases come from its own pattern.
 */
#pragma once

#include "Scripts/Widgets/Icons/IconManager.h"

namespace Morvek {

/* AllSize is 2, one past the last level. */
enum class HorseIconSize { Level0, Level1, MaxSizeCount, AllSize = MaxSizeCount };

class HorseIconManager final : public LevelIconManager<HorseIconManager, HorseIconSize> {
    COMPONENT(HorseIconManager, AbstractIconManager)
private:
    std::string_view getAtlasPattern() const override;
};

}
