/*
 * Drives the canvases of the volley phase: the missiles, the guard's cut-in and the guard's
 * stroke. The last two work alike: a call for one side prepares its objects, then play() switches
 * its animator on, sets the missile's flag and ties it to the battle's speed. The missile canvas
 * is started from outside, and ends through END_VOLLEY, which finds the canvas from the animator
 * and calls its EndDelegate.
 */
#include "Scripts/Battle/Effects/Volley/EnsenCanvases.h"

#include "Engine/UI/Image.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Views/StartDamageEffect.h"
#include "Scripts/Battle/Views/StateCallbacks.h"
#include "Scripts/Widgets/Animation/AnimationSound.h"

namespace Morvek {

VIEW(EnsenAttackContentCanvas, Player, Enemy, PlayerStartDamageEffect, EnemyStartDamageEffect)
VIEW(EnsenAttackerContentCanvas, m_playerAnim, m_enemyAnim, m_playerChars, m_enemyChars)
VIEW(EnsenAttackEffectContentCanvas, PlayerEffect, EnemyEffect)

namespace {

// One index serves for both the places and the sprites, so the two must keep the same order.
constexpr size_t TARGET = 0, GUARD = 1;

void play(Animator& ioAnimator, const std::string& inFlag)
{
    ioAnimator.GetGameObject().SetActive(true);
    ioAnimator.SetEnabled(true);
    ioAnimator.SetBool(inFlag, true);
    BattleBase::Instance()->Speed().Drive(&ioAnimator);
}

void placeFigures(const std::vector<Ref<GameObject>>& inPlaces, GameObject& inGuardPrefab, GameObject& inTargetPrefab,
                  const EnsenAttackerContentCanvas::Sprites& inSprites)
{
    // The argument true lets the search find an Image on an inactive child as well.
    Clone(inGuardPrefab, &*inPlaces.at(GUARD)).GetComponentInChildren<Image>(true)->SetSprite(inSprites[GUARD]);
    Clone(inTargetPrefab, &*inPlaces.at(TARGET)).GetComponentInChildren<Image>(true)->SetSprite(inSprites[TARGET]);
}

void endVolley(Animator& ioVolley)
{
    ioVolley.SetEnabled(false);
    // When both sides shoot, only one animator has IsCallback set. The other just stops here, so
    // the canvas isn't ended twice, or by the wrong volley.
    if (!ioVolley.GetBool("IsCallback"))
        return;
    // The canvas is expected exactly two levels above the animator; another level in the prefab
    // would break this lookup.
    GameObject& canvas = *ioVolley.GetGameObject().Parent()->Parent();
    BattleBase::Instance()->SetBattleEffects(ioVolley, canvas);
    CallEndDelegate<EnsenAttackContentCanvas>(canvas);
}

const OnStateEnter<endVolley> END_VOLLEY {"EndEnsenAnimSmb"};

}

void EnsenAttackerContentCanvas::SetActivePlayer(const std::string& inFlag, GameObject& inGuardPrefab,
                                                 GameObject& inTargetPrefab, const Sprites& inSprites)
{
    placeFigures(m_playerChars, inGuardPrefab, inTargetPrefab, inSprites);
    play(*m_playerAnim, inFlag);
}

void EnsenAttackerContentCanvas::SetActiveEnemy(const std::string& inFlag, GameObject& inGuardPrefab,
                                                GameObject& inTargetPrefab, const Sprites& inSprites)
{
    placeFigures(m_enemyChars, inGuardPrefab, inTargetPrefab, inSprites);
    play(*m_enemyAnim, inFlag);
}

void EnsenAttackEffectContentCanvas::show(GameObject& ioShown, GameObject& ioHidden, const std::string& inFlag)
{
    // Both sides lose their clip before play() activates the shown one.
    for (GameObject* const side : {&ioShown, &ioHidden})
        side->Children().at(0)->GetComponent<AnimationSound>()->clip = nullptr;
    ioHidden.SetActive(false);
    play(*ioShown.GetComponent<Animator>(), inFlag);
}

}
