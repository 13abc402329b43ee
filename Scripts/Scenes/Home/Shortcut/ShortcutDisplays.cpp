/*
 * Shows the player which way a shortcut points and plays the effect for the chosen side. The
 * cursor and the navigator hand the direction to their animators as an integer, and the particles
 * use it as an index, so the enum's numeric values matter throughout.
 */
#include "Scripts/Scenes/Home/Shortcut/ShortcutDisplays.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Tween.h"
#include "Engine/UI/Image.h"

namespace Morvek {

VIEW(ShortcutCursor, m_cursorGO, m_animator)
VIEW(ShortcutNavigator, m_cursorGOList, m_animator)
VIEW(SakuraParticles, m_fadeOutPanel, m_topGO, m_bottomGO, m_leftGO, m_rightGO)

constexpr const char* DIRECTION = "Direction";

void ShortcutCursor::Show(Vec2 inPosition)
{
    m_cursorGO->GetTransform().SetLocalPosition(inPosition);
    m_cursorGO->SetActive(true);
}

void ShortcutCursor::Hide()
{
    // Clears the direction, so that the next Show does not begin with the last one.
    SetDirection(ShortCutDirection::None);
    m_cursorGO->SetActive(false);
}

void ShortcutCursor::SetDirection(ShortCutDirection inDirection)
{
    m_animator->SetInteger(DIRECTION, int(inDirection));
}

void ShortcutNavigator::Hide()
{
    SetDirection(ShortCutDirection::None);
    GetGameObject().SetActive(false);
    for (const Ref<GameObject>& light : m_cursorGOList)
        light->SetActive(false);
}

void ShortcutNavigator::SetDirection(ShortCutDirection inDirection)
{
    m_animator->SetInteger(DIRECTION, int(inDirection));
}

void SakuraParticles::awake()
{
    // Starts out transparent and inactive, so that ShowParticle can fade it in from nothing.
    m_fadeOutPanel->SetAlpha(0);
    m_fadeOutPanel->GetGameObject().SetActive(false);
}

void SakuraParticles::ShowParticle(ShortCutDirection inDirection, Vec2 inPosition)
{
    m_fadeOutPanel->GetGameObject().SetActive(true);
    Tweens::Fade(*m_fadeOutPanel, 1, FADE_OUT_DURATION);
    // The fade has begun by now and runs for None as well. Leaving here keeps None, which is 0,
    // from giving index -1.
    if (inDirection == ShortCutDirection::None)
        return;
    // The order must follow the enum from 1 on: a value of 3 takes entry 2, the left effect, and
    // moves it by DISTANCE to the left of the position.
    const std::pair<Ref<GameObject>, Vec2> effects[] {
        {m_topGO, {0, 1}}, {m_bottomGO, {0, -1}}, {m_leftGO, {-1, 0}}, {m_rightGO, {1, 0}}};
    const auto& [effect, way] = effects[int(inDirection) - 1];
    effect->GetTransform().SetLocalPosition(inPosition + way * DISTANCE);
    effect->SetActive(true);
}

}
