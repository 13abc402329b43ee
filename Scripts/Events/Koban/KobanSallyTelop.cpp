/*
 * Prepares and plays the banner at the start of a floor. Initialize hides it, puts it at its
 * starting point and decides from the voice whether it carries a floor number; StartEffects then
 * shows it and runs the whole crossing as one sequence.
 */
#include "Scripts/Events/Koban/KobanSallyTelop.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Format.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Player/Swords/VoiceCategory.h"

namespace Morvek {

VIEW(KobanSallyTelop, m_telopBgFadeinTime, m_telopSlideinTime, m_telopSlowTime, m_telopSlideoutTime,
     m_telopBgFadeoutTime, m_telopTextFadeoutTime, m_telopSlideinStartPosX, m_telopSlowStartPosX, m_telopSlowEndPosX,
     m_telopSlideoutEndPosX, m_floorTelopPosX, m_startTelopPosX, m_telopRT, m_startRT, m_telopTextCG, m_telopBackImage,
     m_floorImage)

void KobanSallyTelop::Initialize(const KobanSallyTelopArguments& inArguments)
{
    GetGameObject().SetActive(false);
    m_telopRT->SetAnchoredPosition({m_telopSlideinStartPosX, 0});
    // The type counts from 1: type 3 gives index 2, floor 30 and the sprite "floor_30". Type 0
    // wraps to a huge unsigned value, so the range check below rejects it just like type 11.
    const auto milestone = size_t(inArguments.VoiceType) - 1;
    const bool hasFloor = inArguments.VoiceCategory != VoiceCategory::KOBAN_FIRST_FLOOR_SALLY
        && milestone < LAYER_LIST_OF_SCENE_CLEAR_VOICES.size();
    m_floorImage->GetGameObject().SetActive(hasFloor);
    // Without a number the start text keeps the position it has in the layout.
    if (!hasFloor)
        return;
    m_floorImage->SetSprite(
        inArguments.SpriteAtlas->Find(Format("floor_{}", LAYER_LIST_OF_SCENE_CLEAR_VOICES[milestone])));
    m_floorImage->GetRectTransform().SetAnchoredPosition({m_floorTelopPosX, 0});
    m_startRT->SetAnchoredPosition({m_startTelopPosX, 0});
}

Task<> KobanSallyTelop::StartEffects(CancellationToken inToken)
{
    // No coroutine: the banner appears as soon as this is called, even before the task is awaited.
    GetGameObject().SetActive(true);
    // Appended tweens follow one another and joined ones run with the last appended. With the
    // default times that is 0.2 + 0.25 + 1.2 + 0.3, or 1.95 seconds.
    return Tweens::MakeSequence()
        ->Append(Tweens::Fade(*m_telopBackImage, 1, m_telopBgFadeinTime))
        ->Append(Tweens::MoveAnchoredX(*m_telopRT, m_telopSlowStartPosX, m_telopSlideinTime))
        ->Append(Tweens::MoveAnchoredX(*m_telopRT, m_telopSlowEndPosX, m_telopSlowTime))
        ->Append(Tweens::Fade(*m_telopBackImage, 0, m_telopBgFadeoutTime))
        ->Join(Tweens::MoveAnchoredX(*m_telopRT, m_telopSlideoutEndPosX, m_telopSlideoutTime))
        ->Join(Tweens::Fade(*m_telopTextCG, 0, m_telopTextFadeoutTime))
        ->SetTarget(this)
        ->Wait(inToken);
}

}
