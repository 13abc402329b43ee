/*
 * Shows one throw of a die, with the timing left to its animator graph. Initialize puts the result
 * into the images and starts the graph, and from there control comes back from the animation:
 * leaving the wait plays the sound, an event lets the inner animators slow down, and entering the
 * end state runs the callback and destroys the die.
 */
#include "Scripts/Scenes/QuestMap/Board/DiceController.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/Image.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW_WITH_METHODS(DiceController,
                  (m_mainAnimtor, m_diceStartSe, m_diceRotateAnimatorList, m_resultImagesList, m_resultSpritesList,
                   m_spinningImageTrans, m_rotatingSpritesList, m_whiteMarkImage, m_whiteMarkSprite),
                  ChangeDiceSpeedAnimationEvent)

namespace {

struct DiceWaitSmb final : StateBehaviour {
    void OnStateExit(Animator& inAnimator, const AnimatorStateInfo&, int) override
    {
        inAnimator.GetComponent<DiceController>()->OnDiceWaitExit();
    }
};

struct DiceEndSmb final : StateBehaviour {
    void OnStateEnter(Animator& inAnimator, const AnimatorStateInfo&, int) override
    {
        // The callback comes first, so the die still exists while it runs.
        inAnimator.GetComponent<DiceController>()->OnEndEnter();
        inAnimator.SetEnabled(false);
        Destroy(&inAnimator.GetGameObject());
    }
};

// Nobody reads the value. It exists so that its initialiser registers both behaviours.
[[maybe_unused]] const bool s_areBehavioursRegistered =
    StateBehaviour::Register<DiceWaitSmb>("DiceWaitSmb") && StateBehaviour::Register<DiceEndSmb>("DiceEndSmb");

}

void DiceController::Initialize(int inValue, std::function<void()> inCallback)
{
    m_completedCallback = std::move(inCallback);
    // Without such a face the graph isn't started, so no roll leads to the callback. With six
    // result sprites, 0 and 7 end here, while 6 shows the sprite at index 5.
    if (!HasFace(inValue))
        return;
    for (const Ref<Image>& image : m_resultImagesList)
        image->SetSprite(m_resultSpritesList[size_t(inValue - 1)]);
    for (const Ref<GameObject>& spinning : m_spinningImageTrans) {
        for (size_t i = 0; i < spinning->Children().size(); ++i)
            spinning->Children()[i]->GetComponent<Image>()->SetSprite(m_rotatingSpritesList.at(i));
    }
    m_whiteMarkImage->SetSprite(m_whiteMarkSprite);
    // The number is set before StartDice, so that the graph already has it when it leaves the
    // wait.
    m_mainAnimtor->SetInteger("Dice", inValue);
    m_mainAnimtor->SetBool("StartDice", true);
}

void DiceController::OnDiceWaitExit()
{
    if (m_diceStartSe)
        MorvekSoundManager::PlaySe(m_diceStartSe);
}

void DiceController::OnEndEnter()
{
    if (m_completedCallback)
        m_completedCallback();
}

void DiceController::ChangeDiceSpeedAnimationEvent()
{
    for (const Ref<Animator>& spinning : m_diceRotateAnimatorList)
        spinning->SetBool("CanChangeToSlow", true);
}

}
