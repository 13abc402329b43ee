#pragma once

#include "Scripts/Battle/Effects/BattleEffectBase.h"
#include "Scripts/Battle/Effects/EffectParts.h"

namespace Morvek {

class AnimationVoice;

// Its template is inactive; its end state has EndSeriousAnimSmb.
class SeriouslyDeadlyCanvas final : public Component {
    COMPONENT(SeriouslyDeadlyCanvas, Component)

public:
    Ref<AnimationVoice> SeriouslyVoiceObject;
    Ref<GameObject> Serious, SeriousBig, SeriousBlack, SeriousGlow;
    std::function<void()> EndDelegate;
};

// A wound makes one of the player's swords fight in earnest. In the main tutorial the fox explains it.
class BattleEffectSerious final : public BattleEffectBase {
public:
    explicit BattleEffectSerious(Shared<SwordStatusData> inMember) : m_swordStatusData(std::move(inMember)) { }

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;

private:
    GameObject& placeCanvas(SpeedStream inSpeed);
    Task<> play(Ref<GameObject> inCanvas, CancellationToken inToken);

    const Shared<SwordStatusData> m_swordStatusData;
    Ref<GameObject> m_seriousPrefab;
    BattleFigure m_chara;
    Ref<Sprite> m_seriousGlowSprite;
    Ref<AudioClip> m_voice;
};

}
