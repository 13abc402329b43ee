#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Tasks/Task.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The places of a sheet of stamps. Views: Banner/NewsBanner/LoginBonusHolders.
class StampHolder final : public Component {
    COMPONENT(StampHolder, Component)
public:
    const std::vector<Ref<Image>>& LoginBonusObtainedStamps() const { return m_loginBonusObtainedStamps; }

private:
    std::vector<Ref<Image>> m_loginBonusObtainedStamps;
};

// How long the player sees a sheet before it is stamped.
constexpr double STAMP_ANIMATION_PRE_WAIT = 0.75;

// Plays a copy of the animated stamp on that place, with its sound. The copy stays there.
Task<Ref<GameObject>> PressStamp(Ref<GameObject> inStampPrefab, Ref<Image> inPlace, Ref<AudioClip> inSound,
                                 CancellationToken inToken);

}
