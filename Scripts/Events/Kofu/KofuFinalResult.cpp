/*
 * Sets the stamps of the final result and plays the recollections around it. Everything shown
 * comes from KofuFinalResultArguments, where SceneIdDic holds the scene ids for a moment; three
 * methods each pass their own moment to playMoment.
 */
#include "Scripts/Events/Kofu/KofuFinalResult.h"

#include "Engine/UI/Image.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(KofuFinalResult)

const KofuFinalResultArguments& KofuFinalResult::arguments() const
{
    // Throws std::bad_cast if the screen was given arguments of another type.
    return dynamic_cast<KofuFinalResultArguments&>(*m_resultArgumentsClass);
}

void KofuFinalResult::setupBeltContents()
{
    for (size_t row = 0; row < m_textContentsStampImageArray.size(); ++row) {
        // There must be a stamp for each row, since at() throws otherwise. Image and mask share
        // the sprite so that their shapes match.
        const Ref<Sprite>& condition = arguments().ConditionStampArray.at(row);
        m_textContentsStampImageArray[row]->SetSprite(condition);
        m_textContentsStampMaskImageArray.at(row)->SetSprite(condition);
    }
    stamp(m_bigStampImageArray, arguments().StampBigSprite);
    stamp(m_totalStampImageArray, arguments().StampTotalSprite);
}

Task<> KofuFinalResult::playRecollectionBeforeResultTelop(CancellationToken inToken)
{
    return playMoment(Moment::BeforeResult, inToken);
}

Task<> KofuFinalResult::playRecollectionBeforeDisappearResultTelop(CancellationToken inToken)
{
    return playMoment(Moment::BeforeLeaving, inToken);
}

bool KofuFinalResult::isLossRecollectionAvailable() const
{
    return arguments().SceneIdDic.Contains(Moment::BeforeLeaving);
}

Task<> KofuFinalResult::playRecollectionAfterDisappearResultTelop(CancellationToken inToken)
{
    return playMoment(Moment::AfterLeaving, inToken);
}

Task<> KofuFinalResult::playMoment(Moment inMoment, CancellationToken inToken)
{
    // A moment without an entry plays nothing, yet the music is still stopped below. The flag
    // passed is false only for AfterLeaving.
    if (const std::vector<int>* const scenes = arguments().SceneIdDic.Find(inMoment))
        co_await PlayRecollection(*scenes, inMoment != Moment::AfterLeaving, inToken);
    MorvekSoundManager::StopBgm();
}

}
