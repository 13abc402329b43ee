/*
 * Loads and plays the effect of a composition or a union around the sword. SetAssetLoad only
 * registers the two effect prefabs; they must be loaded before LoadAndPlay, which fetches what
 * belongs to the sword, builds the effect and runs its first part. PlaySuccess then continues on
 * the same animator, and Remove gives it up. The voice takes a path of its own: it is left on a
 * component of the effect, where a state of the animation graph picks it up.
 */
#include "Scripts/Scenes/Enhance/EnhanceEffectContent.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/AnimatorGraph.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/OptionalAsset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(EnhanceAnimator, m_swordTransform)
VIEW(CompositionVoice)
VIEW(EnhanceEffectContent)

namespace {

constexpr std::string_view POSE = "Normal";
constexpr int COMPOSITION_VOICE_CATEGORY = 22;

// Speaks when its state is left, not when it is entered. It looks for the clip on the animator's
// own object, and stays silent if the component or the clip is missing.
class SetEnhanceVoiceSmb final : public StateBehaviour {
    void OnStateExit(Animator& inAnimator, const AnimatorStateInfo&, int) override
    {
        const auto voice = inAnimator.GetComponent<CompositionVoice>();
        if (voice && voice->SwordAudioClip)
            MorvekSoundManager::PlayVoice(voice->SwordAudioClip, {}, true);
    }
};

// The variable is there for its initializer, which registers the behaviour under its name at
// program start; nothing reads it.
[[maybe_unused]] const bool s_isRegistered = StateBehaviour::Register<SetEnhanceVoiceSmb>("SetEnhanceVoiceSmb");

}

void EnhanceAnimator::Initialize(GameObject& inSwordPrefab, Ref<Sprite> inPicture)
{
    ObjectUtil::InstantiatePrefabToObject<Image>(inSwordPrefab, *m_swordTransform)->SetSprite(inPicture);
}

void EnhanceEffectContent::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    constexpr auto TEMPLATE = AssetPathUtil::TypeEnum::prefab;
    ioAssetList.emplace_back(AssetPathUtil::GetAssetbundleScenePath("Prefabs/EffectUnion", TEMPLATE), m_unionEffectGO);
    ioAssetList.emplace_back(AssetPathUtil::GetAssetbundleScenePath("Prefabs/EffectComposition", TEMPLATE),
                             m_compositionEffectGO);
}

Task<> EnhanceEffectContent::LoadAndPlay(EnhanceType inType, int inSwordId, int inMaterialCount,
                                         CancellationToken inToken)
{
    const bool isUnion = inType == EnhanceType::Union;
    Ref<GameObject> figure;
    Ref<Sprite> picture;
    Ref<AudioClip> voice;
    std::vector<Asset> assets;
    // The sword's own assets are optional. One that isn't there leaves its reference empty, and
    // the checks below deal with that.
    AddIfExists(assets, Asset(SwordData::GetPrefabPath(inSwordId, POSE), figure));
    AddIfExists(assets, Asset(SwordData::GetSpritePath(inSwordId, POSE), picture));
    // A union asks for no voice, so its clip stays empty.
    if (!isUnion)
        AddIfExists(assets,
                    Asset(SwordData::GetVoicePath(VoicePathUtil::COMPOSITION, inSwordId, COMPOSITION_VOICE_CATEGORY, 1),
                          voice));
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);

    // Stored in the member before playing starts, so that Remove can clear the effect away even if
    // LoadAndPlay ends early.
    m_animator = ObjectUtil::InstantiatePrefabToObject<EnhanceAnimator>(
        isUnion ? *m_unionEffectGO : *m_compositionEffectGO, GetGameObject());
    // The clip has to be in place before Play, since the graph fetches it by itself while it runs.
    if (const auto holder = m_animator->GetComponent<CompositionVoice>())
        holder->SwordAudioClip = voice;
    // Figure and picture are only of use together; if either is missing, the effect plays without
    // the sword.
    if (figure && picture)
        m_animator->Initialize(*figure, picture);
    co_await m_animator->Play(inMaterialCount, inToken);
}

}
