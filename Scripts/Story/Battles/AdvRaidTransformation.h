#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Battle/Effects/EffectParts.h"

namespace Morvek {

// The leader's first form gives way to his own, between two fades. "CanEnterAnim" lets its graph into the state
// MainAnim.Animation, which it leaves by itself. View: AdvEffects/Raid/LastBoss/RaidTransformation.
class AdvRaidTransformation final : public Component {
    COMPONENT(AdvRaidTransformation, Component)

public:
    struct TransformationData {
        BattleFigure SwordNormal, SwordKiwame;
    };

    // Afterwards it covers all behind it in black.
    Task<> PlayEffect(TransformationData inAssetData, CancellationToken inToken);
    void SetTopColor(Color inColor);

private:
    Ref<GameObject> m_animationAreaGO, m_swordKiwameGO, m_swordNormalGO;
    Ref<Image> m_whiteImg;
};

}
