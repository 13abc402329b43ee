#pragma once

#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

// Lowers the music for as long as it lives: an effect or a voice needs quiet.
class [[nodiscard]] BgmVolumeChangeScope {
public:
    explicit BgmVolumeChangeScope(CancellationToken inToken) : BgmVolumeChangeScope(0, std::move(inToken)) { }
    BgmVolumeChangeScope(float inVolume, CancellationToken inToken)
    {
        const float volume = std::min(inVolume, MorvekSoundManager::GetBgmCategoryVolume());
        MorvekSoundManager::SetBgmVolumeByIncrementPriority(volume, std::move(inToken)).Forget();
    }
    ~BgmVolumeChangeScope() { MorvekSoundManager::UnsetBgmVolumeByDecrementPriority({}).Forget(); }
    BgmVolumeChangeScope(const BgmVolumeChangeScope&) = delete;
};

}
