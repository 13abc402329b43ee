#pragma once

#include "Scripts/Popups/AbstractPopup.h"

namespace Morvek {

// Tells that enemies have entered the map. It closes as soon as it is open: its show and hide clips are the whole
// effect.
class EnemyEntryAnimation final : public AbstractPopup {
    COMPONENT(EnemyEntryAnimation, AbstractPopup)
private:
    Task<> onReady(CancellationToken inToken) override;
};

}
