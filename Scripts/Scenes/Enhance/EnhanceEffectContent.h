#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/Enhancement/MeldingEffect.h"
#include "Scripts/System/Arguments/EnhanceSceneArguments.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Engine {
class AudioClip;
class Sprite;
}

namespace Morvek {

// The effect of a composition or a union, with the sword standing in it.
class EnhanceAnimator final : public MeldingEffect {
    COMPONENT(EnhanceAnimator, MeldingEffect)

public:
    void Initialize(GameObject& inSwordPrefab, Ref<Sprite> inPicture);

private:
    Ref<GameObject> m_swordTransform;
};

// What the sword says when the composition succeeds; the graph's SetEnhanceVoiceSmb plays it.
class CompositionVoice final : public Component {
    COMPONENT(CompositionVoice, Component)

public:
    Ref<AudioClip> SwordAudioClip; // none: it says nothing
};

// Where the effects are played, one at a time.
class EnhanceEffectContent final : public Component {
    COMPONENT(EnhanceEffectContent, Component)

public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    // Done when the materials have gathered; the effect stays for PlaySuccess.
    Task<> LoadAndPlay(EnhanceType inType, int inSwordId, int inMaterialCount, CancellationToken inToken);
    Task<> PlaySuccess(CancellationToken inToken) { return m_animator->PlaySuccess(inToken); }
    void Remove() { MeldingEffect::Remove(std::exchange(m_animator, nullptr)); }

private:
    Ref<GameObject> m_compositionEffectGO, m_unionEffectGO;
    Ref<EnhanceAnimator> m_animator;
};

}
