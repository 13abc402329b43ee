/*
 * Dresses the rows of soldiers for the departure animation, plays its sound and lets the caller
 * wait until the animator's state has ended.
 */
#include "Scripts/Scenes/QuestTop/Start/QuestStartAnimation.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Random.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(QuestStartAnimation, m_soldierImageArray, m_soldierSpritesArray, m_startSe)

void QuestStartAnimation::Initialize()
{
    for (const Ref<GameObject>& row : m_soldierImageArray) {
        // Drawn once per row, so a row keeps to one set, though two rows may draw the same.
        const SpriteArray& pictures =
            m_soldierSpritesArray[size_t(Random::Range(0, int(m_soldierSpritesArray.size())))];
        // A set needs at least as many sprites as the row has images, or at() throws.
        for (size_t i = 0; Image* const soldier : row->GetComponentsInChildren<Image>())
            soldier->SetSprite(pictures.Sprites.at(i++));
    }
    MorvekSoundManager::PlaySe(m_startSe);
}

Task<> QuestStartAnimation::WaitForAnimationComplete(CancellationToken inToken)
{
    return AnimatorExtension::WaitForStateEnd(GetComponent<Animator>(), std::move(inToken));
}

}
