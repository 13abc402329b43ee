#pragma once

#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

// Pauses the music for as long as it lives, with a short fade at both ends.
class [[nodiscard]] BgmPauseScope {
public:
    explicit BgmPauseScope(CancellationToken inToken)
    {
        MorvekSoundManager::PauseBgm(fade(), std::move(inToken)).Forget();
    }
    ~BgmPauseScope() { MorvekSoundManager::UnpauseBgm(fade(), {}).Forget(); }
    BgmPauseScope(const BgmPauseScope&) = delete;

private:
    static AudioFadeData fade() { return {0.5f, AudioFadeType::Linear}; }
};

}
