/*
 * Plays the result of one attempt or of a batch over the whole screen and returns once the player
 * taps. Scope guards show the objects, lower the music and hold the back key, so that leaving by
 * any path, a cancelled token included, puts things back. Input is locked only while an effect
 * runs that takes no presses. A batch goes through two stages: revealOne shows each attempt large
 * and as a cube on the table, then popAndShine animates the cubes together.
 */
#include "Scripts/Scenes/Produce/Create/CreateTabWindowView.h"

#include "Engine/Core/Finally.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Scenes/Produce/Create/ProduceEffects.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Sound/BgmVolumeChangeScope.h"

namespace Morvek {

VIEW(CreateTabWindowView, m_effectBackgroundGO, m_createEffect, m_frontTableGO, m_multipleEffectParent,
     m_multipleEffectTemplate, m_cubeEffectTemplate, m_cubePositionArray, m_multipleEffectDelay, m_skipButton,
     m_tapButton)

namespace {

// An effect lets taps through to its own buttons only: nor does the back key leave the scene beneath it.
class BackKeyBlock {
public:
    BackKeyBlock() { renew(); }
    ~BackKeyBlock()
    {
        if (MorvekHistoryManager::HasAction()) // a restart has emptied the history
            MorvekHistoryManager::ClearAction(m_actionId);
    }
    // A copy would clear the same action a second time, and the pushed action would still point at
    // the first object.
    BackKeyBlock(const BackKeyBlock&) = delete;

private:
    // Pressing back uses up the pushed action, so the action pushes itself again and the block
    // holds for any number of presses. The id is replaced each time, so the destructor clears the
    // latest one.
    void renew()
    {
        m_actionId = MorvekHistoryManager::PushAction([this] { renew(); });
    }

    int m_actionId = 0;
};

// A serial id above 0 is what marks a piece as made. The equip id can't tell, as it comes with
// failures too.
bool isSuccess(const ProduceContinueApi::REquip& inAttempt) { return inAttempt.serial_id > 0; }

}

void CreateTabWindowView::awake()
{
    answer(m_skipButton, [this] { m_isMultipleSkip = true; });
}

Task<> CreateTabWindowView::PlayCreateAnimation(int inEquipId, bool inIsSuccess, Speak inSpeak,
                                                CancellationToken inToken)
{
    const BackKeyBlock block;
    const BgmVolumeChangeScope quiet(inToken);
    const auto background = ShowWhile(m_effectBackgroundGO);
    const auto effect = ShowWhile(&m_createEffect->GetGameObject());
    {
        // The lock ends with this block. Were it held longer, the tap awaited below could not
        // arrive.
        const InputLock lock;
        co_await m_createEffect->PlayEffect(inEquipId, inIsSuccess, inToken);
        inSpeak(inIsSuccess);
    }
    co_await waitForTap(inToken);
}

Task<> CreateTabWindowView::PlayMultipleAnimation(Attempts inAttempts, Ref<AudioClip> inSound,
                                                  Ref<AudioClip> inLastSound, Speak inSpeak, CancellationToken inToken)
{
    const BackKeyBlock block;
    const BgmVolumeChangeScope quiet(inToken);
    const auto background = ShowWhile(m_effectBackgroundGO);
    const auto table = ShowWhile(m_frontTableGO);
    Cubes cubes;
    // Declared after the cubes, so it runs before they are destroyed. A cube may already be gone
    // by then, hence the check.
    const Finally clearTable([&cubes] {
        for (const Ref<ProduceMultipleCubeEffect>& cube : cubes)
            Destroy(cube ? &cube->GetGameObject() : nullptr);
    });
    {
        const auto skipButton = ShowWhile(&m_skipButton->GetGameObject());
        // Drops a press left over from an earlier batch, which would otherwise hurry the first
        // attempt of this one.
        m_isMultipleSkip = false;
        for (const ProduceContinueApi::REquip& attempt : inAttempts) {
            // The size is read before the cube is added, so the first cube goes to position 0.
            // More attempts than positions make at() throw.
            cubes.emplace_back(&Clone(*m_cubeEffectTemplate, m_cubePositionArray.at(cubes.size()).Get()));
            // The new cube is counted by now: with ten attempts, the size reaches 10 at the last
            // one, which gets the closing sound.
            MorvekSoundManager::PlaySe(cubes.size() == inAttempts.size() ? inLastSound : inSound);
            co_await revealOne(attempt, cubes.back(), inToken);
        }
    }
    {
        const InputLock lock;
        const bool isAnyMade = std::ranges::any_of(inAttempts, isSuccess);
        // A batch with no success is lamented before the cubes' turn, in which nothing will move.
        // A success is announced after the shine, so as not to give it away early.
        if (!isAnyMade)
            inSpeak(false);
        co_await popAndShine(cubes, inToken);
        if (isAnyMade)
            inSpeak(true);
    }
    co_await waitForTap(inToken);
}

Task<> CreateTabWindowView::revealOne(ProduceContinueApi::REquip inAttempt, Ref<ProduceMultipleCubeEffect> inCube,
                                      CancellationToken inToken)
{
    ProduceMultipleEffect& large = Clone(*m_multipleEffectTemplate, m_multipleEffectParent.Get());
    const Finally remove([object = Ref(&large.GetGameObject())] { Destroy(object); });
    // Reads and clears the flag in one step. A press during attempt 3 hurries attempt 4, and
    // attempt 5 runs at normal speed unless the button is pressed again.
    const bool isSkip = std::exchange(m_isMultipleSkip, false);
    co_await WhenAll({large.PlayEffect(inAttempt.equip_id, isSuccess(inAttempt), isSkip, inToken),
                      inCube->PlayEffect(inAttempt.equip_id, isSuccess(inAttempt), isSkip, inToken)});
}

// Pops start one after another, the delay apart, and the shines start together once the last pop
// is over. Failed cubes hand back a finished task but still take an index and a delay. If the
// second of three has failed, the others pop as 0 and 2, which matches their places.
Task<> CreateTabWindowView::popAndShine(Cubes inCubes, CancellationToken inToken)
{
    std::vector<Task<>> pops, shines;
    for (const Ref<ProduceMultipleCubeEffect>& cube : inCubes) {
        pops.push_back(cube->PlayPopEffect(int(pops.size()), inToken));
        co_await Delay(m_multipleEffectDelay, inToken);
    }
    co_await WhenAll(std::move(pops));
    for (const Ref<ProduceMultipleCubeEffect>& cube : inCubes)
        shines.push_back(cube->PlayShineEffect(int(shines.size()), inToken));
    co_await WhenAll(std::move(shines));
}

Task<> CreateTabWindowView::waitForTap(CancellationToken inToken)
{
    // The button is up only during this wait, so earlier taps can't end it.
    const auto button = ShowWhile(&m_tapButton->GetGameObject());
    co_await m_tapButton->Clicked().Next(inToken);
}

}
