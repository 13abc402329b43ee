/*
 * Plays the final result of a survey as a belt that slides in, gets stamped and slides out again
 * after a tap. PlayEffect stores the arguments, hides the parts, then runs the entrance step by
 * step and enables the tap button last. The tap starts afterTap, which plays scenes or a voice
 * depending on the outcome, moves the belt away and reports completion. The two halves share the
 * stored arguments, so PlayEffect must have run before a tap can be handled.
 */
#include "Scripts/Events/Research/ResearchFinalResult.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Api/Repository/Stories/SceneApiRepository.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvQuestMapData.h"
#include "Scripts/Common/Adv/Records/AdvRecollectionData.h"
#include "Scripts/Records/Stories/SceneReproduceApi.h"
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(ResearchFinalResult, m_beltFadeinTime, m_afterBeltWaitTime, m_beltFadeinStartPos, m_textContentsFadeinTime,
     m_afterTextContentsWaitTime, m_textContentsStampFadeinTime, m_textContentsStampMaskFadeinTime,
     m_textContentsStampLargeScale, m_afterTextContentsStampWaitTime, m_beforeTotalStampWaitTime,
     m_totalStampFadeinTime, m_totalStampMaskFadeinTime, m_totalStampLargeScale, m_beltRect, m_textContentsCG,
     m_textContentsStampImageArray, m_textContentsStampMaskImageArray, m_bigStampImageArray, m_totalStampImageArray,
     m_tapButton, m_tapHintGO)

void ResearchFinalResult::awake()
{
    answer(m_tapButton, [this](CancellationToken token) {
        // Switched off before the exit begins, so a second tap can't start it again while scenes
        // are playing.
        m_tapButton->SetInteractable(false);
        m_tapHintGO->SetActive(false);
        return afterTap(token);
    });
}

Task<> ResearchFinalResult::PlayEffect(Shared<ResearchFinalResultArguments> inArguments, CancellationToken inToken)
{
    // The entrance stops when the caller cancels or when this component is destroyed.
    const CancellationSource linked {inToken, DestroyToken()};
    const CancellationToken token = linked.Token();
    // Kept in a member because afterTap needs it after this coroutine has finished.
    m_resultArgumentsClass = inArguments;
    // Sprites and hidden state are set before the object becomes active, so the belt of an earlier
    // state is never seen in place.
    setupBeltContents();
    hideBeltContents();
    GetGameObject().SetActive(true);

    co_await playRecollectionBeforeResultTelop(token);
    co_await moveBelt(0, true, token);
    co_await Tweens::Fade(*m_textContentsCG, 1, m_textContentsFadeinTime)->Wait(token);
    co_await Delay(m_afterTextContentsWaitTime, token);
    for (size_t row = 0; row < m_textContentsStampImageArray.size(); ++row) {
        // Each stamp is paired with the mask at the same index. The mask array must be at least as
        // long, or at throws.
        co_await pressStamp(m_textContentsStampImageArray[row], m_textContentsStampMaskImageArray.at(row),
                            m_textContentsStampLargeScale, m_textContentsStampFadeinTime,
                            m_textContentsStampMaskFadeinTime, token);
        co_await Delay(m_afterTextContentsStampWaitTime, token);
    }
    co_await Delay(m_beforeTotalStampWaitTime, token);
    // The first image is the stamp itself and the second its burst, so the array needs two
    // entries. Both carry the same sprite.
    co_await pressStamp(m_totalStampImageArray.at(0), m_totalStampImageArray.at(1), m_totalStampLargeScale,
                        m_totalStampFadeinTime, m_totalStampMaskFadeinTime, token);
    // With a sound, the tap button waits until it has ended. Without one, or if PlaySe gives
    // nothing back, the button appears directly.
    if (inArguments->ResultSE) {
        if (const auto sound = MorvekSoundManager::PlaySe(inArguments->ResultSE))
            co_await sound->WaitUntilStopped(token);
    }
    m_tapButton->GetGameObject().SetActive(true);
}

void ResearchFinalResult::stamp(const std::vector<Ref<Image>>& inImages, const Ref<Sprite>& inStamp)
{
    for (const Ref<Image>& image : inImages)
        image->SetSprite(inStamp);
}

void ResearchFinalResult::setupBeltContents()
{
    stamp(m_textContentsStampImageArray, m_resultArgumentsClass->StampClearSprite);
    stamp(m_textContentsStampMaskImageArray, m_resultArgumentsClass->StampBigSprite);
    stamp(m_bigStampImageArray, m_resultArgumentsClass->StampBigSprite);
    stamp(m_totalStampImageArray, m_resultArgumentsClass->StampTotalSprite);
}

void ResearchFinalResult::hideBeltContents()
{
    // Only x is moved to the start; y keeps the value from the layout.
    m_beltRect->SetAnchoredPosition({m_beltFadeinStartPos, m_beltRect->AnchoredPosition().y});
    m_textContentsCG->SetAlpha(0);
    for (const auto* images :
         {&m_textContentsStampImageArray, &m_textContentsStampMaskImageArray, &m_totalStampImageArray}) {
        // pressStamp fades from the current alpha, so the images have to start at 0 to appear at
        // their turn.
        for (const Ref<Image>& image : *images)
            image->SetAlpha(0);
    }
    m_tapButton->GetGameObject().SetActive(false);
}

Task<> ResearchFinalResult::moveBelt(float inX, bool inIsComing, CancellationToken inToken)
{
    // The belt slows down as it arrives and speeds up as it leaves. The pause afterwards applies
    // in both directions.
    co_await Tweens::MoveAnchoredX(*m_beltRect, inX, m_beltFadeinTime)
        ->SetEase(inIsComing ? Ease::OutCubic : Ease::InCubic)
        ->Wait(inToken);
    co_await Delay(m_afterBeltWaitTime, inToken);
}

Task<> ResearchFinalResult::pressStamp(Ref<Image> inStamp, Ref<Image> inMask, float inScale, float inPressTime,
                                       float inBurstTime, CancellationToken inToken) const
{
    RectTransform& stamp = inStamp->GetRectTransform();
    // The stamp starts enlarged and shrinks to normal size while it fades in, as if pressed onto
    // the belt. With inScale 3 it goes from 3 to 1; then the mask grows to 3 while fading from 1
    // to 0. The two sequences run one after the other, so press times of 0.2 and 0.3 add up to
    // 0.5.
    stamp.SetLocalScale({inScale, inScale, stamp.LocalScale().z});
    co_await Tweens::MakeSequence()
        ->Append(Tweens::Scale(stamp, Vec3::ONE, inPressTime)->SetEase(Ease::InCubic))
        ->Join(Tweens::Fade(*inStamp, 1, inPressTime)->SetEase(Ease::InCubic))
        ->Wait(inToken);
    inMask->SetAlpha(1);
    co_await Tweens::MakeSequence()
        ->Append(Tweens::Scale(inMask->GetRectTransform(), {inScale, inScale, 1}, inBurstTime)->SetEase(Ease::OutCubic))
        ->Join(Tweens::Fade(*inMask, 0, inBurstTime)->SetEase(Ease::OutCubic))
        ->Wait(inToken);
}

Task<> ResearchFinalResult::afterTap(CancellationToken inToken)
{
    const bool isClear = m_resultArgumentsClass->IsClear;
    // A win goes through this call in any case, a defeat only when it has a recollection. The
    // voice below belongs to defeats alone.
    if (isClear || isLossRecollectionAvailable())
        co_await playRecollectionBeforeDisappearResultTelop(inToken);
    if (const auto& voice = m_resultArgumentsClass->CutinVoice; !isClear && voice)
        co_await AdvManager::PlayAdv(Make<AdvSimpleSlideInData>(voice->SwordId, voice->Category, voice->Type), inToken);
    // The negated start position takes the belt out on the opposite side: from 1500 to 0 on the
    // way in, then on to -1500.
    co_await moveBelt(-m_beltFadeinStartPos, false, inToken);
    co_await playRecollectionAfterDisappearResultTelop(inToken);
    // Called last, when the belt is gone and the closing scenes are over; it may be unset.
    if (OnAnimationComplete)
        OnAnimationComplete();
}

Task<> ResearchFinalResult::playBossScenes(CancellationToken inToken)
{
    // Callable only with BossFinalResultArguments, since the cast to a reference throws
    // std::bad_cast for other types. An empty list returns early and leaves the music playing.
    const std::vector<int>& scenes = dynamic_cast<BossFinalResultArguments&>(*m_resultArgumentsClass).SceneIdList;
    if (scenes.empty())
        co_return;
    co_await PlayRecollection(scenes, false, inToken);
    MorvekSoundManager::StopBgm();
}

Task<> ResearchFinalResult::PlayRecollection(std::vector<int> inSceneIds, bool inIsAfterFadeIn,
                                             CancellationToken inToken)
{
    // Scenes are fetched and played strictly in turn, so an exception or cancellation in one also
    // drops those after it. The ids are taken by value, which keeps them alive in the coroutine
    // across its waits.
    for (const int sceneId : inSceneIds) {
        SceneReproduceApi reply = co_await SceneApiRepository::Reproduce(sceneId, inToken);
        co_await AdvManager::PlayAdv(Make<AdvRecollectionData>(std::move(reply.script), inIsAfterFadeIn), inToken);
    }
}

}
