#pragma once

#include "Scripts/Story/Sword/AdvSwordBase.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

class AdvClassMasterParam;

// A sword is back from its training journey: it is announced, steps out of its shadow, and its rarity rises.
class AdvUltimateEvolutionSword final : public AdvSwordBase {
    COMPONENT(AdvUltimateEvolutionSword, AdvSwordBase)
public:
    float FadeTime() const override { return 1; }
    void SetAssetLoad(AssetList& ioAssetList) override;
    Task<> PlayAdv(CancellationToken inToken) override;

private:
    std::string_view effectPath() const override { return "AdvEffects/GetSword/GetSwordClassMaster"; }
    std::string_view voicePath() const override;
    int voiceCategory() const override;
    float messageWindowFadeDuration() const override { return 0.3f; }
    AdvClassMasterParam& param() const;

    Ref<AdvMessageWindow> m_firstMessageWindow;
    Ref<Sprite> m_shadowSprite;
};

}
