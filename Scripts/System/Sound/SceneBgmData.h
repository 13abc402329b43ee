#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Which music a scene plays.
class SceneBgmData {
public:
    SceneBgmData() = default;
    SceneBgmData(std::string inTargetScene, int inBgmId, bool inCanPlaySecretaryMusic, bool inForceStopWhenEnterScene,
                 bool inIsIgnored)
        : target_scene(std::move(inTargetScene)), bgm_id(inBgmId), can_play_secretary_music(inCanPlaySecretaryMusic),
          force_stop_when_enter_scene(inForceStopWhenEnterScene), is_ignored(inIsIgnored)
    {
    }

    const std::string& TargetScene() const { return target_scene; }
    int BgmId() const { return bgm_id; }                                    // 0: that of the player's room
    bool CanPlaySecretaryMusic() const { return can_play_secretary_music; } // if the player likes it better
    bool ForceStopWhenEnterScene() const { return force_stop_when_enter_scene; }
    bool IsIgnored() const { return is_ignored; } // the scene leaves the music as it is

private:
    std::string target_scene;
    int bgm_id = 0;
    bool can_play_secretary_music = false;
    bool force_stop_when_enter_scene = false;
    bool is_ignored = false;

public:
    RECORD(SceneBgmData, target_scene, bgm_id, can_play_secretary_music, force_stop_when_enter_scene, is_ignored)
};

}
