/*
 * Slides a band to x 0 in 0.15 seconds, its text to 35 in 2.8 and the band out in 0.15, so the
 * returned task takes about 3.1 seconds.
 */
#include "Scripts/Events/Rentaisen/Result/GetSwordBeltEffect.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Ground.h"

namespace Morvek {

VIEW(GetSwordBeltEffect, m_backgroundRT, m_textRT)

Task<> GetSwordBeltEffect::StartEffect(CancellationToken inToken)
{
    constexpr float TEXT_X = 35;
    GetGameObject().SetActive(true);
    return Tweens::MakeSequence()
        ->Append(Tweens::MoveAnchoredX(*m_backgroundRT, 0, 0.15f))
        ->Append(Tweens::MoveAnchoredX(*m_textRT, TEXT_X, 2.8f))
        ->Append(Tweens::MoveAnchoredX(*m_backgroundRT, GROUND_WAY_OUT, 0.15f))
        ->SetTarget(this)
        ->Wait(std::move(inToken));
}

}
