/*
 * Plays a fireworks show when the room's button is tapped, or tells the player that the secretary
 * is too hurt for it. A tap loads one of two sets of spoken lines, and StartEffect then builds a
 * single timeline from the volleys: addVolley draws number, place and look, and addFirework
 * schedules start, sounds and removal. The state ends after the timeline, the voices and a last
 * pause.
 */
#include "Scripts/Scenes/Home/Gimmicks/FurnitureHanabi.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Random.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Room/SecretaryVoice.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Sound/BgmVolumeChangeScope.h"

namespace Morvek {

VIEW(HanabiAnimation, m_fireworksTagGO, m_fireworksParent, m_reflectionParent, m_effectFinishedWaitTime,
     m_shapedWidthArray, m_setOffSePlayWait, m_explodeSePlayWait, m_voicePlayWaits, m_hanabiParamArray)
VIEW(FurnitureHanabi, m_hanabiAnimationClass, m_playAnimationButton)

namespace {

constexpr TermKey HURT_TITLE = LocalizationKeys::EVENT::HANABI::FURNITURE_POPUP_TITLE;
constexpr TermKey HURT_TEXT = LocalizationKeys::EVENT::HANABI::FURNITURE_POPUP_TEXT;

bool isComplete(const HanabiAnimation::Voices& inVoices)
{
    return std::ranges::all_of(inVoices, [](Ref<AudioClip> voice) { return bool(voice); });
}

}

Task<> HanabiAnimation::StartEffect(Voices inVoices, CancellationToken inToken)
{
    const Shared<Sequence> show = Tweens::MakeSequence();
    show->SetTarget(this);
    m_reflectionParent->GetTransform().SetLocalScale({1, -0.3f, 1}); // upside down, and seen at a flat angle
    // Fireworks are cloned volley by volley, so those of volleys that end later follow the others
    // under both parents.
    std::ranges::stable_sort(m_hanabiParamArray, {}, &HanabiParam::MaxSetOffWaitTime);
    for (const HanabiParam& volley : m_hanabiParamArray)
        addVolley(*show, volley);
    // With one line missing none is scheduled. Otherwise m_voicePlayWaits needs three entries,
    // since at() throws beyond the end.
    if (isComplete(inVoices)) {
        for (size_t line = 0; line < inVoices.size(); ++line) {
            show->InsertCallback(m_voicePlayWaits.at(line),
                                 [voice = inVoices[line]] { MorvekSoundManager::PlayVoice(voice, {}, true); });
        }
    }
    co_await show->Wait(inToken);
    co_await MorvekSoundManager::WaitUntilStoppedAllVoices(inToken);
    co_await Delay(m_effectFinishedWaitTime, inToken);
}

void HanabiAnimation::addVolley(Sequence& ioShow, const HanabiParam& inVolley)
{
    // The upper bound of the integer range is exclusive: MinCount 2 and MaxCount 4 become Range(2,
    // 5), which draws 2, 3 or 4.
    const int count = Random::Range(inVolley.MinCount, inVolley.MaxCount + 1);
    for (int i = 0; i < count; ++i) {
        GameObject& prefab = *inVolley.HanabiPrefabArray[Random::Range(0, int(inVolley.HanabiPrefabArray.size()))];
        AbstractHanabiSpark& firework = *Clone(prefab, m_fireworksParent.Get()).GetComponent<AbstractHanabiSpark>();
        // The table is indexed by count less one. For three fireworks the slot centres are -362, 0
        // and 362, and a width of 100 lets each stray by up to 50 either way.
        const float stray = m_shapedWidthArray.at(count - 1) / 2;
        firework.GetTransform().SetLocalPosition({SlotCentre(i, count) + Random::Range(-stray, stray),
                                                  Random::Range(firework.GeneratePosYMin, firework.GeneratePosYMax)});
        firework.Dress(inVolley, Random::Range(inVolley.MinSize, inVolley.MaxSize));
        // Fixed times count only if they suffice for the drawn number: three of them serve a
        // volley of two or three, while a volley of four draws its times at random.
        addFirework(ioShow, firework,
                    count <= std::ssize(inVolley.WaitTimeArray)
                        ? inVolley.WaitTimeArray[i]
                        : Random::Range(inVolley.MinSetOffWaitTime, inVolley.MaxSetOffWaitTime));
    }
}

void HanabiAnimation::addFirework(Sequence& ioShow, AbstractHanabiSpark& inFirework, float inTime)
{
    // The firework is already placed and dressed, so its reflection needs no draws of its own. The
    // sounds stay outside the loop and are heard once for the pair.
    for (const Ref<AbstractHanabiSpark> one : {&inFirework, &Clone(inFirework, m_reflectionParent.Get())}) {
        ioShow.InsertCallback(inTime, [one] { one->SetOff(); });
        ioShow.InsertCallback(inTime + one->Lifetime(), [one] { Destroy(&one->GetGameObject()); });
    }
    ioShow.InsertCallback(inTime + m_setOffSePlayWait, [se = inFirework.SetOffSe] { MorvekSoundManager::PlaySe(se); });
    ioShow.InsertCallback(inTime + m_explodeSePlayWait,
                          [se = inFirework.ExplodeSe] { MorvekSoundManager::PlaySe(se); });
}

void FurnitureHanabi::Initialize(HomeSecretary& inHomeSecretary, RectTransform& inBackground,
                                 RectTransform& inForeground)
{
    AbstractHomeFurnitureWithState::Initialize(inHomeSecretary, inBackground, inForeground);
    registerGimmickButton(*m_playAnimationButton, FurnitureGimmickButtonLayerType::ForegroundOfSecretary);
    answer(m_playAnimationButton, [this](CancellationToken token) {
        return HomeSceneUtil::SecretaryIsMoreThanMediumDamaged()
            ? CommonPopupManager::Instance()->Tell(HURT_TITLE, HURT_TEXT, token)
            : StartSpecialState(token);
    });
}

Task<> FurnitureHanabi::onStateChanged(CancellationToken inToken)
{
    const InputLock lock;
    const BgmVolumeChangeScope quiet(inToken);
    m_hanabiAnimationClass->SetTagActive(false);
    // Holds its own reference and tests it, because the animation may be gone when the performance
    // ends.
    const Finally showTag([animation = m_hanabiAnimationClass] {
        if (animation)
            animation->SetTagActive(true);
    });
    co_await loadBundles(inToken);
    co_await m_hanabiAnimationClass->StartEffect(m_voices, inToken);
}

Task<> FurnitureHanabi::loadBundles(CancellationToken inToken)
{
    const int set = Random::Range(0, VOICE_CATEGORY_PATTERN);
    HanabiAnimation::Voices& voices = m_loadedVoices[set];
    std::vector<Asset> assets;
    int category = set == 0 ? VoiceCategory::HANABI_FURNITURE_VOICE1_1 : VoiceCategory::HANABI_FURNITURE_VOICE2_1;
    for (Ref<AudioClip>& voice : voices) {
        // Lines loaded for an earlier show aren't requested again. The category advances all the
        // same, as those of a set are taken to be consecutive.
        if (!voice)
            SecretaryVoice::AddLoad(assets, VoicePathUtil::HANABI, category, voice);
        ++category;
    }
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    // An incomplete set leaves m_voices as it was, so the lines of an earlier show may be heard
    // instead.
    if (isComplete(voices))
        m_voices = voices;
}

}
