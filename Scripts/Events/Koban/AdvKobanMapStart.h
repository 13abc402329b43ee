#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/SpriteAtlas.h"
#include "Scripts/Common/Adv/AdvBase.h"
#include "Scripts/Common/Adv/Records/AdvQuestMapData.h"

namespace Morvek {

class KobanSallyTelop;

struct AdvKobanMapStartData final : AdvBaseData {
    AdvKobanMapStartData(const SwordBaseData& inSword, int inVoiceCategory, int inVoiceType,
                         SlideInDirectionType inSlideInDirection);
    const ComponentType& SceneType() const override;

    const int SwordId;
    const bool IsInjured; // badly enough to look so
    const int VoiceCategory;
    const int VoiceType;
    const bool IsSlideRight;
};

// Opens a floor of the gold-coin event, over the map: a sword comes in and speaks, and the banner passes.
class AdvKobanMapStart final : public AdvBase {
    COMPONENT(AdvKobanMapStart, AdvBase)
public:
    bool IsBeforeFadeOut() const override { return false; }
    bool IsAfterFadeIn() const override { return false; }
    void SetAssetLoad(AssetList& ioAssetList) override;
    Task<> PlayAdv(CancellationToken inToken) override;

private:
    float side() const { return data<AdvKobanMapStartData>().IsSlideRight ? 1 : -1; }

    Ref<SpriteAtlas> m_telopAtlas;
    Ref<Image> m_swordImage; // none for a player who has switched this voice off
    Ref<AudioClip> m_swordVoice;
    Ref<KobanSallyTelop> m_telopScript;
};

}
