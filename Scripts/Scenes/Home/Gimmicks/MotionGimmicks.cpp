/*
 * Moves the things in a room, either step by step in update or by handing flags and triggers to an
 * animator. Random draws pick the firefly that flashes, the fox that shows and the next flight or
 * lamp. A tap only sets the chime's flag; the clip's end, or a stop, clears it again.
 */
#include "Scripts/Scenes/Home/Gimmicks/MotionGimmicks.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Core/Random.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Widgets/Animation/AnimationSound.h"

namespace Morvek {

VIEW(Furniture007000, m_skyRT, m_fireflyList)
VIEW_WITH_METHODS(Furniture000004, (m_windChimeButton, m_windChimeAnimator, m_animationSound, m_skyBackgroundRT),
                  WindChimeAnimationEnd)
VIEW(Furniture001170, m_foxGO, m_kFoxGO, m_probability)
VIEW(FurnitureButterfly, m_animator, m_animationTypeMax)
VIEW_WITH_METHODS(LampAnimationAtWinterNightGarden, (m_lampLightAnimation), PlayRandomLamp)

void Furniture007000::start()
{
    m_flashes.assign(m_fireflyList.size(), Flash::None);
    m_skyRT->SetLocalAngles({0, Random::Range(0.0f, 360.0f), 0});
}

void Furniture007000::update()
{
    m_untilNextFlash -= Time::Delta();
    if (m_untilNextFlash < 0) {
        Flash& flash = m_flashes[Random::Range(0, int(m_flashes.size()))];
        if (flash == Flash::None)
            flash = Flash::Dimming;
        // The overshoot is carried over to keep the pace: -0.02 becomes 0.48. After a very long
        // frame it is cut to 0, so that missed flashes don't pile up.
        m_untilNextFlash = std::max(m_untilNextFlash + FLASH_INTERVAL, 0.0f);
    }
    for (size_t i = 0; i < m_flashes.size(); ++i) {
        Flash& flash = m_flashes[i];
        float alpha = m_fireflyList[i]->Alpha();
        // The step is taken only in the matching phase, since && stops early. A firefly that
        // reaches the bottom brightens in the same frame, so 0.3 is already left again when the
        // colour is set.
        if (flash == Flash::Dimming && (alpha -= ALPHA_STEP) <= DIMMEST)
            flash = Flash::Brightening;
        if (flash == Flash::Brightening && (alpha += ALPHA_STEP) >= 1)
            flash = Flash::None;
        m_fireflyList[i]->SetColor(Color::WHITE.WithAlpha(std::min(alpha, 1.0f)));
    }
}

void Furniture000004::start()
{
    answer(m_windChimeButton, [this] {
        if (IsPlaying())
            setRinging(true);
    });
}

void Furniture000004::update()
{
    if (m_frames < FRAMES_BEFORE_DRIFT) {
        ++m_frames;
        return;
    }
    // The sky jumps from 568 back to -568, a way of 1136, which takes about 5680 frames at 0.2
    // each.
    const Vec2 place = m_skyBackgroundRT->AnchoredPosition() + Vec2 {DRIFT_STEP, 0};
    m_skyBackgroundRT->SetAnchoredPosition({place.x >= DRIFT_END ? -DRIFT_END : place.x, place.y});
}

void Furniture000004::WindChimeAnimationEnd()
{
    if (IsPlaying())
        setRinging(false);
}

void Furniture000004::onStop()
{
    setRinging(false);
    m_animationSound->Stop(false);
}

void Furniture000004::onDisable()
{
    if (m_animationSound)
        m_animationSound->GetGameObject().SetActive(false);
}

void Furniture000004::setRinging(bool inIsRinging) { m_windChimeAnimator->SetBool("ClimeTouchFlg", inIsRinging); }

void Furniture001170::onEnable()
{
    // Drawn anew whenever the room is enabled. 1 / 0.0005 gives about one chance in 2000, and
    // exactly one of the two foxes is active.
    const bool isBlack = Random::Range(0, int(1 / m_probability)) == 0;
    m_foxGO->SetActive(!isBlack);
    m_kFoxGO->SetActive(isBlack);
}

void FurnitureButterfly::start()
{
    m_animator->SetBool("IsStartLeft", Random::Range(0, 2) == 0);
    chooseNextFlight();
}

void FurnitureButterfly::update()
{
    const AnimatorStateInfo state = m_animator->GetCurrentState();
    // The next flight is chosen in the last quarter of the clip. The hash allows one choice for
    // each state; without it a trigger would be set in every frame until the transition.
    if (state.normalizedTime >= 0.75f && state.pathHash != m_playingStateHash)
        chooseNextFlight();
}

void FurnitureButterfly::chooseNextFlight()
{
    // The upper bound is left out of the draw, hence the + 1: a maximum of 3 gives Anim1 to Anim3.
    m_animator->SetTrigger(Format("Anim{}", Random::Range(1, m_animationTypeMax + 1)));
    m_playingStateHash = m_animator->GetCurrentState().pathHash;
}

void LampAnimationAtWinterNightGarden::PlayRandomLamp()
{
    m_lampLightAnimation->SetTrigger(Format("ignition{}", Random::Range(0, 3)));
}

}
